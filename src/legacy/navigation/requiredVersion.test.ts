/*
 * Tests the comparison of two versions, then the decision whether the app is out of date for
 * different answers from the API, including none.
 */
import { deviceInformation } from '@/platform/deviceInformation';
import { compareVersions, isAppOutToDate } from './requiredVersion';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

// Parts compare as numbers: 2.10.0 is above 2.9.0, though as text it would sort below, and `04`
// equals `4`.
test.each([
  ['2.3.9', '2.4.0', -1],
  ['2.4.0', '2.4.0', 0],
  ['3.0.0', '2.9.9', 1],
  ['2.10.0', '2.9.0', 1],
  ['1.9.9', '2.0.0', -1],
  ['2.04.0', '2.4.0', 0],
])('%s against %s is %i', (first, second, expected) => {
  expect(compareVersions(first, second)).toBe(expected);
});

/**
 * Builds a new response for each call, since a body can be read only once.
 */
const answer = (status: number, body: unknown) => async () =>
  new Response(JSON.stringify(body), { status });
const noAnswer = async () => {
  throw new TypeError('Network request failed');
};

// When the request fails, 2.4.0 is the minimum, so 2.30.0 passes and 2.3.0 doesn't. A missing
// minimum or a two-part version such as `2.4` can't be parsed, and that counts as out of date.
test.each([
  ['2.30.0', 'asks for 3.0.0', answer(200, { homeowner: '3.0.0' }), true],
  ['2.30.0', 'asks for 2.30.0', answer(200, { homeowner: '2.30.0' }), false],
  ['2.30.0', 'names no version', answer(200, {}), true],
  ['2.30.0', 'is out of order', answer(503, { message: 'later' }), false],
  ['2.30.0', "can't be reached", noAnswer, false],
  ['2.3.0', "can't be reached", noAnswer, true],
  ['2.4', 'asks for 2.4.0', answer(200, { homeowner: '2.4.0' }), true],
])('%s, when the API %s', async (appVersion, _, fetchAnswer, expected) => {
  jest.replaceProperty(deviceInformation, 'appVersion', appVersion);
  jest.spyOn(globalThis, 'fetch').mockImplementation(fetchAnswer);
  expect(await isAppOutToDate()).toBe(expected);
});
