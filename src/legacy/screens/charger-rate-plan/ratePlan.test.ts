/*
 * Checks the pure helpers for rate plans: shortening and listing names, searching the list,
 * deriving a schedule, and checking zip codes. Most cases are tables of input and expected result,
 * chosen around the edges where a name, a code or an hour is missing.
 */
import { checkZipcodeIsCorrect, getInitialData } from './funnel/zipcode';
import { offPeakScheduleOf } from './offPeakSchedule';
import {
  getFormattedRatePlans,
  getRatePlanFormattedName,
  getSavedPlanLabel,
  getSearchResult,
  hintText,
  sanitizeRatePlan,
} from './ratePlanNames';

// Keywords go together with their brackets, dash or comma. A name made up of nothing else becomes
// empty, and the match is case-sensitive, so "residential nights" stays whole.
test.each([
  ['Residential - Time of Use Plan', 'Plan'],
  ['TOU-D-PRIME (Time of Use)', 'TOU-D-PRIME'],
  ['Small General Service - TOU', 'Service - TOU'],
  ['Shops (Small General)', 'Shops'],
  ['Domestic, tiered', 'tiered'],
  ['Closed - Residential Time of Use', ''],
  ['residential nights', 'residential nights'],
])('"%s" is shortened to "%s"', (name, short) => {
  expect(sanitizeRatePlan(name)).toBe(short);
});

// When shortening leaves nothing, the code stands alone, or the full name if there is no code.
// "Other" is a special entry and ignores its code.
test.each([
  ['E-1 Residential Service', 'E-1', 'E-1 (E-1 Service)'],
  ['Residential Nights', '', 'Nights'],
  ['Residential Time of Use', 'TOU-A', 'TOU-A'],
  ['Residential', null, 'Residential'],
  [null, 'E-6', 'E-6'],
  ['Other', 'X', 'Other'],
])('the plan "%s" with the code "%s" is listed as "%s"', (name, code, listed) => {
  expect(getRatePlanFormattedName({ name, code })).toBe(listed);
});

test('the saved plan is known in the list by its name', () => {
  const plan = { name: 'Residential - Weekday Nights', code: 'TOU-D' };
  expect(getSavedPlanLabel(plan)).toBe(getRatePlanFormattedName(plan));
  expect(getSavedPlanLabel({ code: 'TOU-D' })).toBe('');
});

// The search text isn't trimmed: "home " matches inside "Home charging", while "charging " fails
// because a bracket follows the word.
test.each([
  ['', ['TOU-C (Evenings)', 'EV2 (Home charging)']],
  ['tou', ['TOU-C (Evenings)']],
  ['home ', ['EV2 (Home charging)']],
  ['charging ', []],
  ['other', []],
])('a search for "%s" finds %j', (search, found) => {
  // The hint, "Other" and "I Don't Know" are never results, and the plan with neither name nor
  // code drops out for its empty name.
  const plans = getFormattedRatePlans([
    { name: hintText },
    { name: 'Evenings', code: 'TOU-C' },
    { name: null, code: null },
    { name: 'Home charging', code: 'EV2' },
    { name: 'Other' },
    { name: "I Don't Know" },
  ]);
  expect(getSearchResult(plans, search).map(({ name }) => name)).toEqual(found);
});

test('a plan has a schedule only with both of its hours, and midnight is an hour', () => {
  const plan = { startTime: '00:00', endTime: '07:30', observeOnDays: [1, 2] };
  // The minutes are dropped, so 07:30 gives 7, and midnight's 0 must not be taken for a missing
  // hour.
  expect(offPeakScheduleOf(plan)).toEqual({ fromHour: 0, toHour: 7, observeOnDays: [1, 2] });
  expect(offPeakScheduleOf({ ...plan, startTime: null })).toBeUndefined();
  expect(offPeakScheduleOf({ ...plan, endTime: '' })).toBeUndefined();
  expect(offPeakScheduleOf(null)).toBeUndefined();
});

test('a zip code is five digits', () => {
  // "9490\n" has five characters and passes the length check, so it is the digit pattern that
  // rejects it.
  const typed = ['94901', '00000', '', '9490', '949011', '94-01', '9490a', '9490\n'];
  expect(typed.filter(checkZipcodeIsCorrect)).toEqual(['94901', '00000']);
});

test("the home's zip code comes first, even an empty one", () => {
  expect(getInitialData('', '80205').zipcode).toBe('');
  expect(getInitialData(null, '80205').zipcode).toBe('80205');
});
