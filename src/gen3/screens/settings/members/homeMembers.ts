/*
 * Ties the queries for a site's users to the site that is currently selected, once for reading and
 * once for prefetching.
 */
import { useAppState } from '@/gen3/state/appState';
import { currentSiteIdSelector } from '@/gen3/state/selectors';
import { useGetUsersForSite, usePrefetchGetUsersForSite } from '@/trait-client/gen3';

export function useGetHomeMembersBySelectedSite() {
  const siteId = useAppState(currentSiteIdSelector);
  // Doesn't run until a site is selected.
  return useGetUsersForSite({ siteId }, { enabled: Boolean(siteId) });
}

export function usePrefetchHomeMembersBySelectedSite(): void {
  usePrefetchGetUsersForSite({ siteId: useAppState(currentSiteIdSelector) });
}
