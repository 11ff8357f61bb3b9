import { DateTime } from 'luxon';
import { clockTimeOf } from '@/legacy/components/charts/points';
import type { TimePeriods } from '@/store/enums';
import { i18n } from '@/texts/legacy';

/*
 * A window is one day, week, month or year of the home's time zone. Window 0 holds the anchor date,
 * or now; higher ones lie before it, and those below 0 between an anchor and today.
 */

export type ByPeriod<Value> = Readonly<Record<TimePeriods, Value>>;

/** How many windows can be opened from window 0 back, itself included. */
export const LookBackWindowsMap: ByPeriod<number> = { today: 31, week: 4, month: 24, year: 2 };

export const numberToString = (index: number): string => String(index);

/** An anchor comes from a link, so it may be anything. */
export const readableAnchor = (anchorDate: unknown): string | undefined =>
  typeof anchorDate === 'string' && DateTime.fromISO(anchorDate).isValid ? anchorDate : undefined;

const units = { today: 'days', week: 'weeks', month: 'months', year: 'years' } as const;

/** Whole periods from today to the anchor: negative for an anchor in the past, 0 without an anchor. */
export function getTimeDiffFromAnchor(
  anchorDate: string | undefined,
  period: TimePeriods,
  now: DateTime = DateTime.now(),
): number {
  if (!anchorDate) return 0;
  const unit = units[period];
  const anchor = DateTime.fromISO(anchorDate).startOf('day');
  return Math.trunc(anchor.diff(now.startOf('day'), unit).get(unit)) || 0;
}

const PREFETCHED = [0, 1, 2];

/** The window itself and the next two older ones; with an anchor, also the next two newer ones. */
export function windowsAround(
  index: number,
  anchorDistance: number,
  period: TimePeriods,
): number[] {
  const older = PREFETCHED.map((step) => index + step);
  const newer = anchorDistance ? PREFETCHED.slice(1).map((step) => index - step) : [];
  return [
    ...older.filter((window) => window < LookBackWindowsMap[period]),
    ...newer.filter((window) => window >= anchorDistance),
  ];
}

const dayOf = (date: DateTime) => date.toFormat('MMMM d');

function weekOf(date: DateTime): string {
  const sunday = date.endOf('week');
  return `${dayOf(date)}-${sunday.month === date.month ? sunday.day : dayOf(sunday)}`;
}

/** The name of a window, or of a `single` bar in it. */
export const createLabel: ByPeriod<(date: DateTime, single?: boolean) => string> = {
  today: (date, single) =>
    single
      ? i18n.t('screens.DiveDeeper.timeOnDay', { time: clockTimeOf(date), day: dayOf(date) })
      : date.toFormat('MMMM d, yyyy'),
  week: (date, single) => (single ? dayOf(date) : weekOf(date)),
  month: (date, single) => (single ? dayOf(date) : date.toFormat('MMMM')),
  year: (date, single) => date.toFormat(single ? 'MMMM' : 'yyyy'),
};
