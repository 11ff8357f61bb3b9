import { TraitMetadata, type TraitRevision } from '@/messages/io/wexo/traits/common/common';

/** Which trait instance of which resource something is about. */
export interface TraitAddress {
  resourceId: string;
  key: string;
  traitMetadata: TraitMetadata;
  instanceId: number;
}

interface Tracked {
  traitMetadata: TraitMetadata;
  instanceId: number;
  revision: TraitRevision;
}

/** The last accepted revision of every trait instance, by resource and trait key. */
const resources = new Map<string, Map<string, Tracked[]>>();

const find = (resourceId: string, key: string): Tracked[] =>
  resources.get(resourceId)?.get(key) ?? [];

export const isResourceTracked = (resourceId: string): boolean => resources.has(resourceId);

export const getTrackedResourceIds = (): string[] => [...resources.keys()];

export const isInstanceTracked = (resourceId: string, key: string, instanceId: number): boolean =>
  find(resourceId, key).some((tracked) => tracked.instanceId === instanceId);

/** Keeps the revision and answers true if it is newer than the one kept so far. */
export function acceptRevision(address: TraitAddress, revision: TraitRevision): boolean {
  const { resourceId, key, traitMetadata, instanceId } = address;
  const instances = find(resourceId, key);
  const known = instances.find(
    (tracked) =>
      tracked.instanceId === instanceId &&
      TraitMetadata.equals(tracked.traitMetadata, traitMetadata),
  );
  if (known && known.revision.major >= revision.major) return false;
  if (known) {
    known.revision = revision;
    return true;
  }
  const resource = resources.get(resourceId) ?? new Map<string, Tracked[]>();
  resource.set(key, [...instances, { traitMetadata, instanceId, revision }]);
  resources.set(resourceId, resource);
  return true;
}

/** The instance's next revision is accepted whatever its number. */
export function forgetInstance(resourceId: string, key: string, instanceId: number): void {
  const instances = find(resourceId, key);
  const index = instances.findIndex((tracked) => tracked.instanceId === instanceId);
  if (index >= 0) instances.splice(index, 1);
}

export function forgetResources(resourceIds: string[]): void {
  for (const resourceId of resourceIds) resources.delete(resourceId);
}
