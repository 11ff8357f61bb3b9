import { roundToNearest } from '@/core/utilities';
import type { RootState } from '@/store';
import type { Measurement } from '@/store/measurements';
import { spreadNumberArr } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';

export const EnergyUsedViewType = { KILOWATT: 'kilowatt', DOLLAR: 'dollar' } as const;
export type EnergyUsedViewType = (typeof EnergyUsedViewType)[keyof typeof EnergyUsedViewType];

/** Larger amounts are shown without cents. */
export const DOLLAR_MAX_VALUE = 100;
export const DOLLAR_DECIMAL_PLACES = 2;
/** A circuit's possible savings are shown from this many dollars, or above this share of its cost. */
const LEAST_SAVINGS = 0.1;
const LEAST_SHARE = 0.1;

export const translate = buildTranslate('screens.utilityRatePlan.energyUsedCard');

export const getEnergyViewOptions = (): Record<EnergyUsedViewType, string> => ({
  [EnergyUsedViewType.KILOWATT]: translate('energy'),
  [EnergyUsedViewType.DOLLAR]: translate('costTab'),
});

export const getHighlightTextOptions = (hasDollars: boolean) => ({
  [EnergyUsedViewType.DOLLAR]: hasDollars ? translate('beta') : undefined,
});

/** At a flat rate no hour is cheaper than another. */
export const hasFlatRateSelector = ({ building }: RootState): boolean =>
  typeof building.buildingUtilityRatePlan?.flatRatePlan?.flatRate === 'number';

type CostBreakdown = Measurement['costBreakdown'];
type Priced = readonly { rate: number }[];

const noPrices: Priced = [];

/** The prices of the home's rate plan at different hours. */
export const planPeriodsSelector = ({ building }: RootState): Priced =>
  building.buildingUtilityRatePlan?.timeOfUsePlan?.periods ?? noPrices;

const sumOf = <Part>(parts: readonly Part[], amount: (part: Part) => number) =>
  parts.reduce((sum, part) => sum + amount(part), 0);

/** How much less the energy would have cost, had all of it been bought at the plan's lowest rate. */
export function savingsForCostBreakdown(
  costBreakdown: CostBreakdown,
  planPeriods: Priced = noPrices,
): number {
  const paid = (costBreakdown?.periods ?? []).filter(({ rate }) => rate !== 0);
  const lowest = Math.min(...[...planPeriods, ...paid].map(({ rate }) => rate));
  const savings = sumOf(paid, ({ cost, rate }) => (cost * (rate - lowest)) / rate);
  return roundToNearest(savings, DOLLAR_DECIMAL_PLACES);
}

export function spaceSavingsForCostBreakdown(
  costBreakdown: CostBreakdown,
  planPeriods?: Priced,
): string | undefined {
  if (!costBreakdown) return undefined;
  const savings = savingsForCostBreakdown(costBreakdown, planPeriods);
  const cost = sumOf(costBreakdown.periods ?? [], (part) => part.cost);
  return savings >= LEAST_SAVINGS || savings > cost * LEAST_SHARE
    ? translate('spaceSavingSubtitle', { savings: savings.toFixed(DOLLAR_DECIMAL_PLACES) })
    : translate('spaceSavingSubtitleAlreadyOffPeak');
}

export function homeDollarSubtitle(
  costBreakdown: CostBreakdown,
  planPeriods?: Priced,
): string | undefined {
  if (!costBreakdown) return undefined;
  const savings = Math.max(savingsForCostBreakdown(costBreakdown, planPeriods), 0);
  return translate('dollarTabSubtitleBold', { savings: savings.toFixed(DOLLAR_DECIMAL_PLACES) });
}

/** Whole percentages that make up a hundred, like those of the bars further down on the screen. */
export function getSourcePercents(sources: Measurement['percentConsumption']) {
  const fractions = [sources?.solar ?? 0, sources?.battery ?? 0, sources?.grid ?? 0];
  const [solar = 0, battery = 0, grid = 0] = spreadNumberArr(fractions.map(Math.abs));
  return {
    solarConsumptionPercent: solar,
    batteryConsumptionPercent: battery,
    gridConsumptionPercent: grid,
  };
}
