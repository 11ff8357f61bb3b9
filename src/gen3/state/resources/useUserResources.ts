import { useEffect, useEffectEvent, useState } from 'react';
import { useFeatureFlagContext } from '@/core/featureFlags';
import { getUserNumber } from '@/shell/signOut';
import { useGetSitesForUser } from '@/trait-client/gen3';
import { useForgetUserAfterSignOut } from '../logOut';
import { adoptSites, followCurrentSite, getSiteIds } from './discovery';

/**
 * Finds the user's homes and what the current one consists of. Hands back the homes' ids as soon as
 * they are known. Called once, inside the trait service's provider.
 */
export function useUserResources(): string[] | undefined {
  const { GEN3_ACCESS_ENABLED } = useFeatureFlagContext();
  const { data: sites } = useGetSitesForUser();
  const [user] = useState(getUserNumber);

  const siteIds = sites && getSiteIds(sites);
  const adopt = useEffectEvent(() => {
    // An answer that comes after the sign-out would subscribe the old user's homes again.
    if (siteIds && user === getUserNumber()) adoptSites(siteIds);
  });
  // The same list comes again whenever the app is back in front.
  const list = siteIds?.join();
  useEffect(() => {
    if (GEN3_ACCESS_ENABLED && list !== undefined) adopt();
  }, [GEN3_ACCESS_ENABLED, list]);

  useEffect(() => (GEN3_ACCESS_ENABLED ? followCurrentSite() : undefined), [GEN3_ACCESS_ENABLED]);

  useForgetUserAfterSignOut();
  return siteIds;
}
