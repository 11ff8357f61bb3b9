import type { Dispatch } from '@reduxjs/toolkit';
import { GET_ACCEPTED_BUILDINGS_STATE_INFO } from '@/legacy/api/operations/getBuildingList';
import { ACCEPT_BUILDING } from '@/legacy/api/operations/setHomeName';
import { makeRequest } from '@/legacy/api/request';
import { navigateNextScreen } from '@/legacy/screens/onboarding/navigateNextScreen';
import { AnalyticsAction, AnalyticsObject } from '@/legacy/store/analyticsVocabulary';
import { type UserBuildingData, updateUserBuilding } from '@/legacy/store/userBuildings';
import { showGenericErrorAlert } from '@/shell/alerts';
import { AnalyticsService } from '@/shell/services/analytics';
import { SentryService } from '@/shell/services/crashReports';
import { getMostUpstreamPanel } from '@/shell/utilities';
import { PanelSelectorEvents, panelSelectorEvent } from '../panelSelectorEvent';

/** Takes the user to a home that they are invited to, by way of the onboarding when it has no name yet. */
export const acceptInvitation = (home: UserBuildingData, dispatch: Dispatch): Promise<void> =>
  home.name ? acceptNamedHome(home, dispatch) : startOnboarding(home, dispatch);

async function startOnboarding(home: UserBuildingData, dispatch: Dispatch): Promise<void> {
  const { buildingId, multiPanels } = home;
  try {
    if (!multiPanels?.length) throw new Error('No building found or no multi-panels info');
    const { outstandingOnboarding } = getMostUpstreamPanel(multiPanels);
    const steps = ['SETUP_NAME_YOUR_HOME', ...(outstandingOnboarding ?? [])];
    await navigateNextScreen(steps, dispatch, { nextBuilding: home, remainOnboarding: true });
  } catch (error) {
    SentryService.captureExceptionWithScope(error, { buildingId });
    showGenericErrorAlert();
  }
}

async function acceptNamedHome(
  { buildingId }: UserBuildingData,
  dispatch: Dispatch,
): Promise<void> {
  const record = (properties: object) =>
    AnalyticsService.trackEvent(AnalyticsObject.INVITATION, AnalyticsAction.ACCEPTED, {
      ...properties,
    });
  const user = await makeRequest({ document: GET_ACCEPTED_BUILDINGS_STATE_INFO });
  try {
    const isOpen = user?.buildings?.some(
      (home) => home.buildingId === buildingId && home.accepted === false,
    );
    if (!isOpen) throw new Error('Building not found');
    await makeRequest({ document: ACCEPT_BUILDING, variables: { buildingId } });
    dispatch(updateUserBuilding({ buildingId, accepted: true }));
    panelSelectorEvent.emit(PanelSelectorEvents.SELECT_NEW_PANEL, buildingId);
    record({ buildingId, success: true });
  } catch (error) {
    record({ error: String(error), success: false });
  }
}
