/*
 * Runs `useSignIn` against mocked services and a fixed store, and looks at which service each
 * outcome of `logIn` leads to. The `signIn` helper fills in the form and submits it. By default
 * the mocked `logIn` gives nothing back, which the hook takes as a finished sign-in; the
 * temporary-password tests make it fail instead.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { storeDeeplinkForNextAppRestart } from '@/legacy/navigation/deepLinks/cachedLink';
import { firstLogin } from '@/legacy/navigation/deepLinks/firstLogin';
import { AuthService } from '@/shell/services/auth';
import { endDemoMode } from '@/shell/services/demoModeService';
import { CodePushService } from '@/shell/services/updates';
import { setLoading } from '@/store/app';
import { useSignIn } from './useSignIn';

jest.mock('@/legacy/navigation/deepLinks/cachedLink', () => ({
  storeDeeplinkForNextAppRestart: jest.fn(),
}));
jest.mock('@/legacy/navigation/deepLinks/firstLogin', () => ({
  firstLogin: jest.fn(),
  getTemporaryPasswordDeeplink: (email: string, code: string) => `link for ${email} ${code}`,
}));
jest.mock('@/shell/services/demoModeService', () => ({ endDemoMode: jest.fn() }));
jest.mock('@/platform/haptics');
jest.mock('@/shell/services/auth', () => ({ AuthService: { logIn: jest.fn() } }));
jest.mock('@/shell/services/navigation', () => ({ NavigationService: { navigate: jest.fn() } }));
// `UpdateState` has to be part of the mock, since the hook reads `UpdateState.PENDING` from this
// module.
jest.mock('@/shell/services/updates', () => ({
  UpdateState: { PENDING: 'pending' },
  CodePushService: {
    getUpdateMetadata: jest.fn(),
    installPendingUpdate: jest.fn(),
    installUpdateIfAvailableOrNavigateToApp: jest.fn(),
  },
}));

/**
 * Only records actions. The state below never changes, so `loading` stays false and `submit` isn't
 * held back.
 */
const dispatch = jest.fn();
const state = {
  app: { isDemoMode: false, loading: {} },
  auth: { demoModeToken: 'unused demo' },
  building: { buildingId: 'home' },
};
const store = { dispatch, getState: () => state, subscribe: () => () => {} };
const wrapper = ({ children }: PropsWithChildren) => (
  <Provider store={store as never}>{children}</Provider>
);

/**
 * The capitals and spaces in the address test its clean-up, while `&`, `#` and `%`, which mean
 * something in a URL, show that the password stays as typed. `result.current` is read again after
 * the change, because the earlier `submit` still sees the empty form.
 */
async function signIn() {
  const { result } = renderHook(useSignIn, { wrapper });
  act(() => result.current.change({ email: ' Ann@Example.com ', password: 'a&b#c%' }));
  await act(() => result.current.submit());
  return result.current;
}

// Clears the recorded calls but not the implementations: a result set with `mockResolvedValue` or
// `mockRejectedValue` stays for the tests that follow.
beforeEach(() => jest.clearAllMocks());

test('a sign-in ends the demo session that nobody has looked at', async () => {
  await signIn();
  expect(AuthService.logIn).toHaveBeenCalledWith('ann@example.com', 'a&b#c%', 'home');
  expect(endDemoMode).toHaveBeenCalledWith('unused demo', true, dispatch);
  expect(CodePushService.installUpdateIfAvailableOrNavigateToApp).toHaveBeenCalled();
});

describe('a temporary password', () => {
  // The hook tells this case by the exact message, not by an error class.
  beforeEach(() => jest.mocked(AuthService.logIn).mockRejectedValue(new Error('newUserFlow')));

  test('starts the first login without leaving the app', async () => {
    expect(await signIn()).toMatchObject({ error: '' });
    // The loading flag goes down last, after the first login has been started.
    expect(dispatch).toHaveBeenLastCalledWith(setLoading({ signingIn: false }));
    // Skips the first two arguments, the dispatch and the demo flag.
    const [, , user, email, code] = jest.mocked(firstLogin).mock.calls[0] ?? [];
    expect([user, email, code]).toEqual(['ann@example.com', 'ann@example.com', 'a&b#c%']);
    expect(storeDeeplinkForNextAppRestart).not.toHaveBeenCalled();
  });

  test('waits for a downloaded update and is kept over its restart', async () => {
    // Any object stands for a waiting update. Without this line the mock gives `undefined`, as in
    // the test above.
    jest.mocked(CodePushService.getUpdateMetadata).mockResolvedValue({} as never);
    await signIn();
    expect(storeDeeplinkForNextAppRestart).toHaveBeenCalledWith(
      'link for ann@example.com a&b#c%',
      false,
    );
    expect(CodePushService.installPendingUpdate).toHaveBeenCalled();
    expect(firstLogin).not.toHaveBeenCalled();
  });
});
