import { MINUTE_TO_MILLISECONDS } from '@/core/constants';
import { TimePeriods } from '@/store/enums';

/** Older figures are loaded again when they come before the user. */
export const STATISTICS_FRESH_FOR = 5 * MINUTE_TO_MILLISECONDS;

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
