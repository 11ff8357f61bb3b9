/*
 * Works out how much of the home's energy one circuit used in a period. The circuits are first
 * reduced to plain numbers by id, with 0 for absent totals, and the percentage is then taken over
 * that list.
 */
import { round } from '@/core/utilities';
import type { TimePeriods } from '@/store/enums';
import type { SpaceUpdate } from '@/store/spaces';
import { i18n } from '@/texts/legacy';

type Circuits = readonly SpaceUpdate[] | null | undefined;

/** Each circuit's energy in each period, by its id. */
export const getEnergyUsage = (spaces: Circuits): Record<string, Record<TimePeriods, number>> =>
  Object.fromEntries(
    (spaces ?? []).map(({ spaceId, today, week, month, year }) => [
      spaceId,
      {
        today: today?.value ?? 0,
        week: week?.value ?? 0,
        month: month?.value ?? 0,
        year: year?.value ?? 0,
      },
    ]),
  );

export function getCurrentSpacePercentage(list: readonly { value: number }[], index: number) {
  const sum = list.reduce((total, { value }) => total + value, 0);
  // Values of 3, 2 and -1 sum to 4, so the first gets 75. A sum of 0 would divide by zero and
  // yields 0 instead.
  return sum === 0 ? 0 : round(((list[index]?.value ?? 0) / sum) * 100, 1);
}

/** A circuit's share of what all circuits of the home used. Undefined until its own total is loaded. */
export function energyUsageComparisonCard(spaceId: string, period: TimePeriods, spaces: Circuits) {
  const own = spaces?.find((space) => space.spaceId === spaceId);
  // Only undefined stops here. A null total goes on and counts as 0.
  if (own?.[period] === undefined) return undefined;
  const list = Object.entries(getEnergyUsage(spaces)).map(([id, usage]) => ({
    id,
    value: usage[period],
  }));
  // Searched in the new list, not in spaces: object entries put integer-like ids first, so
  // positions can differ.
  const index = list.findIndex(({ id }) => id === spaceId);
  return {
    message: i18n.t('screens.CircuitDashboard.energyUsage'),
    percentage: getCurrentSpacePercentage(list, index),
  };
}
