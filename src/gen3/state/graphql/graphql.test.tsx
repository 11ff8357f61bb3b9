/*
 * Runs the GraphQL hooks on a real query client against prepared answers, and checks what the
 * cache holds and which failures are told. A test sets the server's answers, mounts a hook inside
 * the client's provider and moves the fake clock on until the answers are in. The tests share the
 * client, the report mock and the sheets, so these are reset before each one.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { SentryService } from '@/core/crashReports';
import { later, refused, serve } from '@/shell/graphql/testServer';
import { closeSheet, sheetState } from '@/shell/sheets';
import { GetUserEmailDocument, UpdateUserDocument } from './documents';
import { useOptimisticGraphQLMutation } from './mutations';
import { useGraphQLQuery } from './queries';
import { useGetUserEmail, usePrefetchGetUserEmail } from './user';

jest.mock('@/platform/storage');
jest.mock('@/core/crashReports');
jest.mock('@/shell/services/accessToken', () => ({ getAccessToken: async () => 'Bearer token' }));

/**
 * With React Query's default retries, a refused query would wait and be sent again, and wouldn't
 * have failed yet when `settle` returns after 10 ms.
 */
const client = new QueryClient({ defaultOptions: { queries: { retry: false } } });
const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={client}>{children}</QueryClientProvider>
);
const settle = () => act(() => jest.advanceTimersByTimeAsync(10));

async function show<Result>(useScreen: () => Result) {
  const screen = renderHook(useScreen, { wrapper });
  await settle();
  return screen;
}

const email = () => ({ data: { currentUser: { userId: '1', email: 'gen3@example.com' } } });
const report = jest.mocked(SentryService.captureExceptionWithScope);
/**
 * The number of reports, then the names of the open sheets: [1, 'GenericError'] is one report with
 * its sheet, [1] is one report and no sheet.
 */
const told = () => [
  report.mock.calls.length,
  ...sheetState.getState().stack.map(({ name }) => name),
];

beforeEach(() => {
  jest.useFakeTimers();
  client.clear();
  report.mockClear();
  closeSheet();
});

test('the address that was fetched ahead is there at once, without another request', async () => {
  const requests = serve({ GetUserEmail: email });
  await show(() => usePrefetchGetUserEmail());
  const { result } = await show(() => useGetUserEmail().data?.currentUser?.email);
  expect(result.current).toBe('gen3@example.com');
  // The entry's `staleTime` is infinite, so mounting the second hook reads the cache and sends
  // nothing.
  expect(requests).toHaveLength(1);
});

test('a failed fetch is told once, however many screens share it or are drawn again', async () => {
  serve({ GetUserEmail: () => refused() });
  const screens = await show(() => [useGetUserEmail(), useGetUserEmail()]);
  expect(told()).toEqual([1, 'GenericError']);
  // With the sheet closed, telling the same failure again would show up as a new sheet in the
  // stack.
  closeSheet();
  screens.rerender({});
  await settle();
  expect(told()).toEqual([1]);

  // An entry that failed without data is fetched again when another screen mounts. That attempt
  // fails with an error object of its own, so it is told as a new failure.
  await show(() => useGetUserEmail());
  expect(told()).toEqual([2, 'GenericError']);
});

test('a failure can be reported without the sheet', async () => {
  serve({ GetUserEmail: () => refused() });
  await show(() =>
    useGraphQLQuery({
      document: GetUserEmailDocument,
      queryOptions: { queryKey: ['quiet'] },
      showGenericErrorSheetOnError: false,
    }),
  );
  expect(told()).toEqual([1]);
});

test('a failed prefetch is not told, and the screen asks again', async () => {
  serve({ GetUserEmail: () => refused() });
  await show(() => usePrefetchGetUserEmail());
  // The prefetch has left an error in the entry. From here on the server answers, so the screen's
  // own request succeeds and there is nothing to tell.
  serve({ GetUserEmail: email });
  const { result } = await show(() => useGetUserEmail().data);
  expect(result.current).toEqual(email().data);
  expect(told()).toEqual([0]);
});

// The two values take the two ways of rolling back: 'Ann' is written back to the cache, while
// undefined makes the hook reset the entry.
test.each(['Ann', undefined])('a refused change is taken back to %s', async (before) => {
  const error = jest.spyOn(console, 'error').mockImplementationOnce(() => {});
  // The answer is held back until `arrive` is called, so that the cache can be checked while the
  // mutation is still under way.
  const { answer, arrive } = later();
  const requests = serve({ UpdateUser: answer });
  client.setQueryData(['user', 'name'], before);
  client.setQueryData(['user', 'phone'], '555');
  const { result } = await show(() =>
    useOptimisticGraphQLMutation({
      document: UpdateUserDocument,
      optimisticQueryKey: ['user', 'name'],
      optimisticUpdate: 'Bea',
      queriesToRefreshKey: ['user'],
    }),
  );
  act(() => result.current.mutate({ userId: '1', fullName: 'Bea' }));
  await settle();
  expect(requests[0]?.variables).toEqual({ userId: '1', fullName: 'Bea' });
  expect(client.getQueryData(['user', 'name'])).toBe('Bea');

  arrive(refused());
  await settle();
  expect(client.getQueryData(['user', 'name'])).toBe(before);
  // The phone entry took no part in the change. It is invalidated because its key starts with
  // 'user', the key to refresh.
  expect(client.getQueryState(['user', 'phone'])?.isInvalidated).toBe(true);
  expect(error).toHaveBeenCalledWith(
    'Rolling back to previous state per error:',
    expect.any(Error),
  );
});
