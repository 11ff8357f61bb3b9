import { type TraitData, TraitMetadataKey } from '@/trait-client/gen3';
import { byResourceSelector, oneInstanceOf } from './selectors';

export const siteInstanceSelector = oneInstanceOf(TraitMetadataKey.SITE);
export const siteTopologyInstanceSelector = oneInstanceOf(TraitMetadataKey.SITE_TOPOLOGY);

/** By site id; a site whose state hasn't arrived is listed without one. */
export const siteTraitInstancesSelectors = (siteIds: readonly string[]) =>
  byResourceSelector(siteIds.filter(Boolean), siteInstanceSelector);

export const siteIslandModeSelector = (siteId: string | undefined) => (data: TraitData) =>
  siteInstanceSelector(siteId)(data)?.state.islandMode;
