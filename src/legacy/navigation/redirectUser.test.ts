import { showAlertModal } from '@/shell/alertModal';
import { Routes } from '@/shell/routes';
import { AuthService } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { CodePushService, SyncStatus } from '@/shell/services/updates';
import { navigateToAcceptAppPoliciesOrFlowScreen as openApp } from '@/shell/termsOfService';
import { updateConfigData } from '@/store/app';
import { setDemoModeTokenAndStartDemoMode } from '@/store/auth';
import { setSelectedBuilding } from '@/store/building';
import { stateAfter } from '@/store/testing';
import { AlreadyLogged } from './deepLinks/AlreadyLogged';
import { getDemoModeToken, goToDemoMode } from './demoMode';
import { redirectUser } from './redirectUser';

/**
 * Jest moves `jest.mock` calls above the imports and lets their factories use outer variables only
 * if the name starts with `mock`.
 */
let mockState = stateAfter();
jest.mock('@/store', () => ({ store: { getState: () => mockState } }));
jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
// Only the function is replaced. The modal and button types stay real, because `redirectUser` uses
// them.
jest.mock('@/shell/alertModal', () => ({
  ...jest.requireActual('@/shell/alertModal'),
  showAlertModal: jest.fn(),
}));
// Idle at once, so the token for the simulated home is requested without a delay.
jest.mock('@/platform/idle', () => ({ whenIdle: async () => {} }));
jest.mock('./demoMode', () => ({ getDemoModeToken: jest.fn(), goToDemoMode: jest.fn() }));
jest.mock('@/shell/termsOfService', () => ({ navigateToAcceptAppPoliciesOrFlowScreen: jest.fn() }));

/**
 * A known building id also ends the search for a home before its first pause.
 */
const atHome = setSelectedBuilding({ buildingId: 'home', mostUpstreamPanelId: 'panel' });
const dispatch = jest.fn((action) => action);
const user = { attributes: { email: 'alex@example.com' } } as never;
const signedIn = jest.spyOn(AuthService, 'getCurrentUser');
const identify = jest.spyOn(AuthService, 'identifyUser');
const sync = jest.spyOn(CodePushService, 'sync');
const openSignIn = jest.spyOn(NavigationService, 'navigateToAuth').mockReturnValue();
const activeRoute = jest.spyOn(NavigationService, 'getActiveRoute');

beforeEach(() => {
  jest.clearAllMocks();
  mockState = stateAfter(atHome);
  // `redirectUser` turns this rejection into null, which stands for having no user.
  signedIn.mockRejectedValue(new Error('The user is not authenticated'));
  identify.mockResolvedValue();
  sync.mockResolvedValue(SyncStatus.UP_TO_DATE);
  // Both opening the app and opening sign-in look for the guard in front, so without this route
  // they would do nothing.
  activeRoute.mockReturnValue({ key: 'guard', name: Routes.APP_LOADING_GUARD, params: undefined });
});

afterEach(() => {
  // Each tested path has to end by clearing `freshStart`, so the check stands here once.
  expect(dispatch).toHaveBeenCalledWith(updateConfigData({ freshStart: false }));
});

test('a visitor gets to the sign-in screen, and a simulated home is made ready', async () => {
  await redirectUser(dispatch);
  expect(openSignIn).toHaveBeenCalledTimes(1);
  expect(getDemoModeToken).toHaveBeenCalledWith(dispatch, 'THE_WATTS_RESIDENCE');
  expect(openApp).not.toHaveBeenCalled();
});

test('a visitor who sees a screen already stays there', async () => {
  activeRoute.mockReturnValue({ key: 'login', name: Routes.LOGIN_STACK, params: undefined });
  await redirectUser(dispatch);
  expect(openSignIn).not.toHaveBeenCalled();
});

// Each row after the first breaks one step of the start, and the app must still open exactly once.
// A failing `identifyUser` takes a separate path, which checks for updates without installing.
test.each([
  ['at once', () => {}],
  ['offline', () => sync.mockResolvedValue(undefined)],
  ['when the update check fails', () => sync.mockRejectedValue(new Error('too slow'))],
  ['when the API fails', () => identify.mockRejectedValue(new Error('503'))],
])('a signed-in user gets into the app %s', async (_, arrange) => {
  signedIn.mockResolvedValue(user);
  arrange();
  await redirectUser(dispatch);
  expect(openApp).toHaveBeenCalledTimes(1);
  expect(openSignIn).not.toHaveBeenCalled();
});

test('a user who has followed a link while the app was starting stays where it led', async () => {
  signedIn.mockResolvedValue(user);
  activeRoute.mockReturnValue({ key: 'form', name: Routes.FORGOT_PASSWORD, params: undefined });
  await redirectUser(dispatch);
  expect(openApp).not.toHaveBeenCalled();
});

test('a phone that has lost its home asks until it hears of one', async () => {
  jest.useFakeTimers();
  // No building id, so the search for a home begins.
  mockState = stateAfter();
  signedIn.mockResolvedValue(user);
  await redirectUser(dispatch);
  // One request is made on entry, and the pauses of 5 and 10 seconds put two more at 5 and 15
  // seconds, three in all.
  await jest.advanceTimersByTimeAsync(15_000);
  expect(identify).toHaveBeenCalledTimes(3);
  mockState = stateAfter(atHome);
  // A pause of 20 seconds is already running when the home appears. The request after it is still
  // sent, as the home is checked only before a pause, and that makes four. The rest of the time
  // shows that no more follow.
  await jest.advanceTimersByTimeAsync(180_000);
  expect(identify).toHaveBeenCalledTimes(4);
  jest.useRealTimers();
});

test('a visit to a simulated home goes on, or leads to the sign-in screen', async () => {
  mockState = stateAfter(setDemoModeTokenAndStartDemoMode('token'));
  jest.mocked(goToDemoMode).mockResolvedValueOnce(true);
  await redirectUser(dispatch);
  expect(openApp).toHaveBeenCalledTimes(1);

  jest.mocked(goToDemoMode).mockResolvedValueOnce(false);
  await redirectUser(dispatch);
  // Still one, counted from the first visit: the mocks aren't cleared within a test, so the second
  // visit added nothing.
  expect(openApp).toHaveBeenCalledTimes(1);
  expect(openSignIn).toHaveBeenCalledTimes(1);
});

test('tells why a link was not followed, unless another sign-in only came first', async () => {
  // This message is the one that `redirectUser` keeps to itself.
  await redirectUser(dispatch, {
    deepLinkError: new Error('Pending sign-in attempt already in progress'),
  });
  expect(showAlertModal).not.toHaveBeenCalled();
  await redirectUser(dispatch, { deepLinkError: new AlreadyLogged() });
  const text = 'User already logged in';
  // The second argument of the alert holds its texts. This error's title and message are the same.
  expect(jest.mocked(showAlertModal).mock.lastCall?.[1]).toEqual({ title: text, text });
});
