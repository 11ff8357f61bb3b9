export { getRemainingBatteryPercentage, MAX_FONT_SCALE } from './battery';
export { FuelSources, getFuelSourceBars, infoGrid } from './grid';
export { BarsKeys, Categories, EXCLUDE_CATEGORY, getBarsUsage } from './home';
export type { StatsBarRow } from './row';
export { ConversionFactor, getCarbonAvoided } from './solar';
