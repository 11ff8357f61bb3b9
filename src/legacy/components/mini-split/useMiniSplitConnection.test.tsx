/*
 * Runs the whole connection hook against a real store and records in one list what the homeowner
 * would see. Reports from the panel are dispatched as trait updates, and the callbacks and mocked
 * alerts push words such as 'busy' and 'free' into `shown`. The order and number of the entries
 * are what the tests check.
 */
import { act } from '@testing-library/react-native';
import { LaunchDarklyService } from '@/core/featureFlags';
import { showAtHome } from '@/legacy/components/testing';
import { showGenericErrorAlert } from '@/shell/alerts';
import {
  type ApiConnectionState,
  type VelmarGroupInfo,
  VelmarGroupState,
} from '@/store/miniSplits';
import { bulkUpdateMultiPanelsData, updateSpecificPanelTraitsData } from '@/store/multiPanels';
import { bulkUpdateSpacesData, type SpaceData } from '@/store/spaces';
import { GrpcFrontendService } from '@/trait-client/legacy';
import { showMiniSplitModal } from './miniSplitModal';
import { CONNECTION_TIME_LIMIT, useMiniSplitConnection } from './useMiniSplitConnection';
import { VelmarEventEmitter, VelmarEvents } from './velmarEvents';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/shell/alerts');
jest.mock('./miniSplitModal');

const panelId = 'panel';
/**
 * Tab 5 matches the breaker number in `unit`, which is how a connected unit leads to 'studio'.
 */
const studio = { spaceId: 'studio', panelId, branch: { tabNumber: 5 } } as SpaceData;

const group = (type: VelmarGroupState, data?: VelmarGroupInfo['data']) =>
  updateSpecificPanelTraitsData({ panelId, velmarGroupInfo: { type, data } });
/**
 * Without ids this is a search that ended with nothing found, which the tests below expect as
 * `NON_DETECTED`.
 */
const ready = (...ids: number[]) => group('READY', { velmarUnitTraitInstanceId: ids });
const unit = (apiConnectionState: ApiConnectionState) =>
  updateSpecificPanelTraitsData({
    panelId,
    velmarUnitInfo: { 1: { apiConnectionState, pairedBreakerStatus: { breakerNumber: 5 } } },
  });
const searching = group(VelmarGroupState.AUTO_DISCOVERY_IN_PROGRESS);
const trying = unit('IN_PROGRESS');
const connected = unit('SUCCESSFUL_CONNECTION');

/** What the homeowner has seen, in order. */
let shown: string[];

function Settings() {
  useMiniSplitConnection({
    panelId,
    spacesPlmData: [studio],
    onStart: () => shown.push('busy'),
    onStop: () => shown.push('free'),
    onConnected: (spaceId) => shown.push(`connected ${spaceId}`),
  });
  return null;
}

function open() {
  const { store } = showAtHome(
    <Settings />,
    bulkUpdateMultiPanelsData({ multipanelData: [{ panelId }] }),
    bulkUpdateSpacesData([studio]),
  );
  // Each report gets its own `act`, so effects run between them. Dispatched together, `trying` and
  // `connected` could merge, and the hook would miss the change from one to the other.
  return (...reports: ReturnType<typeof group>[]) => {
    for (const report of reports) act(() => void store.dispatch(report));
  };
}

beforeEach(() => {
  // Set before anything is rendered, so that the hook's time limit runs on the fake clock.
  jest.useFakeTimers();
  shown = [];
  jest.spyOn(LaunchDarklyService, 'getFlagValue').mockReturnValue(true);
  jest.mocked(showGenericErrorAlert).mockImplementation(() => shown.push('alert'));
  jest.mocked(showMiniSplitModal).mockImplementation((error) => shown.push(error));
});

afterEach(() => jest.useRealTimers());

test.each([
  ['connects', [ready(1), trying, connected], ['connected studio']],
  ['finds a unit that was connected all along', [connected, ready(1)], ['free']],
  ['finds none', [group('NON_DETECTED')], ['free', 'NON_DETECTED']],
  ['finds several', [group('MORE_THAN_ONE_DETECTED')], ['free', 'MORE_THAN_ONE_DETECTED']],
  ['loses its token', [group('AUTHENTICATION_TOKEN_TIMEOUT')], ['free', 'alert']],
  ['finds a silent unit', [ready(1), unit('TIMEOUT_NO_RESPONSE')], ['free', 'AD_ERROR']],
  ['finds a unit that refuses', [ready(1), unit('DEVICE_AUTHENTICATION_ERROR')], ['free', 'alert']],
  ['never ends', [], ['free', 'alert']],
])('a search that %s ends once', (_, reports, ending) => {
  open()(searching, ...reports);
  // In the last row the time limit itself is the ending. In the others it shows that the timer was
  // cleared, since a leftover one would add a second ending.
  act(() => jest.advanceTimersByTime(CONNECTION_TIME_LIMIT));
  expect(shown).toEqual(['busy', ...ending]);
});

test('failures outside a search raise no alert', () => {
  // No search has begun here, so the hook drops both failures, the two units and the silent one.
  open()(ready(1, 2), unit('TIMEOUT_NO_RESPONSE'));
  expect(shown).toEqual([]);
});

test('with the feature off nothing is followed', () => {
  jest.mocked(LaunchDarklyService.getFlagValue).mockReturnValue(false);
  open()(searching, ready(1), trying, connected);
  expect(shown).toEqual([]);
});

test('a code that is accepted after its search has ended leaves the screen free', async () => {
  // Replaced once the promise is made, so the test decides when the code is accepted.
  let accept = () => {};
  jest.spyOn(GrpcFrontendService, 'sendVelmarAuthCode').mockReturnValue(
    new Promise((resolve) => {
      accept = () => resolve({});
    }),
  );
  const report = open();
  VelmarEventEmitter.emit(VelmarEvents.AUTH_CODE_SENT, 'code');
  // The search ends while the code is still waiting for its answer. The single 'busy' expected
  // below shows that the late answer doesn't start the waiting again.
  report(searching, ready());
  await act(async () => accept());
  expect(shown).toEqual(['busy', 'free', 'NON_DETECTED']);
});

test('"Try Again" makes the screen busy at once, and says when the search can’t begin', async () => {
  jest.spyOn(GrpcFrontendService, 'syncZones').mockRejectedValue(new Error('UNAVAILABLE'));
  open()(searching, ready());
  // The fourth argument of `showMiniSplitModal` is `retry`; calling it stands for a press on the
  // button.
  const retry = jest.mocked(showMiniSplitModal).mock.lastCall?.[3];
  // Emptied so that only the entries of the second attempt are compared.
  shown = [];
  // The async `act` lets the rejected request reach its handler before the check.
  await act(async () => retry?.());
  expect(shown).toEqual(['busy', 'free', 'alert']);
});
