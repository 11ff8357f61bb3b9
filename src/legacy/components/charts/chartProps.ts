import type { StyleProp, ViewStyle } from 'react-native';
import type { BarChartVariants, ChartOptions } from './options';
import type { ChartColors, ChartPalette } from './palettes';
import type { ChartPoint } from './points';
import type { Totals } from './TopValue';
import type { CursorListeners } from './useCursor';

/** What both bar charts take. */
export interface BarChartProps extends Totals, CursorListeners {
  data: readonly ChartPoint[];
  /** The series that hangs below the zero line of a `double` chart. */
  doubleData?: readonly ChartPoint[];
  double?: boolean;
  variant?: BarChartVariants;
  colors?: ChartPalette | ChartColors;
  options?: Partial<ChartOptions>;
  /** The style of the chart's box. It has to set a height. */
  style?: StyleProp<ViewStyle>;
  /** The title under the labels of the bars. */
  XTitle?: string;
  showTopValue?: boolean;
}
