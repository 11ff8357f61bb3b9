import type { TraitInstanceMetadata } from '@/messages/io/wexo/services/common/common';
import { getTraitMetadataKeyFromTraitMetadata } from '../shared/keys';
import type { TraitData, TraitInstance } from './dataStore';

const locate = ({ traitMetadata, instanceMetadata }: TraitInstanceMetadata) => ({
  resourceId: instanceMetadata?.resourceId?.id ?? '',
  key: traitMetadata ? getTraitMetadataKeyFromTraitMetadata(traitMetadata) : '',
  instanceId: instanceMetadata?.traitInstanceId?.id ?? 0,
});

export function getTraitStateByTraitMessage(
  traits: TraitData['traits'],
  target: TraitInstanceMetadata,
): TraitInstance | undefined {
  const { resourceId, key, instanceId } = locate(target);
  return traits[resourceId]?.[key as keyof TraitData['traits'][string]]?.[instanceId];
}

/** Whether two messages are about the same trait instance. */
export function isMatchingTraitMetadata(
  sent: TraitInstanceMetadata,
  received: TraitInstanceMetadata,
): boolean {
  const [a, b] = [locate(sent), locate(received)];
  return a.resourceId === b.resourceId && a.key === b.key && a.instanceId === b.instanceId;
}

export type TraitWithMajor = TraitInstanceMetadata & { major: number };

/** The target with the revision that the store holds now. */
export const withStoredMajor = (
  traits: TraitData['traits'],
  target: TraitInstanceMetadata,
): TraitWithMajor => ({
  ...target,
  major: getTraitStateByTraitMessage(traits, target)?.currentRevision.major ?? -1,
});

/** Whether the store holds a newer state of every target than the recorded one. */
export const areAllTraitsChanged = (
  traits: TraitData['traits'],
  targets: TraitWithMajor[],
): boolean => targets.every((target) => withStoredMajor(traits, target).major > target.major);
