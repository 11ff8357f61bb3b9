import { DateTime, type DurationLikeObject } from 'luxon';

export interface TimeWindow {
  duration: 'DAY' | 'INSTANT' | 'MONTH' | 'SEASON' | 'WEEK' | 'YEAR';
  windowsBack?: number | null;
  resolution?: 'CALENDAR' | 'HOURLY' | 'PHONE_PORTRAIT' | null;
  partialComparison?: boolean | null;
  calendarWindows?: boolean | null;
  anchorDate?: string | null;
}

export interface Span {
  from: number;
  to: number;
}

const LENGTH = {
  INSTANT: { hours: 1 },
  DAY: { days: 1 },
  WEEK: { weeks: 1 },
  MONTH: { months: 1 },
  SEASON: { quarters: 1 },
  YEAR: { years: 1 },
} satisfies Record<TimeWindow['duration'], DurationLikeObject>;

const UNIT = {
  INSTANT: 'hour',
  DAY: 'day',
  WEEK: 'week',
  MONTH: 'month',
  SEASON: 'quarter',
  YEAR: 'year',
} as const;

/** The bars of a calendar history: hours of a day, days of a week or month, months of a year. */
const BAR: Record<TimeWindow['duration'], DurationLikeObject> = {
  INSTANT: { minutes: 10 },
  DAY: { hours: 1 },
  WEEK: { days: 1 },
  MONTH: { days: 1 },
  SEASON: { months: 1 },
  YEAR: { months: 1 },
};

/** The span of a window in the home's own time zone; it begins at midnight, Monday, the 1st. */
export function spanOf(window: TimeWindow, now: number, zone: string): Span {
  const anchor = window.anchorDate
    ? DateTime.fromISO(window.anchorDate, { zone })
    : DateTime.fromMillis(now, { zone });
  const start = back(anchor.startOf(UNIT[window.duration]), window);
  const end = start.plus(LENGTH[window.duration]);
  if (!window.partialComparison || !window.windowsBack) {
    return { from: start.toMillis(), to: end.toMillis() };
  }
  // As far into the earlier window as the running one has come.
  const elapsed =
    now - DateTime.fromMillis(now, { zone }).startOf(UNIT[window.duration]).toMillis();
  return { from: start.toMillis(), to: Math.min(end.toMillis(), start.toMillis() + elapsed) };
}

function back(start: DateTime, { duration, windowsBack }: TimeWindow): DateTime {
  const windows = windowsBack ?? 0;
  const [unit, count] = Object.entries(LENGTH[duration])[0] as [string, number];
  return start.minus({ [unit]: count * windows }).startOf(UNIT[duration]);
}

/** The spans of the points that a history consists of. */
export function pointsOf(window: TimeWindow, now: number, zone: string): Span[] {
  const { from, to } = spanOf(window, now, zone);
  const step = stepOf(window);
  const points: Span[] = [];
  let at = DateTime.fromMillis(from, { zone });
  while (at.toMillis() < to) {
    const next = at.plus(step);
    points.push({ from: at.toMillis(), to: Math.min(next.toMillis(), to) });
    at = next;
  }
  return points;
}

/**
 * The points of a level, which isn't known for hours to come. Unless calendar windows are asked for,
 * the running window makes up for them with the end of the one before.
 */
export function pastPointsOf(window: TimeWindow, now: number, zone: string): Span[] {
  const points = pointsOf(window, now, zone);
  const windowsBack = (window.windowsBack ?? 0) + 1;
  const before = window.calendarWindows ? [] : pointsOf({ ...window, windowsBack }, now, zone);
  return [...before, ...points.filter(({ from }) => from <= now)].slice(-points.length);
}

function stepOf({ duration, resolution }: TimeWindow): DurationLikeObject {
  if (resolution === 'HOURLY') return { hours: 1 };
  if (resolution === 'PHONE_PORTRAIT') return { minutes: duration === 'DAY' ? 10 : 60 };
  return BAR[duration];
}
