/** @jest-environment node */

import type { UnknownAction } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import { waitUntil } from '@/core/utilities/waiting';
import { currentEnv } from '@/platform/environment';
import { showGenericErrorAlert } from '@/shell/alerts';
import { runWatcher, store } from '@/store';
import { logout } from '@/store/app';
import { setSelectedBuilding } from '@/store/building';
import type { SpaceControlState } from '@/store/enums';
import type { SpaceData } from '@/store/spaces';
import { Simulator } from '@/trait-client/testing/simulator';
import { currentUser } from './operations/currentUser';
import { getAccountInformation } from './operations/getAccountInformation';
import { getAllSpacesConsumption } from './operations/getAllSpacesConsumption';
import { buildingList } from './operations/getBuildingList';
import { getSingleSpaceConsumption } from './operations/getSingleSpaceConsumption';
import { spacesPriority } from './operations/getSpacesPriority';
import { updateSpace } from './operations/updateSpace';
import { updateSpaceState } from './operations/updateSpaceState';
import { root } from './rootWatcher';

// The storage and the alerts are automatic mocks, so the alerts can be counted. Jest lifts these
// calls above the imports, which is why the store already loads with the mocks.
jest.mock('@/platform/storage');
jest.mock('@/shell/alerts');
jest.setTimeout(30_000);

// The watchers must run before the first dispatch, since a saga misses actions sent earlier. All
// tests share this one store and run in order: a circuit that one test turns off is still off in
// the next.
runWatcher(root);

let simulator: Simulator;
let buildingId: string;

const until = (condition: () => boolean) => waitUntil(condition, 10, 10_000);
const circuits = () => Object.values(store.getState().spaces);
const email = 'sunny@example.com';

/**
 * Reads `buildingId` at the time of the call, so it must not be called before `beforeAll` has set
 * it.
 */
const poll = () =>
  store.dispatch(currentUser.currentUserStartPolling({ variables: { buildingId } }, 10));

// The order matters: the address is set before the first request, and the home's id comes from the
// list before anything asks for that home.
beforeAll(async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'debug').mockImplementation();
  jest.spyOn(SentryService, 'captureExceptionWithScope').mockImplementation();
  simulator = await Simulator.start(email);
  currentEnv.API_BASE_URL = `${simulator.address}/graphql`;
  currentEnv.USE_AWS_AUTH = true;

  store.dispatch(buildingList.getBuildingList({ buildingId: '' }));
  await until(() => Object.keys(store.getState().userBuildings).length > 0);
  buildingId = Object.keys(store.getState().userBuildings)[0] ?? '';
  store.dispatch(setSelectedBuilding({ buildingId, mostUpstreamPanelId: '' }));
  poll();
  await until(() => store.getState().app.finishedFirstDataLoad);
  // Without this, polls would go on refreshing the store while the next tests compare it.
  store.dispatch(currentUser.currentUserStopPolling());
});

afterAll(() => simulator.stop());

test('the first load shows the home as it is', async () => {
  const [home] = await simulator.state(email);
  expect(store.getState().building.name).toBe(home?.name);
  // The order of the circuits counts too, not just which ones there are.
  expect(circuits().map(({ spaceId }) => spaceId)).toEqual(
    home?.circuits.map(({ spaceId }) => spaceId),
  );
});

/**
 * Undefined if the circuit says nothing about its capabilities. The strict comparison with true or
 * false below then passes over that circuit.
 */
const mayBeSwitched = ({ capabilities }: SpaceData) => capabilities?.branchStateChange?.enabled;
const stateOf = (spaceId: string) => store.getState().spaces[spaceId]?.state;

/** Presses the circuit's switch, and waits until the switching has ended. */
function turn({ panelId, spaceId }: SpaceData, state: SpaceControlState) {
  // A refusal resolves as well, so that a test can look at the state after it. If neither callback
  // came, the promise would stay open until the test times out.
  return new Promise<void>((resolve) => {
    const variables = { panelId, spaceId, state };
    store.dispatch(updateSpaceState({ variables, onComplete: resolve, onError: () => resolve() }));
  });
}

/** Asks, and lets the service's answer arrive only when the test says so. */
function holdNextAnswer(ask: () => void) {
  // Taken before the spy is set, so that the held request still goes out. In later cases this may
  // be the spy itself, whose one-time implementation is used up by then, so the call passes
  // through.
  const { fetch } = globalThis;
  return new Promise<() => void>((onAnswer) => {
    // Holds one request. Those that follow, such as the switching itself, pass freely.
    jest.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...request) => {
      const answer = await fetch(...request);
      // Hands `letArrive` to the test once the service has answered, then keeps the answer back
      // until the test calls it.
      await new Promise<void>((letArrive) => onAnswer(letArrive));
      return answer;
    });
    // Asks after the spy is in place, or the request could slip past it.
    ask();
  });
}

test.each([
  ['goes off, and stays off', true, 'DISABLED'],
  ['that must stay on stays on', false, 'ACTIVE'],
])('a circuit %s', async (_, maySwitch, outcome) => {
  const circuit = circuits().find(
    (one) => one.state === 'ACTIVE' && mayBeSwitched(one) === maySwitch,
  );
  if (!circuit) throw new Error('The home has no such circuit');
  await turn(circuit, 'DISABLED');
  expect(stateOf(circuit.spaceId)).toBe(outcome);
});

// Each function gets the circuit, and some pass it on whole as the variables. The long interval
// for priorities keeps a second poll out of the test.
test.each<[string, (circuit: SpaceData) => UnknownAction]>([
  ['what all circuits used', () => getAllSpacesConsumption({ variables: { buildingId } })],
  ['what it used', (variables) => getSingleSpaceConsumption({ variables })],
  [
    'priorities',
    (variables) => spacesPriority.getSpacesPriorityStartPolling({ variables }, 60_000),
  ],
  [
    'its new name',
    ({ panelId, spaceId }) => updateSpace({ variables: { panelId, spaceId, name: 'Den' } }),
  ],
])('a late answer about %s leaves a switch as it was pressed since', async (_, ask) => {
  // Each of these four cases turns off another circuit, and the test above has turned off one. The
  // home therefore needs five that are on and may be switched.
  const circuit = circuits().find((one) => one.state === 'ACTIVE' && mayBeSwitched(one));
  if (!circuit) throw new Error('No circuit is on');
  // From here on the answer exists, and it was made while the circuit was still on.
  const letArrive = await holdNextAnswer(() => store.dispatch(ask(circuit)));
  await turn(circuit, 'DISABLED');
  letArrive();
  // The expected outcome is that nothing changes, so there is no condition to wait for, just time
  // for the answer to be handled.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(stateOf(circuit.spaceId)).toBe('DISABLED');
});

test('a poll tells of the fifth failure, and goes on when the service answers again', async () => {
  // Calls left from earlier would end the wait below at once.
  jest.mocked(showGenericErrorAlert).mockClear();
  await simulator.steer('faults', { service: 'graphql', status: 503 });
  poll();
  await until(() => jest.mocked(showGenericErrorAlert).mock.calls.length > 0);
  // Taken while the service still fails, so a different object later means that an answer has come
  // through.
  const { building } = store.getState();
  await simulator.steer('faults', { service: 'graphql', times: 0 });
  await until(() => store.getState().building !== building);
  expect(showGenericErrorAlert).toHaveBeenCalledTimes(1);
});

test('a logout leaves nothing of the user, not even with an answer on its way', async () => {
  store.dispatch(getAccountInformation({ variables: { buildingId } }));
  // Makes sure that there is something to remove. Otherwise the test would pass with a store that
  // never held the email.
  await until(() => store.getState().user.email === email);
  // Read now, because the logout is expected to clear it.
  const { name } = store.getState().building;
  store.dispatch(getAccountInformation({ variables: { buildingId } }));
  // Follows the request without an await, so the answer cannot arrive before the logout.
  store.dispatch(logout());
  await new Promise((resolve) => setTimeout(resolve, 300));
  // As text, the whole state can be searched, whichever slice a trace may be in.
  const left = JSON.stringify(store.getState());
  for (const trace of [buildingId, email, name]) expect(left).not.toContain(trace);
});
