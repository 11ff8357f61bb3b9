import { CustomIconKey } from '@/legacy/components/CustomIcon';
import { PaletteTavelin } from '@/legacy/components/theme';
import { TimePeriods } from '@/store/enums';
import type { Measurement } from '@/store/measurements';
import { buildTranslate } from '@/texts/legacy';
import { type Energy, getSharesOf, type StatsBarRow } from './row';

const translate = buildTranslate('screens.QuantifiedHome.Solar.bars');

/** Where the solar energy went. */
export const getOriginBars = (home: Energy, battery: Energy, grid: Energy): StatsBarRow[] =>
  getSharesOf([
    { energy: home, key: 'home', task: translate('home'), color: PaletteTavelin.blue700 },
    { energy: battery, key: 'battery', task: translate('battery'), color: PaletteTavelin.blue800 },
    { energy: grid, key: 'grid', task: translate('grid'), color: PaletteTavelin.purple100 },
  ]);

/** What a kilowatt-hour of solar energy avoids. */
export const ConversionFactor = {
  GAS: 0.08,
  COAL: 0.779,
  TREES: 0.779,
  FOREST: 0.00092,
  OIL: 0.00164,
} as const;

const translateCarbon = buildTranslate('screens.QuantifiedHome.Solar.carbonAvoided');

interface CarbonUnit {
  /** The energy in kilowatt-hours from which on this unit is used. */
  from: number;
  name: 'gas' | 'coal' | 'trees' | 'forest' | 'oil';
  factor: number;
  icon: CustomIconKey;
}

const gas: CarbonUnit = {
  from: 0,
  name: 'gas',
  factor: ConversionFactor.GAS,
  icon: CustomIconKey.GAS,
};

const carbonUnits: readonly CarbonUnit[] = [
  { from: 10_000, name: 'oil', factor: ConversionFactor.OIL, icon: CustomIconKey.OIL },
  { from: 1500, name: 'forest', factor: ConversionFactor.FOREST, icon: CustomIconKey.FOREST },
  { from: 1000, name: 'trees', factor: ConversionFactor.TREES, icon: CustomIconKey.TREE },
  { from: 300, name: 'coal', factor: ConversionFactor.COAL, icon: CustomIconKey.COAL },
  gas,
];

type SolarTotals = { [Field in `${TimePeriods}Total`]?: Measurement | null };

export interface CarbonAvoided {
  /** "<1" stands for less than one. */
  value: number | '<1';
  icon: CustomIconKey;
  text: string;
  header: string;
}

/**
 * The carbon that the solar energy of each period avoided. Each period shows it in a unit of its
 * own, such as trees or gas, as long as one fits.
 */
export function getCarbonAvoided(
  solar: SolarTotals,
  factor?: number,
): Record<TimePeriods, CarbonAvoided> {
  const taken = new Set<CarbonUnit>();
  const carbonOf = (period: TimePeriods): CarbonAvoided => {
    const energy = Math.abs(solar[`${period}Total`]?.value ?? 0);
    const unit = carbonUnits.find((one) => energy >= one.from && !taken.has(one)) ?? gas;
    taken.add(unit);
    const product = energy * (factor || unit.factor);
    const isLess = product < 1;
    return {
      value: isLess ? '<1' : withoutExponent(product),
      icon: unit.icon,
      // The figure is shown rounded, so singular or plural follows the rounded number.
      text: translateCarbon(unit.name, { count: isLess ? 1 : Math.round(product) }) as string,
      header: translateCarbon(`${unit.name}.header`),
    };
  };
  return Object.fromEntries(
    Object.values(TimePeriods).map((period) => [period, carbonOf(period)]),
  ) as Record<TimePeriods, CarbonAvoided>;
}

const withoutExponent = (value: number): number =>
  String(value).includes('e') ? Number(value.toPrecision(3)) : value;
