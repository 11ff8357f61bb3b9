/*
 * Plays a visit to a simulated home whose access level is revoked midway, and checks that the
 * visit ends cleanly in the store and on the server. The state is no live store but a replay of
 * recorded actions, so what the code dispatches shows up in the next state.
 */
import { LaunchDarklyService } from '@/core/featureFlags';
import { currentEnv, REVOKED_SECRET_MENU_ACCESS_LEVELS } from '@/platform/environment';
import { AuthService } from '@/shell/services/auth';
import { setSimulatedWexoHomeConfig } from '@/store/app';
import { setDemoModeTokenAndStartDemoMode } from '@/store/auth';
import { stateAfter } from '@/store/testing';
import { leaveWithdrawnHome } from './withdrawnHomes';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

currentEnv.INTRO_API_URL = 'demo.example.com';
const post = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response());
jest.spyOn(LaunchDarklyService, 'identifyUser').mockResolvedValue();

const visit = [
  setSimulatedWexoHomeConfig({ accessLevel: 'WEXO_SALES', activeFlag: 'THE_SECRET_MILES' }),
  setDemoModeTokenAndStartDemoMode('visit'),
];

test('a visit that went on over a restart ends when its home is withdrawn', async () => {
  const actions = [...visit];
  // Recording the action is what lets getState and the later checks see its effect.
  const dispatch = jest.fn((action) => {
    actions.push(action);
    return action;
  });
  AuthService.init(dispatch, { getState: () => stateAfter(...actions) });

  await leaveWithdrawnHome(dispatch, stateAfter(...actions));
  expect(dispatch).not.toHaveBeenCalled();

  // Changes the very array that the code under test imports, which withdraws the home without a
  // reload.
  REVOKED_SECRET_MENU_ACCESS_LEVELS.push('WEXO_SALES');
  await leaveWithdrawnHome(dispatch, stateAfter(...actions));
  const { app, auth } = stateAfter(...actions);
  expect([app.isDemoMode, auth.demoModeToken]).toEqual([false, '']);
  expect(app.simulatedWexoHome).toEqual({
    accessLevel: 'DEFAULT',
    activeFlag: 'THE_WATTS_RESIDENCE',
  });
  // The log-out request must carry the token that until then was known from the recorded state.
  expect(JSON.parse(String(post.mock.lastCall?.[1]?.body))).toMatchObject({ token: 'visit' });
});
