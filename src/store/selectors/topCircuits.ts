import { MeasurementUnitSign } from '@/store/measurements';
import { MeasurementUnit, type TimePeriods } from '../enums';
import type { Measurement } from '../measurements';
import type { SpaceData } from '../spaces';

/**
 * Splits a total into whole parts that are proportional to the values and add up exactly: the parts
 * that lost most by rounding down get one more unit each.
 */
export function spreadNumberArr(values: number[], total = 100, decimalPlaces = 0): number[] {
  if (values.some((value) => typeof value !== 'number' || value < 0)) {
    throw new Error('This is not an array of positive numbers');
  }
  if (decimalPlaces > 0) {
    const scale = 10 ** decimalPlaces;
    return spreadNumberArr(values, total * scale).map((part) => part / scale);
  }
  if (values.every((value) => value === 0)) return values;

  const sum = values.reduce((a, b) => a + b, 0);
  const exact = values.map((value) => (value / sum) * total);
  const parts = exact.map(Math.floor);
  const missing = total - parts.reduce((a, b) => a + b, 0);
  const remainderOf = (index: number) =>
    Math.round(((exact[index] ?? 0) - (parts[index] ?? 0)) * 10_000);
  const luckiest = [...parts.keys()]
    .sort((a, b) => remainderOf(b) - remainderOf(a))
    .slice(0, missing);
  return parts.map((part, index) => (luckiest.includes(index) ? part + 1 : part));
}

export type OrderedSpace = Pick<
  SpaceData,
  'spaceId' | 'branch' | 'state' | 'offGridPriority' | 'alwaysOn' | 'capabilities'
> & {
  latestMeasurement: SpaceData['latestMeasurement'];
  hasWexoDrive: boolean;
  name: string;
  appliances: NonNullable<SpaceData['appliances']>;
  /** The period's energy, or the present power. */
  power: number;
  percent: number;
  unit?: string;
  costMeasurement?: Measurement;
  percentConsumptionBreakdown?: Measurement['percentConsumption'];
};

const LIST_LENGTH = 5;

function roundCost(cost?: Measurement | null): Measurement | undefined {
  if (!cost) return undefined;
  const value = cost.value ?? 0;
  return value > 100 ? { ...cost, value: Math.round(value) } : cost;
}

/**
 * The five circuits that draw most now or, for a period, used most or cost most, each with its share
 * of what all circuits drew, used or cost. Places without a circuit are left empty.
 */
export function getOrderedSpaces({
  newSpaces,
  timePeriod,
  shouldSortByCost = false,
}: {
  newSpaces?: SpaceData[] | null;
  timePeriod?: TimePeriods;
  shouldSortByCost?: boolean;
}): (OrderedSpace | undefined)[] {
  if (!newSpaces?.length) return [];
  if (timePeriod && newSpaces.every((space) => space[timePeriod]?.value === 0)) return [];

  const measurementOf = (space: SpaceData) =>
    timePeriod ? space[timePeriod] : space.latestMeasurement;
  const costOf = (space: SpaceData) => timePeriod && space[`${timePeriod}DOLLARS`];
  // Ranked by the exact value: among many circuits the whole percentages are all alike.
  const weights = newSpaces.map((space) =>
    shouldSortByCost
      ? Math.max(costOf(space)?.value ?? 0, 0)
      : Math.abs(measurementOf(space)?.value ?? 0),
  );
  const percents = spreadNumberArr(weights);
  const ranked = newSpaces
    .map((space, index) => ({ space, weight: weights[index] ?? 0, percent: percents[index] ?? 0 }))
    .filter(({ space }) => measurementOf(space)?.value)
    .sort((a, b) => b.weight - a.weight);

  return Array.from({ length: LIST_LENGTH }, (_, place): OrderedSpace | undefined => {
    const entry = ranked[place];
    if (!entry) return undefined;
    const { space, percent } = entry;
    const measurement = measurementOf(space);
    return {
      spaceId: space.spaceId,
      branch: space.branch,
      state: space.state,
      offGridPriority: space.offGridPriority,
      alwaysOn: space.alwaysOn,
      capabilities: space.capabilities,
      latestMeasurement: space.latestMeasurement,
      hasWexoDrive: Boolean(space.hasWexoDrive),
      name: space.name ?? '',
      appliances: space.appliances ?? [],
      power: measurement?.value ?? 0,
      percent,
      unit: MeasurementUnitSign[(measurement?.unit || MeasurementUnit.WATT) as MeasurementUnit],
      costMeasurement: roundCost(costOf(space)),
      percentConsumptionBreakdown: timePeriod && measurement?.percentConsumption,
    };
  });
}
