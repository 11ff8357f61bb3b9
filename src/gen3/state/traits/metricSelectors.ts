/*
 * Reads live figures for power, batteries and network interfaces out of the trait store. Samples
 * lie under resource id, then metric key, then instance id. Power selectors take two steps: a
 * trait's state links to a meter, and the id in that link picks the sample. Battery and network
 * selectors come from factories that fix the metric key; the battery one also checks that the
 * device is present and within reach. A figure that can't be found is undefined, never zero.
 */
import { deciToPercentage } from '@/gen3/state/formatters';
import type { StateOfEnergyTrait_StateOfEnergyMetric } from '@/messages/io/wexo/traits/backup/backup';
import type { TraitInfo } from '@/messages/io/wexo/traits/common/common';
import type { SiteInstantPower } from '@/messages/io/wexo/traits/metering/common/common';
import type { MeterTrait_PowerMetric } from '@/messages/io/wexo/traits/metering/metering';
import { gen3Texts } from '@/texts/gen3';
import type { TraitData, TraitMetricInstance } from '@/trait-client/gen3/dataStore';
import type { TraitMetrics } from '@/trait-client/gen3/storedTypes';
import { TraitMetadataKey, TraitMetricMetadataKey } from '@/trait-client/shared/keys';
import { circuitBreakersSelector } from './deviceSelectors';
import { isOutOfReachSelector } from './networkSelectors';
import { type TraitSelector, traitInstancesSelector } from './selectors';
import { siteInstanceSelector } from './siteSelectors';

/** The latest samples of one metric, by the id of the trait instance that sent them. */
type Samples<Sample extends object> = Readonly<Record<number, TraitMetricInstance<Sample>>>;

export type PowerMetrics = Samples<MeterTrait_PowerMetric>;

type StateOfEnergy = TraitMetricInstance<StateOfEnergyTrait_StateOfEnergyMetric>;

/** Devices give this id to their panel trait and their state of energy. */
const FIRST_INSTANCE = 1;

/**
 * Gives the stored object itself, not a copy, so the result stays identical until the store
 * replaces it.
 */
const metricsSelector =
  <Key extends keyof TraitMetrics>(
    key: Key,
    resourceId: string | undefined,
  ): TraitSelector<Samples<TraitMetrics[Key]> | undefined> =>
  ({ metrics }) =>
    resourceId ? metrics[resourceId]?.[key] : undefined;

/** Changes with every reading of every meter: a single figure reads its own meter instead. */
export const powerMetricsSelector = (resourceId: string | undefined) =>
  metricsSelector(TraitMetricMetadataKey.POWER_METRIC, resourceId);

/**
 * The one path from a meter link to its sample, shared by panel, site and breaker. The meter is
 * looked up on the same resource as the trait that links to it, because instance ids repeat across
 * resources.
 */
const readMeter = (data: TraitData, resourceId: string | undefined, meter: TraitInfo | undefined) =>
  meter?.traitInstanceId &&
  powerMetricsSelector(resourceId)(data)?.[meter.traitInstanceId.id]?.metrics;

/** What flows into the panel, in milliwatts. */
export const panelPowerMetricSelector =
  (panelId: string | undefined): TraitSelector<number | undefined> =>
  (data) => {
    // Asks for id 1 exactly, unlike the singleton selectors, which take the lowest id present.
    const panel = traitInstancesSelector(TraitMetadataKey.PANEL, panelId)(data)[FIRST_INSTANCE];
    const reading = readMeter(data, panelId, panel?.state.panelBulkMeter)?.measurements;
    // Only the inflow counts. A reading with panelIn at 7000 and panelOut at 1 gives 7000, not the
    // difference.
    return reading?.oneofKind === 'panel'
      ? reading.panel.panelIn?.power?.realPowerMilliwatts
      : undefined;
  };

export const sitePowerMetricSelector =
  (siteId: string | undefined): TraitSelector<SiteInstantPower | undefined> =>
  (data) => {
    const site = siteInstanceSelector(siteId)(data);
    // A bulk meter can hold a reading of another kind, such as 'single'. The next line turns that
    // into undefined, which also narrows the type for reading.site.
    const reading = readMeter(data, siteId, site?.state.siteBulkMeter)?.measurements;
    return reading?.oneofKind === 'site' ? reading.site : undefined;
  };

/**
 * Gives the whole sample, so that the caller can pass it to getPowerMilliwatts. The check is
 * against undefined, so a breaker id of 0 would still be looked up.
 */
export const circuitBreakerPowerMetricSelector =
  (
    panelId: string | undefined,
    breakerId: number | undefined,
  ): TraitSelector<MeterTrait_PowerMetric | undefined> =>
  (data) =>
    breakerId === undefined
      ? undefined
      : readMeter(data, panelId, circuitBreakersSelector(panelId)(data)[breakerId]?.state.meter);

/** Of a breaker's meter; the totals of a site and a panel have their own selectors. */
export function getPowerMilliwatts(metric: MeterTrait_PowerMetric | undefined): number | undefined {
  const reading = metric?.measurements;
  if (reading?.oneofKind === 'single') return reading.single.power?.realPowerMilliwatts;
  // A double breaker has two lines; the combined figure covers both. The sign is kept, so -3000
  // stays -3000.
  if (reading?.oneofKind === 'double') return reading.double.combined?.power?.realPowerMilliwatts;
  return undefined;
}

/** In milliwatts. */
export function getLivePowerValueOfMeter(
  meter: TraitInfo | undefined,
  powerMetrics: PowerMetrics | undefined,
): number | undefined {
  const meterId = meter?.traitInstanceId?.id;
  // An id of 0 counts as no meter here, as does a missing link.
  return meterId ? getPowerMilliwatts(powerMetrics?.[meterId]?.metrics) : undefined;
}

/**
 * Makes a battery selector for one metric key. Both battery metrics pass the same checks, so they
 * appear and vanish together.
 */
const batteryMetricOf =
  <Key extends keyof TraitMetrics>(key: Key) =>
  (
    backupSystemId: string | undefined,
  ): TraitSelector<TraitMetricInstance<TraitMetrics[Key]> | undefined> =>
  (data) => {
    // Metrics stay in the store when the battery is removed or out of reach, but no longer count.
    const battery = traitInstancesSelector(TraitMetadataKey.STATE_OF_ENERGY, backupSystemId)(data);
    // Needs the state of energy trait itself, not just a leftover sample. A battery without a
    // connectivity trait still passes, since isOutOfReachSelector is true only when a trait
    // reports something other than running.
    const isTelling = battery[FIRST_INSTANCE] && !isOutOfReachSelector(backupSystemId)(data);
    return isTelling ? metricsSelector(key, backupSystemId)(data)?.[FIRST_INSTANCE] : undefined;
  };

export const stateOfEnergyMetricSelector = batteryMetricOf(
  TraitMetricMetadataKey.STATE_OF_ENERGY_METRIC,
);

export const timeRemainingEstimateMetricSelector = batteryMetricOf(
  TraitMetricMetadataKey.TIME_REMAINING_ESTIMATE_METRIC,
);

/**
 * 0 is a real charge and differs from undefined, which means that no sample is there. Callers
 * should compare with undefined, not test for truth.
 */
export const gridUsableEnergyDecipct = (
  stateOfEnergy: StateOfEnergy | undefined,
): number | undefined => stateOfEnergy?.metrics?.soe?.availableOnGridUsableEnergyDecipct;

/** 58% */
function getBatteryPercentage(stateOfEnergy: StateOfEnergy | undefined): string | undefined {
  const deciPercent = gridUsableEnergyDecipct(stateOfEnergy);
  return deciPercent === undefined ? undefined : deciToPercentage(deciPercent);
}

/** 58%, or a text that says that the panel can't reach the battery. */
export const batteryChargeSelector =
  (backupSystemId: string | undefined): TraitSelector<string | undefined> =>
  (data) =>
    isOutOfReachSelector(backupSystemId)(data)
      ? gen3Texts.t('settings:connectivityList.tagText.notConnected')
      : getBatteryPercentage(stateOfEnergyMetricSelector(backupSystemId)(data));

/**
 * Here the caller names the interface, as a site can have several. A missing id or 0 gives
 * undefined; there is no fallback to the first instance.
 */
const networkMetricOf =
  <Key extends keyof TraitMetrics>(key: Key) =>
  (
    siteId: string | undefined,
    instanceId: number | undefined,
  ): TraitSelector<TraitMetrics[Key] | undefined> =>
  (data) =>
    instanceId ? metricsSelector(key, siteId)(data)?.[instanceId]?.metrics : undefined;

export const cellularMetricSelector = networkMetricOf(TraitMetricMetadataKey.CELLULAR_METRIC);

export const wifiMetricSelector = networkMetricOf(TraitMetricMetadataKey.WIFI_METRIC);
