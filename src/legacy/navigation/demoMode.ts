import type { Dispatch } from '@reduxjs/toolkit';
import { jwtDecode } from 'jwt-decode';
import { showUnknownErrorDropdown } from '@/shell/alerts';
import { AnalyticsService } from '@/shell/services/analytics';
import { AuthService, getUserInfo } from '@/shell/services/auth';
import { logOutsToEnd } from '@/shell/services/authentication/logout';
import { endDemoMode, exitDemoMode, postToDemoService } from '@/shell/services/demoModeService';
import { CodePushService } from '@/shell/services/updates';
import { onSignOut } from '@/shell/signOut';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import {
  removeDemoModeToken,
  setDemoModeToken,
  setDemoModeTokenAndStartDemoMode,
} from '@/store/auth';
import { batchActions } from '@/store/batchActions';
import { setHasWexoDrive, setSelectedBuilding } from '@/store/building';
import { SimulatedHomeFlags } from '@/store/enums';
import { BannerCopiesBySimulatedHomeFlag, FlagsWithWexoDrive } from './simulatedHomes';

/** The age in hours at which a token is replaced. */
const MAX_DEMO_TOKEN_UNUSED_TIME = 12;

/** The sets of simulated panels that the demo-mode service knows. */
export enum PanelVirtualDataType {
  VIDEO_PANEL = 'VIDEO_PANEL',
  FLOW_PANEL = 'FLOW_PANEL',
  EVSE_PANEL = 'EVSE_PANEL',
  EV_SIMULATED_HOME_PANEL = 'EV_SIMULATED_HOME_PANEL',
  SOLAR_AND_STORAGE = 'SOLAR_AND_STORAGE',
  MULTI_DRIVE_EV_SIMULATED_HOME_PANEL = 'MULTI_DRIVE_EV_SIMULATED_HOME_PANEL',
}

const panelsOfHome: Partial<Record<SimulatedHomeFlags, PanelVirtualDataType>> = {
  THE_MILES_RESIDENCE: PanelVirtualDataType.EV_SIMULATED_HOME_PANEL,
  THE_SECRET_MILES: PanelVirtualDataType.MULTI_DRIVE_EV_SIMULATED_HOME_PANEL,
};

const getStartDemoModeRequestBody = (flag: SimulatedHomeFlags) => ({
  timezone: Intl.DateTimeFormat().resolvedOptions().timeZone,
  anonymousId: AnalyticsService.getAnonymousId(),
  startTime: new Date().toISOString(),
  buildingName: BannerCopiesBySimulatedHomeFlag[flag].title,
  virtualDataType: panelsOfHome[flag],
});

let newestRequest = 0;

/** A token for a simulated home, empty or null when the demo-mode service gives none. */
export async function getDemoModeToken(
  dispatch: Dispatch,
  flag: SimulatedHomeFlags = SimulatedHomeFlags.THE_WATTS_RESIDENCE,
): Promise<string | null> {
  newestRequest += 1;
  const request = newestRequest;
  try {
    const answer = await postToDemoService('/demo-mode-start', getStartDemoModeRequestBody(flag));
    const token: string = answer.createDemoMode.token ?? '';
    // A token fetched in advance must not replace the one of a home that was chosen meanwhile.
    if (request === newestRequest) dispatch(setDemoModeToken(token));
    return token;
  } catch {
    return null;
  }
}

function isDueForRenewal(token: string): boolean {
  const { iat } = jwtDecode(token);
  if (iat === undefined) return false;
  const ageInSeconds = Math.round(Date.now() / 1000) - iat;
  return Math.round(ageInSeconds / 3600) >= MAX_DEMO_TOKEN_UNUSED_TIME;
}

async function chooseToken(
  dispatch: Dispatch,
  flag: SimulatedHomeFlags,
  stored: string,
  forceNewToken: boolean,
): Promise<string | null> {
  if (stored && !forceNewToken) {
    if (!isDueForRenewal(stored)) return stored;
    await endDemoMode(stored, true, dispatch);
  }
  return getDemoModeToken(dispatch, flag);
}

/** The simulated home that is being opened; `token` is set once the app uses it. */
let opening: { token?: string } | undefined;

onSignOut(async () => {
  opening = undefined;
});

/** Cancels the opening of a simulated home, for a visitor who leaves before it is done. */
export async function withdrawVisit(dispatch: Dispatch): Promise<void> {
  const token = opening?.token;
  opening = undefined;
  await exitDemoMode(token, dispatch);
}

async function enterHome(
  dispatch: Dispatch,
  flag: SimulatedHomeFlags,
  whileWanted: <Result>(step: Promise<Result>) => Promise<Result>,
): Promise<void> {
  const { buildingId, mostUpstreamPanelId, type, userId, serialNumber } = await whileWanted(
    getUserInfo(),
  );
  if (!buildingId || !mostUpstreamPanelId) throw new Error('No user found');
  const known = { userId, type, panelId: mostUpstreamPanelId, serialNumber };
  await whileWanted(
    AuthService.identifyUser('', { selectedBuildingId: buildingId, knownIdentity: known }),
  );
  AnalyticsService.trackEvent(AnalyticsObject.DEMO_MODE, AnalyticsAction.ENTERED);
  dispatch(
    batchActions([
      setSelectedBuilding({ buildingId, mostUpstreamPanelId }),
      setHasWexoDrive(FlagsWithWexoDrive.includes(flag)),
    ]),
  );
}

/**
 * Enters a simulated home. Returns whether that worked, or nothing if the visitor has left
 * meanwhile. `onDone` receives whether the app is about to restart into an update. A failure ends
 * demo mode. If there was a token, it also calls `onError` or, without one, logs the visitor out.
 */
export async function goToDemoMode(
  dispatch: Dispatch,
  flag: SimulatedHomeFlags,
  storedToken: string,
  onDone?: (isUpdateInstalled: boolean | undefined) => void,
  onError?: () => void,
  forceNewToken = false,
): Promise<boolean | undefined> {
  const visit: typeof opening = {};
  opening = visit;
  const isWithdrawn = () => opening !== visit;
  async function whileWanted<Result>(step: Promise<Result>): Promise<Result> {
    const result = await step;
    if (isWithdrawn()) throw new Error('The visit was withdrawn');
    return result;
  }

  let token: string | null = storedToken;
  try {
    await whileWanted(logOutsToEnd());
    token = await whileWanted(chooseToken(dispatch, flag, storedToken, forceNewToken));
    if (!token) {
      dispatch(removeDemoModeToken());
      dispatch(showUnknownErrorDropdown());
      return false;
    }
    visit.token = token;
    AuthService.setDemoModeState(true, token);
    dispatch(setDemoModeTokenAndStartDemoMode(token));
    await enterHome(dispatch, flag, whileWanted);
    const isUpdateInstalled = await whileWanted(CodePushService.installPendingUpdate());
    opening = undefined;
    onDone?.(isUpdateInstalled);
    return true;
  } catch {
    if (isWithdrawn()) return;
    opening = undefined;
    // The next sign-in must not run with the token of a home that didn't open.
    const left = onError ? exitDemoMode(token ?? '', dispatch) : AuthService.logOut();
    onError?.();
    dispatch(showUnknownErrorDropdown());
    await left;
    return false;
  }
}
