/*
 * Turns ranked breakers into display data: the total, the chart's slices and the entries of the
 * two card lists. Shares are measured against the use of all breakers given, and every entry is
 * built the same way before the top ones receive their colours. The top list must arrive sorted by
 * power, largest first, because the split between breakers with and without a slice relies on that
 * order.
 */
import type { CircuitItemDetails } from '@/gen3/components/BreakerCard';
import { milliWattsToWatts } from '@/gen3/state/units';
import { CircuitTrait_CircuitType } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { gen3Texts } from '@/texts/gen3';
import type { ColorToken } from '@/ui-kit';
import type { PieChartSegment } from './pie-chart/geometry';
import { SEGMENT_COLORS, SegmentColorsEnum } from './pie-chart/segmentColors';
import type { CircuitBreakerWithLivePower } from './useCircuitBreakersWithLivePower';

export interface BreakerEntry {
  /**
   * Built from panel and instance, so breakers that share a name still have different keys.
   */
  key: string;
  testId: string;
  circuitItemDetails: CircuitItemDetails[];
  powerValue: string;
  powerPercentage?: string;
  percentage: number;
  breakerCardColor?: string;
  percentageColor?: ColorToken;
  panelId: string;
  tabNumber?: number;
}

/** Lighter shades, for the slices whose own colour is too dark to read on a card. */
const TEXT_COLORS: Partial<Record<SegmentColorsEnum, ColorToken>> = {
  [SegmentColorsEnum.SECOND]: 'blue.400',
  [SegmentColorsEnum.FIFTH]: 'purple.200',
};

/**
 * With nothing in use a division would give NaN, so each share is 0 then.
 */
const getSegmentPercentage = (value: number, total: number): number =>
  total === 0 ? 0 : Math.round((value * 100) / total);

/**
 * Compares the rounded share: 95 W of 1000 W are 9.5 %, which rounds to 10 and earns a slice.
 */
const filterBreakersOver10Percent = ({ percentage }: BreakerEntry) => percentage >= 10;

const pieChartSelector = ({ key, colors, percentage }: PieChartSegment): PieChartSegment => ({
  key,
  colors,
  percentage,
});

/** A breaker that feeds power into the panel uses nothing. */
const usedBy = (breakers: CircuitBreakerWithLivePower[]) =>
  breakers.reduce((sum, { powerValue }) => sum + Math.max(powerValue, 0), 0);

/** Rounded as a whole number: `toFixed` alone would take 1.005 down, and -0.001 to "-0.00". */
const toKilowatts = (milliwatts: number, decimals: number): string =>
  (Math.round(milliWattsToWatts(milliwatts) / 10 ** (3 - decimals)) / 10 ** decimals).toFixed(
    decimals,
  );

const unnamedCircuit = (): CircuitItemDetails => ({
  circuitName: gen3Texts.t('energyConsumption.unnamedBreaker'),
  circuitType: CircuitTrait_CircuitType.UNSPECIFIED,
  applianceTypes: [],
});

function toEntry(breaker: CircuitBreakerWithLivePower, total: number): BreakerEntry {
  // A breaker without circuits gets a placeholder circuit, so an entry has at least one.
  const [first = unnamedCircuit(), ...further] = breaker.circuits;
  const percentage = getSegmentPercentage(usedBy([breaker]), total);
  const kilowatts = toKilowatts(breaker.powerValue, 2);
  // Decided on the rounded text, so -1 W reads "0.00" and keeps its 0 %, while -3500 W reads
  // "-3.50" and shows no percentage.
  const isFeedingIn = Number(kilowatts) < 0;
  return {
    key: `breaker-${breaker.panelId}-${breaker.instanceId}`,
    testId: `other-breaker-${first.circuitName}`,
    circuitItemDetails: [first, ...further],
    powerValue: `${kilowatts} ${gen3Texts.t('common:kiloWattSymbol')}`,
    powerPercentage: isFeedingIn
      ? undefined
      : gen3Texts.t('energyConsumption.share', { percentage }),
    percentage,
    panelId: breaker.panelId,
    tabNumber: breaker.tabNumber,
  };
}

/** The chart and the two lists. A breaker is among the top ones exactly if it has a slice. */
export function getShares(
  top: CircuitBreakerWithLivePower[],
  others: CircuitBreakerWithLivePower[] = [],
) {
  const total = usedBy(top) + usedBy(others);
  const topEntries = top.map((breaker) => toEntry(breaker, total));
  const topBreakers = topEntries
    .filter(filterBreakersOver10Percent)
    .map((entry, place: SegmentColorsEnum) => ({
      ...entry,
      testId: `top5-breaker-${place + 1}`,
      colors: SEGMENT_COLORS[place],
      breakerCardColor: SEGMENT_COLORS[place][0],
      percentageColor: TEXT_COLORS[place],
    }));
  // The entries over the limit are the first ones in a descending list, so their count is also the
  // index where the rest begins.
  const withoutSlice = topEntries.slice(topBreakers.length);
  // Breakers dropped from the top add their own rounded shares; those beyond the top are summed
  // first and rounded once. Rounding can thus take all slices together a little above or below
  // 100.
  const otherSegment = {
    key: 'Other',
    colors: SEGMENT_COLORS[SegmentColorsEnum.OTHER],
    percentage: withoutSlice.reduce(
      (sum, { percentage }) => sum + percentage,
      getSegmentPercentage(usedBy(others), total),
    ),
  };

  return {
    totalInKW: toKilowatts(total, 1),
    segments: [...topBreakers.map(pieChartSelector), otherSegment],
    topBreakers,
    otherBreakers: [...withoutSlice, ...others.map((breaker) => toEntry(breaker, total))],
  };
}
