/*
 * Composes the title and description above each battery bucket from the grid state, the time
 * estimates and the battery's charge. The grid state picks the text form and also which estimate
 * is read; the charge matters only to the middle bucket, and there only in an outage. The
 * functions are pure apart from the text lookup, so a selector can run them on every reading.
 */
import { getFormattedBatteryRemainingTimeLabel } from '@/gen3/state/formatters';
import { gridUsableEnergyDecipct } from '@/gen3/state/traits/metricSelectors';
import type {
  StateOfEnergyTrait_StateOfEnergyMetric,
  StateOfEnergyTrait_TimeRemainingEstimateMetric,
} from '@/messages/io/wexo/traits/backup/backup';
import { gen3Texts } from '@/texts/gen3';
import type { TraitMetricInstance } from '@/trait-client/gen3/dataStore';

/**
 * The charge is counted in tenths of a percent, so 500 is 50%.
 */
const BATTERY_50_PERCENTAGE_IN_DECI_PCT = 500;
const TEXTS = 'batteryPriorities.buckets';

type StateOfEnergy = TraitMetricInstance<StateOfEnergyTrait_StateOfEnergyMetric> | undefined;
type TimeRemaining =
  TraitMetricInstance<StateOfEnergyTrait_TimeRemainingEstimateMetric> | undefined;

export interface BucketHeaderLabels {
  title: string;
  description: string;
}

/**
 * The result becomes the end of a text key, so both words must match the keys in the texts.
 */
const formOf = (offGrid: boolean) => (offGrid ? 'grid_status_outage' : 'grid_status_normal');

/** If the battery reports no charge, the low-priority breakers tell: the panel turns them off below 50%. */
function isBatteryLevelAbove50Percentage(stateOfEnergy: StateOfEnergy, areTurnedOff: boolean) {
  const charge = gridUsableEnergyDecipct(stateOfEnergy);
  // Exactly 500 is not above: 501 gives true, 500 gives false. A reported charge takes precedence
  // over the state of the breakers.
  return charge === undefined ? !areTurnedOff : charge > BATTERY_50_PERCENTAGE_IN_DECI_PCT;
}

/** How long the battery feeds a bucket: on its present charge in an outage, else on a full one. */
function getCountdown(
  offGrid: boolean,
  timeRemaining: TimeRemaining,
  minutes: 'totalTimeRemainingMinutes' | 'lowPriorityTimeRemainingMinutes',
) {
  // With 125 minutes on the present charge and 600 on a full one, an outage gives 125 and a normal
  // grid 600.
  const estimate = timeRemaining?.metrics?.[offGrid ? 'currentSoeEstimate' : 'fullSoeEstimate'];
  // The 0 also stands in when there is no metric at all, but the callers then leave the
  // description empty and the countdown goes unused.
  return getFormattedBatteryRemainingTimeLabel(estimate?.[minutes] ?? 0);
}

export function getAvailableBucketHeaderLabels(
  offGrid: boolean,
  timeRemaining: TimeRemaining,
): BucketHeaderLabels {
  const form = formOf(offGrid);
  const countdown = getCountdown(offGrid, timeRemaining, 'totalTimeRemainingMinutes');
  return {
    title: gen3Texts.t(`${TEXTS}.available.title_${form}`),
    description: timeRemaining
      ? gen3Texts.t(`${TEXTS}.available.description_${form}`, { countdown })
      : '',
  };
}

export function getPartiallyAvailableBucketHeaderLabels(
  offGrid: boolean,
  timeRemaining: TimeRemaining,
  stateOfEnergy: StateOfEnergy,
  areTurnedOff: boolean,
): BucketHeaderLabels {
  // Used in the outage form only; on the grid the title and description are the same at any
  // charge.
  const side = isBatteryLevelAbove50Percentage(stateOfEnergy, areTurnedOff) ? 'above' : 'below';
  const form = offGrid
    ? (`battery_percentage_${side}_50_grid_status_outage` as const)
    : 'grid_status_normal';
  const countdown = getCountdown(offGrid, timeRemaining, 'lowPriorityTimeRemainingMinutes');
  return {
    title: gen3Texts.t(`${TEXTS}.partiallyAvailable.title_${form}`),
    description: timeRemaining
      ? gen3Texts.t(`${TEXTS}.partiallyAvailable.description_${form}`, { countdown })
      : '',
  };
}

export const getUnavailableBucketHeaderLabels = (offGrid: boolean): BucketHeaderLabels => ({
  title: gen3Texts.t(`${TEXTS}.unavailable.title_${formOf(offGrid)}`),
  description: gen3Texts.t(`${TEXTS}.unavailable.description_${formOf(offGrid)}`),
});
