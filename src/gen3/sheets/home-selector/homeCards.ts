/*
 * Turns site data into card items with the current home in front. The sort is stable, so the other
 * homes keep the order of the record's entries.
 */
import type { SiteTrait } from '@/messages/io/wexo/traits/site/site';
import type { TraitInstance } from '@/trait-client/gen3/dataStore';

export interface HomeCardItem {
  siteId: string;
  homeName: string;
  /**
   * Blank address lines are dropped before joining: A, an empty line and B give "A, B".
   */
  address: string;
  isActive: boolean;
}

/** The current home first, the others in their order. */
export const buildHomeCardDataItems = (
  currentSiteId: string,
  siteTraitInstances: Record<string, TraitInstance<SiteTrait> | undefined>,
): HomeCardItem[] =>
  Object.entries(siteTraitInstances)
    .map(([siteId, site]) => ({
      siteId,
      homeName: site?.state.name ?? '',
      address: site?.state.postalAddress?.addressLines.filter(Boolean).join(', ') ?? '',
      isActive: siteId === currentSiteId,
    }))
    .sort((a, b) => Number(b.isActive) - Number(a.isActive));
