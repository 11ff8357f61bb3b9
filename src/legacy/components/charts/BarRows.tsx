/*
 * Turns each point into a fraction of the axis and leaves the drawing to the function passed as
 * children, so the rows don't depend on one kind of bar. Both rows use the same ticks, so equal
 * values on either side of zero get equal fractions.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ChartLayout } from './layout';
import type { ChartColors } from './palettes';
import { fractionOf, type Series } from './scale';

type Bar = { value: number; height: number; backgroundColor?: string; inverted: boolean };

interface BarRowsProps {
  series: Series;
  ticks: readonly number[];
  layout: ChartLayout;
  colors: ChartColors;
  /** How far the lower row hangs below the zero line. */
  drop: number;
  /**
   * The index starts at 0 again in the lower row. It can still serve as a key, as each row is a
   * parent of its own.
   */
  children: (bar: Bar, index: number) => ReactNode;
}

/** The bars that stand on the zero line, and those that hang below it. */
export function BarRows({ series, ticks, layout, colors, drop, children: draw }: BarRowsProps) {
  // The height is that of the whole row, the same for each of its bars; `value` tells how much of
  // it is filled.
  const upper = { height: layout.upperHeight, backgroundColor: colors.topColor, inverted: false };
  const lower = { height: layout.lowerHeight, backgroundColor: colors.bottomColor, inverted: true };
  // `top` shifts a row without moving what follows it, so the upper row's -5 doesn't pull the
  // lower row up.
  return (
    <>
      <View style={[styles.row, { height: upper.height, top: -5 }]}>
        {series.upper.map((point, at) => draw({ ...upper, value: fractionOf(point, ticks) }, at))}
      </View>
      {series.lower && (
        <View style={[styles.row, { height: lower.height, top: drop }]}>
          {series.lower.map((point, at) => draw({ ...lower, value: fractionOf(point, ticks) }, at))}
        </View>
      )}
    </>
  );
}

/**
 * The first bar touches the left edge and the last one the right edge; a single bar stands at the
 * left.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
});
