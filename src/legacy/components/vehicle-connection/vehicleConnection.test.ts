/*
 * Tests the listener hook together with the real linking registry: answers are delivered as a link
 * would deliver them, and only the store's dispatch and the focus effect are replaced.
 */
import { renderHook } from '@testing-library/react-native';
import { deliverLinkingAnswer } from '@/legacy/navigation/deepLinks/accountLinking';
import { useSmartcarSubmitCodeListener } from './useSmartcarSubmitCodeListener';

jest.mock('@/store/hooks', () => ({ useAppDispatch: () => jest.fn() }));
// No navigator is rendered here, so mounting stands for gaining focus and unmounting for losing
// it.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
}));

/**
 * The listener reads `state=ours` from this address, and an answer must bring the same text back.
 */
const PAGE = 'https://connect.example/oauth/authorize?brand=Kia&state=ours';
const arrive = (code: string, state?: string) => deliverLinkingAnswer('exchange', { code, state });

function listen() {
  const onCode = jest.fn();
  const hook = renderHook(() => useSmartcarSubmitCodeListener({ onCode, onError: jest.fn() }));
  return { ...hook.result.current, onCode, leave: hook.unmount };
}

// The first code comes before anything waits, the next two lack the right state, and the last
// finds the wait already ended by `own`.
test('one code counts: the first that answers the page which was opened', () => {
  const { listenTo, onCode } = listen();
  arrive('unasked', 'ours');
  listenTo(PAGE);
  arrive('stranger');
  arrive('stranger', 'theirs');
  arrive('own', 'ours');
  arrive('second', 'ours');
  expect(onCode.mock.calls).toEqual([['own']]);
});

test.each(['stopListening', 'leave'] as const)('no code counts after %s', (end) => {
  const screen = listen();
  screen.listenTo(PAGE);
  screen[end]();
  arrive('late', 'ours');
  expect(screen.onCode).not.toHaveBeenCalled();
});
