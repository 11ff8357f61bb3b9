/*
 * Carries out an accepted invitation in one of two ways. A home with a name is looked up on the
 * server, accepted if it still has to be, marked in the store and then opened through the panel
 * selector's event. A home without one goes to the onboarding with its outstanding steps. Failures
 * end here, with an alert for the user and a record in crash reports or analytics.
 */
import type { Dispatch } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import { emptyCallback, getMostUpstreamPanel } from '@/core/utilities';
import { GET_ACCEPTED_BUILDINGS_STATE_INFO } from '@/legacy/api/operations/getBuildingList';
import { ACCEPT_BUILDING } from '@/legacy/api/operations/setHomeName';
import { navigateNextScreen } from '@/legacy/navigation/navigateNextScreen';
import { PanelSelectorEvents, panelSelectorEvent } from '@/legacy/navigation/panelSelectorEvent';
import { showGenericErrorAlert } from '@/shell/alerts';
import { makeRequest } from '@/shell/graphql/request';
import { AnalyticsService } from '@/shell/services/analytics';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { type UserBuildingData, updateUserBuilding } from '@/store/userBuildings';

/**
 * Accepts the invitation to a home and opens the home, unless the user has gone to another screen
 * or home before the answer comes. For a home without a name, it starts the onboarding instead.
 */
export const acceptInvitation = (
  home: UserBuildingData,
  dispatch: Dispatch,
  isAwaited: () => boolean,
): Promise<void> =>
  home.name ? acceptNamedHome(home, dispatch, isAwaited) : startOnboarding(home, dispatch);

async function startOnboarding(home: UserBuildingData, dispatch: Dispatch): Promise<void> {
  const { buildingId, multiPanels } = home;
  try {
    // Thrown inside the `try`, so missing panels end in the same report and alert as a failed
    // navigation.
    if (!multiPanels?.length) throw new Error('No building found or no multi-panels info');
    const { outstandingOnboarding } = getMostUpstreamPanel(multiPanels);
    // Naming comes first because this path is taken only by homes without a name. A panel that
    // still needs SETUP_INTERNET_LOCATIONS gives two steps, in that order.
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
  isAwaited: () => boolean,
): Promise<void> {
  const record = (properties: object) =>
    AnalyticsService.trackEvent(AnalyticsObject.INVITATION, AnalyticsAction.ACCEPTED, {
      ...properties,
    });
  const user = await makeRequest({
    document: GET_ACCEPTED_BUILDINGS_STATE_INFO,
    context: { alerts: 'always' },
    onError: emptyCallback,
  });
  // Without a user the question has failed, and the request has raised the alert itself.
  if (!user) return;
  try {
    const invited = user.buildings?.find((home) => home.buildingId === buildingId);
    // Here the request succeeded and raised no alert, so this branch must. The `catch` below only
    // records, as an alert there would double those of the requests.
    if (!invited) {
      showGenericErrorAlert();
      throw new Error('Building not found');
    }
    // It may have been accepted already: on another phone, or by a request whose answer was lost.
    if (!invited.accepted) {
      await makeRequest({
        document: ACCEPT_BUILDING,
        variables: { buildingId },
        context: { alerts: 'always' },
      });
    }
    // The store is updated before the event, so listeners find the home already accepted.
    // `isAwaited` is asked only now because the user may have left during the requests.
    dispatch(updateUserBuilding({ buildingId, accepted: true }));
    if (isAwaited()) panelSelectorEvent.emit(PanelSelectorEvents.SELECT_NEW_PANEL, buildingId);
    record({ buildingId, success: true });
  } catch (error) {
    record({ error: String(error), success: false });
  }
}
