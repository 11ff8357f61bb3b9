import type { ChartPoint } from './points';

export interface XLabel {
  /** The index of the label's bar. */
  pos: number;
  label: string;
}

type XLabelFactory = (points: readonly ChartPoint[]) => XLabel[];

export type XLabels = XLabelFactory | readonly XLabel[] | readonly string[];

const isXLabelFactory = (labels: XLabels): labels is XLabelFactory => typeof labels === 'function';

const isXLabels = (labels: readonly unknown[]): labels is readonly XLabel[] =>
  typeof labels[0] === 'object';

const parseXLabel = (labels: readonly XLabel[], numBars: number): string[] =>
  Array.from({ length: numBars }, (_, bar) => labels.find(({ pos }) => pos === bar)?.label ?? '');

/** One text for each box of the axis; an empty one where there is no label. */
export function getLabelsValues(
  labels: XLabels,
  numBars: number,
  points: readonly ChartPoint[],
): readonly string[] {
  if (isXLabelFactory(labels)) return parseXLabel(labels(points), numBars);
  return isXLabels(labels) ? parseXLabel(labels, numBars) : labels;
}

/**
 * Labels at even distances, with at least one unlabelled bar between two and equal margins at both
 * ends. The smallest margin wins, even if more labels would fit with a wider one.
 */
export function xAxisLabelShuffleAlgorithm(
  labels: readonly string[],
  most: number,
  fewest: number,
): XLabel[] {
  for (let margin = 0; margin < labels.length / 2; margin += 1) {
    for (let count = most; count >= fewest; count -= 1) {
      const gap = (labels.length - 2 * margin - count) / (count - 1);
      if (!Number.isInteger(gap) || gap < 1) continue;
      const positions = Array.from({ length: count }, (_, index) => margin + index * (gap + 1));
      return positions.map((pos) => ({ pos, label: labels[pos] ?? '' }));
    }
  }
  return [];
}

type Format = (time: ChartPoint['x']) => string;

export const labelEveryBar =
  (format: Format): XLabelFactory =>
  (points) =>
    points.map(({ x }, pos) => ({ pos, label: format(x) })).filter(({ label }) => label);

export const parseAndShuffleData =
  (format: Format): XLabelFactory =>
  (points) =>
    xAxisLabelShuffleAlgorithm(
      points.map(({ x }) => format(x)),
      6,
      3,
    );
