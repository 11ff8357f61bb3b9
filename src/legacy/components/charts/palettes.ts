/*
 * Gives the bars of a chart their one or two colours, either by palette name or from colours the
 * caller brings. ChartPalette is both the object of names and the union of its values, so
 * ColorsMap stops compiling when a name has no entry.
 */
import { PaletteTavelin } from '@/legacy/components/theme';

export interface ChartColors {
  topColor: string;
  /** The colour of the bars that hang below the zero line. */
  bottomColor?: string;
}

export const ChartPalette = {
  SOLAR: 'solar',
  HOME: 'home',
  BATTERY: 'battery',
  DOUBLE_BATTERY: 'doubleBattery',
  DOUBLE_GRID: 'doubleGrid',
  GRID: 'grid',
  DRIVE: 'drive',
} as const;
export type ChartPalette = (typeof ChartPalette)[keyof typeof ChartPalette];

export const ColorsMap: Readonly<Record<ChartPalette, ChartColors>> = {
  home: { topColor: PaletteTavelin.blue700 },
  grid: { topColor: PaletteTavelin.purple100 },
  solar: { topColor: PaletteTavelin.yellow100 },
  battery: { topColor: PaletteTavelin.blue800 },
  drive: { topColor: PaletteTavelin.blue250 },
  doubleBattery: { topColor: PaletteTavelin.blue800, bottomColor: PaletteTavelin.white100 },
  doubleGrid: { topColor: PaletteTavelin.purple100, bottomColor: PaletteTavelin.white100 },
};

/**
 * A string is looked up, so 'grid' gives purple100 and no bottomColor; an object comes back as it
 * is.
 */
export const colorsOf = (colors: ChartPalette | ChartColors): ChartColors =>
  typeof colors === 'string' ? ColorsMap[colors] : colors;
