/*
 * Renders the legacy bar charts side by side, each in a named state, from data that is computed
 * rather than stored. The helper series walks the calendar from one fixed Monday and asks a shape
 * function for each bar's height; sun and uneven supply those shapes. Because nothing depends on
 * the clock or on chance, the page draws the same bars on every visit. Settings that several
 * charts share sit in onCard, which is spread into them before their own props.
 */
import { DateTime, type DurationLikeObject } from 'luxon';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { styles } from '@/legacy/components/cards/styles';
import {
  BarChartDiveDeeper,
  BarChartSimple,
  BarChartVariants,
  ChartPalette,
} from '@/legacy/components/charts';
import { PaletteTavelin } from '@/legacy/components/theme';
import { Routes } from '@/shell/routes';
import { State, States } from '../States';

const MONDAY = DateTime.fromISO('2026-06-01');

/** `shape` turns a bar's place in the row, between 0 and 1, into the bar's value. */
const series = (count: number, step: DurationLikeObject, shape: (place: number) => number) => {
  // Luxon dates are immutable, so each bar keeps its own x while start moves on. The first bar
  // falls on MONDAY itself, and place stops short of 1: with 24 bars the last is 23/24.
  let start = MONDAY;
  return Array.from({ length: count }, (_, bar) => {
    const x = start;
    start = start.plus(step);
    return { x, y: shape(bar / count) };
  });
};

/**
 * Clipping the cosine at 0 leaves the first and last quarter of the row dark. With a peak of 3.8
 * over 24 hours, bars 0 to 6 are 0 and bar 12 reaches 3.8.
 */
const sun = (peak: number) => (place: number) => Math.max(0, -peak * Math.cos(place * 2 * Math.PI));
/**
 * Swings by half the mean either way, so a mean of 24 stays between 12 and 36.
 */
const uneven = (mean: number) => (place: number) => mean * (1 + 0.5 * Math.sin(place * 23));

const yAxisOptions = { backgroundColor: PaletteTavelin.black500 };
/**
 * A style written after this spread replaces the shared one entirely, which is why the month chart
 * lists styles.graphs again beside its height.
 */
const onCard = { options: { yAxisOptions }, style: styles.graphs };

const Chart = ({ name, children }: { name: string; children: ReactNode }) => (
  <State name={name}>
    <View style={styles.energyContainer}>{children}</View>
  </State>
);

/**
 * The chart that is held gets one day twice, as 24 hourly bars up to 3.8 and as 144 ten-minute
 * bars up to 3800. Both start at the same midnight and use the same shape, so the two curves
 * agree.
 */
export default function LegacyChartsPage() {
  return (
    <States>
      <Chart name="A week">
        <BarChartSimple
          {...onCard}
          data={series(7, { days: 1 }, uneven(24))}
          colors={ChartPalette.HOME}
        />
      </Chart>
      <Chart name="A month of two series, with a cursor">
        <BarChartSimple
          {...onCard}
          style={[styles.graphs, { height: 300 }]}
          data={series(30, { days: 1 }, uneven(12))}
          doubleData={series(30, { days: 1 }, sun(18))}
          variant={BarChartVariants.MONTH}
          colors={ChartPalette.DOUBLE_GRID}
          from={Routes.GRID}
          aggregatedValueIn={371}
          aggregatedValueOut={172}
          double
          interactable
          showTopValue
        />
      </Chart>
      <Chart name="A day that turns into watts while it is held">
        <BarChartDiveDeeper
          {...onCard}
          data={series(24, { hours: 1 }, sun(3.8))}
          extraData={series(144, { minutes: 10 }, sun(3800))}
          variant={BarChartVariants.DAY}
          aggregatedValueTotal={29}
          showTopValue
        />
      </Chart>
      <Chart name="The battery's level, with a tag">
        <BarChartSimple
          data={series(24, { hours: 1 }, (place) => Math.round(20 + sun(80)(place - 0.15)))}
          variant={BarChartVariants.DAY_BATTERY}
          colors={ChartPalette.BATTERY}
          options={{ unit: undefined, yAxisOptions: { ...yAxisOptions, adjustTop: true } }}
          style={[styles.batteryGraphs, { marginVertical: 28, marginBottom: 28 }]}
          XTitle="June 1"
          interactable
        />
      </Chart>
      <Chart name="Nothing to show">
        <BarChartSimple
          {...onCard}
          data={[]}
          variant={BarChartVariants.YEAR}
          displaySkeleton
          skeletonText="Waiting for the battery"
        />
      </Chart>
    </States>
  );
}
