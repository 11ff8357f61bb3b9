/*
 * Drives `followConnectivity` with the real store and a mocked platform. The tests hand
 * reachability words to the registered listener, then read the recorded status, the offline-start
 * calls and the reconnect events. The probe's answers are mocked and the timers are fake, so the
 * pause between two probes passes only when a test advances the clock.
 */
import { listenToReachability, type Reachability } from '@/platform/reachability';
import { checkNetworkReachability } from '@/shell/reachability';
import { ReconnectEventEmitter, ReconnectEvents } from '@/shell/reconnect';
import { store } from '@/store';
import { setLastConnectionStatus, updateConfigData, updateCurrentStatus } from '@/store/app';
import { ConnectionStatus } from '@/store/enums';
import { followConnectivity } from './connectivity';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/platform/splashScreen', () => ({ hideSplashScreen: jest.fn() }));
jest.mock('@/platform/reachability', () => ({ listenToReachability: jest.fn() }));
jest.mock('@/shell/reachability', () => ({ checkNetworkReachability: jest.fn() }));

const { CONNECTED, DISCONNECTED } = ConnectionStatus;
const onOfflineStart = jest.fn();
const onReconnect = jest.fn();
ReconnectEventEmitter.on(ReconnectEvents.REFETCH_ACTIVE_QUERIES, onReconnect);

/**
 * Speaks to the follower made last, through the listener it passed as second argument. The promise
 * returned is that of `onEvent`, so awaiting it also waits until the first probe, if one is
 * needed, is recorded.
 */
const tell = (isReachable: Reachability) =>
  jest.mocked(listenToReachability).mock.lastCall?.[1](isReachable);
const status = () => store.getState().app.lastConnectionStatus;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  store.dispatch(updateCurrentStatus('active'));
  // Together with the active status, this makes the case in which a report of no internet calls
  // `onOfflineStart`. Single rows below undo one half of it.
  store.dispatch(updateConfigData({ freshStart: true }));
  store.dispatch(setLastConnectionStatus(CONNECTED));
  followConnectivity(onOfflineStart);
});

// Each row gives the platform's word, the probe's answer, a step to take first, the status
// recorded and the number of offline starts. Only a plain `false` counts as an offline start;
// `null` just leads to a probe.
test.each<[string, Reachability, boolean, () => void, ConnectionStatus, number]>([
  ['no internet at the start', false, false, () => {}, DISCONNECTED, 1],
  ['it is not known whether there is any', null, false, () => {}, DISCONNECTED, 0],
  ['it is not known, but the probe gets through', null, true, () => {}, CONNECTED, 0],
  [
    'no internet while the app is in the background',
    false,
    false,
    () => store.dispatch(updateCurrentStatus('background')),
    DISCONNECTED,
    0,
  ],
  [
    'the internet goes while the user is in the app',
    false,
    false,
    () => store.dispatch(updateConfigData({ freshStart: false })),
    DISCONNECTED,
    0,
  ],
])('%s', async (_, isReachable, probe, prepare, recorded, offlineStarts) => {
  jest.mocked(checkNetworkReachability).mockResolvedValue(probe);
  prepare();
  await tell(isReachable);
  expect(status()).toBe(recorded);
  expect(onOfflineStart).toHaveBeenCalledTimes(offlineStarts);
  // Holds for the third row too, although its probe succeeds: `null` opens no gap, so there is
  // nothing to fetch again.
  expect(onReconnect).not.toHaveBeenCalled();
});

test.each([true, null])(
  'what is on the screen is asked for again when the internet is back (%s)',
  async (word) => {
    // The first answer serves the probe after `false`. The second is needed for `null` only, since
    // the word `true` is recorded without a probe.
    jest.mocked(checkNetworkReachability).mockResolvedValueOnce(false).mockResolvedValue(true);
    await tell(false);
    expect(status()).toBe(DISCONNECTED);
    await tell(word);
    expect(onReconnect).toHaveBeenCalledTimes(1);
    expect(status()).toBe(CONNECTED);
  },
);

/** A probe that ends when the test says so. */
function holdProbe() {
  let end = (_: boolean) => {};
  jest.mocked(checkNetworkReachability).mockReturnValueOnce(
    new Promise((resolve) => {
      end = resolve;
    }),
  );
  return (isReachable: boolean) => end(isReachable);
}

test('a slow probe does not overrule newer word', async () => {
  const endProbe = holdProbe();
  const probing = tell(null);
  // This is event 2, so the probe of event 1 finds itself outdated when it ends, and its `false`
  // is dropped.
  await tell(true);
  endProbe(false);
  await probing;
  expect(status()).toBe(CONNECTED);
});

test('a gap that ends before its probe does loads what is missing', async () => {
  holdProbe();
  // Not awaited, because the held probe never ends. The gap is opened before the probe starts, so
  // the next word already finds it open.
  tell(false);
  await tell(true);
  expect(onReconnect).toHaveBeenCalledTimes(1);
});

test('while the platform tells of no internet, the app looks again and again', async () => {
  const probes = jest.mocked(checkNetworkReachability);
  // The internet is back for the first probe only.
  probes.mockResolvedValueOnce(true).mockResolvedValue(false);
  await tell(false);
  expect(status()).toBe(CONNECTED);
  await jest.advanceTimersByTimeAsync(5000);
  expect(status()).toBe(DISCONNECTED);
  probes.mockResolvedValue(true);
  onReconnect.mockClear();
  // Probes run at 10, 15 and 20 seconds and all succeed. Only the first closes a gap, hence a
  // single event.
  await jest.advanceTimersByTimeAsync(15_000);
  expect(status()).toBe(CONNECTED);
  expect(onReconnect).toHaveBeenCalledTimes(1);

  // The newer event ends the loop: the timer still pending from the old one returns before it
  // probes.
  await tell(true);
  probes.mockClear();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(probes).not.toHaveBeenCalled();
});
