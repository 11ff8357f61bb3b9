/*
 * Tests the HVAC check on whole lists of names, and the numbering and naming of circuits on small
 * made-up spaces. In the table a list reads from top to bottom, and the outcome is either the
 * alert's title and text or the word "accepted". The alert is mocked, so its texts are recorded
 * and no modal opens.
 */
import { showAlertModal } from '@/shell/alertModal';
import { checkIfHVACorrectOrder } from './list/hvacRules';
import { getInitialNames, getSubmittedPlmSettings, setHigherPriorityToSpace } from './priorities';

jest.mock('@/platform/storage');
jest.mock('@/shell/alertModal', () => ({
  ...jest.requireActual('@/shell/alertModal'),
  showAlertModal: jest.fn(),
}));

// The row with the star has just been dropped.
test.each([
  [['Air Handler', '*Heat Strip'], /^Heat strip priority error: Heat strip circuits/],
  [['*Furnace', 'garage heat strips'], /^HVAC priority error: Indoor blower/],
  [['Geothermal', 'Oven', '*Furnace'], /^HVAC priority error: Indoor blower/],
  [['*AC Condenser', 'Air Handler'], /^HVAC priority error: Outdoor compressor/],
  [['Air Handler', '*Furnace, Heat Strip'], /^Heat strip/],
  [['Heat Strip', '*Air Handler', 'AC Condenser'], /^accepted/],
  [['*Heat Pump (HP)', 'Geothermal'], /^accepted/],
  [['*Heat Pump', 'Heat Strip'], /^accepted/],
  [['Furnace', 'Heat Strip', '*Geothermal'], /^accepted/],
])('the HVAC rules on %j', (names, expected) => {
  const outcomes: string[] = [];
  jest.mocked(showAlertModal).mockImplementation((_, { title, text }) => {
    outcomes.push(`${title}: ${text}`);
  });
  // Positions are given before the starred row is taken out, so the remaining rows keep their
  // places in the full list. The star stays in the name, which does no harm as names are matched
  // by their parts.
  const rows = names.map((circuitNamesStr, position) => ({ circuitNamesStr, position }));
  const [currentSpace] = rows.splice(
    names.findIndex((name) => name.startsWith('*')),
    1,
  );
  if (!currentSpace) throw new Error('No row was dropped');
  checkIfHVACorrectOrder({
    currentSpace,
    restSpaces: rows,
    // Records nothing, because a refusal is already noted by the mocked alert.
    modalCallback: () => {},
    correctOrderCallback: () => outcomes.push('accepted'),
  });
  // Exactly one entry is expected, so the test also fails if a move is both refused and accepted,
  // or neither.
  expect(outcomes).toEqual([expect.stringMatching(expected)]);
});

const spaces = [...'ABCD'].map((spaceId) => ({ spaceId }));
/**
 * Makes one short string per circuit, such as "A 2", and passes undefined through for a circuit
 * that isn't listed.
 */
const numbers = (settings?: ReturnType<typeof getSubmittedPlmSettings>) =>
  settings?.map(({ spaceId, plmPriority }) => `${spaceId} ${plmPriority}`);

test('listed circuits are numbered from 1, and the others get no number', () => {
  const settings = getSubmittedPlmSettings(spaces, [...'BAC']);
  expect(numbers(settings)).toEqual(['A 2', 'B 1', 'C 3', 'D null']);
});

test('a connected mini-split goes last, if it is listed', () => {
  // D is among the spaces but not in the order ABC, which makes it the unlisted case.
  const last = (id: string) => numbers(setHigherPriorityToSpace(id, spaces, [...'ABC']));
  expect(last('B')).toEqual(['A 1', 'C 3', 'D null', 'B 4']);
  expect(last('D')).toBeUndefined();
});

test('a row is known by the names of all its circuits', () => {
  const circuits = ['A / B', 'C'].map((name) => ({ circuitId: name, name }));
  expect(getInitialNames([{ spaceId: 'one', circuits }])).toEqual({ one: 'A, B, C' });
});
