/*
 * Renders the screen with the real store and its watcher against a test server, and follows one
 * save from the press to the message and the way back. The shared helper stores two unmarked
 * circuits, lets the server report the router as marked, marks the freezer and presses save twice.
 * Each test supplies the answer to that save: at once, late or refused.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { found, later, refused, serve, settle } from '@/shell/graphql/testServer';
import { NavigationService } from '@/shell/services/navigation';
import { logout } from '@/store/app';
import { setSelectedBuilding } from '@/store/building';
import { dropdownRef } from '@/store/dropdownAlert';
import { addOrUpdatePanelData } from '@/store/multiPanels';
import { bulkUpdateSpacesData, type SpaceUpdate } from '@/store/spaces';
import { AlwaysOnCircuits } from './AlwaysOnCircuits';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/shell/services/accessToken');
/**
 * Jest lifts its mock calls above the imports and lets their factories refer only to outside
 * variables whose names start with "mock".
 */
const mockFocus = jest.fn(() => true);
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ isFocused: mockFocus }),
  useRoute: () => ({ params: undefined }),
}));

// The store starts a timer when it loads.
jest.useFakeTimers();
/**
 * Loaded with require because an import would be lifted above the fake timers, and the store's
 * timer would then be a real one.
 */
const { store, runWatcher } = require('@/store') as typeof import('@/store');
runWatcher(require('@/legacy/api/rootWatcher').root);

const metrics = {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, width: 390, height: 844 },
};

/**
 * Both circuits are always returned, and the arguments only set their marks: circuits('Router')
 * gives an unmarked freezer and a marked router.
 */
const circuits = (...marked: string[]): SpaceUpdate[] =>
  ['Freezer', 'Router'].map((name) => ({
    spaceId: name,
    panelId: 'main',
    name,
    alwaysOn: marked.includes(name),
    branch: { branchId: name, location: 'IN_PANEL' },
    capabilities: { branchAlwaysOnChange: { enabled: true } },
  })) as SpaceUpdate[];

const goBack = jest.spyOn(NavigationService, 'goBack').mockReturnValue(undefined);
const told = () => store.getState().alert.dropdown.type;
dropdownRef.current = {} as never;

beforeEach(() => {
  // Clearing forgets the recorded calls but keeps the implementations, so the screen still counts
  // as focused and goBack stays a stub.
  jest.clearAllMocks();
  jest.spyOn(console, 'debug').mockImplementation();
  store.dispatch(logout());
});

/** Marks the freezer, while another phone has marked the router. */
async function save(answer: Parameters<typeof serve>[0][string]) {
  store.dispatch(setSelectedBuilding({ buildingId: 'maple', mostUpstreamPanelId: 'main' }));
  store.dispatch(addOrUpdatePanelData({ panelId: 'main' }));
  store.dispatch(bulkUpdateSpacesData(circuits()));
  const multiPanels = [{ panelId: 'main', spaces: circuits('Router') }];
  const requests = serve({
    GetPanelSpacesAlwaysOnData: () => found({ building: { buildingId: 'maple', multiPanels } }),
    setAlwaysOnSpaces: answer,
  });
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={metrics}>
        <AlwaysOnCircuits />
      </SafeAreaProvider>
    </Provider>,
  );
  // The server's answer has to arrive before the press, so that the freezer is marked on top of
  // the router's mark.
  await act(settle);
  fireEvent.press(screen.getByRole('checkbox', { name: 'Freezer' }));
  const button = screen.getByRole('button', { name: 'Save circuits' });
  fireEvent.press(button);
  // The second press goes to the same button element found before the first, like a quick double
  // tap.
  fireEvent.press(button);
  await act(settle);
  return requests.filter(({ operation }) => operation === 'setAlwaysOnSpaces');
}

const saved = () => found({ spaces: [] });

test('a save is sent once, with the marks that another phone has set', async () => {
  const saves = await save(saved);
  // 'Router' can come only from the server's answer, since the store began with no marks.
  // 'Freezer' comes from the press.
  expect(saves.map(({ variables }) => variables)).toEqual([
    { panelId: 'main', spaceIds: ['Router', 'Freezer'] },
  ]);
  expect(told()).toBe('success');
  expect(goBack).toHaveBeenCalledTimes(1);
});

test('who has left without waiting stays where they went, and hears of it there', async () => {
  const answer = later();
  await save(answer.answer);
  // The save is still unanswered here. The next question about focus gets false, as if the user
  // had moved to another screen.
  mockFocus.mockReturnValueOnce(false);
  answer.arrive(saved());
  await act(settle);
  expect(goBack).not.toHaveBeenCalled();
  expect(told()).toBe('success');
});

test('a failure is told, and the screen stays', async () => {
  await save(() => refused());
  expect(told()).toBe('error');
  expect(goBack).not.toHaveBeenCalled();
});
