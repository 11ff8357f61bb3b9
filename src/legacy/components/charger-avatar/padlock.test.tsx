/*
 * Presses the rendered padlock against a simulated home and reads the outcome from the store. The
 * store and its watcher are the app's own, while storage, alerts, the charging line and the
 * server's answers are replaced. A test starts a home, loads it, shows its chargers, presses, and
 * moves the fake clock until the padlock rests. All tests share one store, so the order of logging
 * out, selecting the home and loading matters.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { currentUser } from '@/legacy/api/operations/currentUser';
import { showAlertModal } from '@/shell/alertModal';
import { found, refused, serve } from '@/shell/graphql/testServer';
import { AuthService } from '@/shell/services/auth';
import { logout } from '@/store/app';
import { setSelectedBuilding } from '@/store/building';
import { updateMostUpstreamPanelData } from '@/store/multiPanels';
import { WexoDriveAvatarItem } from './WexoDriveAvatarItem';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/shell/alertModal', () => ({
  AlertModalTypes: {},
  ModalButtonType: {},
  showAlertModal: jest.fn(),
}));
// The line plays no part in these tests, which look at lock states, alerts and requests.
jest.mock('./ChargingLine', () => ({ ChargingLine: () => null }));

// The store starts a timer when it loads, so the fake timers have to be there before.
jest.useFakeTimers();
/**
 * An `import` would be evaluated before the fake timers are set up; `require` runs where it
 * stands.
 */
const { store, runWatcher } = require('@/store') as typeof import('@/store');
runWatcher(require('@/legacy/api/rootWatcher').root);

/**
 * Maps each charger's id to the state of its padlock. Comparing the whole object also proves that
 * no other charger has an entry.
 */
const locks = () =>
  Object.fromEntries(
    store
      .getState()
      .wexoDrive.lockAnimations.map(({ hardwareId, animationState }) => [
        hardwareId,
        animationState,
      ]),
  );
/**
 * The async form lets promises settle between timers, so answers can arrive and start further
 * timers while the clock moves.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * The index follows the order in which the chargers were rendered. The async `act` lets whatever
 * the press started run before the test goes on.
 */
const press = (index: number) =>
  act(async () => {
    const buttons = screen.getAllByTestId('lock-unlock-button-touchable');
    if (buttons[index]) fireEvent.press(buttons[index]);
  });

/** Simulates a home whose chargers lock and unlock as they are told. */
function startHome(...ids: string[]) {
  // The home's memory. The answers read it on each request, so a test that changes it changes what
  // the next load brings.
  const states = new Map(ids.map((id) => [id, 'UNLOCK']));
  const home = () =>
    found({
      userId: 'user',
      building: {
        buildingId: 'home',
        hasWexoDrive: true,
        multiPanels: [
          {
            panelId: 'main',
            state: 'ON_GRID',
            spaces: [...states].map(([hardwareId, hardwareState]) => ({
              spaceId: `${hardwareId}-circuit`,
              hasWexoDrive: true,
              appliances: [],
              hardware: [{ hardwareId, type: 'EV_CHARGER', wexoDrive: { hardwareState } }],
            })),
          },
        ],
      },
    });
  const answers = {
    CurrentUser: home,
    UserBranches: home,
    // Stores the new state before it answers, so the reading that follows a confirmed change
    // already finds it.
    setDriveHardwareState: ({ hardwareId, state }: Record<string, unknown>) => {
      states.set(String(hardwareId), String(state));
      return found(true);
    },
  };
  serve(answers);
  // `states` lets a test turn a lock or add a charger without the app's doing; `answers` lets it
  // serve the same home with one answer replaced.
  return { states, answers };
}

const load = async () => {
  store.dispatch(currentUser.getCurrentUser({ variables: { buildingId: 'home' } }));
  await wait(10);
};
const show = (...ids: string[]) =>
  render(
    <Provider store={store}>
      {ids.map((id) => (
        <WexoDriveAvatarItem key={id} hardwareId={id} isFlowAvatar={false} itemWidth={350} />
      ))}
    </Provider>,
  );

// The store outlives each test, so every one begins with a logout and selects the home afterwards.
// The alert's recorded calls are cleared because the tests count them.
beforeEach(() => {
  jest.spyOn(AuthService, 'getToken').mockResolvedValue('Bearer token');
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'debug').mockImplementation();
  jest.mocked(showAlertModal).mockClear();
  store.dispatch(logout());
  store.dispatch(setSelectedBuilding({ buildingId: 'home', mostUpstreamPanelId: 'main' }));
});

test('two chargers that are locked one after the other both come to rest locked', async () => {
  startHome('left', 'right');
  await load();
  show('left', 'right');
  await press(0);
  // After 600 ms the first charger is still loading, so the two changes overlap and each padlock
  // has to follow its own charger.
  await wait(600);
  await press(1);
  expect(locks()).toEqual({ left: 'LOADING', right: 'LOADING' });
  await wait(5000);
  expect(locks()).toEqual({ left: 'LOCKED', right: 'LOCKED' });
});

test('a charger that was added later has a padlock that works', async () => {
  const { states } = startHome('old');
  await load();
  states.set('new', 'UNLOCK');
  // The second load is what brings the new charger into the store, after the first one had already
  // set up the padlock of the old one.
  await load();
  show('new');
  await press(0);
  await wait(5000);
  expect(locks()).toEqual({ old: 'UNLOCKED', new: 'LOCKED' });
});

test('a padlock follows a lock that was turned elsewhere', async () => {
  const { states } = startHome('drive');
  await load();
  show('drive');
  states.set('drive', 'LOCK');
  await load();
  // There was no press and so no request to wait for: the padlock skips `LOADING` and goes
  // straight to the end of the movement.
  expect(locks()).toEqual({ drive: 'FINISHING_LOADING' });
  await wait(5000);
  expect(locks()).toEqual({ drive: 'LOCKED' });
});

// In the second row `undefined` takes the place of the handler, so the change gets no answer at
// all.
test.each([
  ['a refused lock says why', () => refused('The charger is updating'), /charger is updating/],
  ['a lock without an answer says that it may have turned', undefined, /may or may not/],
])('%s, once, and leaves the padlock as it was', async (_, setDriveHardwareState, words) => {
  const { answers } = startHome('drive');
  serve({ ...answers, setDriveHardwareState } as typeof answers);
  await load();
  show('drive');
  await press(0);
  await wait(5000);
  expect(locks()).toEqual({ drive: 'UNLOCKED' });
  const texts = jest.mocked(showAlertModal).mock.calls.map(([, { text }]) => text);
  // A list with exactly one entry checks the words and also that the alert came only once.
  expect(texts).toEqual([expect.stringMatching(words)]);
});

test('a charger that has locked shows it, though the home cannot be read again', async () => {
  const { answers } = startHome('drive');
  await load();
  // The change itself still succeeds and only the reading after it is refused, so `LOCKED` has to
  // come from the state that was asked for.
  serve({ ...answers, UserBranches: () => refused() } as typeof answers);
  show('drive');
  await press(0);
  await wait(5000);
  expect(locks()).toEqual({ drive: 'LOCKED' });
  expect(showAlertModal).not.toHaveBeenCalled();
});

test('from the moment of an outage nothing is sent', async () => {
  startHome('drive');
  await load();
  show('drive');
  act(() => void store.dispatch(updateMostUpstreamPanelData({ state: 'ISLANDED' })));
  // Forgets the requests made while loading, so that the check below sees only what the press
  // sends.
  jest.mocked(fetch).mockClear();
  await press(0);
  expect(showAlertModal).toHaveBeenCalledTimes(1);
  expect(fetch).not.toHaveBeenCalled();
  expect(locks()).toEqual({ drive: 'UNLOCKED' });
});
