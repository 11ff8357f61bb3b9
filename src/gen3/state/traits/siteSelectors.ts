import { type TraitData, TraitMetadataKey } from '@/trait-client';
import { singletonTraitSelector } from './selectors';

export const siteInstanceSelector = (siteId: string | undefined) =>
  singletonTraitSelector(TraitMetadataKey.SITE, siteId);

export const siteTopologyInstanceSelector = (siteId: string | undefined) =>
  singletonTraitSelector(TraitMetadataKey.SITE_TOPOLOGY, siteId);

/** By site id; a site whose state hasn't arrived is listed without one. */
export const siteTraitInstancesSelectors = (siteIds: string[]) => (data: TraitData) =>
  Object.fromEntries(siteIds.filter(Boolean).map((id) => [id, siteInstanceSelector(id)(data)]));

export const siteIslandModeSelector = (siteId: string | undefined) => (data: TraitData) =>
  siteInstanceSelector(siteId)(data)?.state.islandMode;
