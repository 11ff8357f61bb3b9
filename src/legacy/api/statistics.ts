import { TimePeriods } from '@/store/enums';

/** Which periods a statistics request covers. A year takes the server long, so it can come apart. */
export const TimePeriodsToFetch = {
  YEAR_ONLY: 'YEAR_ONLY',
  TODAY_WEEK_MONTH_ONLY: 'TODAY_WEEK_MONTH_ONLY',
  ALL_DATA: 'ALL_DATA',
} as const;
export type TimePeriodsToFetch = keyof typeof TimePeriodsToFetch;

export const shortPeriods: readonly TimePeriods[] = [
  TimePeriods.TODAY,
  TimePeriods.WEEK,
  TimePeriods.MONTH,
];
export const longPeriods: readonly TimePeriods[] = [TimePeriods.YEAR];
