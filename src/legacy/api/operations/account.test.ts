/*
 * Runs the first login and the naming of a home through the real store and watcher, with the
 * identity provider, the alerts and the GraphQL answers replaced. A test arranges the answers,
 * dispatches an action and waits for `settle`, then checks the requests, the store, the alerts or
 * `onComplete`. The fake identity provider keeps one current password, which lets a test fail a
 * login at a chosen stage and press again. The store and the mocks live as long as the file, so
 * the setup before each test signs out and clears the alert calls.
 */
import { SentryService } from '@/core/crashReports';
import { showAlertModal } from '@/shell/alertModal';
import { showGenericErrorAlert } from '@/shell/alerts';
import { found, refused, serve, settle } from '@/shell/graphql/testServer';
import { getAccessToken } from '@/shell/services/accessToken';
import { AuthService, type PoolUser } from '@/shell/services/auth';
import { runWatcher, store } from '@/store';
import { logout } from '@/store/app';
import { root } from '../rootWatcher';
import { createAccount } from './createAccount';
import { setHomeName } from './setHomeName';

// Jest lifts these calls above the imports, so the modules under test get the mocks from their
// first load.
jest.mock('@/shell/services/accessToken');
jest.mock('@/platform/storage');
jest.mock('@/shell/alertModal');
jest.mock('@/shell/alerts');

jest.useFakeTimers();
runWatcher(root);

/**
 * An alert is recognised by its test id, the third argument, so its wording can change without
 * breaking a test.
 */
const alertsShown = () => jest.mocked(showAlertModal).mock.calls.map(([, , testID]) => testID);
/**
 * With no panel upstream of it, this one has to become the home's `mostUpstreamPanelId`, and its
 * `oven` has to be stored with `panelId` 'main'.
 */
const panel = { panelId: 'main', upstreamPanel: null, spaces: [{ spaceId: 'oven' }] };

beforeEach(() => {
  jest.mocked(showAlertModal).mockClear();
  jest.mocked(showGenericErrorAlert).mockClear();
  jest.spyOn(console, 'debug').mockImplementation();
  jest.spyOn(SentryService, 'captureExceptionWithScope').mockImplementation();
  jest.mocked(getAccessToken).mockResolvedValue('Bearer token');
  jest.spyOn(AuthService, 'silentSignOut').mockResolvedValue();
  jest.spyOn(AuthService, 'identifyUser').mockResolvedValue();
  store.dispatch(logout());
});

describe('a first login', () => {
  const onComplete = jest.fn();
  const refusal = Object.assign(new Error(), { code: 'NotAuthorizedException' });
  /** Ann's password at the identity provider: at first the one of her invitation. */
  let password: string;
  // Both presses of a test pass this same object, so what the first leaves in it is there for the
  // second.
  let tried: { current: string[] };

  beforeEach(() => {
    password = 'temporary';
    tried = { current: [] };
    // Knows one valid password at a time: 'temporary' signs in with the challenge to choose a new
    // one, its replacement signs in without, and anything else is refused with the code.
    jest.spyOn(AuthService, 'signIn').mockImplementation(async (_, typed) => {
      if (typed !== password) throw refusal;
      const challengeName = typed === 'temporary' ? 'NEW_PASSWORD_REQUIRED' : undefined;
      return { getUsername: () => 'ann', challengeName } as PoolUser;
    });
    jest.spyOn(AuthService, 'completeNewPassword').mockImplementation(async (user, chosen) => {
      password = chosen;
      return user;
    });
    jest.spyOn(AuthService, 'changePassword').mockImplementation(async (current, chosen) => {
      if (current !== password) throw refusal;
      password = chosen;
    });
  });

  const logIn = async (
    home: { name: string | null },
    outstandingOnboarding: string[],
    newPassword = 'her own',
    answers: Parameters<typeof serve>[0] = {},
  ) => {
    const buildings = [{ buildingId: 'home', hasWexoDrive: false, multiPanels: [panel] }];
    onComplete.mockClear();
    // A test's own `answers` come last, so they replace the defaults of the same name.
    const requests = serve({
      getAllBuildingsPanelsState: () => found({ buildings }),
      getOutstandingOnboarding: () =>
        found({ outstandingOnboarding, building: { buildingId: 'home', ...home } }),
      UpdateUser: () => found({}),
      acceptBuilding: () => ({ data: { buildingId: 'home' } }),
      ...answers,
    });
    store.dispatch(
      createAccount({
        username: 'ann',
        code: 'temporary',
        tried,
        email: 'ann@example.com',
        newPassword,
        name: 'Ann',
        phone: '(555) 123-4567',
        parsedPhoneNumber: { number: '+15551234567' as never },
        onComplete,
      }),
    );
    // The flag has to be up as soon as the dispatch returns, and down again after failed runs too,
    // as those also come through here.
    expect(store.getState().app.loading.creatingAccount).toBe(true);
    await settle();
    expect(store.getState().app.loading.creatingAccount).toBe(false);
    return requests.map(({ operation }) => operation);
  };

  test('into a home without a name asks for the name first, and leaves the invitation open', async () => {
    const sent = await logIn({ name: null }, [
      'SETUP_INTERNET_LOCATIONS',
      'SETUP_INTERNET_CONNECTION',
    ]);
    expect(sent).not.toContain('acceptBuilding');
    // The steps don't keep the server's order: it named locations before connection, and the
    // missing name goes ahead of both.
    expect(onComplete).toHaveBeenCalledWith([
      'SETUP_NAME_YOUR_HOME',
      'SETUP_INTERNET_CONNECTION',
      'SETUP_INTERNET_LOCATIONS',
    ]);
    expect(store.getState().building).toMatchObject({
      buildingId: 'home',
      mostUpstreamPanelId: 'main',
    });
  });

  test('into a home with a name accepts it and ends onboarding', async () => {
    expect(await logIn({ name: 'Hill House' }, ['SETUP_INTERNET_LOCATIONS'])).toContain(
      'acceptBuilding',
    );
    expect(onComplete).toHaveBeenCalledWith([]);
  });

  const lost = new Error('Network error');
  // The `Once` mocks spoil just the first press; the second meets the fake provider again.
  test.each<[string, () => unknown]>([
    ['at the sign-in', () => jest.mocked(AuthService.signIn).mockRejectedValueOnce(lost)],
    [
      'before the new password is taken',
      () => jest.mocked(AuthService.completeNewPassword).mockRejectedValueOnce(lost),
    ],
    [
      'with the new password taken and the answer lost',
      () =>
        jest.mocked(AuthService.completeNewPassword).mockImplementationOnce(async (_, chosen) => {
          // The password changes before the error, so the second press finds 'temporary' refused
          // and 'her own' in force.
          password = chosen;
          throw lost;
        }),
    ],
    ['at the account', () => {}],
  ])(
    'that fails %s is told once, blames no link, and goes on at the next press',
    async (_, fail) => {
      fail();
      await logIn({ name: null }, [], 'her own', { UpdateUser: () => refused() });
      expect(jest.mocked(showGenericErrorAlert).mock.calls).toEqual([
        [expect.stringContaining("We can't log you in right now")],
      ]);
      expect(showAlertModal).not.toHaveBeenCalled();

      await logIn({ name: null }, [], 'another');
      expect(onComplete).toHaveBeenCalled();
      expect(password).toBe('another');
    },
  );

  test('with an old link sends nothing and says that the link is invalid', async () => {
    // Neither the code of the link nor an earlier try fits this password, as `tried` is still
    // empty.
    password = 'already replaced';
    expect(await logIn({ name: null }, [])).toEqual([]);
    expect(onComplete).not.toHaveBeenCalled();
    expect(alertsShown()).toEqual(['create-account-invalid-link-error-alert-modal']);
  });
});

test('naming an invited home accepts and selects it; a refusal says that nothing was saved', async () => {
  const onComplete = jest.fn();
  const name = () =>
    store.dispatch(
      setHomeName({
        buildingId: '',
        building: { buildingId: 'cabin' },
        nameBuilding: 'Cabin',
        onComplete,
      }),
    );
  const acceptBuilding = () => ({ data: { buildingId: 'cabin' } });

  serve({ acceptBuilding, updateBuilding: () => refused() });
  name();
  await settle();
  expect(alertsShown()).toEqual(['set-home-name-error-alert-modal']);
  expect(showGenericErrorAlert).not.toHaveBeenCalled();
  expect(onComplete).not.toHaveBeenCalled();

  // Starts a fresh list of requests: the second press has to send the acceptance again before the
  // name, although the first press had it answered.
  const requests = serve({ acceptBuilding, updateBuilding: () => found({ multiPanels: [panel] }) });
  name();
  await settle();
  expect(requests.map(({ variables }) => variables)).toEqual([
    { buildingId: 'cabin' },
    { buildingId: 'cabin', name: 'Cabin' },
  ]);
  expect(onComplete).toHaveBeenCalledWith([]);
  expect(store.getState()).toMatchObject({
    building: { buildingId: 'cabin', mostUpstreamPanelId: 'main' },
    spaces: { oven: { panelId: 'main' } },
  });
});
