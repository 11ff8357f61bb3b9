/*
 * Checks the numbers behind the statistics bars: shares by usage and by origin, avoided carbon,
 * the grid's fuel mix and the battery's remaining charge. The expected lists follow the order of
 * the row tables in the tested modules, so reordering those tables breaks these tests too.
 */
import { TimePeriods } from '@/store/enums';
import {
  ConversionFactor,
  getBarsUsage,
  getCarbonAvoided,
  getFuelSourceBars,
  getRemainingBatteryPercentage,
} from '.';
import * as battery from './battery';
import * as grid from './grid';
import * as home from './home';
import * as solar from './solar';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

const shares = (bars: { energyPercent: string }[]) => bars.map((bar) => bar.energyPercent);
const kWh = (value: number) => ({ value, unit: 'KILO_WATT_HOUR' as const });

describe('what the home used energy for', () => {
  // Only the first three count. Their absolute values 3, 1 and 0 add up to 4, which gives 75%, 25%
  // and 0%.
  const circuits = [
    { category: 'appliances', week: kWh(3) },
    { category: 'leisure', week: kWh(-1) },
    { category: 'lighting_outlets', week: kWh(0) },
    { category: 'exclude', week: kWh(50) },
    { category: null, week: kWh(50) },
  ];

  // The unknown category lands in the last row. Then 3, 1 and 4 of 8 are 37.5, 12.5 and 50
  // percent, and the halves are settled as 38 and 12 so that the sum stays a hundred.
  test.each([
    ['by category, in whole percent', circuits, 4, ['75%', '0%', '25%', '0%', '0%', '0%']],
    [
      'with a category that the app does not know',
      [...circuits, { category: 'sauna', week: kWh(4) }],
      0,
      ['38%', '0%', '12%', '0%', '0%', '50%'],
    ],
    ['when nothing was used', [], 0, Array(6).fill('0%')],
    ['before the total is known', circuits, undefined, []],
    ['before the circuits are known', undefined, 4, []],
  ])('%s', (_, list, total, expected) => {
    expect(shares(getBarsUsage(TimePeriods.WEEK, list, total))).toEqual(expected);
  });
});

test('shares make up a hundred, whatever the direction of the energy', () => {
  // Three equal amounts can't split a hundred evenly, so the first takes the spare point.
  expect(shares(home.getOriginBars(1, -1, 1))).toEqual(['34', '33', '33']);
  // A null counts as 0, unlike the undefined further down, which empties the whole list.
  expect(shares(solar.getOriginBars(0, null, 0))).toEqual(['0', '0', '0']);
  expect(shares(grid.getOriginBars(-5, 5))).toEqual(['50', '50']);
  expect(home.getOriginBars(1, undefined, 1)).toEqual([]);
  // The arguments are charged, then discharged, but the discharged row comes first.
  expect(
    battery.getOriginBars(3, 1).map(({ energyPercent, task }) => energyPercent + task),
  ).toEqual(['25Discharged', '75Charged']);
});

describe('the carbon that the sun avoided', () => {
  const totals = (today: number, week: number, month: number, year: number) => ({
    todayTotal: kWh(today),
    weekTotal: kWh(week),
    monthTotal: kWh(month),
    yearTotal: kWh(year),
  });
  // Reduces each period to its figure and text. Rounding to three decimals keeps floating-point
  // noise out of the comparison.
  const told = (...args: Parameters<typeof getCarbonAvoided>) =>
    Object.values(getCarbonAvoided(...args)).map(({ value, text }) => [
      typeof value === 'number' ? Math.round(value * 1000) / 1000 : value,
      text,
    ]);

  test('is told in another unit for each period, as long as one fits', () => {
    // 5 kWh of gas make 0.4, so "<1". The others are 40 × 0.08, 350 × 0.779 and 4200 × 0.00092.
    expect(told(totals(5, 40, 350, 4200))).toEqual([
      ['<1', 'gallon of gas worth'],
      [3.2, 'gallons of gas worth'],
      [272.65, 'pounds of coal worth'],
      [3.864, 'acres of forest worth'],
    ]);
    // 1.2 is rounded to 1 for the choice of plural, hence "gallon".
    expect(told(totals(15, 0, 0, 0))[0]).toEqual([1.2, 'gallon of gas worth']);
    // 1200 kWh today reach the trees' threshold and 20,000 in the year the oil's. The two empty
    // periods both fall back to gas.
    expect(told(totals(1200, 0, 0, 20_000)).map(([value]) => value)).toEqual([
      934.8,
      '<1',
      '<1',
      32.8,
    ]);
  });

  test('can be told as coal throughout', () => {
    // The given factor replaces that of the chosen unit: 1000 × 0.779 is 779.
    const values = told(totals(0, 1000, 0, 20_000), ConversionFactor.COAL).map(([value]) => value);
    expect(values).toEqual(['<1', 779, '<1', 15_580]);
  });
});

test('the grid tells what its energy was made from, as its operator rounds it', () => {
  const { renewable, other } = getFuelSourceBars([
    { fuelSource: 'SOLAR', valueFractionOfTotal: 41.6 },
    { fuelSource: 'COAL', valueFractionOfTotal: 12.4 },
  ]);
  // Each share is rounded by itself, 41.6 to 42 and 12.4 to 12. Fuels absent from the mix show 0%.
  expect(shares(renewable)).toEqual(['42%', '0%', '0%']);
  expect(shares(other)).toEqual(['0%', '0%', '0%', '12%', '0%']);
  expect(getFuelSourceBars([])).toEqual({ renewable: [], other: [] });
});

// Results are held between 0 and 100: 12 of 10 would be 120 and -1 of 10 would be -10.
test.each([
  [5, 10, 50],
  [12, 10, 100],
  [-1, 10, 0],
  [5, 0, 0],
  [5, null, 0],
  [undefined, 10, 0],
])('%s of %s kWh are %s percent', (energy, capacity, percent) => {
  expect(getRemainingBatteryPercentage(energy, capacity)).toBe(percent);
});
