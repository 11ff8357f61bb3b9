/*
 * Remembers in module-wide memory which complete traits are subscribed for each panel. Traits
 * enter through trackTraits and leave through forgetTraits; getTraitsToUnsubscribe only compares
 * them with a newer list and changes nothing. A panel has an entry only while it has at least one
 * trait, so the presence of its id is enough to tell that it is tracked.
 */
import type { TraitInfo } from '@/messages/io/wexo/traits/common/common';
import { getTraitMetadataKeyFromTraitMetadata, TraitMetadataKey } from '../shared/keys';
import { type CompleteTraitInfo, isComplete } from '../shared/traitMessages';

/** The trait instances that are subscribed, by their key. */
type PanelTraits = Map<string, CompleteTraitInfo>;

const panels = new Map<string, PanelTraits>();

const typeOf = ({ traitMetadata }: CompleteTraitInfo): string =>
  getTraitMetadataKeyFromTraitMetadata(traitMetadata);

/**
 * Instance 7 of a trait with the type key "v1_t24" gets "v1_t24_7".
 */
const keyOf = (traitInfo: CompleteTraitInfo): string =>
  `${typeOf(traitInfo)}_${traitInfo.traitInstanceId.id}`;

export const isDeviceDescription = (traitInfo: CompleteTraitInfo): boolean =>
  typeOf(traitInfo) === TraitMetadataKey.DEVICE_DESCRIPTION;

export const isPanelTracked = (panelId: string): boolean => panels.has(panelId);

export const getTrackedPanelIds = (): string[] => [...panels.keys()];

export const getTrackedTraits = (panelId: string): CompleteTraitInfo[] => [
  ...(panels.get(panelId)?.values() ?? []),
];

export const getTrackedTraitsBasedOnType = (
  panelId: string,
  typeKey: string,
): CompleteTraitInfo[] =>
  getTrackedTraits(panelId).filter((traitInfo) => typeOf(traitInfo) === typeKey);

export function trackTraits(panelId: string, traitInfos: TraitInfo[]): void {
  const traits = panels.get(panelId) ?? new Map();
  // Incomplete infos are skipped, and an info with a known key replaces the earlier one.
  for (const traitInfo of traitInfos.filter(isComplete)) traits.set(keyOf(traitInfo), traitInfo);
  if (traits.size) panels.set(panelId, traits);
}

/** The tracked traits that the panel's description no longer lists. The description itself always stays. */
export function getTraitsToUnsubscribe(
  panelId: string,
  supportedTraits: TraitInfo[],
): CompleteTraitInfo[] {
  // Compared by key, because a Set would tell equal infos in different objects apart.
  const supported = new Set(supportedTraits.filter(isComplete).map(keyOf));
  return getTrackedTraits(panelId).filter(
    (traitInfo) => !isDeviceDescription(traitInfo) && !supported.has(keyOf(traitInfo)),
  );
}

export function forgetTraits(panelId: string, traitInfos: CompleteTraitInfo[]): void {
  const traits = panels.get(panelId);
  for (const traitInfo of traitInfos) traits?.delete(keyOf(traitInfo));
  // Dropping the emptied map makes isPanelTracked false again.
  if (!traits?.size) panels.delete(panelId);
}
