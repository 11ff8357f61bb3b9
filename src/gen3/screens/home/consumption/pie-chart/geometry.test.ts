/*
 * Checks the chart's angles and its hit test against each other, on a ring with its centre at 195
 * and a radius of 130.
 */
import { pointAt, ringOf, segmentAt, withAngles } from './geometry';

const ring = ringOf(390);
const chart = (...shares: number[]) =>
  shares.map((percentage) => ({ key: `${percentage}`, percentage, colors: ['', ''] as const }));
const anglesOf = (...shares: number[]) =>
  withAngles(chart(...shares)).map(({ startAngle, sweepAngle }) => [startAngle, sweepAngle]);

test('the arcs follow each other with a gap between them', () => {
  expect(anglesOf(50, 30, 20)).toEqual([
    [-105, 165],
    [75, 93],
    [183, 57],
  ]);
});

// 2.5 % is 9 degrees, 6 less than the gap. The dot has no sweep and moves back by half of those 6:
// 261 - 15 - 3 = 243.
test('a share smaller than the gap is a dot between its neighbours, never an arc backwards', () => {
  expect(anglesOf(97.5, 2.5)).toEqual([
    [-105, 336],
    [243, 0],
  ]);
});

test('shares that were rounded up still leave the last gap open', () => {
  expect(anglesOf(51, 51)).toEqual(anglesOf(50, 50));
});

// The reach excludes its limits: 105 is exactly 25 inwards and misses, while 106 hits.
test.each([
  ['straight up', -90, 130, '50'],
  ['late in the gap after the first arc', 70, 130, '30'],
  ['late in the gap before the first arc', 250, 130, '50'],
  ['on the last arc', 200, 106, '15'],
  ['where the shares have run out', 240, 130, undefined],
  ['inside the ring', 0, 105, undefined],
  ['outside the ring', 0, 145, undefined],
])('a tap %s', (_, angle, radius, key) => {
  const point = pointAt({ ...ring, radius }, angle);
  expect(segmentAt(chart(50, 30, 15), ring, point)?.key).toBe(key);
});
