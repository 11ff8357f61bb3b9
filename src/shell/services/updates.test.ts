/*
 * Drives the update service with fake timers and a fake client, from the check through download
 * and installation to the restart. Each test gets a fresh copy of the service, because its sync
 * time, pending flag and banner flag live in the instance. Importing only the type here keeps the
 * module from loading before that copy is made.
 */
import type { CodePushService as Service } from './updates';

jest.mock('@/platform/updates', () => ({ loadUpdates: jest.fn() }));
jest.mock('@/store/selectors', () => ({
  isConnectedToNetworkSelector: (state: { isConnected: boolean }) => state.isConnected,
}));
jest.mock('@/store/alert', () => ({
  showSuccessCodepushUpdateDropdown: () => ({ type: 'banner' }),
}));
jest.mock('@/shell/termsOfService', () => ({
  navigateToAcceptAppPoliciesOrFlowScreen: jest.fn(),
}));
jest.mock('@/platform/environment', () => ({ codePushPublicKey: 'PEM', isCodePushEnabled: true }));
jest.mock('@/core/crashReports');
jest.mock('@/core/featureFlags', () => ({
  waitFor: jest.requireActual('@/core/featureFlags').waitFor,
}));

const MINUTE = 60_000;
const network = { isConnected: true };
const downloaded = { install: jest.fn(async () => {}) };
const found = { download: jest.fn() };
const client = {
  InstallMode: { IMMEDIATE: 0, ON_NEXT_RESTART: 1 },
  UpdateState: { RUNNING: 0, PENDING: 1 },
  notifyAppReady: jest.fn(async () => {}),
  checkForUpdate: jest.fn(),
  getUpdateMetadata: jest.fn(),
  restartApp: jest.fn(),
};

let service: typeof Service;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  network.isConnected = true;
  // Clearing mocks removes their records but not their answers, so the defaults are set again.
  client.checkForUpdate.mockResolvedValue(null);
  client.getUpdateMetadata.mockResolvedValue(null);
  found.download.mockResolvedValue(downloaded);
  jest.isolateModules(() => {
    // The isolated registry creates its own mock of this module, so the answer must be set on that
    // one, and before init loads the client.
    require('@/platform/updates').loadUpdates.mockResolvedValue(client);
    service = require('./updates').CodePushService;
  });
  service.init('deployment-key', { getState: () => network as never });
});

afterEach(() => jest.useRealTimers());

test('the server is asked once in five minutes', async () => {
  expect(await service.sync()).toBe('UP_TO_DATE');
  jest.advanceTimersByTime(4 * MINUTE);
  await service.sync();
  expect(client.checkForUpdate).toHaveBeenCalledTimes(1);
  // After four minutes 240,000 ms is below the window of 300,000. At exactly 300,000 the
  // comparison fails and the server is asked again.
  jest.advanceTimersByTime(MINUTE);
  await service.sync();
  expect(client.checkForUpdate).toHaveBeenCalledTimes(2);
});

test('an update is installed, then the last word is heard, then the app restarts', async () => {
  client.checkForUpdate.mockResolvedValue(found);
  // Checks the order: if the restart had come first, this would throw and sync would reject.
  const beforeInstallCallback = jest.fn(() => expect(client.restartApp).not.toHaveBeenCalled());
  await service.sync({ installAfterDownload: true, beforeInstallCallback });
  expect(downloaded.install).toHaveBeenCalledWith(client.InstallMode.ON_NEXT_RESTART);
  expect(beforeInstallCallback).toHaveBeenCalled();
  expect(client.restartApp).toHaveBeenCalled();
});

test('a slow download lets the app go on and is not started twice', async () => {
  client.checkForUpdate.mockResolvedValue(found);
  let arrive: (update: typeof downloaded) => void = () => {};
  found.download.mockReturnValue(
    new Promise((resolve) => {
      arrive = resolve;
    }),
  );
  // The expectation is attached before the clock moves, so the rejection is already handled when
  // it comes. The reason is the plain status value, not an Error.
  const sync = expect(service.sync({ useTimeout: true })).rejects.toBe('DOWNLOADING_PACKAGE');
  await jest.advanceTimersByTimeAsync(10_000);
  await sync;

  // The window has passed and the server offers the update again, but the pending flag of the
  // running download prevents a second one.
  jest.advanceTimersByTime(5 * MINUTE);
  await service.sync();
  expect(found.download).toHaveBeenCalledTimes(1);
  arrive(downloaded);
  // Moving the clock by zero lets the waiting promises go on to the installation.
  await jest.advanceTimersByTimeAsync(0);
  expect(downloaded.install).toHaveBeenCalled();
});

test('a failed download may be tried again', async () => {
  client.checkForUpdate.mockResolvedValue(found);
  found.download.mockRejectedValueOnce(new Error('no signature'));
  await expect(service.sync({ installAfterDownload: true })).rejects.toThrow('no signature');
  expect(client.restartApp).not.toHaveBeenCalled();
  // The failure has cleared the pending flag, but the time of the check was kept, so a retry has
  // to wait out the window.
  jest.advanceTimersByTime(5 * MINUTE);
  await service.sync();
  expect(found.download).toHaveBeenCalledTimes(2);
});

test('an update that has been rolled back is not installed again', async () => {
  client.checkForUpdate.mockResolvedValue({ ...found, failedInstall: true });
  await service.sync({ installAfterDownload: true });
  expect(found.download).not.toHaveBeenCalled();
  expect(client.restartApp).not.toHaveBeenCalled();
});

test('an update that waits restarts the app at once', async () => {
  client.getUpdateMetadata.mockResolvedValue(downloaded);
  expect(await service.installPendingUpdate()).toBe(true);
  expect(downloaded.install).toHaveBeenCalledWith(client.InstallMode.IMMEDIATE);
});

test('offline nothing happens', async () => {
  network.isConnected = false;
  // Undefined means offline, whereas null would mean that there is no update.
  expect(await service.getUpdateMetadata()).toBeUndefined();
  expect(await service.sync()).toBeUndefined();
  expect(client.getUpdateMetadata).not.toHaveBeenCalled();
});

test('the banner after an update shows once', async () => {
  client.getUpdateMetadata.mockResolvedValue({ isFirstRun: true });
  const dispatch = jest.fn();
  await service.showBannerIfAvailable(dispatch);
  // The metadata still reports a first run, so only the flag in the instance stops a second
  // banner.
  await service.showBannerIfAvailable(dispatch);
  expect(dispatch).toHaveBeenCalledTimes(1);
});
