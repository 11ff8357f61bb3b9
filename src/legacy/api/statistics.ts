import { MINUTE_TO_MILLISECONDS } from '@/core/constants';
import { TimePeriods } from '@/store/enums';

/** How long statistics stay current. Older ones are loaded again when the user sees them. */
export const STATISTICS_FRESH_FOR = 5 * MINUTE_TO_MILLISECONDS;

/**
 * The periods to load. A year with costs or sources takes the service long, so it can be loaded
 * alone. Without them, every load covers all periods.
 */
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
