/*
 * Reads the app's settings, the user, the user's homes and the demo token from the root state.
 * Most selectors hand out a stored value as it is, so a component sees a change only when the
 * store has one. Lists that have to be built go through createSelector instead, and the answers
 * that differ in a simulated home all ask isDemoModeSelector.
 */
import { ConnectionStatus, SimulatedHomeFlags } from '../enums';
import type { RootState } from '../rootReducer';
import { createSelector } from './createSelector';

export const appSelector = (state: RootState) => state.app;
export const configSelector = (state: RootState) => state.app.config;
export const codepushSelector = (state: RootState) => state.app.codePush;
export const styleSelector = (state: RootState) => state.app.style;
export const brandingSelector = (state: RootState) => state.app.style.branding;
/**
 * The app entry in the root reducer doesn't exclude this flag, so demo mode is saved and is still
 * on after a restart.
 */
export const isDemoModeSelector = (state: RootState) => state.app.isDemoMode;
/**
 * One entry for each form or request, by its flag; loadingSelector below picks a single one.
 */
export const loadingStatesSelector = (state: RootState) => state.app.loading;
export const unsavedFormChangesSelector = (state: RootState) => state.app.unsavedFormChanges;
export const showCircuitAlertSelector = (state: RootState) => state.app.showCircuitAlert;
export const shouldScrollToTopSelector = (state: RootState) => state.app.navigation.scrollToTop;
export const showWexoDriveWelcomeSelector = (state: RootState) => state.app.showWexoDriveWelcome;
/**
 * Excluded from the saved entry, like the deeplink fields, so every start of the app begins with
 * the initial value.
 */
export const finishedFirstDataLoadSelector = (state: RootState) => state.app.finishedFirstDataLoad;
export const deeplinkQueueSelector = (state: RootState) => state.app.deeplinkQueue;
export const destinationDataSelector = (state: RootState) => state.app.destination;
export const showCoSFunnelSelector = (state: RootState) => state.app.showCoSFunnel;
export const notificationSlugsSelector = (state: RootState) => state.app.notificationSlugs;
export const deeplinkingInitializedSelector = (state: RootState) =>
  state.app.deeplinkingInitialized;
export const capturedErrorOnFirstDataLoadSelector = (state: RootState) =>
  state.app.errorOnFirstDataLoad;
export const lastSmartCarErrorCodeSeenSelector = (state: RootState) =>
  state.app.lastSmartCarErrorCodeSeen;
export const showRatePlanTimeInCoSSliderSelector = (state: RootState) =>
  state.app.showRatePlanTimeInCoSSlider;
export const deviceNotificationStatusSelector = (state: RootState) =>
  state.app.deviceNotificationStatus;
export const zendeskChatWidgetVisibilitySelector = (state: RootState) =>
  state.app.zendeskChatWidgetVisible;
export const multiPanelBuildingsVisitedByIdSelector = (state: RootState) =>
  state.app.multiPanelBuildingsVisitedById;
export const simulatedWexoHomeConfigSelector = (state: RootState) => state.app.simulatedWexoHome;
export const simulatedHomeActiveFlagSelector = (state: RootState) =>
  state.app.simulatedWexoHome.activeFlag;

/**
 * Any other status counts as not connected, including the initial one after a start, since
 * lastConnectionStatus isn't saved.
 */
export const isConnectedToNetworkSelector = (state: RootState) =>
  state.app.lastConnectionStatus === ConnectionStatus.CONNECTED;

/** A vehicle's account can't be connected to a simulated home. */
export const smartcarEnabledSelector = (state: RootState) => !isDemoModeSelector(state);

/**
 * Needs both conditions: the flag of a simulated home has no effect here once demo mode is off.
 */
export const isMultiDriveSimulatedWexoHomeSelector = (state: RootState) =>
  isDemoModeSelector(state) &&
  simulatedHomeActiveFlagSelector(state) === SimulatedHomeFlags.THE_SECRET_MILES;

/** Demo mode has a marker of its own, so that trying it out doesn't use up the tutorial. */
export const showBackupPrioritiesTutorialSelector = (state: RootState) =>
  isDemoModeSelector(state)
    ? state.app.showBackupPrioritiesTutorialDemoMode
    : state.app.showBackupPrioritiesTutorial;

/** Whether a form or request is busy. */
export const loadingSelector = (flag?: string) => (state: RootState) =>
  flag ? state.app.loading[flag] : false;

export const userSelector = (state: RootState) => state.user;
export const emailSelector = (state: RootState) => state.user.email;
export const userIdSelector = (state: RootState) => state.user.userId;
export const alexaEnabledSelector = (state: RootState) => state.user.alexaEnabled;

/**
 * Object.values makes a new array on every call, so a plain selector would look changed after each
 * action. The two selectors below build on this list.
 */
export const userBuildingsSelector = createSelector(
  [(state: RootState) => state.userBuildings],
  (homes) => Object.values(homes),
);

/** The first home that the user is invited to and hasn't accepted yet. */
export const buildingInvitationSelector = createSelector([userBuildingsSelector], (homes) =>
  homes.find((home) => home.accepted === false),
);

/**
 * Compares with true strictly. A home whose accepted field is missing is therefore neither in this
 * list nor an invitation, which needs false.
 */
export const acceptedBuildingsSelector = createSelector([userBuildingsSelector], (homes) =>
  homes.filter((home) => home.accepted === true),
);

/** The token of the simulated home that is open or may open next, "" without one. */
export const demoModeTokenSelector = (state: RootState) => state.auth.demoModeToken;
