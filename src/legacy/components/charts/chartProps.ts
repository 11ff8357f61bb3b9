import type { StyleProp, ViewStyle } from 'react-native';
import type { BarChartVariants, ChartOptions } from './options';
import type { ChartColors, ChartPalette } from './palettes';
import type { ChartPoint } from './points';
import type { Totals } from './TopValue';
import type { CursorListeners } from './useCursor';

/** What both bar charts take. */
export interface BarChartProps extends Totals, CursorListeners {
  data: readonly ChartPoint[];
  /** Hangs below the zero line of a `double` chart. */
  doubleData?: readonly ChartPoint[];
  double?: boolean;
  variant?: BarChartVariants;
  colors?: ChartPalette | ChartColors;
  options?: Partial<ChartOptions>;
  /** Of the chart's box, which needs a height. */
  style?: StyleProp<ViewStyle>;
  /** Under the labels of the bars. */
  XTitle?: string;
  showTopValue?: boolean;
}
