/*
 * Dispatches saves through the root watcher and counts the GraphQL requests that come out, to show
 * that a later save waits for the earlier one's answer. A held answer keeps the first request open
 * while the second save is dispatched. One store and one running watcher serve all the cases, so
 * state carries over between them.
 */
import { currentEnv } from '@/platform/environment';
import { identity } from '@/platform/identity';
import { found, later, serve, settle } from '@/shell/graphql/testServer';
import { getAccessToken } from '@/shell/services/accessToken';
import { changeUser } from '@/shell/signOut';
import { runWatcher, store } from '@/store';
import { logout } from '@/store/app';
import { setSelectedBuilding } from '@/store/building';
import { root } from '../rootWatcher';
import { updateRoom } from './rooms';
import { setPanelDriveChargeConfig } from './setPanelDriveChargeConfig';
import { updateSpace } from './updateSpace';
import { updateSpacePriority } from './updateSpacePriority';

jest.mock('@/shell/services/accessToken');
jest.mock('@/platform/storage');

jest.useFakeTimers();
runWatcher(root);
store.dispatch(setSelectedBuilding({ buildingId: 'home', mostUpstreamPanelId: 'main' }));

const oven = { panelId: 'main', spaceId: 'oven' };
const garage = { buildingId: 'home', roomId: 'garage' };

beforeEach(() => {
  jest.mocked(getAccessToken).mockResolvedValue('Bearer token');
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'debug').mockImplementation();
});

/**
 * Dispatched twice, it carries the same roomId both times, the key by which updateRoomWatcher
 * tells saves apart.
 */
const saveArea = updateRoom({ variables: { ...garage, spaceIds: ['oven'] } });

test.each([
  ['an Area', 'updateRoom', saveArea],
  ["a circuit's name", 'updateSpace', updateSpace({ variables: { ...oven, name: 'Stove' } })],
  [
    "a circuit's priority",
    'setSpacePriority',
    updateSpacePriority({ variables: { ...oven, offGridPriority: 'HIGH' } }),
  ],
  [
    "the charger's mode",
    'setPanelDriveChargeConfig',
    setPanelDriveChargeConfig({ panelId: 'main', chargeMode: 'SPEED_FAST' }),
  ],
])('%s: a save never overtakes the one before', async (_, operation, save) => {
  const slow = later();
  const requests = serve({ [operation]: slow.answer });
  // Filters anew at each call, because requests grows as the sagas run.
  const sent = () => requests.filter((request) => request.operation === operation);

  store.dispatch(save);
  await settle();
  store.dispatch(save);
  await settle();
  expect(sent()).toHaveLength(1);
  // The first save fails here, so the count going from 1 to 2 also shows that a failure doesn't
  // hold up the next save.
  slow.arrive({ status: 503 });
  await settle();
  expect(sent()).toHaveLength(2);
});

test('a save that has waited over a log-out never goes out in the next name', async () => {
  jest.replaceProperty(currentEnv, 'USE_AWS_AUTH', true);
  const renew = jest.spyOn(identity, 'renewAccessToken').mockResolvedValue('of the next user');
  const slow = later();
  // The first request hangs, the second is refused with 401, and any further one would succeed, so
  // a retry would show up as a third request.
  const answers = [slow.answer, () => ({ status: 401 })];
  const requests = serve({ updateRoom: () => answers.shift()?.() ?? found(null) });
  for (const save of [saveArea, saveArea]) {
    store.dispatch(save);
    await settle();
  }
  // The user changes while the first answer is still outstanding, so the second save is still
  // waiting at that moment.
  store.dispatch(logout());
  changeUser();
  slow.arrive(found(null));
  await settle();
  expect(requests).toHaveLength(2);
  expect(renew).not.toHaveBeenCalled();
});
