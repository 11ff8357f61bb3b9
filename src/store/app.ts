import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { AppState as DeviceAppState, StatusBar } from 'react-native';
import { PaletteTavelin } from '@/ui-kit/theme/palette';
import { removeDemoModeToken, setDemoModeTokenAndStartDemoMode } from './auth';
import {
  AvailableBrands,
  CONTACT_NUMBER,
  ConnectionStatus,
  isAndroid13OrHigher,
  PanelTypes,
  SimulatedHomeAccessLevels,
  SimulatedHomeFlags,
  TimePeriods,
} from './enums';
import {
  clearAfterBuildingChange,
  logout,
  showSuccessCodepushUpdateDropdown,
} from './sharedActions';
import { setUserData } from './user';

export { CONTACT_NUMBER, logout };

export type StatusBarStyle = 'light-content' | 'dark-content';

/** The part of the navigator's route record that the app reads. */
export type CurrentRoute = { name?: string; key?: string; params?: object };

export type Destination = {
  /** One of the destination screens' keys. */
  destinationKey?: string;
  navigationParams?: Record<string, unknown>;
};

const busyFlags = {
  addUpdateOrRemoveRoom: false,
  connectingToSmartCar: false,
  creatingAccount: false,
  disconnectingSmartCar: false,
  quantifiedHomeRefetching: false,
  signingIn: false,
  submittingAccountInformation: false,
  submittingHomeName: false,
  updatingBuilding: false,
  updatingRatePlan: false,
  updatingDriveYearPersonalization: false,
  updatingDriveVersionPersonalization: false,
  updatePanelName: false,
};
export type LoadingFlags = typeof busyFlags & { [flag: string]: boolean | undefined };

export type AppConfig = {
  deepLinking: boolean;
  skipNextLinkingAction: boolean;
  /** The app hasn't passed the loading guard since it started. */
  freshStart: boolean;
  /** The signed-out screens were entered from the loading guard. */
  fromLoginAppLoadingGuard: boolean;
  hasWexoDrive: boolean;
  isSlideAnimationAllowed: boolean;
  panelType: PanelTypes;
  periodQuantifiedHome: TimePeriods;
  periodCircuits: TimePeriods;
  showWexoDrive: boolean;
  supportPhone: string;
  energyUsedViewQuantifiedHome: 'kilowatt' | 'dollar';
};

export type Branding = {
  iconLightMode: boolean;
  logoKey: AvailableBrands;
  primaryColorHex: string;
};

export type AppState = {
  /** The over-the-air update in use, and whether this is its first run. */
  codePush: { version: string; updated?: boolean };
  isDemoMode: boolean;
  config: AppConfig;
  simulatedWexoHome: { accessLevel: SimulatedHomeAccessLevels; activeFlag: SimulatedHomeFlags };
  loading: LoadingFlags;
  currentStatus: string;
  lastConnectionStatus: ConnectionStatus;
  navigation: {
    currentRoute: CurrentRoute;
    inverseAnimation: boolean;
    scrollToTop: boolean;
  };
  /** Where to go once loading or sign-in is done. */
  destination: Destination;
  style: { branding: Branding; statusBarStyle: StatusBarStyle };
  /** Whether the second generation was opened last. A start goes by this until the flags load. */
  wasInGen3: boolean;
  finishedFirstDataLoad: boolean;
  errorOnFirstDataLoad: boolean;
  lastSmartCarErrorCodeSeen?: string;
  /** Homes with several panels whose announcement the homeowner has opened. */
  multiPanelBuildingsVisitedById: string[];
  unsavedFormChanges: boolean;
  showBackupPrioritiesTutorial: boolean;
  showBackupPrioritiesTutorialDemoMode: boolean;
  showCircuitAlert: boolean;
  showBrownoutAlert: boolean;
  showWexoDriveWelcome: boolean;
  showCoSFunnel: boolean;
  /** Empty until it is set: to find the device's own here would slow a browser's start. */
  panelTimezone: string;
  /** A deep link from a push notification, held until the link handler is ready. */
  deeplinkQueue?: string;
  deeplinkingInitialized: { branch: boolean; linking: boolean };
  showRatePlanTimeInCoSSlider: boolean;
  deviceNotificationStatus: string;
  graphsAnchorDate?: string;
  zendeskChatWidgetVisible: boolean;
  /** When the app last reported an unchanged notification permission to analytics. */
  lastTimeOSNotificationStateSent?: string;
  lastUserId: string;
  /** All notification categories as they were when the app last set default preferences. */
  notificationSlugs: string[];
};

/** State of the phone: kept whoever signs in, and whichever home is open. */
const ofPhone = {
  codePush: { version: '', updated: undefined },
  currentStatus: DeviceAppState.currentState,
  deeplinkingInitialized: { branch: false, linking: false },
  lastConnectionStatus: ConnectionStatus.CONNECTED,
  lastTimeOSNotificationStateSent: undefined,
  // Lists homes by id, so an announcement that was opened in one home still appears in another.
  multiPanelBuildingsVisitedById: [],
  navigation: { currentRoute: {}, inverseAnimation: false, scrollToTop: false },
  simulatedWexoHome: {
    accessLevel: SimulatedHomeAccessLevels.DEFAULT,
    activeFlag: SimulatedHomeFlags.THE_WATTS_RESIDENCE,
  },
} satisfies Partial<AppState>;

/** State of the user: reset by a log-out, kept when another home is opened. */
const ofUser = {
  // Reset for each user, because analytics records a permission that differs from the stored one.
  deviceNotificationStatus: isAndroid13OrHigher ? 'denied' : 'granted',
  isDemoMode: false,
  wasInGen3: false,
} satisfies Partial<AppState>;

/** State of the last user: kept at a log-out for their return, reset when another user signs in. */
const ofLastUser = {
  lastUserId: '',
  notificationSlugs: [],
} satisfies Partial<AppState>;

/** State of the open home: reset by a change of home and by a log-out. */
const ofHome = {
  deeplinkQueue: undefined,
  destination: { destinationKey: undefined, navigationParams: undefined },
  errorOnFirstDataLoad: false,
  finishedFirstDataLoad: false,
  graphsAnchorDate: undefined,
  loading: busyFlags,
  panelTimezone: '',
  showBrownoutAlert: true,
  showCoSFunnel: true,
  showRatePlanTimeInCoSSlider: false,
  showWexoDriveWelcome: true,
  style: {
    branding: {
      iconLightMode: false,
      logoKey: AvailableBrands.WEXO,
      primaryColorHex: PaletteTavelin.white400,
    },
    statusBarStyle: 'light-content',
  },
  unsavedFormChanges: false,
  zendeskChatWidgetVisible: false,
} satisfies Partial<AppState>;

/** What the app has already told about the home: reset by a change of home, kept at a log-out. */
const toldOfHome = {
  lastSmartCarErrorCodeSeen: undefined,
  showBackupPrioritiesTutorial: true,
  showBackupPrioritiesTutorialDemoMode: true,
  showCircuitAlert: true,
} satisfies Partial<AppState>;

const configOfPhone = {
  // Not reset with the home: a moment without internet would then open the offline screen.
  freshStart: true,
  fromLoginAppLoadingGuard: true,
};

const configOfHome = {
  deepLinking: false,
  skipNextLinkingAction: false,
  hasWexoDrive: false,
  isSlideAnimationAllowed: true,
  panelType: PanelTypes.LIVE,
  periodQuantifiedHome: TimePeriods.TODAY,
  periodCircuits: TimePeriods.TODAY,
  showWexoDrive: false,
  supportPhone: CONTACT_NUMBER,
  energyUsedViewQuantifiedHome: 'kilowatt',
} satisfies Partial<AppConfig>;

const initialState: AppState = {
  ...ofPhone,
  ...ofUser,
  ...ofLastUser,
  ...ofHome,
  ...toldOfHome,
  config: { ...configOfPhone, ...configOfHome },
};

const withoutHome = (state: AppState): AppState => ({
  ...state,
  ...ofHome,
  config: { ...state.config, ...configOfHome },
});

function applyStatusBarStyle(state: AppState, style: StatusBarStyle) {
  StatusBar.setBarStyle(style);
  state.style.statusBarStyle = style;
}

function mergeConfig(state: AppState, { payload }: PayloadAction<Partial<AppConfig>>) {
  Object.assign(state.config, payload);
}

function mergeLoading(state: AppState, { payload }: PayloadAction<Partial<LoadingFlags>>) {
  Object.assign(state.loading, payload);
}

const app = createSlice({
  name: 'app',
  initialState,
  reducers: {
    updateCodePushData(state, { payload }: PayloadAction<Partial<AppState['codePush']>>) {
      Object.assign(state.codePush, payload);
    },
    updateConfigData: mergeConfig,
    updateWexoDriveConfig: mergeConfig,
    updateLoadingStates: mergeLoading,
    setLoading: mergeLoading,
    setBranding(state, { payload }: PayloadAction<Partial<Branding>>) {
      Object.assign(state.style.branding, payload);
    },
    setSimulatedWexoHomeConfig(
      state,
      { payload }: PayloadAction<Partial<AppState['simulatedWexoHome']>>,
    ) {
      Object.assign(state.simulatedWexoHome, payload);
    },
    setDeeplinkingInitialized(
      state,
      { payload }: PayloadAction<Partial<AppState['deeplinkingInitialized']>>,
    ) {
      Object.assign(state.deeplinkingInitialized, payload);
    },

    updateCurrentStatus(state, { payload }: PayloadAction<string>) {
      state.currentStatus = payload;
    },
    setLastConnectionStatus(state, { payload }: PayloadAction<ConnectionStatus>) {
      state.lastConnectionStatus = payload;
    },
    setCurrentRoute(state, { payload }: PayloadAction<CurrentRoute>) {
      state.navigation.currentRoute = payload;
    },
    setInverseAnimation(state, { payload }: PayloadAction<boolean>) {
      state.navigation.inverseAnimation = payload;
    },
    setScrollToTop(state, { payload }: PayloadAction<boolean>) {
      state.navigation.scrollToTop = payload;
    },
    setDeepLiking(state, { payload }: PayloadAction<boolean>) {
      state.config.deepLinking = payload;
    },
    setPeriodCircuits(state, { payload }: PayloadAction<TimePeriods>) {
      state.config.periodCircuits = payload;
    },
    setPeriodQuantifiedHome(state, { payload }: PayloadAction<TimePeriods>) {
      state.config.periodQuantifiedHome = payload;
    },
    setEnergyUsedViewQuantifiedHome(
      state,
      { payload }: PayloadAction<AppConfig['energyUsedViewQuantifiedHome']>,
    ) {
      state.config.energyUsedViewQuantifiedHome = payload;
    },
    setSupportPhone(state, { payload }: PayloadAction<string>) {
      state.config.supportPhone = payload;
    },
    setUnsavedFormChanges(state, { payload }: PayloadAction<boolean>) {
      state.unsavedFormChanges = payload;
    },
    setDeeplinkQueue(state, { payload }: PayloadAction<string | undefined>) {
      state.deeplinkQueue = payload;
    },
    setShowCircuitAlert(state, { payload }: PayloadAction<boolean>) {
      state.showCircuitAlert = payload;
      // The choice holds in the simulated home only: without `lastUserId`, a sign-in resets it.
      if (state.isDemoMode) state.lastUserId = '';
    },
    setShowWexoDriveWelcome(state, { payload }: PayloadAction<boolean>) {
      state.showWexoDriveWelcome = payload;
    },
    setShowCoSFunnel(state, { payload }: PayloadAction<boolean>) {
      state.showCoSFunnel = payload;
    },
    setShowBrownoutAlert(state, { payload }: PayloadAction<boolean>) {
      state.showBrownoutAlert = payload;
    },
    setLastSmartCarErrorCodeSeen(state, { payload }: PayloadAction<string | undefined>) {
      state.lastSmartCarErrorCodeSeen = payload;
    },
    setErrorCapturedOnFirstDataLoad(state, { payload }: PayloadAction<boolean>) {
      state.errorOnFirstDataLoad = payload;
    },
    setDestinationData(state, { payload }: PayloadAction<Destination>) {
      state.destination = payload;
    },
    setShowRatePlanTimeInCoSSlider(state, { payload }: PayloadAction<boolean>) {
      state.showRatePlanTimeInCoSSlider = payload;
    },
    setDeviceNotificationStatus(state, { payload }: PayloadAction<string>) {
      state.deviceNotificationStatus = payload;
    },
    setGraphsAnchorDate(state, { payload }: PayloadAction<string | undefined>) {
      state.graphsAnchorDate = payload;
    },
    setZendeskChatWidgetVisibility(state, { payload }: PayloadAction<boolean>) {
      state.zendeskChatWidgetVisible = payload;
    },
    setNotificationSlugs(state, { payload }: PayloadAction<string[]>) {
      state.notificationSlugs = payload;
    },

    setSkipNextLinkingAction(state) {
      state.config.skipNextLinkingAction = true;
    },
    resetCircuitsPeriod(state) {
      state.config.periodCircuits = TimePeriods.TODAY;
    },
    setPanelTimezone(state, { payload }: PayloadAction<string | undefined>) {
      if (payload) state.panelTimezone = payload;
    },
    setStatusBarStyle(state, { payload }: PayloadAction<StatusBarStyle>) {
      // The banner of demo mode is light, so the system's texts on it stay dark.
      applyStatusBarStyle(state, state.isDemoMode ? 'dark-content' : payload);
    },
    setShowBackupPrioritiesTutorial(state) {
      if (state.isDemoMode) state.showBackupPrioritiesTutorialDemoMode = false;
      else state.showBackupPrioritiesTutorial = false;
    },
    setWasInGen3(state, { payload }: PayloadAction<boolean>) {
      state.wasInGen3 = payload;
    },
    setFinishedFirstDataLoad(state) {
      state.finishedFirstDataLoad = true;
      state.errorOnFirstDataLoad = false;
    },
    cleanDestinationData(state) {
      state.destination = ofHome.destination;
    },
    setDeviceNotificationStatusWithTime(
      state,
      { payload }: PayloadAction<{ status: string; lastTime: string }>,
    ) {
      state.deviceNotificationStatus = payload.status;
      state.lastTimeOSNotificationStateSent = payload.lastTime;
    },
    addMultiPanelBuildingVisitedId(
      state,
      { payload }: PayloadAction<{ buildingId?: string | null }>,
    ) {
      if (payload.buildingId) state.multiPanelBuildingsVisitedById.push(payload.buildingId);
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(logout, (state) => ({ ...withoutHome(state), ...ofUser }))
      .addCase(clearAfterBuildingChange, (state, { payload }) => ({
        ...withoutHome(state),
        ...toldOfHome,
        destination: payload.app?.destination ?? ofHome.destination,
      }))
      .addCase(setUserData, (state, { payload: { userId } }) => {
        if (!userId || userId === state.lastUserId) return;
        // Another user may not know what a circuit powers, so its switch has to warn again.
        Object.assign(state, ofLastUser, { lastUserId: userId, showCircuitAlert: true });
      })
      .addCase(setDemoModeTokenAndStartDemoMode, (state) => {
        state.isDemoMode = true;
        applyStatusBarStyle(state, 'dark-content');
      })
      .addCase(removeDemoModeToken, (state) => {
        state.isDemoMode = false;
        applyStatusBarStyle(state, 'light-content');
      })
      .addCase(showSuccessCodepushUpdateDropdown, (state) => {
        state.codePush.updated = true;
      });
  },
});

export const {
  updateCodePushData,
  updateConfigData,
  updateWexoDriveConfig,
  updateLoadingStates,
  setLoading,
  setBranding,
  setSimulatedWexoHomeConfig,
  setDeeplinkingInitialized,
  updateCurrentStatus,
  setLastConnectionStatus,
  setCurrentRoute,
  setInverseAnimation,
  setScrollToTop,
  setWasInGen3,
  setDeepLiking,
  setPeriodCircuits,
  setPeriodQuantifiedHome,
  setEnergyUsedViewQuantifiedHome,
  setSupportPhone,
  setUnsavedFormChanges,
  setDeeplinkQueue,
  setShowCircuitAlert,
  setShowWexoDriveWelcome,
  setShowCoSFunnel,
  setShowBrownoutAlert,
  setLastSmartCarErrorCodeSeen,
  setErrorCapturedOnFirstDataLoad,
  setDestinationData,
  setShowRatePlanTimeInCoSSlider,
  setDeviceNotificationStatus,
  setGraphsAnchorDate,
  setZendeskChatWidgetVisibility,
  setNotificationSlugs,
  setSkipNextLinkingAction,
  resetCircuitsPeriod,
  setPanelTimezone,
  setStatusBarStyle,
  setShowBackupPrioritiesTutorial,
  setFinishedFirstDataLoad,
  cleanDestinationData,
  setDeviceNotificationStatusWithTime,
  addMultiPanelBuildingVisitedId,
} = app.actions;
export const appReducer = app.reducer;
