/*
 * Checks when a push message makes the cached insights stale, using the app's state store and a
 * real query client with a mocked push source. `listen` chooses a home, mounts the provider over a
 * cached query and returns a way to read that query's state. It has to run before `push`, which
 * speaks to the handler registered last.
 */
import { QueryClient, QueryClientProvider, QueryObserver } from '@tanstack/react-query';
import { act, render } from '@testing-library/react-native';
import { appState } from '@/gen3/state/appState';
import { listenToForegroundPush, type PushMessage } from '@/platform/push';
import { listDispatchesQueryKey } from '@/trait-client/gen3';
import { InsightEventsListenerProvider } from './InsightEventsListenerProvider';

jest.mock('@/platform/storage');
jest.mock('@/core/crashReports');
// Returns a stop function, because the provider calls one for each subscription when it unmounts.
jest.mock('@/platform/push', () => ({ listenToForegroundPush: jest.fn(() => () => {}) }));

const BASELOAD = 'INSIGHT_DISPATCH_TYPE_BASELOAD';
const queryKey = [...listDispatchesQueryKey, { request: {} }];

const chooseHome = (currentSiteId: string | undefined) =>
  appState.setState(({ siteState }) => ({ siteState: { ...siteState, currentSiteId } }));
const push = (data?: object) =>
  jest.mocked(listenToForegroundPush).mock.lastCall?.[0]({ data } as PushMessage);

function listen(siteId: string | undefined) {
  chooseHome(siteId);
  // With an infinite time no garbage collection timer is started, which could otherwise drop the
  // unobserved query or keep the test run open.
  const client = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity } } });
  // Puts a query in the cache that isn't invalidated. Without it `isRenewed` would have no state
  // to read.
  client.setQueryData(queryKey, {});
  render(
    <QueryClientProvider client={client}>
      <InsightEventsListenerProvider />
    </QueryClientProvider>,
  );
  const isRenewed = async () => {
    // Lets pending promises and updates settle before the flag is read.
    await act(async () => {});
    return client.getQueryState(queryKey)?.isInvalidated;
  };
  return { client, isRenewed };
}

// Only the full prefixed name of a known type counts. 'constructor' is there because a lookup in a
// plain object would find it by inheritance.
test.each([
  [BASELOAD, true],
  ['INSIGHT_DISPATCH_TYPE_UNSPECIFIED', true],
  ['BASELOAD', false],
  ['INSIGHT_DISPATCH_TYPE_111', false],
  ['constructor', false],
  [undefined, false],
])('a message of the type %s renews the insights: %s', async (dispatchType, expected) => {
  const { isRenewed } = listen('maple');
  push({ siteId: 'maple', dispatchType });
  expect(await isRenewed()).toBe(expected);
});

test('a message for another home is dropped for good', async () => {
  const { isRenewed } = listen('maple');
  push({ siteId: 'cedar', dispatchType: BASELOAD });
  // Makes the provider judge again, now with the home that the message named. A message still held
  // would renew the insights here.
  chooseHome('cedar');
  expect(await isRenewed()).toBe(false);
});

test('a message waits for the first home, and one without data leaves it waiting', async () => {
  const { isRenewed } = listen(undefined);
  push({ siteId: 'maple', dispatchType: BASELOAD });
  push();
  expect(await isRenewed()).toBe(false);
  chooseHome('maple');
  expect(await isRenewed()).toBe(true);
});

test('a message that overtakes the first answer has the insights asked for again', async () => {
  const { client } = listen('maple');
  // Drops the cached data, so that the observer below starts a first fetch, which its promise
  // never lets finish.
  client.clear();
  const queryFn = jest.fn(() => new Promise(() => {}));
  const stop = new QueryObserver(client, { queryKey, queryFn }).subscribe(() => {});
  await act(async () => push({ siteId: 'maple', dispatchType: BASELOAD }));
  // TanStack Query joins a refetch to a running first fetch that has no data yet. A second call
  // therefore shows that the first fetch was given up for a new one.
  expect(queryFn).toHaveBeenCalledTimes(2);
  stop();
});
