import {
  ConversionFactor,
  getBarsUsage,
  getCarbonAvoided,
  getFuelSourceBars,
} from '@/legacy/screens/statistics/bars';
import { TimePeriods } from '@/legacy/store/enums';
import { useAppSelector } from '@/legacy/store/hooks';
import {
  aggregatedGridFuelMixSelector,
  allPanelSpacesMeasurementsByCategorySelector,
} from '@/legacy/store/selectors';

/** What the home used its energy for this week. */
export function useGetBarsUsageData() {
  const circuits = useAppSelector(allPanelSpacesMeasurementsByCategorySelector);
  const total = useAppSelector((state) => state.building.buildingConnection?.weekTotal?.value);
  return getBarsUsage(TimePeriods.WEEK, circuits, total);
}

/** What the grid made its energy from this week. */
export function useGetFuelMixMeasures() {
  const { weekFuel } = useAppSelector(aggregatedGridFuelMixSelector);
  const fuelMixBars = getFuelSourceBars(weekFuel);
  const hasFuelMix = fuelMixBars.renewable.length + fuelMixBars.other.length > 0;
  return { fuelMixBars, hasFuelMix };
}

/** How much coal the home's solar power stood in for, by period. */
export function useGetCarbonComparison() {
  const solar = useAppSelector((state) => state.building.solar);
  return solar ? getCarbonAvoided(solar, ConversionFactor.COAL) : undefined;
}
