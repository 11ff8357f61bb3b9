import type { TraitMetricsList } from '@/messages/io/wexo/traits/common/common';
import { getTraitMetricMetadataKeyFromTraitMetadata } from '../shared/keys';
import { dataStore, type Entries, type TraitMetricInstance } from './dataStore';
import type { TraitAddress } from './trackedTraits';
import { findMetric } from './traitTypes';

const { handleMetrics } = dataStore.getState();

/** One frame of a screen. */
const MOMENT = 16;

/**
 * The samples to store together. A panel sends the readings of all its circuits at once, each in a
 * message of its own.
 */
let arrived: Entries<TraitMetricInstance>[] = [];

function storeArrived(): void {
  const metrics = arrived;
  arrived = [];
  handleMetrics(metrics);
}

/** Samples that aren't stored yet must not reach the store after a sign-out has emptied it. */
export function dropMetrics(): void {
  arrived = [];
}

function arrivedOf(resourceId: string, key: string): Entries<TraitMetricInstance> {
  const known = arrived.find((entries) => entries.key === key && entries.resourceId === resourceId);
  if (known) return known;
  if (!arrived.length) setTimeout(storeArrived, MOMENT);
  const added = { resourceId, key, instances: {} };
  arrived.push(added);
  return added;
}

/** Keeps the last sample of each list. */
export function receiveMetrics(
  { resourceId, traitMetadata, instanceId }: TraitAddress,
  lists: TraitMetricsList[],
): void {
  const { vendorId, traitId } = traitMetadata;
  for (const { metricsId, startTime, metrics: samples } of lists) {
    const sample = samples.at(-1);
    if (!metricsId || !sample) continue;
    const metric = { vendorId, traitId, metricId: metricsId };
    const key = getTraitMetricMetadataKeyFromTraitMetadata(metric);
    const metrics = findMetric(key)?.fromBinary(sample);
    arrivedOf(resourceId, key).instances[instanceId] = { metricsId, startTime, metrics };
  }
}
