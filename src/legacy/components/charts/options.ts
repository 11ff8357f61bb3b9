import { MeasurementUnit } from '@/store/enums';
import type { MeasurementUnitSign } from '@/store/measurements';
import { hourOf } from './points';
import { labelEveryBar, parseAndShuffleData, type XLabels } from './xLabels';

export type { XLabel } from './xLabels';

export const BarChartVariants = {
  DAY: 'day',
  DAY_BATTERY: 'dayBattery',
  DEEP_DAY: 'deepDay',
  WEEK: 'week',
  MONTH: 'month',
  YEAR: 'year',
} as const;
export type BarChartVariants = (typeof BarChartVariants)[keyof typeof BarChartVariants];

/** The values of the lines from the top down to 0, and the step between two. */
export type Scale = readonly [ticks: readonly number[], step: number];

export interface YAxisOptions {
  midColor?: string;
  /** The colour of the zero line. */
  finalColor?: string;
  /** The colour behind the chart. The labels are filled with it, to hide the lines behind them. */
  backgroundColor?: string;
  /** The top line stands at the very top, and the bars have the chart's whole height. */
  adjustTop?: boolean;
  parseFunction?: (value: number | string) => string;
}

export interface ChartOptions {
  barWidth: number;
  /** `undefined` hides the unit. */
  unit?: keyof typeof MeasurementUnitSign;
  showDecoratorTag?: boolean;
  /** A fixed scale, whatever the values are. */
  yAxisLabel?: Scale;
  xAxisOptions?: { xLabels?: XLabels };
  yAxisOptions?: YAxisOptions;
}

export const defaultChartOptions: ChartOptions = {
  barWidth: 16,
  unit: MeasurementUnit.KILO_WATT_HOUR,
  showDecoratorTag: false,
};

const labelledHours: Partial<Record<number, string>> = {
  4: '4am',
  8: '8am',
  12: 'Noon',
  16: '4pm',
  20: '8pm',
};

export const OptionsMap: Readonly<Record<BarChartVariants, ChartOptions>> = {
  day: {
    barWidth: 8,
    xAxisOptions: { xLabels: labelEveryBar(({ hour }) => labelledHours[hour] ?? '') },
  },
  dayBattery: {
    barWidth: 4,
    showDecoratorTag: true,
    yAxisLabel: [[100, 75, 50, 25, 0], 25],
    xAxisOptions: { xLabels: parseAndShuffleData(hourOf) },
    yAxisOptions: { parseFunction: (value) => `${value}%` },
  },
  deepDay: { barWidth: 1 },
  week: {
    barWidth: 16,
    xAxisOptions: { xLabels: labelEveryBar((day) => day.toFormat('ccc').charAt(0)) },
  },
  month: {
    barWidth: 4,
    xAxisOptions: { xLabels: parseAndShuffleData((day) => day.toFormat('MMM d')) },
  },
  year: {
    barWidth: 8,
    xAxisOptions: { xLabels: labelEveryBar((month) => month.toFormat('MMM').charAt(0)) },
  },
};

/** The caller's options win over the variant's, these over the defaults. `undefined` removes an option. */
export function optionsOf(
  variant: BarChartVariants,
  own: Partial<ChartOptions> = {},
): ChartOptions {
  const ofVariant = OptionsMap[variant];
  return {
    ...defaultChartOptions,
    ...ofVariant,
    ...own,
    xAxisOptions: { ...ofVariant.xAxisOptions, ...own.xAxisOptions },
    yAxisOptions: { ...ofVariant.yAxisOptions, ...own.yAxisOptions },
  };
}
