import { roundToNearest } from '@/core/utilities';
import type { Scale } from './options';
import type { ChartPoint } from './points';

const SMALL_TOPS = [0.4, 1, 4, 8];
const MULTIPLES = [1000, 100, 20];

/**
 * Rounds a value up to the next multiple, but to 0 if it is smaller than the first. Unless
 * `mustHold`, a value up to an eighth above a multiple is rounded down to it.
 */
function getNearestMultiple(value: number, multiple: number, mustHold: boolean): number {
  const below = Math.floor(value / multiple) * multiple;
  const tolerance = mustHold ? 0 : below / 8;
  return below > 0 && value - below > tolerance ? below + multiple : below;
}

/** Lines at round values for a series. With `mustHold`, none of its values lies above the top line. */
export function getYAxisSeparator(
  points: readonly ChartPoint[],
  mustHold: boolean,
  numberOfSeparators?: number,
): Scale {
  const intervals = numberOfSeparators || 4;
  const largest = Math.max(0, ...points.map(({ y }) => y));
  const top =
    SMALL_TOPS.find((small) => small >= largest) ??
    MULTIPLES.map((multiple) => getNearestMultiple(largest, multiple, mustHold)).find(Boolean) ??
    20;
  const step = top / intervals;
  const ticks = Array.from({ length: intervals + 1 }, (_, line) =>
    roundToNearest(step * (intervals - line), 2),
  );
  return [ticks, step];
}

/** The series above the zero line, and in a chart of two the one that hangs below it. */
export interface Series {
  upper: readonly ChartPoint[];
  lower?: readonly ChartPoint[];
}

/** Both series share the lines of the larger one. */
export const ticksOf = (
  { upper, lower = [] }: Series,
  intervals: number,
  fixed?: Scale,
): readonly number[] => (fixed ?? getYAxisSeparator([...upper, ...lower], true, intervals))[0];

/** How much of the way to the top line a point reaches. */
export const fractionOf = ({ y }: ChartPoint, ticks: readonly number[]): number =>
  y / (Math.max(...ticks) || 1);
