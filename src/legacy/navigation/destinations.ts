import { switchHome } from '@/legacy/api/switchHome';
import { logDeeplinkError } from '@/shell/deepLinkErrors';
import type { DestinationParams } from '@/shell/deepLinkFormats';
import { gql } from '@/shell/graphql/gql';
import { makeRequest } from '@/shell/graphql/request';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { type RootState, store } from '@/store';
import { setDestinationData } from '@/store/app';
import {
  acceptedBuildingsSelector,
  buildingIdSelector,
  finishedFirstDataLoadSelector,
} from '@/store/selectors';
import { dependsOnHome, uncoverScreens } from './openDestination';
import { takeUserToDestination } from './otherActions';
import { leaveLoadingGuard } from './redirectUser';

interface UserHome {
  buildingId: string;
  accepted?: boolean | null;
  multiPanels?: { panelId: string }[] | null;
}

const GET_USER_BUILDINGS = gql<{ data: { buildings: UserHome[] } }>`
  query getUserBuildings {
    data: currentUser {
      buildings {
        buildingId
        accepted
        multiPanels {
          panelId
        }
      }
    }
  }
`;

export async function getCurrentUserAcceptedBuildings(
  state: RootState,
): Promise<{ buildings: UserHome[] } | undefined> {
  const buildings = acceptedBuildingsSelector(state);
  return buildings.length
    ? { buildings }
    : makeRequest({ document: GET_USER_BUILDINGS, context: { alerts: 'ifRefused' } });
}

/** The home that a link means, if it is one of the user's; a link may name it by one of its panels. */
function findHome(homes: UserHome[], selected: string, { buildingId, panelId }: LinkedPlace) {
  const byPanel = homes.filter((home) =>
    home.multiPanels?.some((panel) => panelId && panel.panelId === panelId),
  );
  const isSelected =
    (selected && (buildingId === selected || buildingId === 'CURRENT')) ||
    byPanel.some((home) => home.buildingId === selected);
  if (isSelected) return selected;
  return (byPanel[0] ?? homes.find((home) => home.buildingId === buildingId))?.buildingId;
}

interface LinkedPlace {
  buildingId: string;
  panelId?: unknown;
}

/** Follows a destination link. Returns false if the link names no home of the user. */
export async function destinationHandler(
  params: DestinationParams,
  link: string,
): Promise<boolean> {
  const { dispatch } = store;
  const { buildingId, destinationKey, navigationParams } = params;
  const state = store.getState();
  const selected = buildingIdSelector(state);

  const { buildings = [] } = (await getCurrentUserAcceptedBuildings(state)) ?? {};
  if (!buildings.length || !buildingId) {
    logDeeplinkError(link, selected, params, 'buildingId');
    return false;
  }
  const accepted = buildings.filter((home) => home.accepted);
  const { panelId } = navigationParams;
  const home = findHome(accepted, selected, { buildingId, panelId });
  if (!home) {
    logDeeplinkError(link, selected, { ...params, isAccesibleBuilding: false }, 'buildingId');
    return false;
  }

  const destination = { destinationKey, navigationParams };
  const areTabsOpen = NavigationService.areTabsOpen();
  const hasLoaded = finishedFirstDataLoadSelector(store.getState());
  if (home !== selected) {
    uncoverScreens();
    switchHome(home, dispatch, destination);
  } else if (areTabsOpen && !destinationKey) {
    uncoverScreens();
    NavigationService.navigate(Routes.FLOW, undefined, { scrollToTop: true });
  } else if (areTabsOpen && destinationKey && (hasLoaded || !dependsOnHome(destinationKey))) {
    dispatch(takeUserToDestination(destination));
  } else {
    // The home screen loads the home, and then opens the stored destination.
    dispatch(setDestinationData(destination));
    NavigationService.resetStateToLoggedInitialState();
  }
  await leaveLoadingGuard(dispatch);
  return true;
}
