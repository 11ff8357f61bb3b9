/*
 * Runs the real hook, link handler and store against replaced platform modules, so that each test
 * follows a link from its arrival to the screen it opens. Mounting the hook registers two
 * listeners, which the mocks capture as `deliver` for the deep-link service and `openLink` for the
 * operating system. `start` plays a launch with them, and tests then send further links to the
 * running app. Results are read from the spied navigation, log-out and error reports. The store
 * and the kept link outlive a test, so they have to be reset between tests.
 */
import { act, renderHook } from '@testing-library/react-native';
import { SentryService } from '@/core/crashReports';
import { getLaunchingLink, listenToAppLinks } from '@/platform/appLinks';
import { type DeepLinkEvent, subscribeToDeepLinks } from '@/platform/deepLinks';
import { identity, type PoolUser } from '@/platform/identity';
import { protectedStorage } from '@/platform/protectedStorage';
import { Routes } from '@/shell/routes';
import { AuthService } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { AppStorage, StorageKeys } from '@/shell/services/storage';
import { CodePushService } from '@/shell/services/updates';
import { store } from '@/store';
import { logout, setDeeplinkingInitialized, setLastConnectionStatus } from '@/store/app';
import { PrivateSimulatedHomeAccessCodes, SimulatedHomeFlags } from '@/store/enums';
import { i18n } from '@/texts/legacy';
import { destinationHandler } from '../destinations';
import { leaveLoadingGuard, redirectUser } from '../redirectUser';
import { isAppOutToDate } from '../requiredVersion';
import { awaitLinkingAnswer } from './accountLinking';
import { deepLinkHandler } from './deepLinkHandler';
import { useDeepLinking } from './useDeepLinking';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/platform/appLinks', () => ({
  getLaunchingLink: jest.fn(),
  listenToAppLinks: jest.fn(),
}));
jest.mock('@/platform/deepLinks', () => ({
  hasDeepLinkService: true,
  subscribeToDeepLinks: jest.fn(),
  clearLastDeepLink: async () => {},
}));
jest.mock('@/platform/identity', () => ({
  identity: { tryPassword: jest.fn(), signIn: jest.fn(), getCurrentUser: jest.fn() },
  // Jest lifts `jest.mock` above the imports and lets its factory use outer variables only if
  // their names begin with `mock`. The value is read when the function is called, by which time
  // the `let` below has run, and so a test can change it.
  getUserName: async () => mockUserName,
}));
jest.mock('@/shell/reachability', () => ({
  // False makes the hook turn to the operating system for the launching link without waiting for
  // the service's event.
  checkNetworkReachability: async () => mockIsReachable,
}));
jest.mock('../destinations', () => ({ destinationHandler: jest.fn(async () => true) }));
jest.mock('../redirectUser', () => ({
  redirectUser: jest.fn(async () => {}),
  leaveLoadingGuard: jest.fn(async () => {}),
}));
jest.mock('../requiredVersion', () => ({ isAppOutToDate: jest.fn(async () => false) }));

let mockIsReachable = true;
let mockUserName = '';

/**
 * No navigator is mounted here, so the calls are recorded and go no further.
 */
const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
const logOut = jest.spyOn(AuthService, 'logOut').mockResolvedValue();
const report = jest.spyOn(SentryService, 'captureExceptionWithScope').mockReturnValue();
/**
 * By default no update is pending or available, so links aren't held back. A test that needs one
 * overrides this for a single call.
 */
const pendingUpdate = jest.spyOn(CodePushService, 'getUpdateMetadata').mockResolvedValue(null);
jest.spyOn(CodePushService, 'checkUpdateAvailability').mockResolvedValue(false);
const onNoLink = jest.fn();

let deliver: (event: Partial<DeepLinkEvent>) => void;
let openLink: (link: string) => void;
// Keeps the hook's own listener, so a test can send events at the moment it chooses. Fields that
// it leaves out are null, as in an event without an error or URI.
jest.mocked(subscribeToDeepLinks).mockImplementation(async (listener) => {
  deliver = (event) => listener({ error: null, uri: null, ...event });
  return () => {};
});
jest.mocked(listenToAppLinks).mockImplementation((listener) => {
  openLink = listener;
  return () => {};
});

/**
 * Sets who is signed in for both ways of asking, the user name and the current user. Without an
 * address the current user rejects, which stands for nobody being signed in.
 */
const signIn = (email = '') => {
  mockUserName = email;
  const user = { getUsername: () => email, attributes: { email } } as unknown as PoolUser;
  if (email) jest.mocked(identity.getCurrentUser).mockResolvedValue(user);
  else jest.mocked(identity.getCurrentUser).mockRejectedValue(new Error('nobody'));
};
const answerSignIn = (answer: Partial<PoolUser>) =>
  jest.mocked(identity.signIn).mockResolvedValue(answer as PoolUser);

/**
 * A timer of zero fires after the promise callbacks that are already queued and those they queue
 * in turn, so a chain of mocked calls has finished by then. Code that waits for a longer timer has
 * not.
 */
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 0)));

/** Starts the app, by a link when one is given. */
async function start(link?: string, service: Partial<DeepLinkEvent> | null = {}) {
  jest.mocked(getLaunchingLink).mockResolvedValue(link ?? null);
  renderHook(() => useDeepLinking(deepLinkHandler, onNoLink));
  await settle();
  // Without a link this value is undefined, which the hook takes for an event that carries none.
  const params = { '+non_branch_link': link } as unknown as DeepLinkEvent['params'];
  if (service) deliver({ params, ...service });
  await settle();
}

/**
 * Splits the last navigation into route, nested screen and that screen's parameters. Only the last
 * call counts, so an earlier one in the same test goes unnoticed here.
 */
const opened = () => {
  const [route, params] = navigate.mock.lastCall ?? [];
  const { screen, params: inner } = (params ?? {}) as { screen?: string; params?: object };
  return [route, screen, inner];
};

// `clearAllMocks` forgets calls but keeps implementations, so the answers that tests replace are
// set again here. Both flags go back to false as well; otherwise the next start would count as a
// further event and not as a launch.
beforeEach(() => {
  jest.clearAllMocks();
  mockIsReachable = true;
  signIn();
  answerSignIn({ challengeName: 'NEW_PASSWORD_REQUIRED' });
  jest.mocked(identity.tryPassword).mockResolvedValue();
  store.dispatch(setLastConnectionStatus('Connected'));
  store.dispatch(setDeeplinkingInitialized({ branch: false, linking: false }));
});

/**
 * Ends in `code=`, so that each test appends its own password in encoded form.
 */
const invitation =
  'vazadu-test://deep/first_login?user=new@example.com&email=new@example.com&code=';
/**
 * The password `a&b` travels as `a%26b`. Unencoded, the ampersand would end the code after `a`.
 */
const credentials = { _user: 'new@example.com', _code: 'a&b', _email: 'new@example.com' };

test('an app that starts without a link says so, once', async () => {
  await start();
  expect(onNoLink).toHaveBeenCalledTimes(1);
  // The first event has used up the launch, so an empty one after it must stay silent.
  deliver({ params: {} as never });
  await settle();
  expect(onNoLink).toHaveBeenCalledTimes(1);
});

test('a kept link that a locked phone withholds counts as none', async () => {
  // The failed read is caught where the kept link is taken, and the start goes on as if there were
  // none.
  jest.spyOn(protectedStorage, 'getItem').mockRejectedValueOnce(new Error('locked'));
  await start();
  expect(onNoLink).toHaveBeenCalledTimes(1);
});

describe('an invitation', () => {
  test('leads a new user to the account', async () => {
    await start(`${invitation}a%26b`);
    expect(opened()).toEqual([
      Routes.AUTH,
      Routes.ONBOARDING_STACK,
      { screen: Routes.CREATE_ACCOUNT, params: credentials },
    ]);
    expect(onNoLink).not.toHaveBeenCalled();
  });

  test.each([
    ['expired', i18n.t('errors.temporaryPasswordExpired'), Routes.REQUEST_INVITE_LOGIN_AUTO],
    ['wrong', 'Incorrect username or password.', Routes.REQUEST_INVITE_LOGIN],
  ])('with a password that is %s leads to another one', async (_, message, screen) => {
    // Nobody is signed in here, so the code and the exact message choose the screen: the expired
    // text leads to the automatic request, another refusal to the plain one.
    const refusal = Object.assign(new Error(message), { code: 'NotAuthorizedException' });
    jest.mocked(identity.signIn).mockRejectedValue(refusal);
    await start(`${invitation}secret`);
    expect(opened().slice(0, 2)).toEqual([Routes.AUTH, screen]);
    // The report may tell the length of the password, 6 for `secret`, but not the password itself.
    expect(JSON.stringify(report.mock.calls)).not.toContain('secret');
    expect(report.mock.lastCall?.[1]).toMatchObject({ codeLength: 6, code: '<redacted>' });
  });

  test('signs somebody else out only when its password is right', async () => {
    signIn('alex@example.com');
    // The password is tried before the log-out, so a refusal leaves Alex signed in and the error
    // goes to `redirectUser`.
    jest.mocked(identity.tryPassword).mockRejectedValue({ code: 'NotAuthorizedException' });
    await start(`${invitation}wrong`);
    expect(logOut).not.toHaveBeenCalled();
    expect(redirectUser).toHaveBeenCalledWith(store.dispatch, { deepLinkError: expect.any(Error) });

    // The same user then opens a right link in the running app. The trial passes, the log-out
    // follows, and the new password challenge leads to onboarding.
    jest.mocked(identity.tryPassword).mockResolvedValue();
    openLink(`${invitation}a%26b`);
    await settle();
    expect(logOut).toHaveBeenCalledWith({ toLoadingGuardOnly: true, keepMessagingIdentity: true });
    expect(opened()[1]).toBe(Routes.ONBOARDING_STACK);
  });

  test.each([
    ['NotAuthorizedException', 'Incorrect username or password.', 'Incorrect email or password'],
    ['NotAuthorizedException', i18n.t('errors.temporaryPasswordExpired'), 'has expired'],
    ['NotAuthorizedException', 'Password attempts exceeded', 'Attempt limit exceeded'],
    ['NetworkError', 'Network error', "We can't log you in right now"],
    ['InternalErrorException', '500', "We can't log you in right now"],
  ])('that fails with %s "%s" tells who is signed in: %s', async (code, message, text) => {
    // With somebody signed in, even a `NotAuthorizedException` goes to `redirectUser` and not to
    // the invitation screens, which are for a user who is signed out.
    signIn('alex@example.com');
    jest.mocked(identity.tryPassword).mockRejectedValue({ code, message });
    await start(`${invitation}a`);
    expect(jest.mocked(redirectUser).mock.lastCall?.[1]?.deepLinkError?.message).toContain(text);
    expect(logOut).not.toHaveBeenCalled();
  });

  test('that finds no network says so in the words of the app', async () => {
    // This error has no `code`, so it isn't taken for a refused password although nobody is signed
    // in.
    jest.mocked(identity.signIn).mockRejectedValue(new Error('Network error'));
    await start(`${invitation}a`);
    const { deepLinkError } = jest.mocked(redirectUser).mock.lastCall?.[1] ?? {};
    expect(deepLinkError?.message).toContain("We can't log you in right now");
  });

  test('for the user who is signed in leads home and says why', async () => {
    // The link's user equals the current one, which ends the sign-in before any password is tried.
    signIn('new@example.com');
    await start(`${invitation}a`);
    const { deepLinkError } = jest.mocked(redirectUser).mock.lastCall?.[1] ?? {};
    expect(deepLinkError?.message).toBe('User already logged in');
  });
});

test('a short link of the deep-link service leads where the service says', async () => {
  // The service gives path and query apart. The hook appends `$deeplink_path` to the referring
  // link, and from the joined address come the path `reset_password`, the e-mail and the code 123.
  const params = {
    '~creation_source': 3,
    '~referring_link': 'https://homes.app.link/x1?email=a@example.com&code=123',
    $deeplink_path: 'reset_password',
  } as unknown as DeepLinkEvent['params'];
  await start('https://homes.app.link/x1', { params });
  expect(opened()).toEqual([
    Routes.AUTH,
    Routes.FORGOT_PASSWORD,
    { _email: 'a@example.com', _code: '123' },
  ]);
});

test('a link that waited for an update comes first and only once', async () => {
  await AppStorage.set(StorageKeys.DEEPLINK_CACHED_URI, `${invitation}a%26b`);
  // Two links compete at this start. The kept one wins and the delivered one is dropped.
  await start('vazadu-test://deep/velmar?code=1');
  expect(opened()[1]).toBe(Routes.ONBOARDING_STACK);
  expect(await AppStorage.get(StorageKeys.DEEPLINK_CACHED_URI)).toBeUndefined();
});

test('a waiting update is installed before a link is followed', async () => {
  // An empty object is enough, because the handler only asks whether there is metadata.
  pendingUpdate.mockResolvedValueOnce({} as never);
  const install = jest.spyOn(CodePushService, 'installPendingUpdate').mockResolvedValue(true);
  await start(`${invitation}a%26b`);
  expect(install).toHaveBeenCalled();
  expect(navigate).not.toHaveBeenCalled();
  expect(await AppStorage.get(StorageKeys.DEEPLINK_CACHED_URI)).toBe(`${invitation}a%26b`);
  // The restart doesn't happen in a test, so the link is still kept and would open at the next
  // test's start.
  await AppStorage.set(StorageKeys.DEEPLINK_CACHED_URI, '');
});

test('an app that is too old follows no link', async () => {
  jest.mocked(isAppOutToDate).mockResolvedValueOnce(true);
  await start(`${invitation}a`);
  expect(opened()[1]).toBe(Routes.FORCE_UPGRADE);
  expect(identity.signIn).not.toHaveBeenCalled();
});

test.each([
  ['without its code', 'vazadu-test://deep/reset_password?email=a@example.com'],
  ['to nowhere', 'vazadu-test://deep/nowhere?x=1'],
  ['without a path', 'vazadu-test://deep?x=1'],
  ['that is broken', 'vazadu-test://deep/%E0%A4%A?%=%&&&==?'],
  ['of absurd length', `vazadu-test://deep/velmar?code=${'9'.repeat(100_000)}`],
  ['for an account that nobody is linking', 'vazadu-test://deep/exchange?code=stranger'],
])('a link %s leads a starting app on and leaves a running one alone', async (_, link) => {
  await start(link);
  // Counted before the second delivery, because the handler calls the guard for a failed link in a
  // running app too.
  expect(leaveLoadingGuard).toHaveBeenCalledTimes(1);
  openLink(link);
  await settle();
  expect(redirectUser).not.toHaveBeenCalled();
  expect(navigate).not.toHaveBeenCalled();
});

test('a link of somebody else is no link', async () => {
  await start('https://evil.example/first_login?user=a&email=a&code=a');
  // Each way in has its own check: the first link came through the service, this one through the
  // operating system.
  openLink('evil://deep/first_login?user=a&email=a&code=a');
  await settle();
  expect(onNoLink).toHaveBeenCalledTimes(1);
  expect(identity.signIn).not.toHaveBeenCalled();
});

test("without the deep-link service the system's link counts, once", async () => {
  signIn('alex@example.com');
  mockIsReachable = false;
  const link = 'vazadu-test://deep/destination?destinationKey=STATS&buildingId=CURRENT';
  // The unreachable service makes the hook read the launching link itself. The event that follows
  // reports an error and the same address, which isn't one of the service's own, so the link isn't
  // opened twice.
  await start(link, { error: 'no service', uri: link });
  const destination = { destinationKey: 'STATS', buildingId: 'CURRENT', fromBackground: false };
  expect(jest.mocked(destinationHandler).mock.calls).toEqual([
    [{ ...destination, navigationParams: {} }, link],
  ]);
  expect(onNoLink).not.toHaveBeenCalled();

  store.dispatch(logout());
  // The operating system still names the launching link after a log-out, and mounting the hook
  // again must not follow it a second time.
  await start(link, null);
  expect(destinationHandler).toHaveBeenCalledTimes(1);
});

test('a link that reaches the running app is marked as such', async () => {
  signIn('alex@example.com');
  await start();
  // The link carries no mark of its own, so the hook appends `&fromBackground=true`, which arrives
  // at the destination as a boolean.
  openLink('vazadu-test://deep/destination?destinationKey=STATS&buildingId=CURRENT');
  await settle();
  const [params] = jest.mocked(destinationHandler).mock.lastCall ?? [];
  expect(params?.fromBackground).toBe(true);
});

test('a code counts only for the linking that asked for it', async () => {
  // The answer is delivered directly only to a signed-in user in a running app; otherwise the
  // Alexa screen becomes the stored destination.
  signIn('alex@example.com');
  await start();
  const onAnswer = jest.fn();
  const stop = awaitLinkingAnswer('alexa', { state: 'mine', onAnswer });
  const answer = async (state: string) => {
    openLink(`vazadu-test://deep/alexa?code=abc&state=${state}`);
    await settle();
  };
  await answer('stranger');
  expect(onAnswer).not.toHaveBeenCalled();
  await answer('mine');
  expect(onAnswer).toHaveBeenCalledWith({ code: 'abc' });
  // After `stop` even the right state finds no linking that waits.
  stop();
  await answer('mine');
  expect(onAnswer).toHaveBeenCalledTimes(1);
});

test('a wrong code for the simulated homes signs nobody out', async () => {
  // Gives the access level a known code. The link below writes it in lower case, because the
  // handler compares it in upper case.
  jest.replaceProperty(PrivateSimulatedHomeAccessCodes, 'WEXO_SALES', 'SUNFLOWER');
  signIn('alex@example.com');
  await start('vazadu-test://deep/secret_menu?code=nope');
  expect(logOut).not.toHaveBeenCalled();
  // The refused code must leave the access level at its default, not just keep the user signed in.
  expect(store.getState().app.simulatedWexoHome).toEqual({
    accessLevel: 'DEFAULT',
    activeFlag: SimulatedHomeFlags.THE_WATTS_RESIDENCE,
  });
  openLink('vazadu-test://deep/secret_menu?code=sunflower');
  await settle();
  expect(logOut).toHaveBeenCalledTimes(1);
  expect(store.getState().app.simulatedWexoHome.accessLevel).toBe('WEXO_SALES');
  expect(opened()[1]).toBe(Routes.SIMULATED_WEXO_HOME_STACK);
});
