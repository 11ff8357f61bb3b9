/*
 * Checks how `parseBardData` scales, sorts and stubs the bars, and which number it lets count up.
 */
import { parseBardData } from './barRows';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

const bars = (...percents: (string | number)[]) =>
  percents.map((percent) => ({
    energyPercent: String(percent),
    task: `${percent}`,
    color: '#FFFFFF' as const,
  }));

// Widths are relative to the largest share: of 50, 30 and 20, 30 / 50 gives 60% and 20 / 50 gives
// 40%. Shares of 1 or less get 1%.
test.each([
  ['the largest bar fills the card', bars(50, 30, 20), false, ['100%', '60%', '40%']],
  ['a share with a sign is the same share', bars('45%', '15%'), false, ['100%', '33.33%']],
  ['tiny shares are stubs', bars(98, 1, 0), false, ['100%', '1%', '1%']],
  ['without any energy all are stubs', bars(0, 0), false, ['1%', '1%']],
  ['sorted, the largest comes first', bars(10, 60, 30), true, ['100%', '50%', '16.67%']],
])('%s', (_, rows, sort, widths) => {
  expect(parseBardData(rows, { sort }).map(({ width }) => width)).toEqual(widths);
});

test('the number that counts up may be the one in the label', () => {
  const [row] = parseBardData([{ energyPercent: '40', task: '12.5 kWh', color: '#FFFFFF' }], {
    animatedPercentage: false,
  });
  // One space replaces 12.5 and the label's own space stays, hence two before the unit.
  expect(row).toMatchObject({ energyValue: 12.5, task: '  kWh' });
});
