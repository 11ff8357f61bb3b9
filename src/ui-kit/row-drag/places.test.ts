import { moveTo, placeAt } from './places';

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
