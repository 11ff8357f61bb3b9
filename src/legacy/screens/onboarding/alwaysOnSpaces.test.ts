/*
 * Checks the rules for listing circuits, changing their marks and explaining a locked one, and
 * then the saving of several panels in a row. The saving tests pass in a mocked dispatch and
 * getState along with a test server, so they can see what is sent and stored, and can switch homes
 * halfway.
 */
import { found, refused, serve } from '@/shell/graphql/testServer';
import { setBuildingData } from '@/store/building';
import { bulkUpdateSpacesData, type SpaceUpdate } from '@/store/spaces';
import { stateAfter } from '@/store/testing';
import {
  getDisabledReasonDropdownCopyKey,
  isAlwaysOnChangeAllowed,
  listAlwaysOnSpaces,
  setAlwaysOnSpaces,
} from './alwaysOnSpaces';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

const circuit = (name: string, alwaysOn = false, location = 'IN_PANEL') =>
  ({ spaceId: name, name, alwaysOn, branch: { branchId: name, location } }) as SpaceUpdate;

test('marked circuits come first, and only those in the panel are there', () => {
  // 'Feed' is marked but lies upstream, so it drops out. Names are compared in lower case: 'dryer'
  // comes before 'Oven', although a capital O would sort before a small d.
  const circuits = [
    circuit('Oven'),
    circuit('alarm', true),
    circuit('Router', true),
    circuit('Feed', true, 'UPSTREAM'),
    circuit('dryer'),
  ];
  const names = listAlwaysOnSpaces(circuits).map(({ name }) => name);
  expect(names).toEqual(['alarm', 'Router', 'dryer', 'Oven']);
});

// A missing capability counts as allowed, while a reason forbids the change even where enabled is
// true.
test.each([
  [{ enabled: true }, true],
  [undefined, true],
  [{ enabled: false }, false],
  [{ enabled: true, disabledReason: 'IS_SHEDDABLE_SET' as const }, false],
])('with %j the mark may change: %s', (branchAlwaysOnChange, expected) => {
  const capabilities = { branchAlwaysOnChange };
  expect(isAlwaysOnChangeAllowed({ ...circuit('Oven'), capabilities })).toBe(expected);
});

// The charger matters only for the load-managed reason. Any other reason, or none, gives the
// general text.
test.each([
  ['LOAD_MANAGED_APPLIANCE_TYPE', true, 'isWexoDrive'],
  ['LOAD_MANAGED_APPLIANCE_TYPE', false, 'isGenericLoadManaged'],
  ['IS_NEVER_BACKUP_SET', true, 'isNeverBackupOrIsShedable'],
  [undefined, false, 'isNeverBackupOrIsShedable'],
])('%s (charger: %s) is explained by %s', (reason, hasWexoDrive, key) => {
  expect(getDisabledReasonDropdownCopyKey(reason, hasWexoDrive)).toBe(key);
});

describe('saving', () => {
  const panels = ['main', 'garage'].map((panelId) => ({ panelId, spaceIds: [`${panelId}-1`] }));
  const dispatch = jest.fn();
  const getState = jest.fn(() => stateAfter(setBuildingData({ buildingId: 'maple' })));
  const onComplete = jest.fn();
  const onError = jest.fn();
  const save = () => setAlwaysOnSpaces({ dispatch, getState }, panels, onComplete, onError);

  beforeEach(() => {
    jest.clearAllMocks();
    jest.spyOn(console, 'debug').mockImplementation();
  });

  test('goes panel by panel and stores everything at the end', async () => {
    const requests = serve({
      setAlwaysOnSpaces: ({ panelId }) =>
        found({ spaces: [{ spaceId: `${panelId}-1`, alwaysOn: true, panel: { panelId } }] }),
    });
    await save();
    // The order counts in this comparison, so 'main' has to be sent before 'garage'.
    expect(requests.map(({ variables }) => variables)).toEqual(panels);
    const stored = panels.map(({ panelId }) => ({
      spaceId: `${panelId}-1`,
      alwaysOn: true,
      panelId,
    }));
    // Comparing the full list of calls proves a single update for both panels. It also rules out
    // the extra fetch of spaces, which is made only when the most upstream panel is off grid.
    expect(dispatch.mock.calls).toEqual([[bulkUpdateSpacesData(stored)]]);
    expect(onComplete).toHaveBeenCalled();
  });

  test('leaves another home alone that was opened meanwhile', async () => {
    serve({ setAlwaysOnSpaces: () => found({ spaces: [{ spaceId: 'main-1', panel: {} }] }) });
    const saving = save();
    // save has already read 'maple', because an async function runs up to its first await when
    // called. The comparison after the last panel therefore finds 'cedar' and skips the update.
    getState.mockReturnValue(stateAfter(setBuildingData({ buildingId: 'cedar' })));
    await saving;
    expect(dispatch).not.toHaveBeenCalled();
  });

  test.each([
    ['refuses', refused()],
    ['answers without its circuits', found(null)],
  ])('ends when a panel %s', async (_, answer) => {
    serve({
      // 'main' succeeds and 'garage' fails, which shows that circuits already saved for the first
      // panel aren't stored when a later one fails.
      setAlwaysOnSpaces: ({ panelId }) => (panelId === 'main' ? found({ spaces: [] }) : answer),
    });
    await save();
    // An empty answer becomes an error as well, so both cases report the panel at which the saving
    // stopped.
    expect(onError).toHaveBeenCalledWith(expect.any(Error), panels[1]);
    expect(dispatch).not.toHaveBeenCalled();
    expect(onComplete).not.toHaveBeenCalled();
  });
});
