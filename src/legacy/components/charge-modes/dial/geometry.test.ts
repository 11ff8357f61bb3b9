/*
 * Checks the dial's geometry by comparing its angles with plain lists of whole hours. Hours go in
 * through `at` and come back through `hourOf`, so the cases can be read as times of day. The
 * colouring test goes through every pair of different hours for each of its rate plans, because
 * the branches of `getPaths` depend on how the two windows overlap.
 */
import { parseHoursToLT, parseLTtoHours } from '@/store/chargeOptions';
import {
  ANGLE_SINGLE_STEP,
  CENTRE,
  FULL_TURN,
  getAngleByHour,
  getClosestAngle,
  getGrabbedDot,
  getHourByAngle,
  getPathByAngles,
  getPaths,
  getPoint,
  getPolarsByPosition,
  TRACK_RADIUS,
} from './geometry';

const HOURS = Array.from({ length: 24 }, (_, hour) => hour);
const at = (hour: number) => hour * ANGLE_SINGLE_STEP;
/**
 * Rounding removes the floating-point error left by multiplying and dividing by the step.
 */
const hourOf = (angle: number) => Math.round(angle / ANGLE_SINGLE_STEP);
/**
 * The end hour is left out, and the remainder carries the count over midnight: 22 to 2 gives (2 -
 * 22 + 24) % 24 = 4 hours, namely 22, 23, 0 and 1. Equal hours give an empty list.
 */
const hoursBetween = (from: number, to: number) =>
  HOURS.slice(0, (to - from + 24) % 24).map((passed) => (from + passed) % 24);

test('every hour comes back from its place on the dial', () => {
  const found = HOURS.map((hour) => {
    const { x, y } = getPoint(getAngleByHour(parseHoursToLT(hour)), TRACK_RADIUS);
    return parseLTtoHours(getHourByAngle(getClosestAngle(getPolarsByPosition(x, y)[0])));
  });
  // The second check fixes the axes: a point right of the centre lies a quarter turn clockwise
  // from the top.
  expect(found).toEqual(HOURS);
  expect(getPolarsByPosition(CENTRE + 10, CENTRE)).toEqual([Math.PI / 2, 10]);
});

// The border between midnight and 1am is half a step, about 0.131, and exactly half still rounds
// down. The last case is about 23.6 steps, which rounds up to 24 and is then capped at 23.
test.each([
  [0.13, '12am'],
  [0.14, '1am'],
  [ANGLE_SINGLE_STEP / 2, '12am'],
  [FULL_TURN - 0.1, '11pm'],
])('a finger at %f snaps to %s', (angle, label) => {
  expect(getHourByAngle(getClosestAngle(angle))).toBe(label);
});

test.each([
  [0, 12, '0'],
  [0, 13, '1'],
  [22, 6, '0'],
  [6, 5, '1'],
])('the arc from %i to %i has the large-arc flag %s', (from, to, flag) => {
  // Split at the spaces, the path reads M, x, y, A, radius, radius, 0, flag, so the flag has index
  // 7. Exactly twelve hours is not yet a large arc.
  expect(getPathByAngles(at(from), at(to)).split(' ')[7]).toBe(flag);
});

test.each([
  [21, 7],
  [0, 15],
  [10, 16],
  [19, 0],
])('with off-peak hours from %i to %i, each hour of each window has its colour', (from, to) => {
  const offPeak = hoursBetween(from, to);
  for (const start of HOURS) {
    for (const end of HOURS.filter((hour) => hour !== start)) {
      // For a plan from 21 to 7 and a window from 20 to 8, this gives 21 to 7 in the first place,
      // then 20 to 21 and 7 to 8 in the last two.
      const paths = getPaths(at(start), at(end), at(from), at(to));
      const drawn = (...places: number[]) =>
        new Set(
          places.flatMap((place) => {
            const arc = paths[place];
            return arc ? hoursBetween(hourOf(arc.startAngle), hourOf(arc.endAngle)) : [];
          }),
        );
      const window = hoursBetween(start, end);
      expect({ start, end, blue: drawn(0, 1), red: drawn(2, 3) }).toEqual({
        start,
        end,
        blue: new Set(window.filter((hour) => offPeak.includes(hour))),
        red: new Set(window.filter((hour) => !offPeak.includes(hour))),
      });
    }
  }
});

test('without a rate plan nothing is outside', () => {
  expect(getPaths(at(8), at(18))).toEqual([{ startAngle: at(8), endAngle: at(18) }]);
});

// Hours may be fractions here: 23.4 is 0.6 of an hour from midnight when measured across the top.
// The last radius is one unit inside the limit of `CENTRE - 36`, so the angle no longer matters.
test.each([
  ['the start at midnight before the nearer end', 0, 1, 0.8, TRACK_RADIUS, 'StartTime'],
  ['the end at midnight before the nearer start', 1, 0, 0.8, TRACK_RADIUS, 'EndTime'],
  ['a dot at midnight from before it', 20, 0, 23.4, TRACK_RADIUS, 'EndTime'],
  ['the start where both are near', 5, 6, 5.9, TRACK_RADIUS, 'StartTime'],
  ['nothing more than an hour away', 20, 4, 5.1, TRACK_RADIUS, undefined],
  ['nothing among the labels', 20, 4, 20, CENTRE - 37, undefined],
])('a touch grabs %s', (_, start, end, hour, radius, dot) => {
  const window = { startAngle: at(start), endAngle: at(end) };
  expect(getGrabbedDot(getPoint(at(hour), radius), window)).toBe(dot);
});
