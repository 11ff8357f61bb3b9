/*
 * Drives the pager with made-up layout, content size and scroll events, since nothing is really
 * laid out in a test. `show` measures the pager, `scroll` reports an offset and lets time pass,
 * and `resize` hides it with 0 or brings it back. The results are read from the callbacks, the
 * mocked `scrollTo` and what is rendered.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView, Text } from 'react-native';
import { Pager, type PagerProps } from './Pager';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * `jest.mocked` changes the type alone. The method must already be a mock, which React Native's
 * Jest setup provides.
 */
const scrollTo = jest.mocked(ScrollView.prototype.scrollTo);

/**
 * The default content width is three pages of 390.
 */
function show(props: Partial<PagerProps>, contentWidth = 1170) {
  render(
    <Pager name="Chargers" testID="pager" {...props}>
      <Text>Garage</Text>
      <Text>Driveway</Text>
      <Text>Barn</Text>
    </Pager>,
  );
  const pager = screen.getByTestId('pager');
  // The pager goes to its page once both its own width and that of its content are known, so both
  // events are needed.
  fireEvent(pager, 'layout', { nativeEvent: { layout: { width: 390 } } });
  fireEvent(pager, 'contentSizeChange', contentWidth, 200);
}

function scroll(x: number) {
  fireEvent.scroll(screen.getByTestId('pager'), { nativeEvent: { contentOffset: { x, y: 0 } } });
  // Longer than the 100 ms of stillness after which a page counts as reached.
  act(() => jest.advanceTimersByTime(500));
}

test('it opens on its first page without calling that a move', () => {
  const onMoveStart = jest.fn();
  show({ initialPage: 2, onMoveStart });
  expect(scrollTo).toHaveBeenLastCalledWith({ x: 780, animated: false });
  scroll(780);
  expect(onMoveStart).not.toHaveBeenCalled();
});

test('a finger that pauses between two pages is no rest', () => {
  const [onPageChange, onRest] = [jest.fn(), jest.fn()];
  show({ onPageChange, onRest });
  // Page 0 is 190 away and page 1 is 200 away, so the nearest page is still 0. At 200 it is the
  // other way round.
  scroll(190);
  expect(onPageChange).not.toHaveBeenCalled();
  scroll(200);
  expect(onPageChange.mock.calls).toEqual([[1]]);
  expect(onRest).not.toHaveBeenCalled();
  scroll(390);
  expect(onRest.mock.calls).toEqual([[1]]);
});

test('a last page whose offset lies beyond the end rests at the end', () => {
  const onRest = jest.fn();
  // The content ends at 1098 - 390 = 708, so the last offset is cut from 720 to 708. Otherwise the
  // pager would wait for a place it can't reach.
  show({ offsets: [0, 357, 720], onRest }, 1098);
  scroll(708);
  expect(onRest.mock.calls).toEqual([[2]]);
});

const resize = (width: number) =>
  fireEvent(screen.getByTestId('pager'), 'layout', { nativeEvent: { layout: { width } } });

test('its pages are seen once they lie side by side', () => {
  render(
    <Pager name="Chargers" testID="pager">
      <Text>Garage</Text>
      <Text>Driveway</Text>
    </Pager>,
  );
  expect(screen.getByTestId('pager')).toHaveStyle({ opacity: 0 });
  resize(390);
  expect(screen.getByTestId('pager')).toHaveStyle({ opacity: 1 });
});

const turnOn = () =>
  fireEvent(screen.getByRole('adjustable'), 'accessibilityAction', {
    nativeEvent: { actionName: 'increment' },
  });

test('a turn right after its screen has come back glides on, also when it is measured meanwhile', () => {
  const onPageChange = jest.fn();
  show({ onPageChange });
  // The pager keeps 390 as its shown width, so the pages keep their offsets while it has no width.
  resize(0);
  turnOn();
  // Counts in spite of the width of 0, because `turnOn` began a glide. 250 is nearer to 390 than
  // to 0.
  scroll(250);
  resize(390);
  expect(onPageChange.mock.calls).toEqual([[1]]);
  expect(scrollTo).toHaveBeenLastCalledWith({ x: 390, animated: true });
});

test('it tells where it stands when its page was taken away while it was hidden', () => {
  const onRest = jest.fn();
  show({ initialPage: 2, onRest });
  resize(0);
  screen.rerender(
    <Pager name="Chargers" testID="pager" onRest={onRest}>
      <Text>Garage</Text>
      <Text>Driveway</Text>
    </Pager>,
  );
  // The wanted page 2 becomes page 1. No scroll event is sent here: the pager has to find its new
  // place by itself.
  resize(390);
  act(() => jest.advanceTimersByTime(500));
  expect(onRest.mock.calls).toEqual([[1]]);
});

test('a screen reader turns the pages and hears where it is', () => {
  // Pages of 300 in a pager of 390 have a margin of 45 at both ends: 3 * 300 + 2 * 45 = 990.
  show({ pageWidth: 300 }, 990);
  const control = screen.getByRole('adjustable', { name: 'Chargers' });
  fireEvent(control, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  expect(scrollTo).toHaveBeenLastCalledWith({ x: 300, animated: true });
  scroll(300);
  expect(control).toHaveAccessibilityValue({ text: '2 of 3' });
});
