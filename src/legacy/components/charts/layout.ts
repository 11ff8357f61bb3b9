export const X_AXIS_HEIGHT = 19;
export const AXIS_SEPARATION = 5;
/** Room for the unit above the lines. */
export const TOP_PADDING = 10;
export const BOTTOM_Y_AXIS_PADDING = 2;
/** A bar is this much shorter than its share of its box. */
export const BAR_X_AXIS_PADDING = 5;
export const LABEL_COLUMN = 44;
export const CURSOR_WIDTH = 16;

const SHORTEST_BAR = 2;

export function layoutOf(
  height: number,
  { lines, double, adjustTop }: { lines: number; double: boolean; adjustTop?: boolean },
) {
  const axisHeight = (height - X_AXIS_HEIGHT) / (double ? 2 : 1);
  const belowTopLine = adjustTop ? height : height * (1 - 1 / lines);
  const plotHeight = belowTopLine - X_AXIS_HEIGHT - (adjustTop ? 0 : AXIS_SEPARATION);
  return {
    axisHeight: Math.max(axisHeight, 0),
    plotTop: TOP_PADDING + axisHeight / lines,
    upperHeight: Math.max(double ? plotHeight / 2 : plotHeight + 5, 0),
    lowerHeight: Math.max(plotHeight / 2 + 8, 0),
    cursorHeight: belowTopLine,
  };
}

export type ChartLayout = ReturnType<typeof layoutOf>;

/** A row of bars, the first and the last flush with the plot's edges. */
export interface Spacing {
  count: number;
  barWidth: number;
  gap: number;
}

export const spacingOf = (chartWidth: number, count: number, barWidth: number): Spacing => ({
  count,
  barWidth,
  gap: count > 1 ? (chartWidth - LABEL_COLUMN - barWidth * count) / (count - 1) : 0,
});

/** The bar nearest to a finger, which is `x` from the plot's left edge. */
export function barAt(x: number, { count, barWidth, gap }: Spacing): number {
  'worklet';
  const index = Math.floor((x + gap / 2) / (gap + barWidth)) || 0;
  return Math.max(Math.min(index, count - 1), 0);
}

export function cursorOffsetAt(index: number, { barWidth, gap }: Spacing): number {
  'worklet';
  return index * (gap + barWidth) + barWidth / 2 - CURSOR_WIDTH / 2;
}

/** The visible height of a bar that has `grown` so far towards its `value`. Only 0 shows nothing. */
export function shownOfBar(grown: number, value: number, height: number): number {
  'worklet';
  const isTiny = value > 0 && height * value - BAR_X_AXIS_PADDING < SHORTEST_BAR;
  if (isTiny) return SHORTEST_BAR * Math.min(grown / value, 1);
  return Math.max(height * grown - BAR_X_AXIS_PADDING, 0);
}
