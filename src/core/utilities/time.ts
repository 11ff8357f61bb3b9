import { DateTime, Duration } from 'luxon';
import { MINUTE_TO_MILLISECONDS } from '@/core/constants';

export type TimeNumbers = { days: number; hours: number; minutes: number };

export function getTimeNumbers(duration?: number | Duration): TimeNumbers {
  const parts = Duration.fromMillis(Number(duration ?? 0)).shiftTo('days', 'hours', 'minutes');
  return { days: parts.days, hours: parts.hours, minutes: Math.floor(parts.minutes) };
}

/** How long the battery carries low priority and how much longer high priority, in milliseconds. */
export type BackupPrediction = {
  lowPriorityTime?: number | null;
  lowPriorityTimeRemaining?: number | null;
  highPriorityTime?: number | null;
  highPriorityTimeRemaining?: number | null;
};

/** The circuits of high priority run on after the others have stopped, so their time includes both. */
export function getPredictionValues(prediction: BackupPrediction, useRemaining: boolean) {
  const { lowPriorityTimeRemaining, lowPriorityTime } = prediction;
  const { highPriorityTimeRemaining, highPriorityTime } = prediction;
  const low = (useRemaining ? lowPriorityTimeRemaining : lowPriorityTime) ?? 0;
  const high = (useRemaining ? highPriorityTimeRemaining : highPriorityTime) ?? 0;
  return {
    lowPriorityTimeValues: getTimeNumbers(low),
    highPriorityTimeValues: getTimeNumbers(low + high),
  };
}

/** 3PM is 15. */
export function convertStringTo24h(text: string): number {
  const hour = Number.parseInt(text, 10) % 12;
  return /pm/i.test(text) ? hour + 12 : hour;
}

/** 15 is 3 pm. */
export const convert24hToString = (hour: number): string =>
  `${hour % 12 || 12} ${hour < 12 ? 'am' : 'pm'}`;

export const getMinutesDifferenceBetweenDates = (from?: DateTime, to?: DateTime): number =>
  from && to ? Math.floor(to.diff(from).as('minutes')) : 0;

export const convertMsToMinutes = (milliseconds: number): number =>
  Math.round(milliseconds / MINUTE_TO_MILLISECONDS);

/** America/Los_Angeles reads as "America: Los Angeles - 03:05 PM". */
export function getTimezoneFormat(timeZone?: string | null): string {
  if (!timeZone) return '';
  const place = timeZone.replace('_', ' ').replace('/', ': ');
  return `${place} - ${DateTime.now().setZone(timeZone).toFormat('hh:mm a')}`;
}

/** Any moment since 1970, for charts that wait for their data. */
export const getRandomDate = (): string => new Date(Math.random() * Date.now()).toISOString();
