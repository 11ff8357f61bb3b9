/*
 * Checks how a failed change is reported: which sheet opens, what its subtitle says, and when
 * nothing is sent or shown. The tests use the app's real query client, sheet state and store, so
 * what one test changes has to be undone before the next.
 */
import { onlineManager } from '@tanstack/react-query';
import { TimeoutError } from '@/core/utilities/waiting';
import { store } from '@/store';
import { setLastConnectionStatus } from '@/store/app';
import { i18n } from '@/texts/legacy';
import { makeChange, queryClient } from './queryClient';
import { closeSheet, sheetState } from './sheets';

jest.mock('@/platform/storage');

const told = () => sheetState.getState().stack.map(({ name }) => name);
const fail = () => Promise.reject(new Error('Refused'));

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation();
  closeSheet();
});
afterEach(() => queryClient.clear());

test.each([
  [undefined, ['ErrorSheet']],
  [{ errorSheet: 'GenericError' }, ['GenericError']],
  [{ errorSheet: 'none' }, []],
] as const)('a failed change with %j is told by %j', async (meta, sheets) => {
  // Built through the cache because `makeChange` takes no `meta`. Both ways run the same
  // `onError`.
  const change = queryClient.getMutationCache().build(queryClient, { mutationFn: fail, meta });
  await expect(change.execute(undefined)).rejects.toThrow('Refused');
  expect(told()).toEqual(sheets);
});

test.each([
  ['timed out', new TimeoutError(), true],
  ['lost its connection', new TypeError('Network request failed'), true],
  ['was refused', new Error('Refused'), false],
])('whether a change that %s may have been made: %#', async (_, error, isUnanswered) => {
  // The sheet doesn't replace the rejection: the caller still receives the very same error.
  await expect(makeChange(() => Promise.reject(error))).rejects.toBe(error);
  const subtitle = isUnanswered ? i18n.t('errors.unanswered') : undefined;
  expect(sheetState.getState().stack).toMatchObject([{ params: { subtitle } }]);
});

test('the next user hears nothing of the last one’s changes', async () => {
  const change = makeChange(fail);
  // Clears the cache while the change is still under way. When it fails, `onError` no longer finds
  // it in the cache and opens no sheet.
  queryClient.clear();
  await expect(change).rejects.toThrow('Refused');
  expect(told()).toEqual([]);
});

test('on a phone without internet a change isn’t sent, and is known not to be made', async () => {
  globalThis.fetch = jest.fn().mockRejectedValue(new TypeError());
  store.dispatch(setLastConnectionStatus('Disconnected'));
  const send = jest.fn();
  await expect(makeChange(send)).rejects.toThrow('nothing was done');
  // `onMutate` runs before the change's own function, so its rejection keeps `send` from being
  // called.
  expect(send).not.toHaveBeenCalled();
  expect(sheetState.getState().stack).toMatchObject([
    { params: { subtitle: i18n.t('errors.offline') } },
  ]);
  // The store outlives this test, and a later change would be refused as well.
  store.dispatch(setLastConnectionStatus('Connected'));
});

test('without a network a change is tried at once, and not kept for later', async () => {
  // With React Query's default network mode the change would pause here and its promise would stay
  // pending. The `always` mode runs it, so it fails at once.
  onlineManager.setOnline(false);
  await expect(makeChange(fail)).rejects.toThrow('Refused');
  onlineManager.setOnline(true);
});
