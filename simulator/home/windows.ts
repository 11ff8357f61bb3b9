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

/** The length of one bar in a chart of each window, unless another resolution is asked for. */
const BAR: Record<TimeWindow['duration'], DurationLikeObject> = {
  INSTANT: { minutes: 10 },
  DAY: { hours: 1 },
  WEEK: { days: 1 },
  MONTH: { days: 1 },
  SEASON: { months: 1 },
  YEAR: { months: 1 },
};

/** A window's span in the home's time zone: a day from midnight, a week from Monday, a month from the 1st. */
export function spanOf(window: TimeWindow, now: number, zone: string): Span {
  const anchor = window.anchorDate
    ? DateTime.fromISO(window.anchorDate, { zone })
    : DateTime.fromMillis(now, { zone });
  const start = back(anchor.startOf(UNIT[window.duration]), window);
  const end = start.plus(LENGTH[window.duration]);
  if (!window.partialComparison || !window.windowsBack) {
    return { from: start.toMillis(), to: end.toMillis() };
  }
  // The earlier window ends where the present one stands, to compare like with like.
  const elapsed =
    now - DateTime.fromMillis(now, { zone }).startOf(UNIT[window.duration]).toMillis();
  return { from: start.toMillis(), to: Math.min(end.toMillis(), start.toMillis() + elapsed) };
}

function back(start: DateTime, { duration, windowsBack }: TimeWindow): DateTime {
  const windows = windowsBack ?? 0;
  const [unit, count] = Object.entries(LENGTH[duration])[0] as [string, number];
  return start.minus({ [unit]: count * windows }).startOf(UNIT[duration]);
}

/** The span of each point of a chart. */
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
 * The points of a chart of the battery's charge, which isn't known for the future. In place of the hours
 * to come, the chart begins with the end of the window before, unless calendar windows are asked for.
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
