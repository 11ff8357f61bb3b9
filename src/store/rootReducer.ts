/*
 * Joins the slices into the app's root state and settles which of their fields outlast a restart.
 * App, building, wexoDrive and user each save their own entry through savedReducer, while the root
 * entry saves only auth, in protected storage. The order of wrapping matters:
 * keepingYoungestStates works on the combined slices, and saving is the outermost layer.
 */
import { combineReducers } from '@reduxjs/toolkit';
import { protectedStorage } from '@/platform/protectedStorage';
import { alertReducer } from './alert';
import { appReducer } from './app';
import { authReducer } from './auth';
import { buildingReducer } from './building';
import { circuitStatesReducer, keepingYoungestStates } from './circuitStates';
import { errorReducer } from './error';
import { multiPanelsReducer } from './multiPanels';
import { apiSlice } from './requestCache';
import { savedReducer } from './savedReducer';
import { spacesReducer } from './spaces';
import { userReducer } from './user';
import { userBuildingsReducer } from './userBuildings';
import { wexoDriveReducer } from './wexoDrive';

export {
  alertReducer,
  appReducer,
  authReducer,
  buildingReducer,
  errorReducer,
  multiPanelsReducer,
  spacesReducer,
  userBuildingsReducer,
  userReducer,
  wexoDriveReducer,
};

/**
 * A blacklist saves whatever it doesn't name, so a new field of app or building is saved unless it
 * is added there; a whitelist works the other way round for wexoDrive and user. Renaming an
 * entry's key leaves the earlier entry unread, and its fields start from their initial values. The
 * request cache sits under its own reducerPath, where RTK Query looks for it.
 */
const slices = combineReducers({
  alert: alertReducer,
  app: savedReducer(appReducer, {
    key: 'app',
    blacklist: [
      'codePush',
      'config',
      'currentStatus',
      'lastConnectionStatus',
      'navigation',
      'destination',
      'loading',
      'style',
      'unsavedFormChanges',
      'finishedFirstDataLoad',
      'deeplinkingInitialized',
      'deeplinkQueue',
      'errorOnFirstDataLoad',
      'graphsAnchorDate',
      'zendeskChatWidgetVisible',
    ],
  }),
  auth: authReducer,
  building: savedReducer(buildingReducer, {
    key: 'building',
    blacklist: [
      'name',
      'streetLine',
      'secondaryLine',
      'city',
      'state',
      'zipcode',
      'users',
      'accepted',
      'createdAt',
      'rooms',
      'hasSolar',
      'hasStorage',
      'gridFuelMix',
      'homeAppBranding',
      'hasWexoDrive',
      'utilityRatePlan',
      'buildingConnection',
      'grid',
      'solar',
      'battery',
      'assistantLink',
    ],
  }),
  wexoDrive: savedReducer(wexoDriveReducer, {
    key: 'wexoDrive',
    whitelist: ['newWexoDriveBannerBlacklist'],
  }),
  circuitStates: circuitStatesReducer,
  error: errorReducer,
  multiPanels: multiPanelsReducer,
  spaces: spacesReducer,
  user: savedReducer(userReducer, { key: 'user', whitelist: ['userId', 'email'] }),
  userBuildings: userBuildingsReducer,
  [apiSlice.reducerPath]: apiSlice.reducer,
});

/** The demo token is a bearer token, so it has an entry of its own in protected storage. */
export const rootReducer = savedReducer(keepingYoungestStates(slices), {
  key: 'root',
  storage: protectedStorage,
  whitelist: ['auth'],
});

/**
 * Derived from the reducer, so a new slice reaches the selectors' types without an edit here.
 */
export type RootState = ReturnType<typeof rootReducer>;
