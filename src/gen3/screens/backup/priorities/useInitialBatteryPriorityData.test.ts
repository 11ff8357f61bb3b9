/*
 * Runs the battery priorities hook against the real app state and trait store, with only the
 * storage and the command request mocked. Breakers are put into the store as a panel would report
 * them, and moves are made through the hook's press handler. Sent commands wait in mockCommands
 * until a test accepts or refuses them by index, which lets answers come late or out of order. The
 * expected arrays list switch load numbers per bucket, from left to right.
 */
import { act, renderHook } from '@testing-library/react-native';
import { appState } from '@/gen3/state/appState';
import { OnPhone } from '@/gen3/state/testing';
import { clearTraits, putBreaker, putMetric, putTrait } from '@/gen3/state/traits/testing';
import {
  StateOfEnergyTrait_StateOfEnergyMetric as StateOfEnergyMetric,
  StateOfEnergyTrait,
} from '@/messages/io/wexo/traits/backup/backup';
import {
  type SwitchLoadManagementTrait_DisconnectReason as DisconnectReason,
  SwitchLoadManagementConfig_Backup_Priority as Priority,
  SwitchLoadManagementConfig_ShedPolicy as ShedPolicy,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { GridState, SwitchState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import { ControlFunctionSource } from '@/messages/io/wexo/traits/common/load_management/load_management';
import { SiteTrait } from '@/messages/io/wexo/traits/site/site';
import { doubtStates } from '@/trait-client/gen3/currentStates';
import type { getUpdateBackupPriorityRequestArgs } from './backupPriorityCommand';
import { BUCKETS } from './bucketsData';
import { useInitialBatteryPriorityData } from './useInitialBatteryPriorityData';

/**
 * Keeps the promise's two callbacks beside the arguments, so a test can settle the command
 * whenever it likes.
 */
interface Command {
  sent: ReturnType<typeof getUpdateBackupPriorityRequestArgs>;
  resolve: (answer?: unknown) => void;
  reject: (error: Error) => void;
}

/**
 * Jest lifts jest.mock above the imports and lets its factory refer to outside variables only if
 * their names begin with mock.
 */
const mockCommands: Command[] = [];

jest.mock('@/platform/storage');
// A command stays pending until its test settles it, as it would with a slow panel.
jest.mock('@/trait-client/gen3/queries/traitMutations', () => ({
  useSwitchLoadManagementTraitCommandRequest: () => ({
    mutateAsync: (sent: Command['sent']) =>
      new Promise((resolve, reject) => mockCommands.push({ sent, resolve, reject })),
  }),
}));

/**
 * Stands for a report from the panel. Storing the same tab again changes that breaker.
 */
const store = (
  tab: number,
  priority: Priority,
  shedPolicy = ShedPolicy.IS_SHEDDABLE,
  panelId = 'panel',
) =>
  act(async () => {
    putBreaker(panelId, tab, { load: { config: { shedPolicy, backup: { priority } } } });
  });
/**
 * Indexes follow the order of sending, starting at 0 in each test.
 */
const accept = (command: number) => act(async () => mockCommands[command]?.resolve());
const refuse = (command: number) => act(async () => mockCommands[command]?.reject(new Error('No')));

/** Calls the hook, and then lets the panel's breakers arrive one by one. */
async function open() {
  const { result } = await renderHook(useInitialBatteryPriorityData, { wrapper: OnPhone });
  // Breaker 1 is always on, so it is fixed in the first bucket despite its low priority. Breaker 4
  // is never backed up and so is fixed in the last one.
  await store(1, Priority.LOW, ShedPolicy.IS_ALWAYS_ON);
  await store(2, Priority.HIGH);
  await store(3, Priority.HIGH);
  await store(4, Priority.NEVER_BACKUP);
  await store(5, Priority.NOT_ESSENTIAL);
  return {
    // Shows bare load numbers, so breakers of two panels can look alike here.
    shown: () =>
      BUCKETS.map((name) =>
        result.current.bucketsData[name].map((item) => item.switchLoadInstanceId),
      ),
    moveRight: (id: number, panelId = 'panel') =>
      act(async () => void result.current.handleBucketItemPress(`${panelId}/${id}`, 'right')),
  };
}

beforeEach(() => {
  clearTraits();
  // Empties the array in place, because the mock holds on to this same array.
  mockCommands.length = 0;
  const { setKnownSitesIds, setSiteResource } = appState.getState().siteState;
  const panel = { drives: {}, backupSystems: {}, solarSystems: {} };
  setKnownSitesIds(['site']);
  // Two panels with no battery: unless a test says otherwise, no charge is reported.
  setSiteResource('site', { name: 'Home', panels: { panel, guest: panel } });
  jest.spyOn(console, 'error').mockImplementation();
});

test('the buckets fill when the panel arrives, fixed breakers last, and then hold still', async () => {
  const { shown } = await open();
  // Breaker 1 arrived first but stands last, behind the movable 2 and 3.
  expect(shown()).toEqual([[2, 3, 1], [], [5, 4]]);
  await store(2, Priority.LOW);
  // A new priority that no one asked for on this screen moves nothing under the user's finger.
  expect(shown()).toEqual([[2, 3, 1], [], [5, 4]]);
});

test('a breaker made critical meanwhile joins the fixed ones, and a move under way stays', async () => {
  const { shown, moveRight } = await open();
  await moveRight(2);
  await store(5, Priority.NOT_ESSENTIAL, ShedPolicy.IS_ALWAYS_ON);
  // Breaker 5 goes to the end of the first bucket. Breaker 2 stays in the middle though its stored
  // priority is still HIGH, as its command is unanswered.
  expect(shown()).toEqual([[3, 1, 5], [2], [4]]);
});

test('moved twice with the first command refused, it stays where the second put it', async () => {
  const { shown, moveRight } = await open();
  await moveRight(2);
  await moveRight(2);
  // The first command asked for the middle bucket, but the second has already replaced that aim,
  // so its refusal changes nothing.
  await refuse(0);
  expect(shown()).toEqual([[3, 1], [], [5, 4, 2]]);
  await store(2, Priority.NOT_ESSENTIAL);
  await accept(1);
  // Breaker 2 keeps its place after the fixed 4, where the move put it; sorting afresh would place
  // it before 4.
  expect(shown()).toEqual([[3, 1], [], [5, 4, 2]]);
});

test('moved twice with both refused, it goes all the way back, and no other with it', async () => {
  const { shown, moveRight } = await open();
  await moveRight(2);
  await moveRight(2);
  await moveRight(3);
  // The later command is refused first, so the way back can't rely on answers coming in the order
  // of sending.
  await refuse(1);
  await refuse(0);
  // Breaker 2 returns to the end of its old bucket, not to its old place, and 3 keeps its own
  // pending move.
  expect(shown()).toEqual([[1, 2], [3], [5, 4]]);
  // Two moves of 2 and one of 3: going back sends no command.
  expect(mockCommands).toHaveLength(3);
});

test('a command that takes effect after its time-out moves the breaker after all', async () => {
  const { shown, moveRight } = await open();
  await moveRight(2);
  await refuse(0);
  expect(shown()).toEqual([[3, 1, 2], [], [5, 4]]);
  // The same report moved nothing in the first test. Here it follows a refused move of this
  // breaker, so it is taken as the outcome of that move.
  await store(2, Priority.LOW);
  expect(shown()).toEqual([[3, 1], [2], [5, 4]]);
});

test('a second panel may come late, and has breakers of the same numbers', async () => {
  const { shown, moveRight } = await open();
  await moveRight(2);
  await store(2, Priority.HIGH, ShedPolicy.IS_SHEDDABLE, 'guest');
  // The 2 in the first bucket is the guest panel's; the one in the middle is the first panel's,
  // whose move must survive the late arrival.
  expect(shown()).toEqual([[3, 1, 2], [2], [5, 4]]);

  await moveRight(2, 'guest');
  expect(shown()).toEqual([
    [3, 1],
    [2, 2],
    [5, 4],
  ]);
  const addressed = mockCommands.map(
    ({ sent }) => sent.instanceMetadata.instanceMetadata?.resourceId?.id,
  );
  // Both commands name load 2, so the resource id alone tells the panels apart.
  expect(addressed).toEqual(['panel', 'guest']);
  await refuse(1);
  // Only the guest's breaker goes back, which shows that the refusal is matched by panel as well
  // as by number.
  expect(shown()).toEqual([[3, 1, 2], [2], [5, 4]]);
});

const { OPEN, CLOSED } = SwitchState;

// No battery reports a charge here, so the title depends on the breakers alone. The middle bucket
// is called unavailable only if all its switches are open and an outage opened at least one.
test.each([
  ['no breaker that it turns off', [], 'Available until 50% battery'],
  ['none of them off', [CLOSED, CLOSED], 'Available until 50% battery'],
  ['one that may be live', [OPEN, SwitchState.UNKNOWN], 'Available until 50% battery'],
  ['all of them off', [OPEN, OPEN], 'Unavailable now'],
])('in an outage without a word of the battery, with %s', async (_, switches, title) => {
  const { result } = await renderHook(useInitialBatteryPriorityData, { wrapper: OnPhone });
  const titleNow = () => result.current.bucketsMetaData.partiallyAvailable.title;
  const backup = { priority: Priority.LOW };
  const byOutage: DisconnectReason = {
    reason: {
      oneofKind: 'controlFunctionSource',
      controlFunctionSource: ControlFunctionSource.BACKUP,
    },
  };
  await act(async () => {
    putTrait('site', SiteTrait, { gridState: GridState.DOWN });
    // Lets the second panel be heard too, since the breakers' state is used only when no panel is
    // unheard. Being always on, this breaker doesn't count among the low-priority ones.
    putBreaker('guest', 1, { load: { config: { shedPolicy: ShedPolicy.IS_ALWAYS_ON } } });
    for (const [tab, switchState] of switches.entries()) {
      // An open switch alone isn't enough; the reason shows that the backup control turned it off.
      const disconnectReasons = switchState === OPEN ? [byOutage] : [];
      const config = { shedPolicy: ShedPolicy.IS_SHEDDABLE, backup };
      putBreaker('panel', tab, { load: { config, switchState, disconnectReasons } });
    }
  });
  expect(titleNow()).toBe(title);

  // What a panel reported before a lost connection may have changed since.
  await act(async () => doubtStates(['panel']));
  // Doubt about one panel suffices to drop the breakers' evidence, even in the row where all were
  // off.
  expect(titleNow()).toBe('Available until 50% battery');
});

test('what may have come back since isn’t called unavailable', async () => {
  const battery = { connectionType: 'downstreamFeeder' as const, circuitDetails: [] };
  const panel = { drives: {}, backupSystems: { battery }, solarSystems: {} };
  // Replaces the site's panels with a single one that has a battery, so this time the charge
  // decides.
  appState.getState().siteState.setSiteResource('site', { name: 'Home', panels: { panel } });
  putTrait('site', SiteTrait, { gridState: GridState.DOWN });
  putTrait('battery', StateOfEnergyTrait);
  // 400 is 40%, below the border of 500, hence the unavailable title.
  putMetric('battery', StateOfEnergyMetric, { soe: { availableOnGridUsableEnergyDecipct: 400 } });
  const { result } = await renderHook(useInitialBatteryPriorityData, { wrapper: OnPhone });
  const titleNow = () => result.current.bucketsMetaData.partiallyAvailable.title;
  expect(titleNow()).toBe('Unavailable now');
  await act(async () => doubtStates());
  // With the states in doubt the 400 no longer counts, and no breaker is known to be off, so the
  // title falls back to the available one.
  expect(titleNow()).toBe('Available until 50% battery');
});
