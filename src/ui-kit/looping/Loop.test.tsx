/*
 * Runs a loop on fake timers and reads its position from the animated style.
 */
import { act, render, screen } from '@testing-library/react-native';
import { getAnimatedStyle } from 'react-native-reanimated';
import { Loop, LoopClock } from './Loop';
import { pose } from './poses';

/**
 * Evenly spaced from 0 to 100, so `x` is the percentage of the round; at 10 seconds a round, one
 * second moves 10 points.
 */
const POSES = [0, 50, 100].map((x) => pose({ x }));

const scene = (rate: 1 | -1 | 0, isRunning = true) => (
  <LoopClock isRunning={isRunning}>
    <Loop poses={POSES} duration={10_000} start={0.1} rate={rate} />
  </LoopClock>
);

/** The loop's place, rounded to five points so that a frame more or less makes no difference. */
function placeAfter(milliseconds: number): number {
  act(() => jest.advanceTimersByTime(milliseconds));
  const style = getAnimatedStyle(screen.root);
  const [{ translateX }] = style.transform as [{ translateX: number }];
  return Math.round(translateX / 5) * 5;
}

// Starting at 10, two seconds forwards give 30 and one back gives 20. Three more back reach -10,
// which wraps to 90. Neither a zero rate nor a stopped clock moves it, and two seconds forwards
// then wrap from 90 to 10.
test('a loop turns, holds and rests where it is, and wraps round in both directions', () => {
  jest.useFakeTimers();
  render(scene(1));
  expect(placeAfter(2000)).toBe(30);
  screen.rerender(scene(-1));
  expect(placeAfter(1000)).toBe(20);
  expect(placeAfter(3000)).toBe(90);
  screen.rerender(scene(0));
  expect(placeAfter(2000)).toBe(90);
  screen.rerender(scene(1, false));
  expect(placeAfter(2000)).toBe(90);
  screen.rerender(scene(1));
  expect(placeAfter(2000)).toBe(10);
});
