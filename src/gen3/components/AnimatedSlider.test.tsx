/*
 * Drives the slider through its three ways to change panels: a drag, the owner's ref and the
 * footer button. Each test starts from a fresh render on the lower panel, with fake timers and a
 * reported height of 600. After every action the animations are run to their end before the
 * visible panel and the calls of onChange are checked.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { getAnimatedStyle } from 'react-native-reanimated';
import { Text, WexoThemeProvider } from '@/ui-kit';
import { AnimatedSlider, type AnimatedSliderRef } from './AnimatedSlider';

const slider = createRef<AnimatedSliderRef>();
const onChange = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  onChange.mockClear();
  render(
    <AnimatedSlider
      ref={slider}
      testID="slider"
      footerText="Hide insights"
      onActiveChildChange={onChange}
    >
      <Text>insights</Text>
      <Text>flow</Text>
    </AnimatedSlider>,
    { wrapper: WexoThemeProvider },
  );
  // Nothing is laid out in a test, so the height is reported by hand. At 0 the slider would ignore
  // drag updates; at 600 a slow drag has to cover more than 0.3 × 600 = 180 points.
  fireEvent(screen.getByTestId('slider'), 'layout', { nativeEvent: { layout: { height: 600 } } });
});
afterEach(() => jest.useRealTimers());

/**
 * Longer than the 400 ms of a toggle, so the panels have come to rest.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(500));
const toggle = () => act(() => void slider.current?.toggleChildVisibility());

function expectShown(name: 'insights' | 'flow') {
  // The pattern fits both panels and the query fails on two matches, so this also proves that the
  // other panel is hidden from screen readers.
  expect(screen.getByText(/^(insights|flow)$/)).toHaveTextContent(name);
  const panel = screen.getByTestId(`slider-child-${name === 'flow' ? 1 : 0}`);
  expect(getAnimatedStyle(panel as never).opacity).toBe(1);
}

// The numbers are the distance and the release speed. 150 stays below the 180 points needed and
// 210 exceeds them, while 40 is enough at a speed above 500. A drag away from the other panel
// changes nothing, however fast.
test.each([
  ['flow', 'slowly down a quarter', 150, 100, 'flow'],
  ['flow', 'slowly down over a third', 210, 100, 'insights'],
  ['flow', 'down in a short fling', 40, 600, 'insights'],
  ['flow', 'up, where nothing is', -300, -900, 'flow'],
  ['insights', 'slowly up a quarter', -150, -100, 'insights'],
  ['insights', 'slowly up over a third', -210, -100, 'flow'],
  ['insights', 'up in a short fling', -40, -600, 'flow'],
  ['insights', 'down, where nothing is', 300, 900, 'insights'],
] as const)('%s dragged %s', async (from, _drag, translationY, velocityY, to) => {
  if (from === 'insights') toggle();
  await settle();
  // Forgets the call that the toggle above made, so that the drag's own is counted.
  onChange.mockClear();
  fireGestureHandler(getByGestureTestId('animated-slider-gesture-pan'), [
    { state: State.BEGAN },
    { state: State.ACTIVE, translationY: 0 },
    { translationY },
    { state: State.END, translationY, velocityY },
  ]);
  await settle();
  expectShown(to);
  expect(onChange).toHaveBeenCalledTimes(from === to ? 0 : 1);
});

test('its owner pulls the upper panel in, and the footer, there only then, puts it away', async () => {
  expect(screen.queryByRole('button')).toBeNull();
  toggle();
  await settle();
  expectShown('insights');

  fireEvent.press(screen.getByRole('button', { name: 'Hide insights' }));
  await settle();
  expectShown('flow');
  expect(onChange.mock.calls).toEqual([[0], [1]]);
});
