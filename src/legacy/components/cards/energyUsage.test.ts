/*
 * Checks circuit '0' and its share of the week's energy, including negative, null and absent
 * figures.
 */
import { energyUsageComparisonCard } from './energyUsage';

test.each([
  ['a third', [1, 2], 33.3],
  ['the only one with energy', [4, 0], 100],
  ['no energy at all', [0, 0], 0],
  ['beside one that gives energy back', [3, 2, -1], 75],
  ['beside one without a total', [3, undefined, 1], 75],
  ['without a total of its own', [undefined, 1], 0],
  ['missing from the list', [], undefined],
])("a circuit's share: %s", (_, totals, percentage) => {
  // Today's 9 exposes a wrong period: read instead of the week, it would turn 33.3 into 50.
  const spaces = totals.map((value, index) => ({
    spaceId: `${index}`,
    today: { value: 9 },
    week: value === undefined ? null : { value },
  }));
  expect(energyUsageComparisonCard('0', 'week', spaces)?.percentage).toBe(percentage);
});
