/*
 * Checks how the board lays out its cards as the panel's circuits change, which time estimates a
 * card gets, and how a tap is answered. Layouts are compared as short strings from `drawn`, so one
 * expectation shows column, order and slot together. The board tests replace `panel.circuits` and
 * then call `followStore` or `settle`, because the board reads its circuits through a callback.
 * The estimate and tap tests call plain functions with a base object, over which each row spreads
 * its differences.
 */
import type { SpaceData } from '@/store/spaces';
import { createBoard } from './board';
import { answerTap, type Tap } from './cards/tapConditions';
import { getChangingPriorityEstimations } from './estimations';
import { COLUMN_PITCH, utilsObject } from './layout';
import {
  calculateCircuitPositions,
  cardsOf,
  changePriorityPositions,
  type Positions,
  swapPrioritiesPositions,
} from './positions';

/**
 * The name doubles as `spaceId`, which is why the layouts below can be written with names. A
 * circuit is movable and no charger unless the options say otherwise.
 */
const circuit = (
  name: string,
  offGridPriority: SpaceData['offGridPriority'],
  { enabled = true, hasWexoDrive = false } = {},
): SpaceData => ({
  spaceId: name,
  panelId: 'main',
  name,
  offGridPriority,
  hasWexoDrive,
  capabilities: { branchPriorityChange: { enabled } },
});

/** Each card with its slot: "A0 B1 | C0 | ". */
const drawn = (positions: Positions) =>
  (['HIGH', 'LOW', 'NON_ESSENTIAL'] as const)
    .map((column) =>
      cardsOf(positions, column)
        .map((id) => `${id}${positions[id]?.index}`)
        .join(' '),
    )
    .join(' | ');

describe('the board', () => {
  // Listed out of name order, so that a sorted layout (A0 B1) can be told from one in store order
  // (B0 A1). X has the priority UNKNOWN and appears in none of the drawn columns.
  const home = (d: SpaceData['offGridPriority'] = 'LOW') => [
    circuit('B', 'HIGH'),
    circuit('A', 'HIGH'),
    circuit('E', 'LOW'),
    circuit('D', d),
    circuit('C', 'LOW'),
    circuit('X', 'UNKNOWN'),
  ];
  // The board gets a function, not the array, so a test can assign `panel.circuits` later and the
  // board sees it at its next call. `before` keeps the first layout object for identity checks.
  const open = (circuits: SpaceData[]) => {
    const panel = { circuits };
    const board = createBoard(() => panel.circuits);
    const before = board.getState().spacesPosition;
    return { panel, board, before, shown: () => drawn(board.getState().spacesPosition) };
  };

  // Capital letters sort before small ones here: Beta comes ahead of alpha. Among the circuits
  // that can't be moved, the charger Van still precedes Locked.
  test('chargers come first, and what cannot be moved last', () => {
    const { shown } = open([
      circuit('Locked', 'LOW', { enabled: false }),
      circuit('Van', 'LOW', { enabled: false, hasWexoDrive: true }),
      circuit('alpha', 'LOW'),
      circuit('Beta', 'LOW'),
      circuit('Zeta', 'LOW', { hasWexoDrive: true }),
    ]);
    expect(shown()).toBe(' | Zeta0 Beta1 alpha2 Van3 Locked4 | ');
  });

  // An empty board has no order worth keeping, so the late circuits get the sorted first layout
  // instead of store order.
  test('circuits that arrive after the screen has opened are sorted too', () => {
    const { panel, board, shown } = open([]);
    panel.circuits = home();
    board.followStore();
    expect(shown()).toBe('A0 B1 | C0 D1 E2 | ');
  });

  // Equal priorities in a new array must return the very same layout object, hence `toBe`. Once D
  // changes column, the old layout no longer agrees and the cards are laid out in store order,
  // unsorted: B0 A1.
  test('a new reading moves no card, and a change from elsewhere does', () => {
    const { panel, board, before, shown } = open(home());
    panel.circuits = home();
    board.followStore();
    expect(board.getState().spacesPosition).toBe(before);
    panel.circuits = home('NON_ESSENTIAL');
    board.followStore();
    expect(shown()).toBe('B0 A1 | E0 C1 | D0');
  });

  // In the first row the panel's answer agrees with `moved`, in the second with `before`. In the
  // third, N is in neither layout, so both are dropped and a new one is made in store order.
  test.each([
    ['accepted, the card stays on top', home('HIGH'), 'D0 A1 B2 | C0 E1 | '],
    ['refused, it is back in its slot', home(), 'A0 B1 | C0 D1 E2 | '],
    [
      'answered with a new circuit, that gets a slot',
      [...home('HIGH'), circuit('N', 'LOW')],
      'B0 A1 D2 | E0 C1 N2 | ',
    ],
  ])('a move is %s', (_, answer, expected) => {
    const { panel, board, before, shown } = open(home());
    const moved = changePriorityPositions(before, 'D', 'HIGH');
    board.setState({ spacesPosition: moved, isLoading: true, modalVisible: true });
    // The panel still has D in LOW at this point. `isLoading` makes the board busy, so this call
    // must leave the moved layout alone.
    board.followStore();
    expect(shown()).toBe('D0 A1 B2 | C0 E1 | ');

    panel.circuits = answer;
    // The order of the layouts matters: `settle` takes the first one that agrees with the panel,
    // here the moved one before the old one.
    board.settle('D', moved, before);
    expect(shown()).toBe(expected);
    expect(board.getState()).toMatchObject({ isLoading: false, modalVisible: false });
  });

  // A leaves slot 0 of HIGH and E slot 2 of LOW; each takes the other's column and index, while B,
  // C and D stay.
  test('a swap exchanges two slots and no other', () => {
    expect(drawn(swapPrioritiesPositions(open(home()).before, 'A', 'E'))).toBe(
      'E0 B1 | C0 D1 A2 | ',
    );
  });
});

describe('the estimates', () => {
  // The total is twice the remaining time, so a result based on a full charge is recognisable by
  // its doubled figures.
  const lasting = (minutes: number) => ({
    totalTimeRemaining: minutes * 60_000,
    totalTime: minutes * 120_000,
  });
  const battery = {
    isChargeUnknown: false,
    batteryPercentage: 50,
    backupReserve: 20,
    isFullCharge: false,
  };

  // Each pair holds the estimate for the column to the left, then to the right. LOW with 600
  // minutes left gives 600 - 475 = 125 minutes (2h 5m) and 1500 - 600 = 900 (15h 0m); on a full
  // charge both double. `undefined` means no column on that side, and an empty string means not
  // known yet. A negative difference, as 600 - 700, ends at 0m.
  test.each([
    ['LOW', 600, {}, ['2h 5m', '15h 0m']],
    ['LOW', 600, { isFullCharge: true }, ['4h 10m', '1d 6h']],
    ['HIGH', 475, {}, [undefined, '2h 5m']],
    ['NON_ESSENTIAL', 1500, {}, ['15h 0m', undefined]],
    ['HIGH', 700, {}, [undefined, '0m']],
    ['HIGH', 475, { batteryPercentage: 15 }, ['0m', '0m']],
    ['HIGH', 475, { batteryPercentage: 0, backupReserve: 0 }, [undefined, '2h 5m']],
    ['HIGH', 475, { batteryPredictions: null }, ['0m', '0m']],
    ['HIGH', 475, { isChargeUnknown: true, batteryPredictions: undefined }, [undefined, '']],
    ['NON_ESSENTIAL', 475, { isChargeUnknown: true, batteryPercentage: 0 }, ['', undefined]],
  ] as const)('%s, with %i minutes left and %j', (priority, minutes, differences, expected) => {
    const batteryTimeRemainingPossibilities = {
      HIGH: lasting(475),
      LOW: lasting(600),
      NON_ESSENTIAL: lasting(1500),
    };
    expect(
      getChangingPriorityEstimations(
        { ...circuit('A', priority), batteryTimeRemainingPossibilities },
        { ...battery, batteryPredictions: lasting(minutes), ...differences },
      ),
    ).toEqual(expected);
  });

  // Without `batteryTimeRemainingPossibilities` there is nothing to compare with, so the answer is
  // an empty string and not 0m.
  test('promise nothing before the panel has told them', () => {
    const predicted = { ...battery, batteryPredictions: lasting(600) };
    expect(getChangingPriorityEstimations(circuit('A', 'HIGH'), predicted)).toEqual([
      undefined,
      '',
    ]);
  });
});

describe('a tap', () => {
  // The first must-have is locked and the others can be moved, so `must 1` is the first one a tap
  // can try to move.
  const withMustHaves = (count: number) =>
    calculateCircuitPositions([
      ...Array.from({ length: count }, (_, n) => circuit(`must ${n}`, 'HIGH', { enabled: n > 0 })),
      circuit('nice', 'LOW'),
      circuit('car', 'NON_ESSENTIAL'),
    ]);
  // By itself this is a tap to the left on a LOW card, with the LOW column in view and nine
  // must-haves already there, which gives `warn`.
  const tap: Tap = {
    spaceId: 'nice',
    step: -1,
    enable: true,
    spacesPosition: withMustHaves(9),
    showBrownoutAlert: true,
    wexoDrivesBackupInformation: {},
    horizontalScrollPosition: COLUMN_PITCH,
  };
  // The car is in the last column and that column is in view; `other` is the priority of the
  // second charger, the van.
  const onCar = (other: SpaceData['offGridPriority']): Partial<Tap> => ({
    spaceId: 'car',
    horizontalScrollPosition: 2 * COLUMN_PITCH,
    wexoDrivesBackupInformation: {
      car: { offGridPriority: 'NON_ESSENTIAL' },
      van: { offGridPriority: other },
    },
  });

  // Some rows fix the order of the checks: a locked card explains itself, and a charger that is
  // not for outages moves although the van would otherwise call for a swap. Half a card's width of
  // scrolling already counts as the second column.
  test.each<[string, Partial<Tap>, string]>([
    ['for a tenth must-have', {}, 'warn'],
    ['for a ninth', { spacesPosition: withMustHaves(8) }, 'move'],
    ['with the warning off', { showBrownoutAlert: false }, 'move'],
    ['to the right', { step: 1 }, 'move'],
    ['in the next column', { horizontalScrollPosition: 0 }, 'ignore'],
    ['half way there', { horizontalScrollPosition: utilsObject.priorityCardWidth / 2 }, 'warn'],
    ['out of the first column', { spaceId: 'must 1', horizontalScrollPosition: 0 }, 'shake'],
    ['out of the last', { ...onCar('LOW'), step: 1 }, 'shake'],
    ['on a locked card', { enable: false, disabledReason: 'ALWAYS_ON_SET' }, 'explain'],
    ['on one locked for no reason', { enable: false, step: 1 }, 'move'],
    ['on a second charger', onCar('HIGH'), 'swap'],
    ['on the first charger', onCar('NON_ESSENTIAL'), 'move'],
    [
      'on one that is not for outages',
      { ...onCar('LOW'), disabledReason: 'WEXO_DRIVE_NO_OFF_GRID' },
      'move',
    ],
  ])('%s', (_, differences, kind) => {
    expect(answerTap({ ...tap, ...differences }).kind).toBe(kind);
  });
});
