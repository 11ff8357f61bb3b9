import { gridComparisonOf } from './figures';

const startTime = '2026-06-17T07:00:00Z';

test.each([
  ['more was taken', [14, 2], [10, 0], startTime, 'About 20% more than this time yesterday'],
  ['the home sent more yesterday', [10, 0], [1, 6], startTime, undefined],
  ['the home sent more today', [1, 6], [10, 0], startTime, undefined],
  ['the panel was installed yesterday', [14, 2], [10, 0], '2026-06-17T18:00:00Z', undefined],
])("the grid's comparison when %s", (_, today, yesterday, firstDataTime, text) => {
  const grid = {
    todayIn: { value: today[0] },
    todayOut: { value: today[1] },
    todayComparativeConsuming: { value: yesterday[0], startTime, firstDataTime },
    todayComparativeReturning: { value: yesterday[1], startTime, firstDataTime },
  };
  expect(gridComparisonOf('today', grid)).toBe(text);
});
