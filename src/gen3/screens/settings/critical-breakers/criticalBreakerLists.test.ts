/*
 * Checks the two breaker lists and the search against one set of traits. The panel has complete
 * breakers as well as ones that lack a piece, and the tests read them through the exported
 * selectors for both panels.
 */
import { clearTraits, linkTo, putBreaker, putTrait, select } from '@/gen3/state/traits/testing';
import {
  BranchControllerTrait,
  SwitchLoadManagementConfig_ShedPolicy as ShedPolicy,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import {
  candidatesSelector,
  criticalBreakersSelector,
  searchBreakers,
} from './criticalBreakerLists';

const load = { config: { shedPolicy: ShedPolicy.IS_ALWAYS_ON } };
const PANELS = ['panel', 'guest'];

beforeEach(() => {
  clearTraits();
  putBreaker('panel', 1, { circuit: { name: 'Kitchen fridge' } });
  putBreaker('panel', 2, { circuit: { name: 'Router' }, load });
  putBreaker('panel', 3, {
    circuit: { name: 'Well pump' },
    load,
    breaker: {
      breakerType: {
        oneofKind: 'twoPStandard',
        twoPStandard: { neutralType: { oneofKind: 'standard', standard: { circuit: linkTo(3) } } },
      },
    },
  });
  // A second branch controller, at tab 5, for the two-pole pump of tab 3. The list must still have
  // it once, under tab 3.
  putTrait('panel', BranchControllerTrait, { panelTabNumber: 5, circuitBreaker: linkTo(3) }, 5);
  // The next three lack a piece: no link to a switch load, a link to one that doesn't exist, and
  // no breaker shape.
  putBreaker('panel', 6, { load, breaker: { breakerLoadManagement: undefined } });
  putBreaker('panel', 7, { load, breaker: { breakerLoadManagement: linkTo(99) } });
  putBreaker('panel', 8, { load, breaker: { breakerType: { oneofKind: undefined } } });
});

test('a critical two-pole breaker is listed once; one without a switch or a shape is not', () => {
  expect(select(criticalBreakersSelector(PANELS))).toMatchObject([
    { panelTabNumber: 2, circuitData: [{ circuitName: 'Router' }] },
    { panelTabNumber: 3, circuitData: [{ circuitName: 'Well pump' }], switchLoadInstanceId: 3 },
  ]);
});

// '2' finds nothing since tab numbers aren't searched, and 'pump' nothing since a standard
// two-pole breaker isn't on offer. The router at tab 2 is already critical and is on offer all the
// same.
test.each([
  ['', ['panel 1', 'panel 2', 'guest 1']],
  ['  FRIDGE ', ['panel 1']],
  ['2', []],
  ['pump', []],
  ['lights', ['guest 1']],
])('among the breakers on offer, "%s" finds %j', (text, breakers) => {
  putBreaker('guest', 1, { circuit: { name: 'Lights' } });
  const found = searchBreakers(select(candidatesSelector(PANELS)), text);
  expect(found.map(({ panelId, tabNumber }) => `${panelId} ${tabNumber}`)).toEqual(breakers);
});
