import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService } from '@/core/featureFlags';
import { currentEnv } from '@/platform/environment';
import { getUserName, identity } from '@/platform/identity';
import { showAlertModal } from '@/shell/alertModal';
import { makeRequest } from '@/shell/graphql/request';
import { changeUser } from '@/shell/signOut';
import { AnalyticsService } from './analytics';
import { AuthService } from './auth';
import { signInFailureText } from './authentication/signInFailure';
import { CustomerIOService } from './customerMessaging';
import { exitDemoMode } from './demoModeService';
import { NavigationService } from './navigation';
import { PushNotificationService } from './push';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/platform/deepLinks', () => ({ clearLastDeepLink: async () => {} }));
jest.mock('@/platform/identity', () => ({
  configureIdentity: jest.fn(),
  getUserName: jest.fn(async () => ''),
  identity: {
    signIn: jest.fn(),
    confirmSignIn: jest.fn(),
    leave: jest.fn(),
    signOut: jest.fn(async () => {}),
    forgotPassword: jest.fn(),
    forgotPasswordSubmit: jest.fn(),
    getAccessToken: jest.fn(async () => 'access'),
  },
}));
jest.mock('@/shell/graphql/request', () => ({ makeRequest: jest.fn() }));
jest.mock('@/shell/connection', () => ({ requireConnection: async () => {} }));
jest.mock('@/store', () => ({}));
jest.mock('@/shell/alertModal', () => ({
  AlertModalTypes: {},
  ModalButtonType: {},
  showAlertModal: jest.fn(),
}));
jest.mock('./demoModeService', () => ({ exitDemoMode: jest.fn() }));
jest.mock('@/core/crashReports');
jest.mock('./analytics', () => ({
  AnalyticsService: { trackEvent: jest.fn(), identifyUser: jest.fn(), reset: jest.fn() },
}));
jest.mock('./customerMessaging', () => ({ CustomerIOService: { clearIdentify: jest.fn() } }));
jest.mock('@/core/featureFlags', () => ({
  LaunchDarklyService: { aliasAnonymousUser: jest.fn(), identifyUser: jest.fn() },
}));
jest.mock('./navigation', () => ({
  NavigationService: {
    navigate: jest.fn(),
    navigateToAuth: jest.fn(),
    resetNavigationLogOut: jest.fn(),
  },
}));
jest.mock('./push', () => ({
  PushNotificationService: {
    canRegister: jest.fn(async () => true),
    registerDevice: jest.fn(),
    requestAndroidNotificationsIfNeeded: jest.fn(),
    unregisterDevice: jest.fn(),
  },
}));

const panel = (panelId: string, upstreamPanel: object | null = null) => ({
  panelId,
  type: 'GEN2',
  serialNumber: '1',
  upstreamPanel,
  downstreamPanels: [],
});
const user = {
  userId: 'user-1',
  email: 'a@example.com',
  buildings: [
    { buildingId: 'stranger', accepted: false, multiPanels: [panel('invited')] },
    {
      buildingId: 'home-1',
      accepted: true,
      multiPanels: [panel('below', { panelId: 'top' }), panel('top')],
    },
    { buildingId: 'home-2', multiPanels: [panel('only', { panelId: 'gone' })] },
  ],
};

const state = {
  app: { isDemoMode: false },
  building: { buildingId: 'home-1' },
  user: { userId: 'user-1' },
};
const dispatch = jest.fn((action) => action);
const endSession = jest.fn();
/** The actions that reached the store, with those of a batch listed one by one. */
const dispatched = () =>
  dispatch.mock.calls.flatMap(([action]) => (action.meta?.batch ? action.payload : [action]));
const ofType = (type: string) => dispatched().find((action) => action.type === type);

beforeEach(() => {
  jest.clearAllMocks();
  Object.assign(state.app, { isDemoMode: false });
  Object.assign(state.building, { buildingId: 'home-1' });
  Object.assign(state.user, { userId: 'user-1' });
  Object.assign(currentEnv, { USE_AWS_AUTH: true });
  jest.mocked(identity.leave).mockResolvedValue(endSession);
  jest.mocked(makeRequest).mockResolvedValue(user as never);
  AuthService.init(dispatch, { getState: () => state as never });
  AuthService.setDemoModeState(false);
});

describe('signing in', () => {
  test('a password alone leads to the home, and every service hears who it is', async () => {
    jest.mocked(identity.signIn).mockResolvedValue({} as never);
    expect(await AuthService.logIn('a@example.com', 'password', 'home-2')).toBeNull();
    expect(ofType('building/setSelectedBuilding').payload).toEqual({
      buildingId: 'home-2',
      mostUpstreamPanelId: 'only',
    });
    expect(LaunchDarklyService.aliasAnonymousUser).toHaveBeenCalledWith('user-1');
    expect(AnalyticsService.identifyUser).toHaveBeenCalledWith('user-1', 'only', 'GEN2');
    expect(AnalyticsService.trackEvent).toHaveBeenCalledWith('User', 'Logged In', {
      userId: 'user-1',
      panelId: 'only',
      panelType: 'GEN2',
    });
  });

  test.each([
    ['the home of last time', 'home-2', 'home-2'],
    ["before an invitation one of the user's own", 'sold', 'home-1'],
  ])('opens %s', async (_, lastId, opened) => {
    jest.mocked(identity.signIn).mockResolvedValue({} as never);
    await AuthService.logIn('a@example.com', 'password', lastId);
    expect(ofType('building/setSelectedBuilding').payload.buildingId).toBe(opened);
  });

  test.each([
    ['with the form', () => AuthService.logIn('a@example.com', 'password')],
    ['by a link', () => AuthService.signIn('user-1', 'password', 'a@example.com')],
  ])('%s ends the session that is there, and waits for no goodbye', async (_, signIn) => {
    jest.mocked(getUserName).mockResolvedValueOnce('last-user');
    jest.mocked(identity.signIn).mockResolvedValue({} as never);
    let end = () => {};
    const silence = new Promise<void>((resolve) => {
      end = resolve;
    });
    jest.mocked(PushNotificationService.unregisterDevice).mockReturnValueOnce(silence);
    jest.mocked(LaunchDarklyService.identifyUser).mockReturnValueOnce(silence);
    await signIn();
    const [left] = jest.mocked(identity.leave).mock.invocationCallOrder;
    const [signedIn] = jest.mocked(identity.signIn).mock.invocationCallOrder;
    expect(left).toBeLessThan(signedIn ?? 0);
    expect(ofType('app/logout')).toBeDefined();
    end();
  });

  test('a second factor comes first: nobody is identified yet', async () => {
    const poolUser = { challengeName: 'SMS_MFA' };
    jest.mocked(identity.signIn).mockResolvedValue(poolUser as never);
    expect(await AuthService.logIn('a@example.com', 'password')).toBe(poolUser);
    expect(dispatch).not.toHaveBeenCalled();
    expect(AnalyticsService.trackEvent).not.toHaveBeenCalled();
  });

  test('a temporary password starts the first-login flow', async () => {
    const poolUser = { challengeName: 'NEW_PASSWORD_REQUIRED' };
    jest.mocked(identity.signIn).mockResolvedValue(poolUser as never);
    await expect(AuthService.logIn('a@example.com', 'password')).rejects.toThrow(/^newUserFlow$/);
    expect(makeRequest).not.toHaveBeenCalled();
  });

  test.each([
    ['a user without a home', async () => ({ ...user, buildings: [] })],
    ['a server that is down', () => Promise.reject(new Error('offline'))],
  ])('%s leaves neither a session nor a user behind', async (_, answer) => {
    jest.mocked(identity.signIn).mockResolvedValue({} as never);
    jest.mocked(makeRequest).mockImplementation(answer as never);
    await expect(AuthService.logIn('a@example.com', 'password')).rejects.toThrow(/^No /);
    expect(identity.signOut).toHaveBeenCalled();
    expect(dispatch).not.toHaveBeenCalled();
  });

  test('a number to call that is not to be had keeps nobody out', async () => {
    jest.mocked(identity.signIn).mockResolvedValue({} as never);
    const withoutNumber = async ({ variables }: { variables?: object }) => {
      if (variables) throw new Error('No support phone');
      return user;
    };
    jest.mocked(makeRequest).mockImplementation(withoutNumber as never);
    await AuthService.logIn('a@example.com', 'password');
    expect(identity.signOut).not.toHaveBeenCalled();
  });

  test('an account without a home is told so, and not to check its connection', async () => {
    jest.mocked(identity.signIn).mockResolvedValue({} as never);
    jest.mocked(makeRequest).mockResolvedValue({ ...user, buildings: [] } as never);
    const error = await AuthService.logIn('a@example.com', 'password').catch((error) => error);
    expect(signInFailureText(error)).toBe('This account has no home yet.');
  });

  test('a wrong code is reported without the code', async () => {
    const error = new Error('CodeMismatchException');
    jest.mocked(identity.confirmSignIn).mockRejectedValue(error);
    const poolUser = { challengeName: 'SMS_MFA' } as never;
    const signIn = AuthService.confirmSignIn('123456', 'SMS_MFA', poolUser, 'a@example.com');
    await expect(signIn).rejects.toBe(error);
    expect(SentryService.captureExceptionWithScope).toHaveBeenCalledWith(error, {
      mfaType: 'SMS_MFA',
      email: 'a@example.com',
      selectedBuildingId: undefined,
    });
  });
});

test('a home that can no longer be asked for keeps its user', async () => {
  jest.mocked(makeRequest).mockRejectedValue(new Error('offline'));
  await AuthService.identifyUser('a@example.com');
  expect(ofType('user/setUserData')).toBeUndefined();
  expect(AnalyticsService.identifyUser).toHaveBeenCalledWith('user-1', undefined, undefined);
});

test('a home that a link has opened meanwhile stays open', async () => {
  jest.mocked(makeRequest).mockImplementation(async () => {
    state.building.buildingId = 'home-2';
    return user as never;
  });
  await AuthService.identifyUser('a@example.com', { selectedBuildingId: 'home-1' });
  expect(ofType('building/setSelectedBuilding')).toBeUndefined();
});

test('the device is registered after the keys query, unless the user has left by then', async () => {
  const known = { userId: 'user-1', type: 'GEN2', panelId: 'top' };
  await AuthService.identifyUser('a@example.com', {
    selectedBuildingId: 'home-1',
    knownIdentity: known,
  });
  expect(makeRequest).not.toHaveBeenCalled();
  await ofType('api/getThirdPartyApiKeys').payload.onError();
  const [registered, isStillSignedIn] =
    jest.mocked(PushNotificationService.registerDevice).mock.calls[0] ?? [];
  expect(registered).toEqual({ userId: 'user-1', email: 'a@example.com' });
  expect(isStillSignedIn?.()).toBe(true);
  state.user.userId = '';
  expect(isStillSignedIn?.()).toBe(false);
});

test.each([
  ['signed in', () => {}, 'Bearer access'],
  ['in demo mode', () => AuthService.setDemoModeState(true, 'demo'), 'Bearer demo'],
  ['in demo mode without a token', () => AuthService.setDemoModeState(true), ''],
  ['without an identity provider', () => Object.assign(currentEnv, { USE_AWS_AUTH: false }), null],
])('the token of a request %s', async (_, prepare, expected) => {
  prepare();
  expect(await AuthService.getToken()).toBe(expected);
});

describe('asking for another invitation', () => {
  const answer = (status: number, body: object) => {
    globalThis.fetch = jest.fn(async () => new Response(JSON.stringify(body), { status }));
  };
  const onResult = jest.fn();
  const ask = (fromManual: boolean) =>
    AuthService.resendInvite('a@example.com', { fromManual, onResult });

  test('shows that it was sent', async () => {
    answer(200, { resendInvite: false });
    await ask(true);
    expect(NavigationService.navigate).toHaveBeenCalledWith('RequestInvite', {
      _email: 'a@example.com',
      fromManual: true,
    });
  });

  test.each([
    ['a success opens nothing', false, 0],
    ['a refusal is told in an alert', 'No such user', 1],
  ])('once its screen was left, %s', async (_, resendInvite, alerts) => {
    answer(200, { resendInvite });
    const isInFront = () => false;
    await AuthService.resendInvite('a@example.com', { fromManual: true, onResult, isInFront });
    expect(NavigationService.navigate).not.toHaveBeenCalled();
    expect(showAlertModal).toHaveBeenCalledTimes(alerts);
  });

  test('gives up on a service that never answers', async () => {
    jest.useFakeTimers();
    globalThis.fetch = jest.fn(() => new Promise<Response>(() => {}));
    const asked = ask(true);
    await jest.advanceTimersByTimeAsync(20_000);
    jest.useRealTimers();
    await asked;
    expect(onResult).toHaveBeenLastCalledWith(
      'There was no answer, so this may or may not have been done. Please check before you rely on it.',
    );
  });

  test.each([
    ['the reason given', 200, { resendInvite: 'No such user' }, 'No such user'],
    ['a refusal without a reason', 403, { message: 'Forbidden' }, 'There was an error.'],
  ])('shows %s', async (_, status, body, text) => {
    answer(status, body);
    await ask(true);
    expect(onResult).toHaveBeenCalledWith(text);
    await ask(false);
    expect(NavigationService.navigate).toHaveBeenCalledWith('Auth', {
      screen: 'RequestInviteLogin',
      params: { hideBackButton: true },
    });
  });
});

test.each([
  ['signs out whoever the phone still knows', true, 1],
  ['leaves whoever is in the app since its screen was left', false, 0],
])('a new password by a reset link %s', async (_, isInFront, times) => {
  jest.mocked(getUserName).mockResolvedValue('a@example.com');
  await AuthService.forgotPasswordSubmit('a@example.com', '123456', 'new', () => isInFront);
  expect(identity.leave).toHaveBeenCalledTimes(times);
  expect(NavigationService.navigateToAuth).toHaveBeenCalledTimes(times);
  expect(dispatched().at(-1)).toMatchObject({ payload: { title: 'New password saved' } });
});

test('who signs in meanwhile hears nothing of somebody else’s new password', async () => {
  AuthService.forgotPasswordSubmit('a@example.com', '123456', 'new', () => false);
  changeUser();
  await new Promise(setImmediate);
  expect(identity.forgotPasswordSubmit).toHaveBeenCalled();
  expect(dispatched()).toEqual([]);
});

test('what is done on the sign-in screen outlasts the goodbyes of whoever has left', async () => {
  let sayGoodbye = () => {};
  const goodbye = new Promise<void>((resolve) => {
    sayGoodbye = resolve;
  });
  jest.mocked(PushNotificationService.unregisterDevice).mockReturnValueOnce(goodbye);
  jest.mocked(identity.forgotPasswordSubmit).mockImplementationOnce(async () => {
    sayGoodbye();
    await new Promise(setImmediate);
  });
  await AuthService.logOut();
  await AuthService.forgotPasswordSubmit('a@example.com', '123456', 'new', () => false);
  expect(dispatched().at(-1)).toMatchObject({ payload: { title: 'New password saved' } });
});

describe('signing out', () => {
  test('undoes everything, and ends the session at the provider after the goodbyes', async () => {
    let answer = () => {};
    jest.mocked(PushNotificationService.unregisterDevice).mockReturnValueOnce(
      new Promise((resolve) => {
        answer = resolve;
      }),
    );
    await AuthService.logOut();
    expect(NavigationService.resetNavigationLogOut).toHaveBeenCalledWith({
      toGuardOnly: false,
      withSimulatedHome: false,
    });
    expect(dispatched().map(({ type }) => type)).toEqual([
      'app/logout',
      'cleanThrottleTimeStamps',
      'app/updateConfigData',
    ]);
    expect(CustomerIOService.clearIdentify).toHaveBeenCalled();
    expect(PushNotificationService.unregisterDevice).toHaveBeenCalled();
    expect(AnalyticsService.trackEvent).toHaveBeenCalledWith('User', 'Logged Out');
    expect(LaunchDarklyService.identifyUser).toHaveBeenCalledWith();
    expect(endSession).not.toHaveBeenCalled();
    answer();
    await new Promise(setImmediate);
    expect(endSession).toHaveBeenCalled();
  });

  test('ends the session also when a goodbye gets no answer', async () => {
    jest.useFakeTimers();
    const { unregisterDevice } = jest.mocked(PushNotificationService);
    unregisterDevice.mockReturnValueOnce(new Promise(() => {}));
    await AuthService.logOut();
    await jest.advanceTimersByTimeAsync(30_000);
    expect(endSession).toHaveBeenCalled();
    jest.useRealTimers();
  });

  test('of demo mode ends the demo and leaves the session alone', async () => {
    AuthService.setDemoModeState(true, 'demo');
    await AuthService.logOut({ toLoadingGuardOnly: true, keepMessagingIdentity: true });
    expect(NavigationService.resetNavigationLogOut).toHaveBeenCalledWith({
      toGuardOnly: true,
      withSimulatedHome: true,
    });
    expect(CustomerIOService.clearIdentify).not.toHaveBeenCalled();
    expect(exitDemoMode).toHaveBeenCalledWith('demo', dispatch);
    expect(identity.leave).not.toHaveBeenCalled();
    expect(AnalyticsService.trackEvent).not.toHaveBeenCalled();
  });

  test('says when it failed', async () => {
    jest.mocked(identity.leave).mockRejectedValueOnce(new Error('failed'));
    await AuthService.logOut();
    expect(showAlertModal).toHaveBeenCalled();
  });
});
