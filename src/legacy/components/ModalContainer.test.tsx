/*
 * Drives the modal drawer with fake timers and checks how far it has risen and whether it asks to
 * be closed. Layout, gestures, the back button and the keyboard don't occur by themselves here, so
 * the tests send those events by hand. Closing is observed through the `CLOSE` event, not through
 * the drawer, because the modal only asks and `visible` stays with its owner.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { BackHandler, Keyboard, Platform, Text } from 'react-native';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { getAnimatedStyle } from 'react-native-reanimated';
import { ModalEventEmitter, ModalEvents } from '@/shell/modals';
import { ModalContainer } from './ModalContainer';

const closed = jest.fn();
// Registered once for all tests, so the calls have to be cleared before each of them.
ModalEventEmitter.on(ModalEvents.CLOSE, closed);

const show = (props: ComponentProps<typeof ModalContainer>) =>
  render(
    <ModalContainer visible {...props}>
      <Text>Invite</Text>
    </ModalContainer>,
  );
const drawer = () => screen.getByTestId('modal-drawer');
/**
 * Stands in for the layout pass. Until it is called, the drawer has a height of 0 and doesn't
 * move.
 */
const measure = (height: number) =>
  fireEvent(drawer(), 'layout', { nativeEvent: { layout: { height } } });
/**
 * Calls the handler registered last, which is the second argument of `addEventListener`, and
 * returns its answer.
 */
const pressBack = (listen: jest.SpyInstance) => listen.mock.lastCall?.[1]();
const pass = (time: number) => act(() => jest.advanceTimersByTime(time));
/**
 * Moving up is a negative `translateY`, so the sign is turned to give a positive height.
 */
const risen = () => {
  const { transform } = getAnimatedStyle(drawer()) as { transform: [{ translateY: number }] };
  return -transform[0].translateY;
};

beforeEach(() => {
  jest.useFakeTimers();
  closed.mockClear();
});

test('the drawer slides up once it knows its height, and reports when it is gone', () => {
  const onClosed = jest.fn();
  show({ onClosed });
  pass(1000);
  expect(risen()).toBeCloseTo(0);
  measure(300);
  pass(1000);
  expect(risen()).toBeCloseTo(300);
  screen.rerender(<ModalContainer visible={false} onClosed={onClosed} />);
  // 200 ms is short of the 350 ms that the slide takes, so the drawer is still on its way and
  // mustn't report yet.
  pass(200);
  expect(onClosed).not.toHaveBeenCalled();
  pass(1000);
  expect(risen()).toBeCloseTo(0);
  expect(onClosed).toHaveBeenCalledTimes(1);
});

test.each([
  ['closes', { closeOnBackdrop: true }, 1],
  [
    'stays where only a button may close it',
    { closeOnBackdrop: true, allowToCloseWithoutTapButton: false },
    0,
  ],
  ['stays where the backdrop takes no taps', {}, 0],
])('after a tap on the backdrop it %s', (_, props, times) => {
  show(props);
  // The backdrop is a sibling of the `aria-modal` drawer and so counts as hidden from
  // accessibility.
  fireEvent.press(screen.getByTestId('modal-backdrop', { includeHiddenElements: true }));
  expect(closed).toHaveBeenCalledTimes(times);
});

// The threshold is a velocity of 50, so 300 is a fling and 40 is not.
test.each([
  ['a fling', 300, {}, 1],
  ['a slow drag', 40, {}, 0],
  ['a fling where only a button may close it', 300, { allowToCloseWithoutTapButton: false }, 0],
])('%s', (_, velocityY, props, times) => {
  show(props);
  fireGestureHandler(getByGestureTestId('modal-fling'), [
    { state: State.BEGAN },
    { state: State.ACTIVE, velocityY },
    { state: State.END, velocityY },
  ]);
  // The gesture hands the closing over to the React Native thread, so the timers need a moment
  // before the event arrives.
  pass(10);
  expect(closed).toHaveBeenCalledTimes(times);
});

test('the back button of Android always closes it, after its own callback', () => {
  const platform = jest.replaceProperty(Platform, 'OS', 'android');
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  // The expectation inside the callback proves the order: it fails if the modal was closed first.
  const androidBackButtonCallback = jest.fn(() => expect(closed).not.toHaveBeenCalled());
  show({ allowToCloseWithoutTapButton: false, androidBackButtonCallback });
  // `true` tells Android that the press was handled, so the system doesn't act on it as well.
  expect(pressBack(listen)).toBe(true);
  expect(androidBackButtonCallback).toHaveBeenCalledTimes(1);
  expect(closed).toHaveBeenCalledTimes(1);
  platform.restore();
  listen.mockRestore();
});

test('the drawer rises with the keyboard, less its offset', () => {
  const listen = jest.spyOn(Keyboard, 'addListener');
  show({ keyboardOffset: 106 });
  measure(200);
  pass(1000);
  // Relies on the order of registration in the component: the listener for showing comes first,
  // the one for hiding second.
  const [showKeyboard, hideKeyboard] = listen.mock.calls.map(([, listener]) => listener);
  act(() => showKeyboard?.({ endCoordinates: { height: 300 } } as never));
  pass(1000);
  // The keyboard's 300 less the offset of 106 leaves 194 on top of the drawer's own 200.
  expect(risen()).toBeCloseTo(200 + 194);
  act(() => hideKeyboard?.({} as never));
  pass(1000);
  expect(risen()).toBeCloseTo(200);
  listen.mockRestore();
});
