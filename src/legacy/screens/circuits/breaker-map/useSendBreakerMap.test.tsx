/*
 * Checks the hook against a mocked dispatch, so no request leaves the test. The tests read the
 * dispatched actions back and call their `onComplete` and `onError` by hand, which lets them
 * choose the order and outcome of the panels' answers.
 */
import { act, renderHook } from '@testing-library/react-native';
import { sendBreakerSchedule } from '@/legacy/api/operations/sendBreakerSchedule';
import { RequestError } from '@/shell/graphql/request';
import { showDropdown } from '@/store/alert';
import { useSendBreakerMap } from './useSendBreakerMap';

jest.mock('@/platform/storage');

const mockDispatch = jest.fn();
// Calls the selector without a state, which works because the mocked selectors below return
// constants.
jest.mock('@/store/hooks', () => ({
  useAppDispatch: () => mockDispatch,
  useAppSelector: (select: () => unknown) => select(),
}));
jest.mock('@/store/selectors', () => ({
  allPanelIdsInBuildingSelector: () => ['house', 'cottage'],
  buildingIdSelector: () => 'home',
  emailSelector: () => 'ada@example.com',
  mostUpstreamPanelIdSelector: () => 'house',
}));

/**
 * Gives the payloads of one type of action in the order of dispatch, which leaves out the contact
 * info request that the hook makes on mounting.
 */
const dispatched = ({ type }: { type: string }) =>
  mockDispatch.mock.calls.flatMap(([action]) => (action.type === type ? [action.payload] : []));

beforeEach(() => {
  // The fake clock also drives `Date.now()`, which the hook's throttle reads.
  jest.useFakeTimers();
  mockDispatch.mockClear();
});

test('more taps send no more e-mails, however long the first take', () => {
  const { result } = renderHook(useSendBreakerMap);
  // The taps come at 0, 100 and 3100 ms. The last one is past the throttle of 2000 ms, so just
  // `isSending` holds it back.
  for (const pause of [100, 3000, 3000]) {
    act(() => result.current.send());
    act(() => jest.advanceTimersByTime(pause));
  }
  const panels = dispatched(sendBreakerSchedule).map(({ variables }) => variables.panelId);
  expect(panels).toEqual(['house', 'cottage']);
});

test.each(['onComplete', 'onError'] as const)(
  "one panel's failure is told, and the other's %s is not",
  (outcome) => {
    const { result } = renderHook(useSendBreakerMap);
    act(() => result.current.send());
    const [house, cottage] = dispatched(sendBreakerSchedule);
    // The same object also goes to `onComplete` below, which takes no argument and ignores it.
    const refusal = new RequestError(undefined, false, true);
    act(() => house.onError(refusal));
    act(() => cottage[outcome](refusal));
    // The array must match in length too, so a second dropdown of either type fails the test.
    expect(dispatched(showDropdown)).toMatchObject([{ type: 'error' }]);
  },
);
