/*
 * Checks that a queued link waits for linking to be ready, and is then opened and removed from the
 * queue.
 */
import { renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { openAppLink } from '@/platform/appLinks';
import { setDeeplinkQueue } from '@/store/app';
import { useDeepLinkQueue } from './useDeepLinkQueue';

jest.mock('@/platform/appLinks', () => ({ openAppLink: jest.fn() }));

test.each([
  [false, 0],
  [true, 1],
])('with linking ready %p, a queued link is opened %d times', (linking, times) => {
  const app = { deeplinkQueue: 'vazadu-test://deep', deeplinkingInitialized: { linking } };
  // This `dispatch` only records its calls, so the link stays in the state. The single opening
  // expected therefore comes from the effect not running again while its inputs are unchanged.
  const dispatch = jest.fn();
  const store = { dispatch, getState: () => ({ app }), subscribe: () => () => {} };
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store as never}>{children}</Provider>
  );
  renderHook(useDeepLinkQueue, { wrapper });
  expect(openAppLink).toHaveBeenCalledTimes(times);
  if (linking) expect(dispatch).toHaveBeenCalledWith(setDeeplinkQueue(undefined));
});
