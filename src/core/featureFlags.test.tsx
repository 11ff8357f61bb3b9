/*
 * Runs the flag service and its React provider against a fake flag client, with the platform
 * modules and crash reporting mocked. Before each test the modules are loaded again, so the
 * service starts without a client, a user or answers. The tests then follow the values through
 * their sources: defaults, last known values, the service's answers and later changes. They also
 * check what a timeout, a failed start, a failed identify and a change of user leave behind.
 */
import { act, render, screen } from '@testing-library/react-native';
import * as React from 'react';
import { Text } from 'react-native';
import type * as flags from './featureFlags';

jest.mock('@/platform/flags', () => ({ createFlagClient: jest.fn() }));
jest.mock('@/platform/identity', () => ({ getUserName: jest.fn(async () => '') }));
jest.mock('@/platform/environment', () => ({
  ENV: 'Unknown',
  currentEnv: { LAUNCHDARKLY_KEY: 'mobile-key' },
  serviceEndpoints: { flags: {} },
}));
jest.mock('./crashReports', () => ({ SentryService: { captureExceptionWithScope: jest.fn() } }));

type Listener = (context: unknown, changed: string[]) => void;

/** Stands in for the client of the flag service, which answers with `served`. */
function fakeClient(served: Record<string, unknown>) {
  const listeners = new Set<Listener>();
  // `??` falls back for null as well as for undefined. The lookup happens at call time, so a test
  // that changes `served` changes later reads.
  const read = (key: string, fallback: unknown) => served[key] ?? fallback;
  return {
    served,
    identify: jest.fn(async (_context: unknown) => {}),
    allFlags: () => served,
    boolVariation: read,
    stringVariation: read,
    on: (_: string, listener: Listener) => listeners.add(listener),
    off: (_: string, listener: Listener) => listeners.delete(listener),
    close: jest.fn(),
    // Only announces the keys: a test has to change `served` first, or the listeners read the old
    // values again.
    tell: (changed: string[]) => {
      for (const listener of listeners) listener({}, changed);
    },
  };
}

let module: typeof flags;

function Firmware() {
  return <Text>{module.useFeatureFlagContext().WEXO_AP_NEW_PASSWORD_MIN_FW}</Text>;
}

let createFlagClient: jest.Mock;
let getUserName: jest.Mock;
let report: jest.Mock;
let TimeoutError: typeof Error;

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation();
  jest.isolateModules(() => {
    // The service is made anew for each test, but there can be only one React.
    jest.doMock('react', () => React);
    // All of these come from one isolated registry. A mock or `TimeoutError` taken from another
    // would not be the one that the service uses, and `expect.any(TimeoutError)` would fail.
    ({ createFlagClient } = require('@/platform/flags'));
    ({ getUserName } = require('@/platform/identity'));
    report = require('./crashReports').SentryService.captureExceptionWithScope;
    ({ TimeoutError } = require('./utilities/waiting'));
    module = require('./featureFlags');
  });
});

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('the flags of the service win over the defaults, and unknown ones are dropped', async () => {
  createFlagClient.mockResolvedValue(fakeClient({ ENABLE_MFA: true, SOMETHING_ELSE: true }));
  await module.LaunchDarklyService.setup();
  const values = module.LaunchDarklyService.getAllFlagValues();
  expect(values).toMatchObject({ ENABLE_MFA: true, ENABLE_VERSION_INFO: true });
  expect(values).not.toHaveProperty('SOMETHING_ELSE');
});

test('without an answer the app starts with the defaults and never asks again', async () => {
  jest.useFakeTimers();
  // This promise never settles, so only the 8000 ms limit can end the start. `start` is awaited
  // after the clock has moved; before that it would hang.
  createFlagClient.mockReturnValue(new Promise(() => {}));
  const start = module.LaunchDarklyService.setup();
  await jest.advanceTimersByTimeAsync(8000);
  await start;
  expect(report).toHaveBeenCalledWith(expect.any(TimeoutError), {
    action: 'Initialize LaunchDarkly Service',
  });

  // The timeout bars any later start, so `createFlagClient` keeps its single call.
  // `ENABLE_VERSION_INFO` is the one default that is true, which tells a default from a missing
  // value.
  await module.LaunchDarklyService.identifyUser('user-1');
  expect(createFlagClient).toHaveBeenCalledTimes(1);
  expect(module.LaunchDarklyService.getFlagValue('ENABLE_VERSION_INFO')).toBe(true);
});

test("while the service is silent, the user's last answer holds, until it has another", async () => {
  const client = fakeClient({ GEN3_ACCESS_ENABLED: false, ENABLE_MFA: true });
  // A rejected start, unlike a timeout, may be tried again: the second `setup` gets the client.
  // Its false for `GEN3_ACCESS_ENABLED` then beats the last known true.
  createFlagClient.mockRejectedValueOnce(new Error('No network')).mockResolvedValue(client);
  const service = module.LaunchDarklyService;
  service.setLastKnown(() => ({ GEN3_ACCESS_ENABLED: true }));
  await service.setup();
  expect(service.getAllFlagValues()).toMatchObject({
    GEN3_ACCESS_ENABLED: true,
    ENABLE_MFA: false,
  });

  await service.setup();
  expect(service.getAllFlagValues()).toMatchObject({
    GEN3_ACCESS_ENABLED: false,
    ENABLE_MFA: true,
  });
});

test('the flags of one user are not those of the next, whose answer is late', async () => {
  const client = fakeClient({ GEN3_ACCESS_ENABLED: true, ENABLE_MFA: true });
  createFlagClient.mockResolvedValue(client);
  const service = module.LaunchDarklyService;
  await service.setup();
  // The new user clears the old answers before `identify` fails, so the flag reads as its default,
  // false.
  client.identify.mockRejectedValueOnce(new Error('Too slow'));
  await service.identifyUser('user-2');
  expect(service.getFlagValue('GEN3_ACCESS_ENABLED')).toBe(false);

  // Only one key is announced, yet with no answers held every flag is read; otherwise `ENABLE_MFA`
  // would stay at its default.
  client.served.GEN3_ACCESS_ENABLED = false;
  await service.getUpdatedFlagValues(['GEN3_ACCESS_ENABLED']);
  expect(service.getFlagValue('ENABLE_MFA')).toBe(true);
});

test('a flag that the service has only for one user ends with them', async () => {
  const client = fakeClient({ GEN3_ACCESS_ENABLED: true, ENABLE_MFA: true });
  createFlagClient.mockResolvedValue(client);
  await module.LaunchDarklyService.setup();
  client.allFlags = () => ({ ENABLE_MFA: true });
  await module.LaunchDarklyService.identifyUser('user-2');
  expect(module.LaunchDarklyService.getAllFlagValues()).toMatchObject({
    GEN3_ACCESS_ENABLED: false,
    ENABLE_MFA: true,
  });
});

test('a user who signs in is named once; demo mode stays nobody', async () => {
  const client = fakeClient({});
  createFlagClient.mockResolvedValue(client);
  const service = module.LaunchDarklyService;
  await service.setup();
  // The literal must equal `ANON_USER_ID`; that id returns early and leaves the single call made
  // by the start.
  await service.aliasAnonymousUser('anonymous-user-id');
  expect(client.identify.mock.calls).toEqual([
    [expect.objectContaining({ key: 'anonymous-user-id', anonymous: true }), expect.anything()],
  ]);

  await service.aliasAnonymousUser('user-1');
  // The first call makes the context a named one, so the second finds nothing to do.
  await service.aliasAnonymousUser('user-1');
  expect(client.identify).toHaveBeenCalledTimes(2);
  expect(client.identify).toHaveBeenLastCalledWith(
    expect.objectContaining({ key: 'user-1', anonymous: false }),
    expect.anything(),
  );

  getUserName.mockResolvedValue('');
  await service.identifyUser();
  expect(client.identify).toHaveBeenLastCalledWith(
    expect.objectContaining({ key: 'anonymous-user-id' }),
    expect.anything(),
  );
});

test('a flag that changes while the app runs reaches the screen and the services', async () => {
  const client = fakeClient({ WEXO_AP_NEW_PASSWORD_MIN_FW: '1.0' });
  createFlagClient.mockResolvedValue(client);
  await module.LaunchDarklyService.setup();
  const { FeatureFlagProvider } = module;
  render(
    <FeatureFlagProvider>
      <Firmware />
    </FeatureFlagProvider>,
  );
  // Registration awaits the client. Without this pause `tell` would find no listener.
  await act(async () => {});

  client.served.WEXO_AP_NEW_PASSWORD_MIN_FW = '2.0';
  await act(async () => client.tell(['WEXO_AP_NEW_PASSWORD_MIN_FW', 'SOMETHING_ELSE']));
  expect(screen.getByText('2.0')).toBeOnTheScreen();
  expect(module.LaunchDarklyService.getFlagValue('WEXO_AP_NEW_PASSWORD_MIN_FW')).toBe('2.0');
});
