/*
 * Tests which of its views `PanelConnection` chooses, with the app's real reducer and GraphQL
 * answers set by `serve`. The two child screens are mocked as plain strings, so the rendered
 * output itself names the choice. The tests then change the served answers, emit `UPDATE` or put
 * fault messages in the store, and look at the choice again.
 */
import { configureStore, Tuple } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { found, refused, serve } from '@/shell/graphql/testServer';
import { clearAfterBuildingChange, setSelectedBuilding } from '@/store/building';
import { addOrUpdatePanelData, bulkUpdateMultiPanelsData } from '@/store/multiPanels';
import { rootReducer } from '@/store/rootReducer';
import { PanelConnection } from './PanelConnection';
import { PanelConnectionEvents, panelConnectionEventEmitter } from './panelConnectionEvents';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // There is no navigator here, so the focus effect runs as an ordinary one: on mount, with its
  // cleanup on unmount.
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
  // Without route params the screen falls back to the home's most upstream panel, 'main'.
  useRoute: () => ({ params: undefined }),
}));
jest.mock('./WifiConnectionsList', () => ({ WifiConnectionsList: () => 'networks' }));
jest.mock('./NoConnectionPanel', () => ({ NoConnectionPanel: () => 'access point' }));

/**
 * Without an argument the heartbeat still succeeds but the query is refused, which is how a check
 * ends without an answer.
 */
const answers = (isConnected?: boolean) => ({
  RequestPanelHeartBeat: () => ({ data: { requestPanelHeartbeat: true } }),
  getPanel: () => (isConnected === undefined ? refused() : found({ panelId: 'main', isConnected })),
});

beforeEach(() => void jest.spyOn(console, 'debug').mockImplementation());

const showsNow = (content: string) => waitFor(() => expect(screen.toJSON()).toBe(content));

/**
 * The empty tuple replaces the default middleware, so this store takes plain actions only.
 */
function setUpStore() {
  const store = configureStore({ reducer: rootReducer, middleware: () => new Tuple() });
  store.dispatch(setSelectedBuilding({ buildingId: 'maple', mostUpstreamPanelId: 'main' }));
  store.dispatch(addOrUpdatePanelData({ panelId: 'main' }));
  return store;
}

/**
 * The answers must be in place before rendering, since the check starts on mount. Passing the
 * store of an earlier `open` keeps what that screen has learned.
 */
function open(isConnected?: boolean, store = setUpStore()) {
  serve(answers(isConnected));
  render(
    <Provider store={store}>
      <PanelConnection />
    </Provider>,
  );
  return store;
}

const comeBack = () =>
  act(() => void panelConnectionEventEmitter.emit(PanelConnectionEvents.UPDATE));

test('shows the way that fits, and looks again when the app comes back', async () => {
  open(false);
  await showsNow('access point');
  serve(answers(true));
  comeBack();
  await showsNow('networks');
});

// With neither an answer nor a fault the state stays undefined, so the screen offers a retry
// instead of claiming that the panel is offline.
test('says nothing of a panel that nobody can tell about', async () => {
  open();
  expect(await screen.findByRole('alert')).toHaveTextContent(/could not be loaded/);
  serve(answers(false));
  fireEvent.press(screen.getByText('Try Again'));
  await showsNow('access point');
  // On the panel's own Wi-Fi the phone has no internet.
  serve({});
  comeBack();
  await showsNow('access point');
});

test('the steps to a lost panel stay open, and can be opened again, without internet', async () => {
  const store = open(false);
  await showsNow('access point');
  serve({});
  comeBack();
  expect(screen.toJSON()).toBe('access point');

  // A fault that reports the same loss must change nothing.
  tellFaults(store, 'PT_OFFLINE');
  screen.unmount();
  open(undefined, store);
  // Read without waiting: the steps must be there on the first render, before the new check can
  // end.
  expect(screen.toJSON()).toBe('access point');
});

/**
 * Called without codes it sends an empty list, which ends the panel's faults.
 */
const tellFaults = (store: ReturnType<typeof setUpStore>, ...messageCodes: string[]) =>
  act(() => {
    const faultMessages = messageCodes.map((messageCode) => ({ messageCode }));
    store.dispatch(
      bulkUpdateMultiPanelsData({ multipanelData: [{ panelId: 'main', faultMessages }] }),
    );
  });

// The query is refused, so the fault alone turns the missing answer into `false`. When the fault
// goes, the hook checks again by itself; no `UPDATE` is emitted here.
test('a fault alone leads to the steps, and its end leads on', async () => {
  const store = setUpStore();
  tellFaults(store, 'PT_DISCONNECTED_FROM_NETWORK');
  open(undefined, store);
  await showsNow('access point');
  serve(answers(true));
  tellFaults(store);
  await showsNow('networks');
});

// The first screen stored `false`. If that value outlived the end of the fault, the second screen
// would open with the steps instead of the alert.
test('a panel that has been heard again is not called lost without internet', async () => {
  const store = open(false);
  await showsNow('access point');
  screen.unmount();
  tellFaults(store, 'PT_OFFLINE');
  tellFaults(store);
  open(undefined, store);
  expect(await screen.findByRole('alert')).toHaveTextContent(/could not be loaded/);
});

// The screen is still mounted when the home changes. Its cleanup also dispatches an update for the
// panel, and that must not bring the removed entry back.
test('a change of home leaves no panel of the old home in the new one', async () => {
  const store = open(true);
  await showsNow('networks');
  expect(store.getState().multiPanels).toMatchObject([{ panelId: 'main', updatePanelState: true }]);
  act(() => void store.dispatch(clearAfterBuildingChange({ building: { buildingId: 'cedar' } })));
  expect(store.getState().multiPanels).toEqual([]);
});
