export { BarChartDiveDeeper } from './BarChartDiveDeeper';
export { BarChartSimple } from './BarChartSimple';
export {
  BarChartVariants,
  type ChartOptions,
  defaultChartOptions,
  OptionsMap,
  type XLabel,
} from './options';
export { type ChartColors, ChartPalette, ColorsMap } from './palettes';
export { type ChartPoint, parseMeasurementToGraphs } from './points';
