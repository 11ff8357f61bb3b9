/*
 * Checks where onboarding leads next: to the first step with a screen, or to the app when no step
 * is left. Navigation and updates are mocked, so the tests look at the calls and open nothing.
 */
import { NavigationService } from '@/shell/services/navigation';
import { CodePushService } from '@/shell/services/updates';
import { updateMostUpstreamPanelData } from '@/store/multiPanels';
import { navigateNextScreen } from './navigateNextScreen';

jest.mock('@/core/crashReports');
jest.mock('@/shell/services/navigation', () => ({ NavigationService: { navigate: jest.fn() } }));
jest.mock('@/shell/services/updates', () => ({
  CodePushService: { installPendingUpdate: jest.fn() },
}));

const dispatch = jest.fn();
const opened = () => jest.mocked(NavigationService.navigate).mock.calls;

// Clears the recorded calls but not the mocked results, so each case below sets its own.
beforeEach(() => jest.clearAllMocks());

// A step without a screen is skipped and also left out of the saved list, so the second case saves
// an empty one.
test.each([
  [
    'the first step',
    ['SETUP_INTERNET_LOCATIONS', 'SETUP_NAME_YOUR_HOME'],
    'Always On Circuits',
    ['SETUP_NAME_YOUR_HOME'],
  ],
  ['the next step that it knows', ['SETUP_A_ROBOT', 'SETUP_NAME_YOUR_HOME'], 'NameYourHome', []],
])('opens %s and keeps the others for later', async (_, steps, screen, outstandingOnboarding) => {
  await navigateNextScreen(steps, dispatch, { remainOnboarding: true });
  const params = { fromOnboarding: true, remainOnboarding: true };
  expect(opened()).toEqual([['Auth', { screen: 'OnboardingStack', params: { screen, params } }]]);
  expect(dispatch).toHaveBeenCalledWith(updateMostUpstreamPanelData({ outstandingOnboarding }));
});

// Only a true result keeps the app from opening; undefined counts as no restart.
test.each([
  ['opens the app', false, 1],
  ['opens the app offline too', undefined, 1],
  ['leaves the way to an update that restarts the app', true, 0],
])('without a step it %s', async (_, restarts, screens) => {
  jest.mocked(CodePushService.installPendingUpdate).mockResolvedValue(restarts);
  await navigateNextScreen([], dispatch);
  expect(opened()).toHaveLength(screens);
});
