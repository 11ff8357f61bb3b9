/*
 * Draws one loaded window as bars, together with its totals. Both kinds of chart get the same base
 * props, built once from the page; today's chart also takes the finer series, while the other
 * periods use a simpler chart.
 */
import { roundToNearest } from '@/core/utilities';
import { ChartTimePeriodMap } from '@/legacy/components/cards/periods';
import {
  BarChartDiveDeeper,
  BarChartSimple,
  BarChartVariants,
  type ChartPalette,
} from '@/legacy/components/charts';
import type { CursorListeners } from '@/legacy/components/charts/useCursor';
import { PaletteTavelin } from '@/legacy/components/theme';
import type { RouteName } from '@/shell/routes';
import { TimePeriods } from '@/store/enums';
import type { HistoryPage } from './pages';
import { styles } from './styles';

interface HistoryChartProps extends CursorListeners {
  page: HistoryPage;
  period: TimePeriods;
  colors: ChartPalette;
  /**
   * Whether the window has two directions. It selects the style, and without it the totals for in
   * and out are passed as 0.
   */
  double: boolean;
  from: RouteName;
}

/**
 * Created once outside the component, so the charts get the same object on every render.
 */
const options = { yAxisOptions: { backgroundColor: PaletteTavelin.black1000 } };

/**
 * Removes only the floating-point noise of a sum. The chart rounds again, so coarser rounding here
 * would turn 6,445.496 into 6,446, where the statistics show 6,445.
 */
const withoutNoise = (total = 0) => roundToNearest(total, 6);

/** The bars of one window under its totals. */
export function HistoryChart({ page, period, double, ...others }: HistoryChartProps) {
  const { graphData, aggregationData } = page;
  // A missing total becomes 0 through the default of `withoutNoise`; a sum such as
  // 0.30000000000000004 becomes 0.3.
  const ifDouble = (total?: number) => (double ? withoutNoise(total) : 0);
  const chart = {
    ...others,
    double,
    options,
    showTopValue: true,
    data: graphData.basic,
    doubleData: graphData.double,
    variant: ChartTimePeriodMap[period],
    aggregatedValueTotal: withoutNoise(aggregationData.total),
    aggregatedValueIn: ifDouble(aggregationData.in),
    aggregatedValueOut: ifDouble(aggregationData.out),
    style: double ? styles.doubleChart : styles.chart,
  };

  // `deeperView` is optional in a page, so the day's chart falls back to an empty list.
  return period === TimePeriods.TODAY ? (
    <BarChartDiveDeeper
      {...chart}
      extraData={graphData.deeperView ?? []}
      doubleExtraData={graphData.doubleDeeperView}
      extraVariant={BarChartVariants.DEEP_DAY}
    />
  ) : (
    <BarChartSimple {...chart} interactable numberOfSeparators={4} />
  );
}
