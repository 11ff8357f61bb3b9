/*
 * Turns the panels' switch loads, breakers and circuits into the three buckets that the screen
 * shows. panelBucketsSelector groups the loads of one panel, and transformBackupPriorityBucketData
 * flattens the groups into items and joins the panels bucket by bucket. The later functions work
 * on the result: they find an item, move it, or boil the whole down to a string for comparison.
 * They leave their argument unchanged and identify items by bucketId, since two panels may have
 * loads of the same number.
 */
import { getApplianceIcon } from '@/gen3/state/applianceIcon';
import { isShedInOutage } from '@/gen3/state/breakerHold';
import {
  type BackupPriorityBucket,
  type BackupPriorityBucketEntry,
  type BackupPriorityBuckets,
  extractBucketInfo,
  getBackupPriorityBucketsData,
} from '@/gen3/state/traits/backupBuckets';
import {
  circuitBreakersSelector,
  circuitsSelector,
  switchLoadsSelector,
} from '@/gen3/state/traits/deviceSelectors';
import { byResourceSelector } from '@/gen3/state/traits/selectors';
import type { CircuitTrait } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { SwitchState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import { extendSelector, mergeSelectors } from '@/trait-client/gen3/selectors';
import type { IconName } from '@/ui-kit';

/** From left to right. */
export const BUCKETS = ['available', 'partiallyAvailable', 'unavailable'] as const;

export interface BatteryBucketItem {
  /** Unique in the home, while a switch load's id is unique only in its panel. */
  bucketId: string;
  panelId: string;
  /**
   * Addresses the load within its panel, so a command needs panelId along with it.
   */
  switchLoadInstanceId: number;
  /** Critical and never-backup breakers can't be moved. */
  isApplicableForShedding: boolean;
  circuits: { name: string; icon: IconName }[];
}

export type BucketsData = Record<BackupPriorityBucket, BatteryBucketItem[]>;

/**
 * Any kind other than these two counts as movable, including one added later.
 */
const isSheddingApplicable = (kind: string) =>
  kind !== 'nonSheddableAlwaysOn' && kind !== 'nonSheddableOverloadNeverBackup';

const transformCircuitsData = (circuits: CircuitTrait[]) =>
  circuits.map(({ name, type, applianceTypes }) => ({
    name,
    icon: getApplianceIcon(type, applianceTypes),
  }));

function transformBucketData(
  panelId: string,
  entries: BackupPriorityBucketEntry[],
): BatteryBucketItem[] {
  // An entry maps a kind to its loads, and the loads map an id to circuits. Object keys are
  // strings, hence Number(id). Load 2 of the panel named panel gets the bucketId panel/2.
  const items = entries
    .flatMap((entry) => Object.entries(entry))
    .flatMap(([kind, loads]) =>
      Object.entries(loads).map(([id, circuits]) => ({
        bucketId: `${panelId}/${id}`,
        panelId,
        switchLoadInstanceId: Number(id),
        isApplicableForShedding: isSheddingApplicable(kind),
        circuits: transformCircuitsData(circuits),
      })),
    );
  // Movable breakers come first and fixed ones last, each group in its former order. Loads 1, 2
  // and 3 with 1 fixed become 2, 3, 1.
  return [
    ...items.filter((item) => item.isApplicableForShedding),
    ...items.filter((item) => !item.isApplicableForShedding),
  ];
}

const panelBucketsSelector = (panelId: string) =>
  extendSelector(
    mergeSelectors({
      allSwitchLoads: switchLoadsSelector(panelId),
      allCircuitBreakers: circuitBreakersSelector(panelId),
      allCircuits: circuitsSelector(panelId),
    }),
    ({ allSwitchLoads, allCircuitBreakers, allCircuits }) =>
      getBackupPriorityBucketsData(allSwitchLoads, allCircuitBreakers, allCircuits),
  );

export function transformBackupPriorityBucketData(
  panels: Record<string, BackupPriorityBuckets>,
): BucketsData {
  // The sorting was done panel by panel, so one panel's fixed breakers stand before the next
  // panel's movable ones.
  const ofAllPanels = (bucket: BackupPriorityBucket) =>
    Object.entries(panels).flatMap(([panelId, buckets]) =>
      transformBucketData(panelId, buckets[bucket]),
    );
  return {
    available: ofAllPanels('available'),
    partiallyAvailable: ofAllPanels('partiallyAvailable'),
    unavailable: ofAllPanels('unavailable'),
  };
}

/** The buckets as the panels report them. */
export const storedBucketsSelector = (panelIds: string[]) =>
  extendSelector(
    byResourceSelector(panelIds, panelBucketsSelector),
    transformBackupPriorityBucketData,
  );

/**
 * Whether the panels have turned the low-priority breakers off to spare the battery. False if any
 * of them may be live.
 */
export const areLowPriorityBreakersShedSelector = (panelIds: string[]) =>
  extendSelector(byResourceSelector(panelIds, switchLoadsSelector), (panels) => {
    // Loads whose config puts them in another bucket, or in none, have no say in the answer.
    const loads = Object.values(panels)
      .flatMap((ofPanel) => Object.values(ofPanel))
      .map(({ state }) => state)
      .filter(({ config }) => extractBucketInfo(config)?.bucket === 'partiallyAvailable');
    // The first condition also makes the answer false when there are no such loads, for which
    // every alone would give true. The second asks for OPEN, so a single UNKNOWN switch is enough
    // for false.
    return (
      loads.some(isShedInOutage) &&
      loads.every(({ switchState }) => switchState === SwitchState.OPEN)
    );
  });

/**
 * Undefined if no bucket holds the item, for instance after its breaker has gone.
 */
export const getSourceBucket = (buckets: BucketsData, bucketId: string) =>
  BUCKETS.find((name) => buckets[name].some((item) => item.bucketId === bucketId));

/** Moves the item to the end of the destination bucket. */
export function moveBucketItem(
  buckets: BucketsData,
  bucketId: string,
  destination: BackupPriorityBucket | undefined,
): BucketsData {
  const source = getSourceBucket(buckets, bucketId);
  // Returns the very same object, so a caller sees no change when there is nothing to move.
  if (!source || !destination) return buckets;
  const moved = buckets[source].filter((item) => item.bucketId === bucketId);
  const rest = { ...buckets, [source]: buckets[source].filter((item) => !moved.includes(item)) };
  // Reads the destination from rest, where the item is already gone, so that a move within one
  // bucket doesn't double it. Moving 2 from [2, 3, 1] to an empty bucket gives [3, 1] and [2].
  return { ...rest, [destination]: [...rest[destination], ...moved] };
}

/** Changes if breakers or circuits come or go or one becomes fixed, but not if one changes its bucket. */
export const getLineUp = (buckets: BucketsData): string =>
  BUCKETS.flatMap((name) => buckets[name])
    .map((item) => `${item.bucketId}:${item.circuits.length}:${item.isApplicableForShedding}`)
    .sort()
    .join();
