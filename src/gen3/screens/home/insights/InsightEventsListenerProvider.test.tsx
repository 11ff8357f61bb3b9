import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { render } from '@testing-library/react-native';
import { appState } from '@/gen3/state/appState';
import { listenToForegroundPush, type PushMessage } from '@/platform/push';
import { listDispatchesQueryKey } from '@/trait-client';
import { InsightEventsListenerProvider } from './InsightEventsListenerProvider';

jest.mock('@/platform/storage');
jest.mock('@/core/crashReports');
jest.mock('@/platform/push', () => ({ listenToForegroundPush: jest.fn(() => () => {}) }));

const BASELOAD = 'INSIGHT_DISPATCH_TYPE_BASELOAD';
const queryKey = [...listDispatchesQueryKey, { request: {} }];

const chooseHome = (currentSiteId: string | undefined) =>
  appState.setState(({ siteState }) => ({ siteState: { ...siteState, currentSiteId } }));
const push = (data?: object) =>
  jest.mocked(listenToForegroundPush).mock.lastCall?.[0]({ data } as PushMessage);

function listen(siteId: string | undefined) {
  chooseHome(siteId);
  const client = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity } } });
  client.setQueryData(queryKey, {});
  render(
    <QueryClientProvider client={client}>
      <InsightEventsListenerProvider />
    </QueryClientProvider>,
  );
  return { isRenewed: () => client.getQueryState(queryKey)?.isInvalidated };
}

test.each([
  [BASELOAD, true],
  ['INSIGHT_DISPATCH_TYPE_UNSPECIFIED', true],
  ['BASELOAD', false],
  ['INSIGHT_DISPATCH_TYPE_111', false],
  ['constructor', false],
  [undefined, false],
])('a message of the type %s renews the insights: %s', (dispatchType, expected) => {
  const { isRenewed } = listen('maple');
  push({ siteId: 'maple', dispatchType });
  expect(isRenewed()).toBe(expected);
});

test('a message for another home is dropped for good', () => {
  const { isRenewed } = listen('maple');
  push({ siteId: 'cedar', dispatchType: BASELOAD });
  chooseHome('cedar');
  expect(isRenewed()).toBe(false);
});

test('a message waits for the first home, and one without data leaves it waiting', () => {
  const { isRenewed } = listen(undefined);
  push({ siteId: 'maple', dispatchType: BASELOAD });
  push();
  expect(isRenewed()).toBe(false);
  chooseHome('maple');
  expect(isRenewed()).toBe(true);
});
