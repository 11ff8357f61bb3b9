import type { TraitData, TraitInstance } from '@/trait-client/gen3/dataStore';
import { extendSelector, mergeSelectors } from '@/trait-client/gen3/selectors';
import type { TraitStates } from '@/trait-client/gen3/storedTypes';

/**
 * Runs in many components whenever a metric arrives. So it should only look things up, and give the
 * very same result until what it reads has changed.
 */
export type TraitSelector<Result> = (data: TraitData) => Result;

/** The instances of one trait on one resource, by rising instance id. */
export type Instances<State extends object> = Readonly<Record<number, TraitInstance<State>>>;

const NO_INSTANCES = Object.freeze({});

export const traitInstancesSelector =
  <Key extends keyof TraitStates>(
    key: Key,
    resourceId: string | undefined,
  ): TraitSelector<Instances<TraitStates[Key]>> =>
  ({ traits }) =>
    (resourceId && traits[resourceId]?.[key]) || NO_INSTANCES;

/** The instance of a trait that a resource has once, whatever its id. */
export function singletonTraitSelector<Key extends keyof TraitStates>(
  key: Key,
  resourceId: string | undefined,
): TraitSelector<TraitInstance<TraitStates[Key]> | undefined> {
  const selectInstances = traitInstancesSelector(key, resourceId);
  return (data) => Object.values(selectInstances(data))[0];
}

/** The same reading of several resources, by resource id. */
export const byResourceSelector = <Value>(
  resourceIds: readonly string[],
  selectorOf: (resourceId: string) => TraitSelector<Value>,
): TraitSelector<Record<string, Value>> =>
  mergeSelectors<Record<string, Value>>(
    Object.fromEntries(resourceIds.map((id) => [id, selectorOf(id)])),
  );

/**
 * The lists of several panels in one. Each entry names its panel, since ids repeat from one panel
 * to the next.
 */
export const ofPanelsSelector = <Entry extends object>(
  panelIds: readonly string[],
  selectorOf: (panelId: string) => TraitSelector<Entry[]>,
): TraitSelector<(Entry & { panelId: string })[]> =>
  extendSelector(byResourceSelector(panelIds, selectorOf), (lists) =>
    Object.entries(lists).flatMap(([panelId, entries]) =>
      entries.map((entry) => ({ ...entry, panelId })),
    ),
  );

/** Makes the selector of a trait that a resource has once. */
export const oneInstanceOf =
  <Key extends keyof TraitStates>(key: Key) =>
  (resourceId: string | undefined) =>
    singletonTraitSelector(key, resourceId);

/** Makes the selector of a trait that a resource can have many times. */
export const allInstancesOf =
  <Key extends keyof TraitStates>(key: Key) =>
  (resourceId: string | undefined) =>
    traitInstancesSelector(key, resourceId);
