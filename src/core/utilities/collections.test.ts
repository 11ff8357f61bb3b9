/*
 * Checks the list and table helpers, and the panel helpers exported beside them, with small
 * literal records. The cases fix order, key comparison, what counts as missing and when the very
 * same list or element must come back.
 */
import {
  agregateArraysByKey,
  extendArray,
  filterKeysNotIncludedOnEnum,
  filterObjectKeysByEnum,
  getMostUpstreamPanel,
  getMultiPanelSpaces,
  getSelectedBuilding,
  isNotEmpty,
  sortObjectValuesByItsTimestampKeys,
  validateEnumValue,
} from '.';

// Ids compare as text, so 3 and '3' are one record, and the later list's '3' wins. Whole-number
// keys come first within each list: 3, 7, x, then 5 from the second.
test('two lists are joined by a nested key, whole numbers first', () => {
  const record = (id: number | string, field: string) => ({ at: { id }, [field]: true });
  expect(
    agregateArraysByKey(
      [record('x', 'a'), record(7, 'a'), record(3, 'a')],
      [record(5, 'b'), record('3', 'b')],
      'at.id',
    ),
  ).toEqual([
    { at: { id: '3' }, a: true, b: true },
    { at: { id: 7 }, a: true },
    { at: { id: 'x' }, a: true },
    { at: { id: 5 }, b: true },
  ]);
});

test('lists are filled up and readings sorted by their time', () => {
  const list = [1, 2];
  expect(extendArray(list, 4, 0)).toEqual([1, 2, 0, 0]);
  expect(extendArray(list, 2, 0)).toBe(list);
  // Compared as text, '1700000000000' would come before '999'.
  const readings = { '1700000000000': { w: 2 }, '999': { w: 1 } };
  expect(sortObjectValuesByItsTimestampKeys(readings, true)).toEqual([
    { w: 1, timestamp: '999' },
    { w: 2, timestamp: '1700000000000' },
  ]);
  expect(sortObjectValuesByItsTimestampKeys()).toEqual([]);
});

test('only what a table knows gets through', () => {
  const table = { SOLAR: 'solar', GRID: 'grid' };
  // `toString` is inherited by the table, so only an own-property check turns it away.
  expect(filterKeysNotIncludedOnEnum(['GRID', 'toString', 'OTHER'], table)).toEqual(['GRID']);
  expect(filterObjectKeysByEnum({ SOLAR: 1, OTHER: 2 }, table)).toEqual({ SOLAR: 1 });
  expect(validateEnumValue(table, 'grid')).toBe('grid');
  expect(validateEnumValue(table, 'GRID')).toBeUndefined();
  expect([0, '', false, null, undefined].filter(isNotEmpty)).toEqual([0, '', false]);
});

test('the chosen home is found, or the first one taken', () => {
  const homes = [{ buildingId: 'a' }, { buildingId: 'b' }];
  expect(getSelectedBuilding(homes, 'b')).toBe(homes[1]);
  expect(getSelectedBuilding(homes, 'z')).toBe(homes[0]);
  expect(getSelectedBuilding([], 'a')).toBeUndefined();
});

describe('the most upstream panel', () => {
  const main = { panelId: 'main', upstreamPanel: null };
  const sub = { panelId: 'sub', upstreamPanel: { panelId: 'main' } };
  const unknown = { panelId: 'unknown' };

  // A lone panel counts as the top one even when it names another panel above it.
  test.each([
    [[sub, main], main],
    [[sub], sub],
    [[unknown, main], main],
  ])('of %j is %j', (panels, expected) => {
    expect(getMostUpstreamPanel<object>(panels)).toBe(expected);
  });

  // Each row holds one argument, a list. A missing `upstreamPanel`, unlike null, doesn't mark the
  // top panel.
  test.each([[[]], [[unknown, sub]]])('of %j is not to be found', (panels) => {
    expect(() => getMostUpstreamPanel<object>(panels)).toThrow(
      "Couldn't find main (most upstream) panel on building",
    );
  });
});

test('the circuits of all panels come with the id of their panel', () => {
  const panels = [{ panelId: 'a', spaces: [{ id: 1 }] }, { panelId: 'b' }];
  expect(getMultiPanelSpaces(panels)).toEqual([
    [{ panelId: 'a' }, { panelId: 'b' }],
    [{ id: 1, panelId: 'a' }],
  ]);
});
