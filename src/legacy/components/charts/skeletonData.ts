/*
 * Makes random series with plausible times for the chart variants. They are built once, when the
 * module loads, so a placeholder keeps its shape across redraws; deepDay has none.
 */
import { DateTime } from 'luxon';
import { getRandomDate } from '@/core/utilities';
import type { BarChartVariants } from './options';
import type { ChartPoint } from './points';

function placeholders(count: number, startOf: (day: DateTime, bar: number) => DateTime) {
  const day = DateTime.fromISO(getRandomDate(), { zone: 'utc' }).startOf('day');
  // The starts are counted in UTC, where each day has 24 hours, then turned into the default zone
  // by way of their milliseconds.
  return Array.from({ length: count }, (_, bar) => ({
    x: DateTime.fromMillis(startOf(day, bar).toMillis()),
    y: Math.random() * 100,
  }));
}

/**
 * The first bar starts at 01:00 UTC and the last, bar 23, at midnight of the next day.
 */
const hours = () => placeholders(24, (day, bar) => day.plus({ hours: bar + 1 }));
const days = (count: number) =>
  placeholders(count, (day, bar) => day.startOf('month').plus({ days: bar }));

/** Gives a chart its shape while there is nothing to show. */
export const skeletonData: Readonly<Partial<Record<BarChartVariants, ChartPoint[]>>> = {
  dayBattery: hours(),
  day: hours(),
  week: days(7),
  month: days(30),
  year: placeholders(12, (day, bar) => day.set({ month: bar + 1 })),
};
