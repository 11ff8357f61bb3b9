/*
 * Checks how links are taken apart: where they lead, which parameters they carry and how escapes
 * are decoded. The cases go from plain decoded links to links as received, where one broken escape
 * can make the whole link void.
 */
import {
  branchToNonBranchParser,
  getDestinationParams,
  getScreenAndComponentKey,
  getURLParams,
  readLink,
} from './deepLinkFormats';

jest.mock('@/core/crashReports');

test.each([
  ['vazadu://deep?a=1&$deeplink_path=destination&path=other', 'destination'],
  ['vazadu://deep/destination?a=1', 'destination'],
  ['vazadu://destination?a=1', 'destination'],
  ['https:///first_login?a=1', ''],
])('%s leads to "%s"', (link, path) => {
  // An explicit $deeplink_path wins over path. Without either, the host is the path, unless it is
  // "deep": then the last segment before the "?" counts.
  expect(getURLParams(link)).toMatchObject({ a: '1', $deeplink_path: path });
});

// For a repeated name the last value stands, and a "+" doesn't become a space.
test('parameters stand as they are, and empty ones are left out', () => {
  expect(getURLParams('x://deep?a=&b=1+1&b=2+2&path=p#end')).toEqual({ b: '2+2', path: 'p' });
});

test("a link of the deep-link service becomes one of the app's own", () => {
  const link = 'https://home.test/destination?destinationKey=STATS&buildingId=CURRENT';
  expect(branchToNonBranchParser(link)).toBe(
    'vazadu-test://deep?destinationKey=STATS&buildingId=CURRENT&$deeplink_path=destination',
  );
});

test('a destination takes its parameters from the filters; broken ones are none', () => {
  const filters = '{"spaceId":"s1","fromFeed":"true"}';
  expect(getDestinationParams({ destinationKey: 'STATS', filters }).navigationParams).toEqual({
    spaceId: 's1',
    fromFeed: true,
  });
  // Broken filters are logged in a debug environment; this keeps the test's output quiet.
  jest.spyOn(console, 'warn').mockImplementation();
  // "[1]" is valid JSON but not an object, so it counts as broken too.
  expect(getDestinationParams({ filters: '[1]' }).navigationParams).toEqual({});
});

// Keys must match exactly, capitals included, and an unknown component doesn't spoil a known
// screen.
test.each([
  ['CIRCUIT_ITEM.GRAPH', ['CIRCUIT_ITEM', 'GRAPH']],
  ['CIRCUIT_ITEM.CHART', ['CIRCUIT_ITEM', undefined]],
  ['stats', [undefined, undefined]],
])('the destination key %s names %j', (key, expected) => {
  expect(getScreenAndComponentKey(key)).toEqual(expected);
});

// A broken escape in title or filters voids the link, but "50%off" in code stays as it is. In the
// last case code is decoded apart from the rest, so its "%26path%3Db" doesn't turn into a path
// parameter.
test.each([
  ['destinationKey=STATS&filters=%7B%22a%22:%22%E0%A4%A%22%7D', {}],
  ['code=50%off&title=100%', {}],
  ['code=50%off&title=a%20b', { $deeplink_path: 'p', code: '50%off', title: 'a b' }],
  ['code=a%26path%3Db&user=a%40b', { $deeplink_path: 'p', code: 'a&path=b', user: 'a@b' }],
])('a link with %s is read as %j', (query, params) => {
  expect(readLink(`x://deep/p?${query}`)).toEqual(params);
});
