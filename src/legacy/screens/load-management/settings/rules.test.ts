import { showAlertModal } from '@/shell/alertModal';
import { geometryOf, moveRow, placeOfDraggedRow, scrollStep } from './list/geometry';
import { checkIfHVACorrectOrder } from './list/hvacRules';
import {
  getInitialNames,
  getSubmittedPlmSettings,
  orderOf,
  positionsOf,
  setHigherPriorityToSpace,
} from './priorities';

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
  const rows = names.map((circuitNamesStr, position) => ({ circuitNamesStr, position }));
  const [currentSpace] = rows.splice(
    names.findIndex((name) => name.startsWith('*')),
    1,
  );
  if (!currentSpace) throw new Error('No row was dropped');
  checkIfHVACorrectOrder({
    currentSpace,
    restSpaces: rows,
    modalCallback: () => {},
    correctOrderCallback: () => outcomes.push('accepted'),
  });
  expect(outcomes).toEqual([expect.stringMatching(expected)]);
});

test('a row flung over several others leaves their order alone', () => {
  const positions = positionsOf([...'ABCD']);
  expect(orderOf(moveRow(positions, 3, 0))).toEqual([...'DABC']);
  expect(orderOf(moveRow(positions, 0, 2))).toEqual([...'BCAD']);
});

test.each([
  [0, 364.5, { slot: 2, top: 277.5 }],
  [0, 364, { slot: 1, top: 277 }],
  [0, -50, { slot: 0, top: 141 }],
  [0, 2000, { slot: 4, top: 495 }],
  [2, 0, { slot: 2, top: 315 }],
])('among five rows with %i chargers, a row pulled to %f', (chargers, lowerEdge, place) => {
  expect(placeOfDraggedRow(lowerEdge, geometryOf(5, chargers, false))).toEqual(place);
});

test('the list scrolls by as much as the finger is beyond an edge', () => {
  expect([20, 400, 760].map((finger) => scrollStep(finger, 794))).toEqual([-23.5, 0, 16]);
});

const spaces = [...'ABCD'].map((spaceId) => ({ spaceId }));
const numbers = (settings?: ReturnType<typeof getSubmittedPlmSettings>) =>
  settings?.map(({ spaceId, plmPriority }) => `${spaceId} ${plmPriority}`);

test('listed circuits are numbered from 1, and the others get no number', () => {
  const settings = getSubmittedPlmSettings(spaces, [...'BAC']);
  expect(numbers(settings)).toEqual(['A 2', 'B 1', 'C 3', 'D null']);
});

test('a connected mini-split goes last, if it is listed', () => {
  const last = (id: string) => numbers(setHigherPriorityToSpace(id, spaces, [...'ABC']));
  expect(last('B')).toEqual(['A 1', 'C 3', 'D null', 'B 4']);
  expect(last('D')).toBeUndefined();
});

test('a row is known by the names of all its circuits', () => {
  const circuits = ['A / B', 'C'].map((name) => ({ circuitId: name, name }));
  expect(getInitialNames([{ spaceId: 'one', circuits }])).toEqual({ one: 'A, B, C' });
});
