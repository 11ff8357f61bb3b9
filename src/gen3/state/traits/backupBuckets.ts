/*
 * Sorts a panel's switch loads into three buckets by their configuration. The configuration of a
 * load picks the bucket and the kind; the load's target then leads to its breaker, and the breaker
 * to the circuits that make up the entry. A load that fails at one of these steps is left out, so
 * the buckets can hold fewer entries than the panel has loads. The result depends on the arguments
 * alone.
 */
import {
  type CircuitBreakerTrait,
  type CircuitTrait,
  SwitchLoadManagementConfig_Backup_Priority as Priority,
  SwitchLoadManagementConfig_ShedPolicy as ShedPolicy,
  type SwitchLoadManagementConfig,
  type SwitchLoadManagementTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { getCircuitsData, getMatchingCircuitTraits } from './breakers';
import { isValidSwitchLoadManagementTrait } from './loadManagement';
import type { Instances } from './selectors';
import { getTraitInstanceState } from './traitInfo';

export type BackupPriorityBucket = 'available' | 'partiallyAvailable' | 'unavailable';

export type BackupPriorityBreakerKind =
  | 'nonSheddableAlwaysOn'
  | 'sheddablePriorityHigh'
  | 'sheddablePriorityLow'
  | 'nonSheddableOverloadNeverBackup'
  | 'sheddableBackupTurnedOff';

export interface BucketInfo {
  bucket: BackupPriorityBucket;
  breakerType: BackupPriorityBreakerKind;
}

/** One breaker: its kind, then the instance id of its switch load, then its circuits. */
export type BackupPriorityBucketEntry = Partial<
  Record<BackupPriorityBreakerKind, Record<number, CircuitTrait[]>>
>;

export type BackupPriorityBuckets = Record<BackupPriorityBucket, BackupPriorityBucketEntry[]>;

const ALWAYS_ON: BucketInfo = { bucket: 'available', breakerType: 'nonSheddableAlwaysOn' };

/**
 * Partial because not every priority has a place: UNSPECIFIED finds nothing here, and its load
 * then goes into no bucket.
 */
const SHEDDABLE: Partial<Record<Priority, BucketInfo>> = {
  [Priority.HIGH]: { bucket: 'available', breakerType: 'sheddablePriorityHigh' },
  [Priority.LOW]: { bucket: 'partiallyAvailable', breakerType: 'sheddablePriorityLow' },
  [Priority.NOT_ESSENTIAL]: { bucket: 'unavailable', breakerType: 'sheddableBackupTurnedOff' },
  [Priority.NEVER_BACKUP]: {
    bucket: 'unavailable',
    breakerType: 'nonSheddableOverloadNeverBackup',
  },
};

export function extractBucketInfo(
  config: SwitchLoadManagementConfig | undefined,
): BucketInfo | undefined {
  // Comes before the look at the priority, which has no say for such a load: always on with
  // NEVER_BACKUP still means available.
  if (config?.shedPolicy === ShedPolicy.IS_ALWAYS_ON) return ALWAYS_ON;
  if (config?.shedPolicy !== ShedPolicy.IS_SHEDDABLE) return undefined;
  return config.backup && SHEDDABLE[config.backup.priority];
}

export function getBackupPriorityBucketData(
  load: SwitchLoadManagementTrait,
  breakers: Instances<CircuitBreakerTrait>,
  allCircuits: Instances<CircuitTrait>,
  kind: BackupPriorityBreakerKind,
): BackupPriorityBucketEntry | undefined {
  const breaker = getTraitInstanceState(load.target, breakers);
  // The entry is keyed by the id that the breaker itself gives for its switch load. The check
  // below compares with undefined, so an id of 0 would still count.
  const switchLoadId = breaker?.breakerLoadManagement?.traitInstanceId?.id;
  if (!breaker || switchLoadId === undefined) return undefined;
  const circuits = getCircuitsData(breaker, allCircuits, getMatchingCircuitTraits);
  return circuits && { [kind]: { [switchLoadId]: circuits } };
}

/** A panel's breakers by what becomes of them in an outage. */
export function getBackupPriorityBucketsData(
  switchLoads: Instances<SwitchLoadManagementTrait> = {},
  breakers: Instances<CircuitBreakerTrait> = {},
  circuits: Instances<CircuitTrait> = {},
): BackupPriorityBuckets {
  const buckets: BackupPriorityBuckets = { available: [], partiallyAvailable: [], unavailable: [] };
  for (const { state: load } of Object.values(switchLoads)) {
    // False for a load without a valid target, undefined for a configuration that has no bucket;
    // both are skipped below.
    const info = isValidSwitchLoadManagementTrait(load) && extractBucketInfo(load.config);
    if (!info) continue;
    const entry = getBackupPriorityBucketData(load, breakers, circuits, info.breakerType);
    // Undefined while the breaker, its switch load id or one of its circuits can't be found, so a
    // bucket never holds a half-filled entry.
    if (entry) buckets[info.bucket].push(entry);
  }
  return buckets;
}
