/*
 * Puts a chart's series into words, for the names of a pair and for a screen reader. The variant
 * decides how a bar's start is written and whether values are amounts or battery levels; the
 * presence of a lower series decides whether both sides are named.
 */
import { roundToNearest } from '@/core/utilities';
import { buildTranslate } from '@/texts/legacy';
import type { BarChartVariants } from './options';
import { type ChartPoint, clockTimeOf, hourOf } from './points';
import type { Series } from './scale';

const translate = buildTranslate('screens.DiveDeeper.chart');
const statistics = buildTranslate('screens.QuantifiedHome');

/** The names of the upper and the lower series of a chart with two. */
export const seriesNamesOf = (isGrid: boolean) =>
  isGrid
    ? { upper: statistics('Grid.fromTheGrid'), lower: statistics('Grid.toTheGrid') }
    : { upper: statistics('Battery.discharged'), lower: statistics('Battery.charged') };

const barNames: Record<BarChartVariants, (start: ChartPoint['x']) => string> = {
  day: hourOf,
  dayBattery: hourOf,
  deepDay: clockTimeOf,
  week: (day) => day.toFormat('cccc'),
  month: (day) => day.toFormat('MMMM d'),
  year: (month) => month.toFormat('MMMM'),
};

/**
 * A missing series counts as empty and adds up to 0.
 */
const sumOf = (points: readonly ChartPoint[] = []) => points.reduce((sum, { y }) => sum + y, 0);

/** What a screen reader says about a chart: its total, then each bar with the one below it. */
export function describeChart(
  { upper, lower }: Series,
  { variant, unit = '', isGrid }: { variant: BarChartVariants; unit?: string; isGrid: boolean },
): { summary: string; bars: string[] } {
  // Levels are percentages, whose sum would mean nothing, so this variant's summary is a text
  // without a total.
  const isLevel = variant === 'dayBattery';
  const names = seriesNamesOf(isGrid);
  // Without a unit, trim removes the space that would otherwise end the text.
  const amount = (value: number) => `${roundToNearest(value, 2)} ${unit}`.trim();
  // The test is on the whole lower series, not on `below`: if that series is shorter than the
  // upper one, its missing bars are still named and read as 0. The level check comes first, so a
  // lower series is ignored there.
  const describe = (above: number, below = 0) => {
    if (isLevel) return translate('charged', { percent: roundToNearest(above, 2) });
    if (!lower) return amount(above);
    return `${names.upper} ${amount(above)}, ${names.lower} ${amount(below)}`;
  };
  return {
    summary: isLevel
      ? translate('level')
      : translate('total', { amount: describe(sumOf(upper), sumOf(lower)) }),
    bars: upper.map(({ x, y }, bar) => `${barNames[variant](x)}: ${describe(y, lower?.[bar]?.y)}`),
  };
}
