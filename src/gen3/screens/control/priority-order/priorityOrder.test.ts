/*
 * Follows the priority order from the traits in the store to the commands that save or reset it.
 * The first tests read breakers through the selector; the later ones build items by hand and pass
 * them to the rules and the command builders. Letters stand for breakers or appliances there, so
 * that an order can be written as a short word. The ranks expected in a command make sense only
 * together with the tab numbers, because equal ranks are settled by the lower tab.
 */
import { clearTraits, linkTo, putBreaker, putTrait, select } from '@/gen3/state/traits/testing';
import {
  ApplianceType,
  BranchControllerTrait,
  SwitchLoadManagementConfig_ShedPolicy as ShedPolicy,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import {
  isPriorityUpdatesAreValidToBeSaved,
  priorityUpdatesValidationForMovedBreaker,
} from './hvacRules';
import {
  customPriorityBreakersSelector,
  getBreakersDataProps,
  type PriorityBreakerItem,
} from './priorityBreakers';
import {
  getResetBreakerDisconnectRankBatchRequestArgs,
  getUpdateBreakerDisconnectRankBatchRequestArgs,
  getUpdatedRankSwitchLoadManagementBatchRequest,
  type RankCommand,
} from './rankCommands';

/**
 * By default, place 0 has tab 1, rank 1 and instance id 1, and place 1 has tab 3, rank 2 and id 2,
 * so the items start out in a valid order.
 */
const item = (place: number, differences: Partial<PriorityBreakerItem>): PriorityBreakerItem => ({
  key: String(place),
  panelId: 'panel',
  height: 54,
  circuitItemDetails: [],
  tabNumber: 2 * place + 1,
  defaultDisconnectRank: place + 1,
  preferredDisconnectRank: 0,
  switchLoadManagementTraitInstanceId: place + 1,
  ...differences,
});

test('breakers stand by effective rank, then by their lowest tab; critical ones are left out', () => {
  clearTraits();
  const listed = () =>
    select(customPriorityBreakersSelector(['panel']))?.map((one) => one.tabNumber);
  // Nothing has been reported yet, which differs from the empty list below, where the only breaker
  // is critical.
  expect(listed()).toBeUndefined();
  putBreaker('panel', 1, { load: { config: { shedPolicy: ShedPolicy.IS_ALWAYS_ON } } });
  expect(listed()).toEqual([]);

  // The preferred 9 overrides the default 1 and puts this breaker last.
  putBreaker('panel', 2, {
    load: { config: { defaultDisconnectRank: 1, preferredDisconnectRank: 9 } },
  });
  putBreaker('panel', 6, { load: { config: { defaultDisconnectRank: 3 } } });
  putBreaker('panel', 7, { load: { config: { defaultDisconnectRank: 3 } } });
  // A second controller for breaker 7 makes 5 its lowest tab, which puts it ahead of breaker 6 at
  // the same rank.
  putTrait('panel', BranchControllerTrait, { panelTabNumber: 5, circuitBreaker: linkTo(7) }, 5);
  // The target 99 doesn't exist, so this load is not listed.
  putBreaker('panel', 8, { load: { config: {}, target: linkTo(99) } });
  expect(listed()).toEqual([5, 6, 2]);
});

// Without a breaker type no circuit can be found, and the card falls back to the tab number and
// the height of a single circuit.
test('a breaker whose circuits are unknown goes by its space', () => {
  clearTraits();
  putBreaker('panel', 4, {
    load: { config: {} },
    breaker: { breakerType: { oneofKind: undefined } },
  });
  expect(getBreakersDataProps(select(customPriorityBreakersSelector(['panel'])))).toMatchObject([
    { height: 54, circuitItemDetails: [{ circuitName: 'Space 4' }] },
  ]);
});

/**
 * Letters not listed here, such as x, become UNSPECIFIED, which belongs to no class and breaks no
 * rule.
 */
const APPLIANCES: Record<string, ApplianceType> = {
  S: ApplianceType.HEAT_STRIP,
  A: ApplianceType.AIR_HANDLER,
  C: ApplianceType.AC_CONDENSER,
  P: ApplianceType.HEAT_PUMP_HP,
};

// Each word is a breaker with its appliances' letters. The starred breaker has just been moved.
test.each([
  ['S *A C', undefined, true],
  ['*P C', undefined, true],
  ['*SA P', undefined, true],
  ['C x *S', 'heatStrip', false],
  ['A *SA', 'heatStrip', false],
  ['*A S', 'airHandler', false],
  ['S P *A', 'airHandler', false],
  ['*C x A', 'acCondenser', false],
  ['A S *P', undefined, false],
])('the order %s', (text, warning, canBeSaved) => {
  const words = text.split(' ');
  const order = words.map((word, place) =>
    item(place, {
      circuitItemDetails: [...word].map((letter) => ({
        circuitName: letter,
        circuitType: 0,
        applianceTypes: [APPLIANCES[letter] ?? ApplianceType.UNSPECIFIED],
      })),
    }),
  );
  // Words and items share their places, so the star in the text finds the moved item.
  const moved = order.filter((_, place) => words[place]?.startsWith('*'));
  expect(moved.map((one) => priorityUpdatesValidationForMovedBreaker(one, order))).toEqual([
    warning,
  ]);
  // The reversed list serves as the order shown before. It differs in every case, so only the
  // appliance rules decide. In "A S *P" the moved breaker is fine, but S below A still prevents
  // saving.
  expect(isPriorityUpdatesAreValidToBeSaved([...order].reverse(), order)).toBe(canBeSaved);
  // An unchanged order can't be saved, valid or not.
  expect(isPriorityUpdatesAreValidToBeSaved(order, order)).toBe(false);
});

const NAMES = 'ABCD';
/**
 * Picks items by letter, A being the first one shown; a letter without an item is skipped.
 */
const arranged = (shown: PriorityBreakerItem[], names: string) =>
  [...names].flatMap((name) => shown[NAMES.indexOf(name)] ?? []);

// Only the ranks that must change are sent. For 1, 2, 30, 40 in the order BACD, C and D already
// follow at 30 and 40. For 1, 2, 2 in the order BAC, A may share rank 2 with C because its tab is
// lower; with unknown tabs that tie settles nothing, so C gets 3. In the last case both hold a
// preferred 1, and raising A to 2 is enough.
test.each([
  { ranks: [1, 2, 3, 4], order: 'DABC', sent: 'D1 A2 B3 C4' },
  { ranks: [1, 2, 30, 40], order: 'BACD', sent: 'B1 A2' },
  { ranks: [1, 1, 2, 3], order: 'ABDC', sent: 'D2 C3' },
  { ranks: [1, 2, 2], order: 'BAC', sent: 'B1 A2' },
  { ranks: [1, 1, 1], order: 'BAC', sent: 'B1 A2 C3' },
  { ranks: [1, 2, 2], order: 'BAC', sent: 'B1 A2 C3', all: { tabNumber: undefined } },
  { ranks: [5, 6], order: 'BA', sent: 'A2', all: { preferredDisconnectRank: 1 } },
])('ranks $ranks in the order $order send $sent', ({ ranks, order, sent, all }) => {
  const shown = ranks.map((rank, place) => item(place, { defaultDisconnectRank: rank, ...all }));
  const requests = getUpdatedRankSwitchLoadManagementBatchRequest(shown, arranged(shown, order));
  const told = requests.map(({ switchLoadManagement: load, preferredDisconnectRank }) => {
    // Instance ids are places plus one, so id 1 leads back to the letter A.
    const id = load?.traitInfo?.traitInstanceId?.id ?? 0;
    return `${NAMES[id - 1]}${preferredDisconnectRank}`;
  });
  expect(told.join(' ')).toBe(sent);
});

test('a command waits for just the breakers that it changes, and needs all its data', () => {
  // The two refused commands log errors, which are counted below and kept out of the test output.
  const error = jest.spyOn(console, 'error').mockImplementation(() => {});
  const target = { siteId: 'site', siteTraitInstanceId: 1 };
  const shown = [item(0, {}), item(1, {}), item(2, { preferredDisconnectRank: 7 })];
  const awaited = (command?: RankCommand) =>
    command?.changingTraits?.map(({ instanceMetadata }) => instanceMetadata?.traitInstanceId?.id);
  const save = (names: string, to = target) =>
    awaited(getUpdateBreakerDisconnectRankBatchRequestArgs(to, shown, arranged(shown, names)));

  // B gets 1 and A gets 2, while C keeps its preferred 7 and isn't waited for.
  expect(save('BAC')).toEqual([2, 1]);
  // Only the third breaker has a preferred rank to clear.
  expect(awaited(getResetBreakerDisconnectRankBatchRequestArgs(target, shown))).toEqual([3]);
  // An order that lacks one of the shown breakers gives no command, and neither does a site trait
  // id of 0.
  expect(save('BA')).toBeUndefined();
  expect(save('BAC', { ...target, siteTraitInstanceId: 0 })).toBeUndefined();
  expect(error).toHaveBeenCalledTimes(2);
  error.mockRestore();
});

test('each panel has an order of its own, and one command saves them all', () => {
  // Places 2 and 3 get the ids 1 and 2, the same as in the first panel, so an address without its
  // panel would be ambiguous.
  const guest = (place: number, differences = {}) =>
    item(place, {
      panelId: 'guest',
      switchLoadManagementTraitInstanceId: place - 1,
      ...differences,
    });
  const heating = (letter: string) => ({
    circuitItemDetails: [
      { circuitName: letter, circuitType: 0, applianceTypes: [APPLIANCES[letter] ?? 0] },
    ],
  });
  // A condenser in one panel ends up above a heat strip in the other. That would be refused within
  // a single panel but is valid here.
  const shown = [item(0, {}), item(1, heating('C')), guest(2, heating('S')), guest(3)];
  const order = arranged(shown, 'BADC');
  expect(isPriorityUpdatesAreValidToBeSaved(shown, order)).toBe(true);

  const command = getUpdateBreakerDisconnectRankBatchRequestArgs(
    { siteId: 'site', siteTraitInstanceId: 1 },
    shown,
    order,
  );
  const requests = getUpdatedRankSwitchLoadManagementBatchRequest(shown, order);
  // The ranks start again at 1 for the second panel.
  expect(requests.map((one) => one.preferredDisconnectRank)).toEqual([1, 2, 1, 2]);
  const addresses = command?.changingTraits?.map(({ instanceMetadata: address }) => [
    address?.resourceId?.id,
    address?.traitInstanceId?.id,
  ]);
  // The requests for both panels travel in one command, each addressed by its panel and instance
  // id.
  expect(addresses).toEqual([
    ['panel', 2],
    ['panel', 1],
    ['guest', 2],
    ['guest', 1],
  ]);
});
