/*
 * Turns a charger's flat record of measurements into figures and rows for one period. Each lookup
 * joins the period's value with a fixed ending, so the figures depend on the key names that
 * DriveStats declares. Rows for sun and grid are built in getMileBars, and the default for unknown
 * sources comes from there too. Charge modes take their shares from spreadNumberArr instead.
 */
import { PaletteTavelin } from '@/legacy/components/theme';
import type { TimePeriods } from '@/store/enums';
import { spreadNumberArr } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { BarsKeys } from './bars';
import { type Energy, getSharesOf, type StatsBarRow } from './bars/row';
import type { DriveStats } from './spaceStatistics';

const translate = buildTranslate('screens.QuantifiedHome.Drive');

/**
 * Keeps the entries whose key begins with the period's value. A missing record gives an empty
 * object, so the getters here fall back to their defaults.
 */
export const getCurrentDriveStats = (
  wexoDrive: DriveStats | null | undefined,
  period: TimePeriods,
): DriveStats =>
  Object.fromEntries(Object.entries(wexoDrive ?? {}).filter(([name]) => name.startsWith(period)));

export const getMilesAdded = (stats: DriveStats, period: TimePeriods): number =>
  stats[`${period}AllMile`]?.value ?? 0;

export const getGallonsAvoided = (stats: DriveStats, period: TimePeriods): number =>
  stats[`${period}AllGallonGas`]?.value ?? 0;

export const getMileBars = (sun: Energy, grid: Energy): StatsBarRow[] =>
  getSharesOf([
    {
      energy: sun,
      key: BarsKeys.SOLAR,
      task: translate('bars.sun'),
      color: PaletteTavelin.yellow100,
    },
    {
      energy: grid,
      key: BarsKeys.GRID,
      task: translate('bars.grid'),
      color: PaletteTavelin.purple100,
    },
  ]);

/**
 * Built once on import and handed out as the same array each time, so callers must not change it
 * in place.
 */
export const mileBarsDefault = getMileBars(0, 0);

/** Where the charged energy came from. What the home's battery gave counts as solar. */
export function getMileOrigins(stats: DriveStats, period: TimePeriods): StatsBarRow[] {
  const solar = stats[`${period}SolarKiloWatt`]?.value;
  const battery = stats[`${period}BatteryKiloWatt`]?.value;
  const grid = stats[`${period}GridKiloWatt`]?.value;
  // The loose comparison catches null and undefined but lets 0 through: a home without solar
  // energy still gets real bars.
  if (solar == null || battery == null || grid == null) return mileBarsDefault;
  return getMileBars(solar + battery, grid);
}

const chargeModes = [
  { key: 'bySpeed', field: 'ChargeBySpeed' },
  { key: 'bySchedule', field: 'ChargeBySchedule' },
  { key: 'bySource', field: 'ChargeBySource' },
  { key: 'duringOutage', field: 'ChargeDuringOutage' },
] as const;

/** The share of each charge mode. Empty while the energy of a mode is unknown. */
export function getHowYouChargeStats(stats: DriveStats, period: TimePeriods) {
  // Follows the order of chargeModes, which is what lets shares[index] below find its mode again.
  const totals = chargeModes.map(({ field }) => stats[`${period}${field}KiloWatt`]);
  // Tests the measurements, not their values: one that reads 0 is an object and counts as known.
  if (totals.some((total) => !total)) return [];
  // Shares are taken from magnitudes: -3 and 1 go in as 3 and 1.
  const shares = spreadNumberArr(totals.map((total) => Math.abs(total?.value ?? 0)));
  return chargeModes.map(({ key }, index) => ({
    key,
    name: translate(`howYourCharged.${key}`),
    percent: shares[index] ?? 0,
  }));
}
