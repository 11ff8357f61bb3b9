import {
  ConversionFactor,
  getBarsUsage,
  getCarbonAvoided,
  getFuelSourceBars,
} from '@/legacy/components/cards/bars';
import type { RootState } from '@/store';
import { TimePeriods } from '@/store/enums';
import { useAppSelector } from '@/store/hooks';
import {
  aggregatedGridFuelMixSelector,
  allPanelSpacesMeasurementsByCategorySelector,
} from '@/store/selectors';

/** The home's total and those of its circuits come in separate answers, and both are needed. */
export const isWeeklyUsageKnownSelector = ({ building, spaces }: RootState): boolean =>
  Boolean(building.buildingConnection?.weekTotal) && Object.values(spaces).some(({ week }) => week);

/** What the home used its energy for this week; nothing until that is known. */
export function useGetBarsUsageData() {
  const isKnown = useAppSelector(isWeeklyUsageKnownSelector);
  const circuits = useAppSelector(allPanelSpacesMeasurementsByCategorySelector);
  const total = useAppSelector((state) => state.building.buildingConnection?.weekTotal?.value);
  return isKnown ? getBarsUsage(TimePeriods.WEEK, circuits, total) : [];
}

/** What the grid made its energy from this week. */
export function useGetFuelMixMeasures() {
  const { weekFuel } = useAppSelector(aggregatedGridFuelMixSelector);
  const fuelMixBars = getFuelSourceBars(weekFuel);
  const hasFuelMix = fuelMixBars.renewable.length + fuelMixBars.other.length > 0;
  return { fuelMixBars, hasFuelMix };
}

/** How much coal the home's solar power stood in for, by period, once the totals are known. */
export function useGetCarbonComparison() {
  const solar = useAppSelector((state) => state.building.solar);
  return solar?.weekTotal ? getCarbonAvoided(solar, ConversionFactor.COAL) : undefined;
}
