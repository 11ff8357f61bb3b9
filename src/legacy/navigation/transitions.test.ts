/*
 * Checks the horizontal slide by calling its interpolator directly, with hand-made progress values
 * and no navigator. The direction comes from the real store, so each test sets the flag there
 * before a screen enters.
 */
import type { StackCardStyleInterpolator } from '@react-navigation/stack';
import { Animated } from 'react-native';
import { store } from '@/store';
import { setInverseAnimation } from '@/store/app';
import { customHorizontalAnimation } from './transitions';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');

const slide = customHorizontalAnimation.cardStyleInterpolator as StackCardStyleInterpolator;
const isInverse = () => store.getState().app.navigation.inverseAnimation;

/** Lets a screen slide in. `startsAt` is its position at the start. */
function enter() {
  const progress = new Animated.Value(0);
  const { cardStyle } = slide({
    current: { progress },
    inverted: new Animated.Value(1),
    layouts: { screen: { width: 390, height: 844 } },
  } as never);
  const [{ translateX }] = (cardStyle as { transform: [{ translateX: Animated.Value }] }).transform;
  // An animated value turns into its current number when serialised, which gives the start
  // position without rendering.
  return { progress, startsAt: JSON.parse(JSON.stringify(translateX)) };
}

test.each([
  [false, 390],
  [true, -390],
])('with the inverse animation %s a screen enters from %s', (inverse, from) => {
  store.dispatch(setInverseAnimation(inverse));
  expect(enter().startsAt).toBe(from);
});

// The first screen settles at 0 ms and would end the flag at 500. The second settles at 400 and
// restarts the wait, so the flag still holds at 800 and falls at 900.
test('the inverse animation ends half a second after the last screen has settled', () => {
  jest.useFakeTimers();
  store.dispatch(setInverseAnimation(true));
  const screens = [enter(), enter()];
  screens[0]?.progress.setValue(1);
  jest.advanceTimersByTime(400);
  screens[1]?.progress.setValue(1);
  jest.advanceTimersByTime(400);
  expect(isInverse()).toBe(true);
  jest.advanceTimersByTime(100);
  expect(isInverse()).toBe(false);
});
