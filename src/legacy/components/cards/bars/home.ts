/*
 * Turns the home's energy into bar rows in two ways. `getBarsUsage` adds up the circuits of one
 * period by category, and `getOriginBars` hands the three sources to `getSharesOf`. Both end in
 * shares from `spreadNumberArr`, but only the usage rows carry a percent sign.
 */
import { PaletteTavelin } from '@/legacy/components/theme';
import type { TimePeriods } from '@/store/enums';
import type { Measurement } from '@/store/measurements';
import { spreadNumberArr } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { type Energy, getSharesOf, type StatsBarRow } from './row';

/** The uses of circuits, as the service names them. */
export const Categories = {
  APPLIANCES: 'appliances',
  HEATING_COOLING: 'heating_cooling',
  LEISURE: 'leisure',
  LIGHTING: 'lighting_outlets',
  TRANSPORT: 'car',
  UNKNOWN: 'unknown',
} as const;

/** Circuits of this category are left out of the statistics of usage. */
export const EXCLUDE_CATEGORY = 'exclude';

export const BarsKeys = { SOLAR: 'solar', BATTERY: 'battery', GRID: 'grid' } as const;

/**
 * The order of these keys is the order of the bars, and the shares are matched to the rows by
 * position.
 */
const usageRows = {
  [Categories.APPLIANCES]: { task: 'Appliances', color: PaletteTavelin.green100 },
  [Categories.HEATING_COOLING]: { task: 'Heating & Cooling', color: PaletteTavelin.orange300 },
  [Categories.LEISURE]: { task: 'Leisure', color: PaletteTavelin.purple100 },
  [Categories.LIGHTING]: { task: 'Lighting & Outlets', color: PaletteTavelin.yellow100 },
  [Categories.TRANSPORT]: { task: 'Transport', color: PaletteTavelin.blue700 },
  [Categories.UNKNOWN]: { task: 'Unknown', color: PaletteTavelin.white100 },
};

/**
 * A mapped type can't declare further members, so `category` is joined to it by an intersection.
 */
type CircuitUsage = { category?: string | null } & {
  [Period in TimePeriods]?: Measurement | null;
};

/** Splits a period's energy by what circuits are used for. Those without a category don't count. */
export function getBarsUsage(
  period: TimePeriods,
  circuits?: readonly CircuitUsage[] | null,
  /** Only known once the period's energy has been loaded. */
  total?: number | null,
): StatsBarRow[] {
  // The total only tells whether the data is there. A total of 0 passes, and its amount doesn't
  // enter the shares, which come from the circuits alone.
  if (!circuits || total === undefined || total === null) return [];
  // Starting each category at 0 keeps unused ones as rows of 0%.
  const sums = new Map(Object.keys(usageRows).map((category) => [category, 0]));
  for (const { category, ...usage } of circuits) {
    if (!category || category === EXCLUDE_CATEGORY) continue;
    // A category outside the table joins Unknown. An entry of its own would take part in the split
    // but have no row to show it.
    const known = sums.has(category) ? category : Categories.UNKNOWN;
    // Direction doesn't matter: -1 adds 1. A circuit without a measurement for the period adds 0.
    sums.set(known, (sums.get(known) ?? 0) + Math.abs(usage[period]?.value ?? 0));
  }
  // A Map keeps its insertion order and no key is added in the loop, so each index still fits
  // `usageRows`.
  const shares = spreadNumberArr([...sums.values()]);
  return Object.values(usageRows).map((row, index) => ({
    ...row,
    energyPercent: `${shares[index]}%`,
  }));
}

const translate = buildTranslate('screens.QuantifiedHome.Home.bars');

/** Where the home's energy came from. */
export const getOriginBars = (solar: Energy, battery: Energy, grid: Energy): StatsBarRow[] =>
  getSharesOf([
    {
      energy: solar,
      key: BarsKeys.SOLAR,
      task: translate('sun'),
      color: PaletteTavelin.yellow100,
    },
    {
      energy: battery,
      key: BarsKeys.BATTERY,
      task: translate('battery'),
      color: PaletteTavelin.blue800,
    },
    { energy: grid, key: BarsKeys.GRID, task: translate('grid'), color: PaletteTavelin.purple100 },
  ]);
