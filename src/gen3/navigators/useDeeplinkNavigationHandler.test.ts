/*
 * Runs the link hook against the real app state and sheet store, with the route's parameters, the
 * error log and navigation replaced. `follow` puts a link into the route and mounts the hook, and
 * `learnHomes` supplies the known sites. The tests vary which of the two comes first, then check
 * the tab that was opened and what was logged.
 */
import { act, renderHook } from '@testing-library/react-native';
import { appState } from '@/gen3/state/appState';
import { currentSiteIdSelector } from '@/gen3/state/selectors';
import { resetAllStates } from '@/gen3/state/slices/slice';
import { DestinationKey } from '@/messages/io/wexo/services/common_dispatch/common_dispatch';
import { logDeeplinkError } from '@/shell/deepLinkErrors';
import { NavigationService } from '@/shell/services/navigation';
import { openSheet, sheetState } from '@/shell/sheets';
import { useDeeplinkNavigationHandler } from './useDeeplinkNavigationHandler';

/**
 * Jest lifts the mock factories above the imports and lets them use an outer variable only if its
 * name begins with "mock". It is read at each `useRoute` call, so `follow` can set it late.
 */
let mockParams: object | undefined;

jest.mock('@/platform/storage');
jest.mock('@/core/crashReports');
// The reasons stay real because the hook reads them from this module; only the logging is
// replaced.
jest.mock('@/shell/deepLinkErrors', () => ({
  ...jest.requireActual('@/shell/deepLinkErrors'),
  logDeeplinkError: jest.fn(),
}));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useRoute: () => ({ params: mockParams }),
}));

const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {});
const tab = (screen: string) => ['App', { screen: 'Tabs', params: { screen } }];
const learnHomes = () =>
  act(() => appState.getState().siteState.setKnownSitesIds(['home', 'cabin']));

function follow(siteId: string, destinationKey = DestinationKey.KINDRA_EVENT_INFO) {
  // Made once for each mount, since the hook's effect depends on the object's identity: a new one
  // at each render would run the effect again each time.
  mockParams = {
    siteId,
    destinationKey,
    destinationParameters: { from: 'push' },
    navigationFromDeeplink: true,
  };
  renderHook(useDeeplinkNavigationHandler);
}

beforeEach(() => {
  resetAllStates();
  jest.clearAllMocks();
});

test('a link waits until the homes are known, and then opens its own', () => {
  follow('cabin');
  expect(navigate).not.toHaveBeenCalled();
  learnHomes();
  expect(currentSiteIdSelector(appState.getState())).toBe('cabin');
  // The effect first only switches the site to cabin, then opens the tab when it runs again.
  // Comparing the whole list of calls shows that the tab is opened just once.
  expect(navigate.mock.calls).toEqual([tab('ControlTab')]);
  expect(logDeeplinkError).not.toHaveBeenCalled();
});

test('a sheet that was opened for one home does not stay for the home of a link', () => {
  learnHomes();
  openSheet('GenericError');
  follow('cabin');
  expect(sheetState.getState().stack).toEqual([]);
});

test.each([
  [
    '',
    'DESTINATION_KEY_KINDRA_EVENT_INFO',
    "Site present in the deeplink is not a current user's site.",
  ],
  ['home', 'UNSPECIFIED', 'Invalid destination key'],
])('a link to site "%s" and %s is reported, and leads home', (siteId, key, reason) => {
  learnHomes();
  // Passing undefined lets the default destination of `follow` apply.
  follow(siteId, key === 'UNSPECIFIED' ? DestinationKey.UNSPECIFIED : undefined);
  expect(jest.mocked(logDeeplinkError).mock.calls).toEqual([
    [
      expect.stringContaining(`?destinationKey=${key}&`),
      siteId,
      { from: 'push', reason },
      'reason',
    ],
  ]);
  expect(navigate.mock.calls).toEqual([tab('HomeTab')]);
});
