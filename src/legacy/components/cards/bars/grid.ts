/*
 * Builds the grid's bars and the words that explain them. `getOriginBars` leaves the split to
 * `getSharesOf`, whereas `getFuelSourceBars` rounds each reported share alone. The `fuels` table
 * feeds both the fuel bars and `infoGrid`, so its order and colours apply to both.
 */
import { PaletteTavelin } from '@/legacy/components/theme';
import { buildTranslate } from '@/texts/legacy';
import { type Energy, getSharesOf, type StatsBarRow } from './row';

const translate = buildTranslate('screens.QuantifiedHome.Grid');

/** The energy taken from the grid beside the energy given to it. */
export const getOriginBars = (used: Energy, sent: Energy): StatsBarRow[] =>
  getSharesOf([
    {
      energy: used,
      key: 'outtake',
      task: translate('bars.outtake'),
      color: PaletteTavelin.purple100,
    },
    { energy: sent, key: 'intake', task: translate('bars.intake'), color: PaletteTavelin.white100 },
  ]);

export const FuelSources = {
  COAL: 'COAL',
  HYDRO: 'HYDRO',
  NATURAL_GAS: 'NATURAL_GAS',
  NUCLEAR: 'NUCLEAR',
  OTHER: 'OTHER',
  PETROLEUM: 'PETROLEUM',
  SOLAR: 'SOLAR',
  WIND: 'WIND',
} as const;
export type FuelSources = keyof typeof FuelSources;

/**
 * `key` is matched against the reported mix and `name` is the key of the text. A new fuel also
 * needs a text under its name followed by `Description`, which `legendOf` looks up.
 */
const fuels = {
  renewable: [
    { key: FuelSources.SOLAR, name: 'solar', color: PaletteTavelin.green100 },
    { key: FuelSources.WIND, name: 'wind', color: PaletteTavelin.green100 },
    { key: FuelSources.OTHER, name: 'other', color: PaletteTavelin.green100 },
  ],
  other: [
    { key: FuelSources.NUCLEAR, name: 'nuclear', color: PaletteTavelin.orange200 },
    { key: FuelSources.HYDRO, name: 'hydroelectric', color: PaletteTavelin.orange200 },
    { key: FuelSources.NATURAL_GAS, name: 'naturalGas', color: PaletteTavelin.red100 },
    { key: FuelSources.COAL, name: 'coal', color: PaletteTavelin.red100 },
    { key: FuelSources.PETROLEUM, name: 'petroleum', color: PaletteTavelin.red100 },
  ],
} as const;

/**
 * Covers the entries of both lists, so `barOf` and `legendOf` can map either.
 */
type Fuel = (typeof fuels)['renewable' | 'other'][number];

interface FuelShare {
  fuelSource?: string | null;
  /** In percent, as the grid's operator reports it: the shares need not add up to a hundred. */
  valueFractionOfTotal?: number | null;
}

/** The fuels from which the grid's energy was made. */
export function getFuelSourceBars(fuelMix?: readonly FuelShare[] | null) {
  const barOf = ({ key, name, color }: Fuel): StatsBarRow => {
    // Takes the first entry for the fuel. If a mix lists one twice, the second is ignored, not
    // added.
    const share = fuelMix?.find(({ fuelSource }) => fuelSource === key)?.valueFractionOfTotal;
    // A fuel that is missing or has a null share still gets a row, with 0%. A share of 41.6
    // becomes "42%".
    return { key, task: translate(name), color, energyPercent: `${Math.round(share ?? 0) || 0}%` };
  };
  // Without a mix there are no rows at all, which differs from a mix that merely lacks some fuels.
  if (!fuelMix?.length) return { renewable: [], other: [] };
  return { renewable: fuels.renewable.map(barOf), other: fuels.other.map(barOf) };
}

const legendOf = ({ name }: Fuel) => ({
  title: translate(name),
  subtitle: translate(`${name}Description`),
});

/** What each fuel is, in words. */
export const infoGrid = {
  renewable: fuels.renewable.map(legendOf),
  other: fuels.other.map((fuel) => ({ ...legendOf(fuel), color: fuel.color })),
};
