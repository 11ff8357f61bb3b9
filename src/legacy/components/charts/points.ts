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
    // Reading a time in a zone is slow, and most series are only ever asked for their values.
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
