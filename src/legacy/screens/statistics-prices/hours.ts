export const START_HOUR_OF_THE_DAY = 0;
export const END_HOUR_OF_THE_DAY = 23;
export const ONE_HOUR = 1;
export const TOTAL_TIME_OF_DAY = 24;
/** A last hour is shown by its end: the hour 20 as 9:00 pm. */
export const isToHour = true;

/** "12 am" to "11 pm" by the hour of the clock, and once more "12 am" for the end of the day. */
export const TIME_OPTIONS_DATA_SOURCE = Array.from(
  { length: TOTAL_TIME_OF_DAY + 1 },
  (_, hour) => `${hour % 12 || 12} ${hour % TOTAL_TIME_OF_DAY < 12 ? 'am' : 'pm'}`,
);

export function formatPeakPeriodTime(hour?: number, isEnd = false): string {
  if (hour === undefined) return '';
  return TIME_OPTIONS_DATA_SOURCE[isEnd ? hour + ONE_HOUR : hour]?.replace(' ', ':00 ') ?? '';
}

/** The on-peak hours, both included, lie within one day and don't fill it. */
export function isFromAndToTimeRangeValid(fromHour?: number, toHour?: number): boolean {
  if (fromHour === undefined || toHour === undefined) return false;
  const isWholeDay = fromHour === START_HOUR_OF_THE_DAY && toHour === END_HOUR_OF_THE_DAY;
  return toHour >= fromHour && !isWholeDay;
}
