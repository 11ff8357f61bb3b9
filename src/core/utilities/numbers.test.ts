/*
 * Pins down how measured values turn into display text, how numbers are rounded and which inputs
 * count as numeric. The tables carry the rules in their boundary cases, so neighbouring rows are
 * best read together.
 */
import {
  addCommaAndRoundAnimated,
  addCommaAndRoundStatic,
  isNumeric,
  milliampsToAmp,
  milliampsToKilowatt,
  round,
  roundToNearest,
  roundValueBySetOfValidOutputs,
} from '.';

describe('a measured value', () => {
  // 0.57 shows one decimal even though two are asked for. In the larger two-decimal rows a
  // fraction that rounds to zero is dropped (12.001 gives 12), and others are padded (12.5 gives
  // 12.50).
  test.each<[number | string, number | undefined, string]>([
    [0, undefined, '0'],
    [0.04, undefined, '0'],
    [0.5, undefined, '0.5'],
    [0.96, undefined, '1.0'],
    [1, undefined, '1'],
    [1.5, undefined, '2'],
    [999.4, undefined, '999'],
    [999.5, undefined, '1,000'],
    [123456, undefined, '123,456'],
    ['123456.7 W', undefined, '123,457'],
    [12.001, 2, '12'],
    [12.5, 2, '12.50'],
    [0.57, 2, '0.6'],
    [1234.5, 2, '1,234.50'],
    [1234.05, 2, '1,234.05'],
    [1234.56, 1, '1,234.6'],
    [1234.001, 2, '1,234'],
    [0.0000005, undefined, '5.00e-7'],
    [1e21, undefined, '1.00e+21'],
    [-1234.5, 1, '-1,234.5'],
  ])('of %p with %p decimals reads as %s', (value, decimals, text) => {
    expect(addCommaAndRoundStatic(value, decimals)).toBe(text);
  });

  // Here the tiny value reads as 0 instead of with an exponent, and forced decimals hold even at
  // zero. With `fromDiveDeeper` 19.96 keeps a decimal and 25.5 doesn't.
  test.each<[number, Parameters<typeof addCommaAndRoundAnimated>[1], string]>([
    [0.0000005, {}, '0'],
    [0.57, { decimalPlaces: 2, forceDecimalPlaces: true }, '0.57'],
    [5, { decimalPlaces: 2, forceDecimalPlaces: true }, '5.00'],
    [0.004, { decimalPlaces: 2, forceDecimalPlaces: true }, '0.00'],
    [7.25, { fromDiveDeeper: true }, '7.3'],
    [19.96, { fromDiveDeeper: true }, '20.0'],
    [25.5, { fromDiveDeeper: true }, '26'],
    [1234.7, { fromDiveDeeper: true }, '1,235'],
    [1, { beforeMeasureText: '<' }, '<1'],
    [1234, { beforeMeasureText: '<' }, '1,234'],
  ])('that counts to %p with %p reads as %s', (value, format, text) => {
    expect(addCommaAndRoundAnimated(value, format)).toBe(text);
  });
});

// Halves go up, so -2.5 gives -2. Two digits don't mean hundredths here: 57.33 becomes 57.35.
test.each([
  [2.5, 0, 3],
  [-2.5, 0, -2],
  [57.33, 1, 57.3],
  [57.33, 2, 57.35],
])('round(%d, %d) is %d', (value, digits, rounded) => {
  expect(round(value, digits)).toBeCloseTo(rounded, 10);
});

test('currents read in amperes and, at 240 V, in kilowatts', () => {
  expect(roundToNearest(1.234, 2)).toBe(1.23);
  expect([milliampsToAmp(15_500), milliampsToAmp(100_000)]).toEqual(['15.5', '100']);
  // 32,000 mA is 32 A; times 240 V that is 7,680 W, shown as 7.7 kW.
  expect([milliampsToKilowatt(32_000), milliampsToKilowatt(200_000)]).toEqual(['7.7', '48']);
});

const RATINGS = [60, 80, 100, 125, 150, 175, 200];

// An exact match stays in both directions, and values beyond the ends take the nearest rating: 10
// gives 60, 300 gives 200.
test.each([
  [RATINGS, 90, 'down', 80],
  [RATINGS, 90, 'up', 100],
  [RATINGS, 100, 'down', 100],
  [RATINGS, 100, 'up', 100],
  [RATINGS, 10, 'down', 60],
  [RATINGS, 300, 'up', 200],
  [[], 5, 'up', undefined],
])('of %j, %d goes with direction %s to %p', (outputs, value, direction, output) => {
  expect(roundValueBySetOfValidOutputs(outputs, value, direction)).toBe(output);
});

test('only texts that start with a number are numeric', () => {
  expect(['12', '  3.5', '12abc', '.5', '-1'].filter(isNumeric)).toHaveLength(5);
  // The number 5 fails because only texts qualify.
  expect(['', 'abc', '-', 5, null].filter(isNumeric)).toEqual([]);
});
