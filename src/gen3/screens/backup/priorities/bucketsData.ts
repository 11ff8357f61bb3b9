import { getApplianceIcon } from '@/gen3/state/applianceIcon';
import {
  type BackupPriorityBucket,
  type BackupPriorityBucketEntry,
  type BackupPriorityBuckets,
  getBackupPriorityBucketsData,
} from '@/gen3/state/traits/backupBuckets';
import {
  circuitBreakersSelector,
  circuitsSelector,
  switchLoadsSelector,
} from '@/gen3/state/traits/deviceSelectors';
import type { CircuitTrait } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { extendSelector, mergeSelectors } from '@/trait-client/selectors';
import type { IconName } from '@/ui-kit';

/** From left to right. */
export const BUCKETS = ['available', 'partiallyAvailable', 'unavailable'] as const;

export interface BatteryBucketItem {
  switchLoadInstanceId: number;
  /** Critical and never-backup breakers can't be moved. */
  isApplicableForShedding: boolean;
  circuits: { name: string; icon: IconName }[];
}

export type BucketsData = Record<BackupPriorityBucket, BatteryBucketItem[]>;

const isSheddingApplicable = (kind: string) =>
  kind !== 'nonSheddableAlwaysOn' && kind !== 'nonSheddableOverloadNeverBackup';

const transformCircuitsData = (circuits: CircuitTrait[]) =>
  circuits.map(({ name, type, applianceTypes }) => ({
    name,
    icon: getApplianceIcon(type, applianceTypes),
  }));

function transformBucketData(entries: BackupPriorityBucketEntry[]): BatteryBucketItem[] {
  const items = entries
    .flatMap((entry) => Object.entries(entry))
    .flatMap(([kind, loads]) =>
      Object.entries(loads).map(([id, circuits]) => ({
        switchLoadInstanceId: Number(id),
        isApplicableForShedding: isSheddingApplicable(kind),
        circuits: transformCircuitsData(circuits),
      })),
    );
  return [
    ...items.filter((item) => item.isApplicableForShedding),
    ...items.filter((item) => !item.isApplicableForShedding),
  ];
}

export const transformBackupPriorityBucketData = (buckets: BackupPriorityBuckets): BucketsData => ({
  available: transformBucketData(buckets.available),
  partiallyAvailable: transformBucketData(buckets.partiallyAvailable),
  unavailable: transformBucketData(buckets.unavailable),
});

/** The buckets as the panel has them. */
export const storedBucketsSelector = (panelId: string) =>
  extendSelector(
    mergeSelectors({
      allSwitchLoads: switchLoadsSelector(panelId),
      allCircuitBreakers: circuitBreakersSelector(panelId),
      allCircuits: circuitsSelector(panelId),
    }),
    ({ allSwitchLoads, allCircuitBreakers, allCircuits }) =>
      transformBackupPriorityBucketData(
        getBackupPriorityBucketsData(allSwitchLoads, allCircuitBreakers, allCircuits),
      ),
  );

export const getSourceBucket = (buckets: BucketsData, bucketId: number) =>
  BUCKETS.find((name) => buckets[name].some((item) => item.switchLoadInstanceId === bucketId));

/** To the end of the destination. */
export function moveBucketItem(
  buckets: BucketsData,
  bucketId: number,
  destination: BackupPriorityBucket | undefined,
): BucketsData {
  const source = getSourceBucket(buckets, bucketId);
  if (!source || !destination) return buckets;
  const moved = buckets[source].filter((item) => item.switchLoadInstanceId === bucketId);
  const rest = { ...buckets, [source]: buckets[source].filter((item) => !moved.includes(item)) };
  return { ...rest, [destination]: [...rest[destination], ...moved] };
}

/** Which breakers there are, with how many circuits, and which of them can be moved, wherever they stand. */
export const getLineUp = (buckets: BucketsData): string =>
  BUCKETS.flatMap((name) => buckets[name])
    .map(
      (item) =>
        `${item.switchLoadInstanceId}:${item.circuits.length}:${item.isApplicableForShedding}`,
    )
    .sort()
    .join();
