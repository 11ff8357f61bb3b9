import type { PaletteTavelin } from '@/legacy/components/theme';
import { spreadNumberArr } from '@/store/selectors';

export type PaletteColor = (typeof PaletteTavelin)[keyof typeof PaletteTavelin];

/** A bar with its share of the whole, as the statistics cards take it. */
export interface StatsBarRow {
  /** Its first digits are the share in percent. */
  energyPercent: string;
  /** The label after the share. */
  task: string;
  color: PaletteColor;
  key?: string;
}

export type Energy = number | null | undefined;
type Source = Omit<StatsBarRow, 'energyPercent'> & { energy: Energy };

/**
 * One row for each source. The shares add up to a hundred, or are all 0 without any energy. Empty
 * while a source's energy is unknown.
 */
export function getSharesOf(sources: Source[]): StatsBarRow[] {
  if (sources.some(({ energy }) => energy === undefined)) return [];
  const shares = spreadNumberArr(sources.map(({ energy }) => Math.abs(energy ?? 0)));
  return sources.map(({ energy, ...row }, index) => ({
    ...row,
    energyPercent: String(shares[index]),
  }));
}
