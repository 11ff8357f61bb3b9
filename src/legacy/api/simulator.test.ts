/** @jest-environment node */

import { SentryService } from '@/core/crashReports';
import { currentEnv } from '@/platform/environment';
import { showGenericErrorAlert } from '@/shell/alerts';
import { runWatcher, store } from '@/store';
import { logout } from '@/store/app';
import { setSelectedBuilding } from '@/store/building';
import { Simulator } from '@/trait-client/testing/simulator';
import { waitUntil } from '@/trait-client/traitHelpers';
import { currentUser } from './operations/currentUser';
import { getAccountInformation } from './operations/getAccountInformation';
import { buildingList } from './operations/getBuildingList';
import { updateSpaceState } from './operations/updateSpaceState';
import { root } from './rootWatcher';

jest.mock('@/platform/storage');
jest.mock('@/shell/alerts');
jest.setTimeout(30_000);

runWatcher(root);

let simulator: Simulator;
let buildingId: string;

const until = (condition: () => boolean) => waitUntil(condition, 10, 10_000);
const circuits = () => Object.values(store.getState().spaces);
const email = 'sunny@example.com';

const poll = () =>
  store.dispatch(currentUser.currentUserStartPolling({ variables: { buildingId } }, 10));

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
  store.dispatch(currentUser.currentUserStopPolling());
});

afterAll(() => simulator.stop());

test('the first load shows the home as it is', async () => {
  const [home] = await simulator.state(email);
  expect(store.getState().building.name).toBe(home?.name);
  expect(circuits().map(({ spaceId }) => spaceId)).toEqual(
    home?.circuits.map(({ spaceId }) => spaceId),
  );
});

test.each([
  ['goes off, and stays off', true, 'DISABLED'],
  ['that must stay on is on again after the refusal', false, 'ACTIVE'],
])('a circuit %s', async (_, maySwitch, outcome) => {
  const circuit = circuits().find(
    ({ state, capabilities }) =>
      state === 'ACTIVE' && capabilities?.branchStateChange?.enabled === maySwitch,
  );
  const { spaceId = '', panelId = '' } = circuit ?? {};
  const stateOf = () => store.getState().spaces[spaceId]?.state;
  const ended = new Promise<void>((resolve) => {
    const variables = { panelId, spaceId, state: 'DISABLED' as const };
    store.dispatch(updateSpaceState({ variables, onComplete: resolve, onError: () => resolve() }));
  });
  expect(stateOf()).toBe('DISABLED');
  await ended;
  expect(stateOf()).toBe(outcome);
});

test('a poll ends with the fifth failure, and goes on when the homeowner asks for it', async () => {
  jest.mocked(showGenericErrorAlert).mockClear();
  await simulator.steer('faults', { service: 'graphql', status: 503, times: 5 });
  poll();
  await until(() => jest.mocked(showGenericErrorAlert).mock.calls.length > 0);
  const shown = store.getState();
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(store.getState()).toBe(shown);

  const [, tryAgain] = jest.mocked(showGenericErrorAlert).mock.calls[0] ?? [];
  store.dispatch((tryAgain as { action: { type: string } }).action);
  await until(() => store.getState().building !== shown.building);
});

test('a logout leaves nothing of the user, not even with an answer on its way', async () => {
  store.dispatch(getAccountInformation({ variables: { buildingId } }));
  await until(() => store.getState().user.email === email);
  const { name } = store.getState().building;
  store.dispatch(getAccountInformation({ variables: { buildingId } }));
  store.dispatch(logout());
  await new Promise((resolve) => setTimeout(resolve, 300));
  const left = JSON.stringify(store.getState());
  for (const trace of [buildingId, email, name]) expect(left).not.toContain(trace);
});
