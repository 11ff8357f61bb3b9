/*
 * Checks the plain functions behind the event screen without rendering anything: table lookups,
 * durations, merged updates, card entries and the sentence about circuits. Expected figures are
 * written out by hand, so a change to a table or to the rounding shows up here.
 */
import { KindraTrait_KindraEventModify as Modify } from '@/messages/io/wexo/traits/kindra/kindra';
import type { SpaceData } from '@/store/spaces';
import { getManagedCircuitsList, getPoweredUpCircuits } from './circuits';
import { getEventFrequencyAndAvgDuration, obtainKizEventDuration } from './figures';
import { getControlledBranchesAfterKindraEventUpdates } from './history';
import { createLimitedAndPoweredUpTextInfo } from './sentence';

// Ratings of 90 and 124 fall to the rows for 80 and 100, while 50 and 250 lie outside the table
// and use its first and last rows. Counts of 0 and 14 likewise end at the columns for 3 and 11. So
// 90 A with 7 poles reads the fifth column of row 80: 9 events of 6 minutes.
test.each([
  [90, 7, 9, 6],
  [250, 11, 0, 0],
  [50, 0, 2, 4],
  [60, 14, 124, 23],
  [124, 10, 7, 7],
])('%i A with %i two-pole circuits: %i events a year, of %i minutes', (amps, poles, ...figures) => {
  const expected = getEventFrequencyAndAvgDuration({
    breakerFeeding: amps,
    numberOfDipoles: poles,
  });
  expect([expected.frequency, expected.avgDuration]).toEqual(figures);
});

// The text '0' is truthy and gives 0, unlike an empty one. Half a minute rounds up: 89999 ms is
// just under 1.5 minutes and gives 1, 90000 ms gives 2.
test.each([
  [undefined, undefined],
  ['', undefined],
  ['0', 0],
  ['89999', 1],
  ['90000', 2],
  ['150000', 3],
])('%s ms are %s minutes', (duration, minutes) => {
  expect(obtainKizEventDuration(duration)).toBe(minutes);
});

test('an update merges in place and adds at the end; one that restores adds nothing', () => {
  const since = { timeMsec: '5' };
  const a = { branchId: 'a', controlledType: 1, controlledStartTimeMs: since };
  const b = { branchId: 'b', controlledType: 1 };
  const c = { branchId: 'c', controlledType: 1 };
  // The first update overwrites a in its place, keeping its start time, and appends c. The second
  // has restored branches, so b leaves, the unknown id matches nothing and d is ignored.
  const updates = [
    Modify.create({ controlledBranches: [c, { branchId: 'a', controlledType: 2 }] }),
    Modify.create({
      restoredBranches: [{ branchId: 'b' }, { branchId: 'unknown' }],
      controlledBranches: [{ branchId: 'd' }],
    }),
  ];
  expect(getControlledBranchesAfterKindraEventUpdates([a, b], updates)).toEqual([
    { ...a, controlledType: 2 },
    c,
  ]);
});

test('each appliance gets a card, and throttled ones come first', () => {
  const appliances = ['oven', 'water'].map((icon) => ({ applianceId: icon, icon }));
  const circuits: SpaceData[] = [
    { spaceId: '1', panelId: 'p', name: 'Kitchen', state: 'PAUSED', appliances },
    { spaceId: '2', panelId: 'p' },
    { spaceId: '3', panelId: 'p', name: 'Charger', state: 'THROTTLED', appliances: [] },
  ];
  // The charger overtakes the others because it is throttled; they keep their order. Circuit 2 has
  // no name, state or appliances and shows the defaults.
  expect(getManagedCircuitsList(circuits).map((one) => [one.text, one.icon, one.state])).toEqual([
    ['Charger', 'power', 'THROTTLED'],
    ['Kitchen', 'oven', 'PAUSED'],
    ['Kitchen', 'water', 'PAUSED'],
    ['', 'power', 'ACTIVE'],
  ]);
});

test.each([
  [
    false,
    'A B C',
    '',
    'is temporarily power limiting *A, B* and *C* in order to power your *highest use* circuits.',
  ],
  [
    false,
    '',
    'D E F G',
    'is temporarily power limiting *appliance(s)* in order to power your *D, E* and *F* circuits.',
  ],
  [true, 'A', 'D', 'temporarily limited power to *A*.'],
  [true, '', 'D', 'temporarily limited power to *appliance(s)*.'],
])('recap %s, limiting "%s" for "%s"', (isRecapScreen, limited, powered, sentence) => {
  // Splitting an empty text gives one empty name. The filter removes it, so that the list is
  // really empty and the fallback applies.
  const names = (text: string) => text.split(' ').filter(Boolean);
  // The undefined put in front must not take one of the three places: D, E and F are named and G
  // falls away.
  const runs = createLimitedAndPoweredUpTextInfo({
    isRecapScreen,
    limitedCircuits: names(limited),
    poweredUpCircuits: getPoweredUpCircuits([
      undefined,
      ...names(powered).map((name) => ({ name })),
    ]),
  });
  expect(runs.map(({ text, bold }) => (bold ? `*${text}*` : text)).join('')).toBe(
    `WEXO ${sentence}`,
  );
});
