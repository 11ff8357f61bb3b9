/*
 * Builds the text keys that tell traits, their metrics and their events apart, and lists known
 * trait and metric keys as constants. The metric and event builders both extend the trait key, so
 * a change to its format reaches all three. The constants are plain literals that don't follow
 * such a change and must be edited with it.
 */
import type { TraitMetadata } from '@/messages/io/wexo/traits/common/common';

type TraitName = Pick<TraitMetadata, 'vendorId' | 'traitId'>;

/** "v1_t12": trait 12 of vendor 1, whatever its product and version. */
export const getTraitMetadataKeyFromTraitMetadata = ({ vendorId, traitId }: TraitName): string =>
  `v${vendorId}_t${traitId}`;

export const getTraitMetricMetadataKeyFromTraitMetadata = (
  metric: TraitName & { metricId: number },
): string => `${getTraitMetadataKeyFromTraitMetadata(metric)}_m${metric.metricId}`;

/**
 * The "_e" keeps event 1 of a trait apart from its metric 1, which ends in "_m1".
 */
export const getTraitEventKeyFromTraitMetadata = (trait: TraitName, eventId: number): string =>
  `${getTraitMetadataKeyFromTraitMetadata(trait)}_e${eventId}`;

/**
 * The vendor has to be part of the key: DEVICE_DESCRIPTION and KINDRA are both trait 1, of vendors
 * 5 and 1.
 */
export const TraitMetadataKey = {
  DEVICE_DESCRIPTION: 'v5_t1',
  SITE: 'v1_t14',
  GATEWAY: 'v1_t10',
  SITE_TOPOLOGY: 'v1_t11',
  PANEL: 'v1_t12',
  KINDRA: 'v1_t1',
  VELMAR_UNIT: 'v1_t24',
  VELMAR_GROUP: 'v1_t25',
  REMOTE_NETWORK_INTERFACE: 'v1_t7',
  CONNECTIVITY: 'v1_t2',
  CELLULAR: 'v1_t4',
  ETHERNET: 'v1_t5',
  WIFI: 'v1_t6',
  LUG_MODULE: 'v1_t21',
  BRANCH_MODULE: 'v1_t20',
  BRANCH_CONTROLLER: 'v1_t17',
  CIRCUIT_BREAKER: 'v1_t15',
  CIRCUIT: 'v1_t16',
  REMOTE_LOAD: 'v1_t13',
  METER: 'v1_t26',
  SWITCH_LOAD_MANAGEMENT: 'v1_t31',
  APPLIANCE_LOAD_MANAGEMENT: 'v1_t36',
  CONTROL_POINT: 'v1_t32',
  KINDRA_OFFERING: 'v1_t35',
  DRIVE: 'v1_t28',
  BACKUP_CONNECTIVITY: 'v1_t3',
  BACKUP_SYSTEM: 'v1_t18',
  SOLAR_INVERTER: 'v1_t19',
  GENERATOR_TRAIT: 'v1_t22',
  STATE_OF_ENERGY: 'v1_t38',
  SOFTWARE_UPDATE: 'v1_t39',
  API_CONNECTIVITY: 'v1_t40',
} as const;

/**
 * Metric 2 of the trait METER, "v1_t26", is "v1_t26_m2".
 */
export const TraitMetricMetadataKey = {
  SERVICE_USAGE_METRIC: 'v1_t1_m1',
  POLLING_LATENCY_METRIC: 'v1_t3_m1',
  CELLULAR_METRIC: 'v1_t4_m1',
  ETHERNET_METRIC: 'v1_t5_m1',
  WIFI_METRIC: 'v1_t6_m1',
  RELAY_HEALTH_METRIC: 'v1_t17_m1',
  POWER_METRIC: 'v1_t26_m1',
  ENERGY_METRIC: 'v1_t26_m2',
  AGGREGATE_STATS_METRIC: 'v1_t26_m4',
  SAMPLE_METRIC: 'v1_t27_m1',
  STATE_OF_ENERGY_METRIC: 'v1_t38_m1',
  TIME_REMAINING_ESTIMATE_METRIC: 'v1_t38_m2',
  SOFTWARE_UPDATE_RECEIVING_IMAGE_PROGRESS_METRIC: 'v1_t39_m1',
  SOFTWARE_UPDATE_APPLY_PROGRESS_METRIC: 'v1_t39_m2',
} as const;
