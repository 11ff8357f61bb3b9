/*
 * Calls the listener that `followAppState` registers, as the platform would, and checks what a
 * return to the app sets off and which status the store ends with. The store is the real one and
 * is shared by the tests, so user, route and status are set again before each. The starting point
 * is a signed-in user on a screen that allows updates, with the app away and an update pending.
 */
import { AppState, type AppStateStatus } from 'react-native';
import {
  PanelConnectionEvents,
  panelConnectionEventEmitter,
} from '@/legacy/screens/panel-connection/panelConnectionEvents';
import { refreshReachability } from '@/platform/reachability';
import { Routes } from '@/shell/routes';
import { sendNotificationOSAnalytics } from '@/shell/services/notificationPermission';
import { CodePushService } from '@/shell/services/updates';
import { store } from '@/store';
import { setCurrentRoute, updateCurrentStatus } from '@/store/app';
import { addOrUpdatePanelData } from '@/store/multiPanels';
import { setUserData } from '@/store/user';
import { followAppState } from './foreground';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/platform/reachability', () => ({ refreshReachability: jest.fn() }));
jest.mock('@/shell/services/notificationPermission', () => ({
  sendNotificationOSAnalytics: jest.fn(),
}));
jest.mock('@/core/crashReports');

const install = jest.spyOn(CodePushService, 'installPendingUpdate').mockResolvedValue(true);
const findUpdate = jest.spyOn(CodePushService, 'getUpdateMetadata');
const onPanelUpdate = jest.fn();
panelConnectionEventEmitter.on(PanelConnectionEvents.UPDATE, onPanelUpdate);

let changeTo: (status: AppStateStatus) => Promise<void>;
const status = () => store.getState().app.currentStatus;

beforeEach(() => {
  jest.clearAllMocks();
  // The spy has to be there before `followAppState` subscribes, as the listener is taken from the
  // recorded call. The listener is async, which the cast makes visible so that tests can await it.
  const listen = jest.spyOn(AppState, 'addEventListener');
  followAppState();
  changeTo = listen.mock.lastCall?.[1] as typeof changeTo;
  // Only whether there is metadata matters, so an empty object stands for a pending update.
  findUpdate.mockResolvedValue({} as never);
  store.dispatch(setUserData({ userId: 'user-1' }));
  store.dispatch(setCurrentRoute({ name: Routes.FLOW }));
  // Comes after `followAppState`, which stores the platform's current state and would overwrite
  // this. A stored `background` is what makes the next `active` a return.
  store.dispatch(updateCurrentStatus('background'));
});

test('coming back, the app looks for internet, permission, an update and its panel', async () => {
  store.dispatch(addOrUpdatePanelData({ panelId: 'top', updatePanelState: true }));
  await changeTo('active');
  expect(refreshReachability).toHaveBeenCalled();
  expect(sendNotificationOSAnalytics).toHaveBeenCalled();
  expect(install).toHaveBeenCalled();
  expect(onPanelUpdate).toHaveBeenCalled();
  expect(status()).toBe('active');
});

test.each([
  ['on a screen that must not be interrupted', Routes.ALWAYS_ON_CIRCUITS],
  ['before any screen is open', undefined],
])('no update is installed %s', async (_, name) => {
  store.dispatch(setCurrentRoute({ name }));
  await changeTo('active');
  expect(install).not.toHaveBeenCalled();
  expect(status()).toBe('active');
});

test('nobody signed in is asked for no permission', async () => {
  store.dispatch(setUserData({ userId: '' }));
  await changeTo('active');
  expect(sendNotificationOSAnalytics).not.toHaveBeenCalled();
});

test('an app that stays in use looks for nothing', async () => {
  // The stored status decides whether the app was away, so `active` after `active` skips the whole
  // return.
  store.dispatch(updateCurrentStatus('active'));
  await changeTo('active');
  expect(refreshReachability).not.toHaveBeenCalled();
});

test('who leaves again while the app looks for an update is away', async () => {
  let found = (_: null) => {};
  // Keeps the first change waiting in its update lookup until the test calls `found`.
  findUpdate.mockReturnValue(
    new Promise((resolve) => {
      found = resolve;
    }),
  );
  const coming = changeTo('active');
  // This change runs to its end while the first still waits. The first then stores the newest
  // status, not the `active` it was called with.
  await changeTo('background');
  found(null);
  await coming;
  expect(status()).toBe('background');
});

test('an app whose code was loaded while it was hidden is in front once it is open', () => {
  AppState.currentState = 'active';
  // Subscribing again reads the platform's state at once, without any change event, and replaces
  // the stored `background`.
  followAppState();
  expect(status()).toBe('active');
});
