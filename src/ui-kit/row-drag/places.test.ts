/*
 * Pins down the arithmetic of dragging rows with plain lists of keys and heights: the place a held
 * row belongs in, the order after a move, and how far a row may go.
 */
import { moveTo, placeAt, reachOf } from './places';

// The place changes halfway over the row being passed: at 122 / 2 = 61, then at 122 + 64 / 2 =
// 154.
test.each([
  [0, 0],
  [60, 0],
  [62, 1],
  [153, 1],
  [155, 2],
  [900, 2],
])('among rows of unequal height, one held at %d belongs in place %d', (top, place) => {
  const slots = [
    { key: 'held', span: 64 },
    { key: 'tall', span: 122 },
    { key: 'low', span: 64 },
  ];
  expect(placeAt(slots, 'held', top)).toBe(place);
});

test('a row flung over several others leaves their order alone', () => {
  expect(moveTo([...'ABCD'], 3, 0)).toEqual([...'DABC']);
  expect(moveTo([...'ABCD'], 0, 2)).toEqual([...'BCAD']);
});

test.each([
  ['a', [0, 20]],
  ['b', [30, 50]],
])('row %s lies between the fixed rows around it', (key, [top, bottom]) => {
  // The title takes up 20 to 30, so the rows above it have 0 to 20 and those below it 30 to 50.
  const slots = ['a', 'aa', 'title', 'b', 'bb'].map((name) => ({
    key: name,
    span: 10,
    isFixed: name === 'title',
  }));
  expect(reachOf(slots, key)).toEqual({ top, bottom });
});
