import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { type AppState, useAppState } from '@/gen3/state/appState';
import { DestinationKey } from '@/messages/io/wexo/services/common_dispatch/common_dispatch';
import { logDeeplinkError, unhandledDeeplinkErrorReasons } from '@/shell/deepLinkErrors';
import { buildDestinationDeeplink, Gen3ScreenKey } from '@/shell/deepLinkFormats';
import type { Gen3DestinationParams } from '@/shell/routeParams';
import { GEN3_APP } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { closeSheet } from '@/shell/sheets';

const FOREIGN_SITE = "Site present in the deeplink is not a current user's site.";

export const Gen3DestinationKeyMap: Record<DestinationKey, Gen3ScreenKey> = {
  [DestinationKey.KINDRA_EVENT_INFO]: Gen3ScreenKey.DESTINATION_KEY_KINDRA_EVENT_INFO,
  [DestinationKey.UNSPECIFIED]: Gen3ScreenKey.UNSPECIFIED,
};

const siteDataSelector = ({ siteState: { sites, currentSiteId, setCurrentSiteId } }: AppState) => ({
  sites,
  currentSiteId,
  setCurrentSiteId,
});

/** Opening a tab replaces the route's parameters, which held the link, so that it is followed only once. */
const openTab = (screen: 'HomeTab' | 'ControlTab') =>
  NavigationService.navigate(GEN3_APP, { screen: 'Tabs', params: { screen } });

function refuse(link: Gen3DestinationParams, reason: string): void {
  const key = Gen3DestinationKeyMap[link.destinationKey] ?? Gen3ScreenKey.UNSPECIFIED;
  const params = { ...link.destinationParameters, reason };
  logDeeplinkError(buildDestinationDeeplink(key), link.siteId, params, 'reason');
  openTab('HomeTab');
}

/** Follows a link that leads into the app, as soon as the user's homes are known. */
export function useDeeplinkNavigationHandler(): void {
  const link = useRoute().params as Gen3DestinationParams | undefined;
  const { sites, currentSiteId, setCurrentSiteId } = useAppState(siteDataSelector);

  useEffect(() => {
    if (!link?.navigationFromDeeplink || !currentSiteId) return;
    // An open sheet would cover the tab, and apply to the link's home what was begun for another.
    closeSheet();
    if (!Object.hasOwn(sites, link.siteId)) refuse(link, FOREIGN_SITE);
    // Once the link's home is the current one, this effect runs again and follows the link.
    else if (link.siteId !== currentSiteId) setCurrentSiteId(link.siteId);
    else if (link.destinationKey === DestinationKey.KINDRA_EVENT_INFO) openTab('ControlTab');
    else refuse(link, unhandledDeeplinkErrorReasons.invalidDestinationKey);
  }, [link, sites, currentSiteId, setCurrentSiteId]);
}
