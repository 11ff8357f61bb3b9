import { found, later, serve, settle } from '@/shell/graphql/testServer';
import { getAccessToken } from '@/shell/services/accessToken';
import { runWatcher, store } from '@/store';
import { setSelectedBuilding } from '@/store/building';
import { dropdownRef } from '@/store/dropdownAlert';
import { bulkUpdateSpacesData } from '@/store/spaces';
import { updateSpace, updateSpaceWatcher } from './updateSpace';

jest.mock('@/shell/services/accessToken');
jest.mock('@/platform/storage');

jest.useFakeTimers();
runWatcher(updateSpaceWatcher);
store.dispatch(setSelectedBuilding({ buildingId: 'home', mostUpstreamPanelId: 'main' }));

beforeEach(() => void jest.mocked(getAccessToken).mockResolvedValue('Bearer token'));

test('only the next rename of the same circuit ends the wait for a rename', async () => {
  const circuits = ['oven', 'pump'].map((spaceId) => ({ spaceId, panelId: 'main' }));
  store.dispatch(bulkUpdateSpacesData(circuits));
  const slow = { Stove: later(), Cooker: later() };
  serve({
    // Only the two oven names wait for a manual arrival. A save of appliances has no name, so it
    // is answered at once, as is "Well".
    updateSpace: ({ spaceId, name }) =>
      slow[name as keyof typeof slow]?.answer() ?? found({ spaceId }),
  });
  const told: string[] = [];
  const save = async (spaceId: string, change: { name?: string; appliances?: [] }) => {
    const variables = { panelId: 'main', spaceId, ...change };
    const onComplete = () => told.push(change.name ?? 'appliances');
    store.dispatch(updateSpace({ variables, onComplete, onEnd: jest.fn() }));
    await settle();
  };

  await save('oven', { name: 'Stove' });
  await save('oven', { name: 'Cooker' });
  await save('oven', { appliances: [] });
  await save('pump', { name: 'Well' });
  // The newer answer arrives first, so a "Stove" still being handled would overwrite "Cooker" at
  // the end.
  for (const name of ['Cooker', 'Stove'] as const) {
    slow[name].arrive(found({ spaceId: 'oven', name }));
    await settle();
  }
  // "Stove" is missing because "Cooker" has the same key, "oven name". The keys "oven appliances"
  // and "pump name" end nothing.
  expect(told).toEqual(['appliances', 'Well', 'Cooker']);
  expect(store.getState().spaces.oven?.name).toBe('Cooker');
});

test('a circuit that the cloud knows nothing of was not saved', async () => {
  dropdownRef.current = {} as never;
  // An empty answer is no failed request: the worker itself turns it into a refusal.
  serve({ updateSpace: () => found(null) });
  const [onComplete, onError] = [jest.fn(), jest.fn()];
  const variables = { panelId: 'main', spaceId: 'oven', name: 'Stove' };
  store.dispatch(updateSpace({ variables, onComplete, onError, onEnd: jest.fn() }));
  await settle();
  expect(store.getState().alert.dropdown.message).toMatch('Changes not saved');
  expect([onComplete, onError].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
});
