/*
 * Checks the back button against a mocked navigation service and a minimal store that holds a
 * single loading flag. One table varies the pause between two presses, the other the loading flag,
 * together with an `onPress` of the caller's own.
 */
import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Provider } from 'react-redux';
import { NavigationService } from '@/shell/services/navigation';
import { NavigationBackButton } from './NavigationBackButton';

jest.mock('@/shell/services/navigation', () => ({ NavigationService: { goBack: jest.fn() } }));

const show = (props: ComponentProps<typeof NavigationBackButton>, updatingBuilding = false) => {
  const store = configureStore({ reducer: () => ({ app: { loading: { updatingBuilding } } }) });
  render(
    <Provider store={store}>
      <NavigationBackButton {...props} />
    </Provider>,
  );
};
const press = () => fireEvent.press(screen.getByTestId('navigation-back-button'));

beforeEach(() => {
  // The button reads `performance.now()`, which the fake clock moves too, so 300 ms falls inside
  // its 1000 ms interval and 1200 ms outside.
  jest.useFakeTimers();
  // The mock is made once for the file, so its calls would otherwise add up from case to case.
  jest.mocked(NavigationService.goBack).mockClear();
});

test.each([
  [300, 1],
  [1200, 2],
])('two presses %s ms apart go back %s time(s)', (pause, steps) => {
  show({});
  press();
  jest.advanceTimersByTime(pause);
  press();
  expect(NavigationService.goBack).toHaveBeenCalledTimes(steps);
});

test.each([
  [true, 0],
  [false, 1],
])('while the home is being saved (%s) a press leads back %s time(s)', (saving, steps) => {
  const onPress = jest.fn();
  show({ onPress, disabledOnLoadingKey: 'updatingBuilding' }, saving);
  press();
  expect(onPress).toHaveBeenCalledTimes(steps);
  expect(NavigationService.goBack).not.toHaveBeenCalled();
});
