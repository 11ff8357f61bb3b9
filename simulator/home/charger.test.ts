/*
 * Checks `Charger.power` at single instants: each row configures a fresh 10 kW charger, overrides
 * parts of one shared evening and compares the watts.
 */
import { type ChargeConfiguration, type ChargeMode, Charger, type Moment } from './charger';

const hours = (fromHour: number, toHour: number): ChargeConfiguration => ({
  gridChargeSchedule: { fromHour, toHour, observeOnDays: [1, 2, 3, 4, 5] },
});
const sunny = (sun: number, surplus: number) => ({
  sunshine: { sun: () => sun, surplus: () => surplus },
});
/**
 * At 18:00 on a Wednesday the vehicle is back (from 17.5), so it is plugged in. The negative
 * surplus counts as no usable sun.
 */
const evening: Moment = { at: 0, hour: 18, weekday: 3, islanded: false, ...sunny(0, -500) };

// Hours from 22 to 6 wrap past midnight, so 5.9 is inside. The end is excluded, and 0 to 0 is an
// empty window, which leaves only the surplus.
test.each<[string, ChargeMode, ChargeConfiguration, Partial<Moment>, number]>([
  ['waits for its hours', 'SCHEDULE_OFF_PEAK', hours(22, 6), {}, 0],
  ['charges in its hours', 'SCHEDULE_OFF_PEAK', hours(22, 6), { hour: 5.9 }, 8000],
  ['is free on the weekend', 'SCHEDULE_OFF_PEAK', hours(22, 6), { weekday: 6 }, 8000],
  ['tops up after midnight', 'SOLAR_CHARGING', hours(0, 2), { hour: 1.9 }, 10_000],
  ['ends its top-up', 'SOLAR_CHARGING', hours(0, 2), { hour: 2 }, 0],
  ['takes what the home leaves', 'SOLAR_CHARGING', hours(0, 0), sunny(5000, 3000), 3000],
  ['takes all the sun', 'SOURCE_SOLAR', {}, sunny(5000, 3000), 5000],
  ['goes on after sunset', 'SOURCE_SOLAR', { fallbackOnGrid: true }, {}, 5000],
  ['trickles from the grid', 'SOURCE_EXCESS_SOLAR', { fallbackOnGrid: true }, {}, 1400],
  ['keeps off the grid', 'SOURCE_EXCESS_SOLAR', { fallbackOnGrid: false }, {}, 0],
  ['spares the battery in an outage', 'SPEED_FAST', {}, { islanded: true }, 1400],
])('the charger %s', (_, mode, configuration, moment, watts) => {
  // It starts with 45 of 75 kWh, below the 67.5 at which it stops wanting energy.
  const charger = new Charger('charger', 10_000);
  charger.configure(mode, configuration);
  expect(charger.power({ ...evening, ...moment })).toBe(watts);
});
