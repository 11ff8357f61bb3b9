/*
 * Pins the exact strings that the blending functions return, long fractions included, so a change
 * in rounding or spacing fails here.
 */
import { BlendMethods, blend, HexToRgb } from './blending';

test.each([
  ['#1F1F1F', 0.1, 'rgba(31, 31, 31, 0.1)'],
  ['#FFFFFF', undefined, 'rgba(255, 255, 255)'],
  ['#0bb560FF', 0.63, 'rgba(11, 181, 96, 0.63)'],
])('%s at %s is %s', (hex, alpha, expected) => {
  expect(HexToRgb(hex, alpha)).toBe(expected);
});

const { NORMAL, SOFT_LIGHT } = BlendMethods;
// In the first row each channel is 45 + (255 - 45) * 0.1 = 66. At amount 1 the top colour replaces
// the base.
test.each([
  ['#FFFFFF', '#2D2D2D', 0.1, NORMAL, 'rgb(66, 66, 66)'],
  ['#000000', '#0BB560', 0.3, NORMAL, 'rgb(7.7, 126.7, 67.2)'],
  ['#383838', '#1F1F1F', 1, NORMAL, 'rgb(56, 56, 56)'],
  [
    '#FFFFFF',
    '#0BB560',
    0.8,
    SOFT_LIGHT,
    'rgb(44.56980056596916, 208.06971810065903, 144.36868617989086)',
  ],
] as const)('%s over %s at %s (%s)', (top, base, amount, method, expected) => {
  expect(blend(top, base, amount, method)).toBe(expected);
});
