/*
 * Checks when `checkNetworkReachability` gives up, by counting its requests and the seconds it
 * spends. `fetch` is mocked and the clock is fake, so the pauses take no real time.
 */
import { checkNetworkReachability } from './reachability';

const fetchMock = jest.spyOn(globalThis, 'fetch');

beforeEach(() => {
  fetchMock.mockReset();
  jest.useFakeTimers();
});
afterAll(() => jest.useRealTimers());

const unreachable = () => Promise.reject(new TypeError('Network request failed'));
const check = async (retries?: number) => {
  const start = Date.now();
  const result = checkNetworkReachability('https://probe.example', retries);
  // The check must already be running but not yet awaited: its pauses end only when the fake
  // timers are run.
  await jest.runAllTimersAsync();
  return { isReachable: await result, seconds: (Date.now() - start) / 1000 };
};

test('a server that answers with an error is reachable', async () => {
  fetchMock.mockResolvedValue({ status: 500 } as Response);
  expect(await check()).toEqual({ isReachable: true, seconds: 0 });
  expect(fetchMock).toHaveBeenCalledTimes(1);
});

test('a second try after a pause is enough', async () => {
  fetchMock.mockImplementationOnce(unreachable).mockResolvedValue({} as Response);
  expect(await check()).toEqual({ isReachable: true, seconds: 1 });
});

// The default of 3 retries makes 4 requests. A pause of one second follows each failure, even the
// last, hence 4 seconds, and 1 second without retries.
test.each([
  [undefined, 4],
  [0, 1],
])('with %p retries, %d failures end the search', async (retries, requests) => {
  fetchMock.mockImplementation(unreachable);
  expect(await check(retries)).toEqual({ isReachable: false, seconds: requests });
  expect(fetchMock).toHaveBeenCalledTimes(requests);
});
