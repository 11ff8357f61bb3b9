import { SentryService } from '@/core/crashReports';
import { showAlertModal } from '@/shell/alertModal';
import { found, refused, serve, settle } from '@/shell/graphql/testServer';
import { getAccessToken } from '@/shell/services/accessToken';
import { AuthService } from '@/shell/services/auth';
import { runWatcher, store } from '@/store';
import { logout } from '@/store/app';
import { root } from '../rootWatcher';
import { createAccount } from './createAccount';
import { setHomeName } from './setHomeName';

jest.mock('@/shell/services/accessToken');
jest.mock('@/platform/storage');
jest.mock('@/shell/alertModal');
jest.mock('@/shell/alerts');

jest.useFakeTimers();
runWatcher(root);

const alertsShown = () => jest.mocked(showAlertModal).mock.calls.map(([, , testID]) => testID);
const panel = { panelId: 'main', upstreamPanel: null, spaces: [{ spaceId: 'oven' }] };

beforeEach(() => {
  jest.mocked(showAlertModal).mockClear();
  jest.spyOn(console, 'debug').mockImplementation();
  jest.spyOn(SentryService, 'captureExceptionWithScope').mockImplementation();
  jest.mocked(getAccessToken).mockResolvedValue('Bearer token');
  jest.spyOn(AuthService, 'silentSignOut').mockResolvedValue();
  jest.spyOn(AuthService, 'identifyUser').mockResolvedValue();
  jest.spyOn(AuthService, 'completeNewPassword').mockResolvedValue({} as never);
  jest
    .spyOn(AuthService, 'signIn')
    .mockResolvedValue({ getUsername: () => 'ann' } as Awaited<
      ReturnType<typeof AuthService.signIn>
    >);
  store.dispatch(logout());
});

describe('a first login', () => {
  const onComplete = jest.fn();
  const logIn = async (
    home: { name: string | null },
    outstandingOnboarding: string[],
    newPassword = 'her own',
    buildings = [{ buildingId: 'home', hasWexoDrive: false, multiPanels: [panel] }],
  ) => {
    onComplete.mockClear();
    const requests = serve({
      getAllBuildingsPanelsState: () => found({ buildings }),
      getOutstandingOnboarding: () =>
        found({ outstandingOnboarding, building: { buildingId: 'home', ...home } }),
      UpdateUser: () => found({}),
      acceptBuilding: () => ({ data: { buildingId: 'home' } }),
    });
    store.dispatch(
      createAccount({
        username: 'ann',
        code: 'temporary',
        email: 'ann@example.com',
        newPassword,
        name: 'Ann',
        phone: '(555) 123-4567',
        parsedPhoneNumber: { number: '+15551234567' as never },
        onComplete,
      }),
    );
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

  test('that failed half-way goes on with the password that was taken, or changes it', async () => {
    const changePassword = jest.spyOn(AuthService, 'changePassword').mockResolvedValue();
    jest.mocked(AuthService.completeNewPassword).mockClear();
    await logIn({ name: null }, [], 'her own', []);
    expect(alertsShown()).toEqual(['create-account-invalid-link-error-alert-modal']);
    await logIn({ name: null }, [], 'another', []);
    await logIn({ name: null }, [], 'another');
    expect(onComplete).toHaveBeenCalled();
    const passwords = jest.mocked(AuthService.signIn).mock.calls.map(([, password]) => password);
    expect(passwords.slice(-3)).toEqual(['temporary', 'her own', 'another']);
    expect(AuthService.completeNewPassword).toHaveBeenCalledTimes(1);
    expect(changePassword.mock.calls).toEqual([['her own', 'another']]);
  });

  test('with an old link sends nothing and says that the link is invalid', async () => {
    jest.spyOn(AuthService, 'signIn').mockRejectedValue(new Error('Expired'));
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
  expect(onComplete).not.toHaveBeenCalled();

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
