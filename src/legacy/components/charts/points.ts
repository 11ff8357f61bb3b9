import { DateTime } from 'luxon';

/** One bar: when its interval starts, and its value of 0 or more. */
export interface ChartPoint {
  readonly x: DateTime;
  readonly y: number;
}

interface Measured {
  startTime?: string | null;
  value?: number | null;
}

function pointOf({ startTime, value }: Measured): ChartPoint {
  let start: DateTime | undefined;
  return {
    // Parsing a time with its zone is slow, and most series only need their values, so it waits
    // until `x` is read.
    get x() {
      start ??= DateTime.fromISO(startTime ?? '');
      return start;
    },
    y: Math.abs(value ?? 0),
  };
}

export const parseMeasurementToGraphs = (measurements?: readonly Measured[] | null): ChartPoint[] =>
  measurements?.map(pointOf) ?? [];

/** 4pm */
export const hourOf = (time: DateTime): string => time.toFormat('ha').toLowerCase();

/** 4:05pm */
export const clockTimeOf = (time: DateTime): string => time.toFormat('h:mma').toLowerCase();
