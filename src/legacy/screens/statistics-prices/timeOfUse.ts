/*
 * Converts between the form of a time-of-use plan, with prices as text and one on-peak span, and
 * the list of periods that is stored. `isTimeOfUseRateInputsValid` judges a form, `timePeriods`
 * spreads it over the week, and `parseTimeOfUseRatePlan` finds the form again from the periods
 * that start on Monday and on Saturday. A change to how periods are split must keep that reading
 * in step.
 */
import type { BuildingUtilityRatePlan, TimeOfUsePeriod as StoredPeriod } from '@/store/building';
import {
  END_HOUR_OF_THE_DAY,
  isFromAndToTimeRangeValid,
  ONE_HOUR,
  START_HOUR_OF_THE_DAY,
} from './hours';
import { asPrice, TOUFormErrorType, validateOffPeakRate, validateOnPeakRate } from './prices';

export enum DaysOfTheWeek {
  MONDAY = 1,
  TUESDAY,
  WEDNESDAY,
  THURSDAY,
  FRIDAY,
  SATURDAY,
  SUNDAY,
}

/** On which days the on-peak hours apply. */
export enum DaySelectedType {
  NOT_SELECTED = 'NOT_SELECTED',
  EVERY_DAY = 'EVERY_DAY',
  WEEKDAY = 'WEEKDAY',
}

/** A time-of-use plan as its form holds it. */
export type TimeOfUsePeriod = {
  /** The first and the last on-peak hour, both included. */
  fromHour?: number;
  toHour?: number;
  /** Dollars: "0.12". */
  offPeakRate?: string;
  onPeakRate?: string;
  daysSelection: DaySelectedType;
};

const { MONDAY, FRIDAY, SATURDAY, SUNDAY } = DaysOfTheWeek;
const { NOT_SELECTED, EVERY_DAY, WEEKDAY } = DaySelectedType;

/**
 * An empty on-peak price passes `validateOnPeakRate` as not yet entered, so its presence is
 * checked separately here.
 */
export const isTimeOfUseRateInputsValid = (form: TimeOfUsePeriod): boolean =>
  validateOffPeakRate(form.offPeakRate) &&
  Boolean(form.onPeakRate) &&
  validateOnPeakRate(form.offPeakRate, form.onPeakRate) === TOUFormErrorType.NO_ERROR &&
  form.daysSelection !== NOT_SELECTED &&
  isFromAndToTimeRangeValid(form.fromHour, form.toHour);

/** The periods to store, which give every hour of the week one price. None for an unfinished form. */
export function timePeriods(form: TimeOfUsePeriod): StoredPeriod[] {
  const { fromHour, toHour, offPeakRate, onPeakRate, daysSelection } = form;
  if (fromHour === undefined || toHour === undefined) return [];
  if (!offPeakRate || !onPeakRate || daysSelection === NOT_SELECTED) return [];

  const offPeakDay = {
    fromHour: START_HOUR_OF_THE_DAY,
    toHour: END_HOUR_OF_THE_DAY,
    rate: Number(offPeakRate),
  };
  // On-peak 16 to 20 gives 0–15, 16–20 and 21–23. A span that touches midnight leaves out the
  // empty part on that side, so 0 to 20 gives just two periods.
  const singleDayPeriods = [
    ...(fromHour > START_HOUR_OF_THE_DAY ? [{ ...offPeakDay, toHour: fromHour - ONE_HOUR }] : []),
    { fromHour, toHour, rate: Number(onPeakRate) },
    ...(toHour < END_HOUR_OF_THE_DAY ? [{ ...offPeakDay, fromHour: toHour + ONE_HOUR }] : []),
  ];
  const mondayTo = (toDay: DaysOfTheWeek) =>
    singleDayPeriods.map((hours) => ({ fromDay: MONDAY, toDay, ...hours }));

  return daysSelection === EVERY_DAY
    ? mondayTo(SUNDAY)
    : [...mondayTo(FRIDAY), { fromDay: SATURDAY, toDay: SUNDAY, ...offPeakDay }];
}

/** The form for a stored plan. Of more than two prices it keeps the lowest and the highest. */
export function parseTimeOfUseRatePlan(
  plan: BuildingUtilityRatePlan['timeOfUsePlan'],
): TimeOfUsePeriod {
  const monday = periodsFrom(MONDAY, plan?.periods);
  const weekend = periodsFrom(SATURDAY, plan?.periods);
  // With no Monday periods the maximum is -Infinity, nothing is found, and the form stays
  // unselected.
  const peak = monday.periods.find(({ rate }) => rate === monday.max);
  if (!peak) return { daysSelection: NOT_SELECTED };

  // A weekday plan has at least two periods on Monday but a single off-peak one on Saturday, so
  // the counts already differ.
  const isWeekendAlike =
    weekend.periods.length === monday.periods.length &&
    weekend.min === monday.min &&
    weekend.max === monday.max;
  return {
    fromHour: peak.fromHour,
    toHour: peak.toHour,
    offPeakRate: asPrice(monday.min),
    onPeakRate: asPrice(monday.max),
    daysSelection: weekend.periods.length === 0 || isWeekendAlike ? EVERY_DAY : WEEKDAY,
  };
}

/**
 * Matches the first day only: a period from day 1 to 7 counts for Monday and not for Saturday. An
 * empty weekend therefore means that Monday's periods run through it.
 */
function periodsFrom(day: DaysOfTheWeek, all?: StoredPeriod[] | null) {
  const periods = all?.filter(({ fromDay }) => fromDay === day) ?? [];
  const rates = periods.map(({ rate }) => rate);
  return { periods, min: Math.min(...rates), max: Math.max(...rates) };
}
