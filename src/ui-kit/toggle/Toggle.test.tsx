/*
 * Drives the toggle as its user and its owner would, by presses, new props and the ref, and reads
 * back where the thumb stands. Fake timers hold the animations still until finishSlide moves the
 * clock, so a test decides whether it looks before or after a slide.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { getAnimatedStyle } from 'react-native-reanimated';
import { WexoThemeProvider } from '../theme';
import { Toggle, type ToggleProps, type ToggleRef } from './Toggle';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Each change is laid over the first props, not over earlier changes, so change({ isOn: true })
 * after change({ loading: true }) also ends the loading. The toggle stays mounted throughout and
 * keeps its thumb position.
 */
const show = (props: ToggleProps) => {
  const toggle = (changed: ToggleProps) => <Toggle testID="kitchen" {...props} {...changed} />;
  const { rerender } = render(toggle({}), { wrapper: WexoThemeProvider });
  return { change: (changed: ToggleProps) => rerender(toggle(changed)) };
};
/**
 * The 400 ms must outlast the slide, or positions would be read halfway. Inside act, state set
 * during the animation is rendered too.
 */
const finishSlide = () => act(() => jest.advanceTimersByTime(400));
const press = () => {
  fireEvent.press(screen.getByRole('switch'));
  finishSlide();
};
const thumbPosition = () => {
  const { transform } = getAnimatedStyle(screen.getByTestId('kitchen-thumb') as never);
  return (transform as { translateX: number }[])[0]?.translateX;
};
/**
 * Written out rather than taken from thumbOffset, so that a change in the toggle's measurements
 * fails here.
 */
const OFF = 2;
const ON = 28;

test('the thumb moves at once, the text when the owner has confirmed', () => {
  const onToggle = jest.fn();
  const { change } = show({ onToggle });
  press();
  expect(onToggle).toHaveBeenCalledWith(true);
  expect(thumbPosition()).toBe(ON);
  // The owner hasn't passed a new isOn yet, so the text still shows the old state.
  expect(screen.getByText('Off')).toBeVisible();

  change({ isOn: true });
  expect(screen.getByText('On')).toBeVisible();
  expect(screen.getByRole('switch')).toBeChecked();
});

test('a switch that is taken back returns the thumb, and asks nobody', () => {
  const onToggle = jest.fn();
  const { change } = show({ isOn: true, onToggle });
  press();
  change({ isOn: false });
  finishSlide();
  expect(thumbPosition()).toBe(OFF);

  change({ isOn: true });
  finishSlide();
  expect(thumbPosition()).toBe(ON);
  // The one call is from the press; changes through isOn move the thumb without asking.
  expect(onToggle).toHaveBeenCalledTimes(1);
});

test.each<ToggleProps>([{}, { disabled: true }, { loading: true }])(
  'the thumb follows a change from elsewhere, given %j',
  (props) => {
    const { change } = show(props);
    change({ isOn: true });
    finishSlide();
    expect(thumbPosition()).toBe(ON);
  },
);

test('the thumb stays ahead during a wait, and comes back when nothing came of it', () => {
  const { change } = show({});
  press();
  change({ loading: true });
  finishSlide();
  expect(thumbPosition()).toBe(ON);

  // isOn is still false when the loading ends, which counts as a failed switch.
  change({ loading: false });
  finishSlide();
  expect(thumbPosition()).toBe(OFF);
});

test.each<[string, ToggleProps, number]>([
  ['refused', { onToggle: jest.fn(() => false) }, 1],
  ['disabled', { onToggle: jest.fn(), disabled: true }, 0],
  ['loading', { onToggle: jest.fn(), loading: true }, 0],
])('the thumb stays when %s', (_, props, questions) => {
  const ref = createRef<ToggleRef>();
  show({ ...props, ref });
  press();
  // Checked before the ref is used, because the refusing owner is asked a second time there.
  expect(props.onToggle).toHaveBeenCalledTimes(questions);
  // The ref goes past the disabled Touchable, so this tests the guards inside toggle itself.
  act(() => ref.current?.toggle());
  finishSlide();
  expect(thumbPosition()).toBe(OFF);
});

test('it waits with a spinner only after a press', () => {
  // Loading from the start, with the thumb at rest on its confirmed side, shows neither text nor
  // spinner.
  const { change } = show({ loading: true });
  expect(screen.queryByText('Off')).toBeNull();
  expect(screen.queryByTestId('kitchen-loading-indicator')).toBeNull();

  change({ loading: false });
  press();
  change({ loading: true });
  expect(screen.getByTestId('kitchen-loading-indicator')).toBeVisible();
});

test('its owner can move it from code', () => {
  const ref = createRef<ToggleRef>();
  const onToggle = jest.fn();
  show({ ref, isOn: true, onToggle });
  act(() => ref.current?.toggle());
  finishSlide();
  expect(onToggle).toHaveBeenCalledWith(false);
  expect(thumbPosition()).toBe(OFF);
});
