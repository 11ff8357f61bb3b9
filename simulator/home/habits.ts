/** How much a circuit draws at each moment of a typical day, in watts. */
export type Habit = (moment: Moment) => number;

export interface Moment {
  /** Hour of the local day with its fraction, 0 to 24. */
  hour: number;
  /** 0 to 11. */
  month: number;
  weekend: boolean;
  /** Outside, in degrees Celsius. */
  temperature: number;
}

/** A bell curve of height 1 around the hour `peak`, `width` hours wide. It wraps round midnight. */
const around = (hour: number, peak: number, width: number): number => {
  const distance = Math.min(Math.abs(hour - peak), 24 - Math.abs(hour - peak));
  return Math.exp(-((distance / width) ** 2));
};

const between = (hour: number, from: number, to: number): boolean =>
  from <= to ? hour >= from && hour < to : hour >= from || hour < to;

const steady =
  (watts: number): Habit =>
  () =>
    watts;

/** How busy the home is, from 0 to 1: mornings and evenings, at weekends also around noon. */
const occupied = ({ hour, weekend }: Moment): number =>
  Math.min(
    1,
    around(hour, 7.5, 1.5) + around(hour, 20, 3) + (weekend ? around(hour, 13, 4) : 0.15),
  );

const runs =
  (watts: number, from: number, to: number): Habit =>
  ({ hour }) =>
    between(hour, from, to) ? watts : 0;

/** Heats below 17 degrees and cools above 23, with more power the colder or hotter it is. */
const heatPump =
  (watts: number): Habit =>
  (moment) => {
    const { temperature } = moment;
    const demand = Math.max(0, (17 - temperature) / 20, (temperature - 23) / 14);
    return watts * Math.min(1, 0.04 + demand * (0.75 + 0.25 * occupied(moment)));
  };

export const habits = {
  steady,
  runs,
  heatPump,
  fridge:
    (watts: number): Habit =>
    (m) =>
      watts * (0.42 + 0.1 * occupied(m) + m.temperature / 300),
  lights:
    (watts: number): Habit =>
    (m) =>
      watts * occupied(m) * (between(m.hour, 8.5, 17) ? 0.15 : 1) + 4,
  outlets:
    (watts: number): Habit =>
    (m) =>
      watts * (0.15 + 0.85 * occupied(m)),
  office:
    (watts: number): Habit =>
    (m) =>
      m.weekend ? watts * 0.1 : watts * (between(m.hour, 8.5, 17.5) ? 1 : 0.1),
  waterHeater:
    (watts: number): Habit =>
    (m) =>
      watts * (0.03 + 0.3 * around(m.hour, 7, 1.2) + 0.25 * around(m.hour, 21, 1.5)),
  cooking:
    (watts: number): Habit =>
    (m) =>
      watts * (0.5 * around(m.hour, 18.5, 0.8) + (m.weekend ? 0.25 * around(m.hour, 12, 0.7) : 0)),
};
