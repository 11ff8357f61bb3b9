/*
 * Puts a tab navigator inside another one, moves the inner and then the outer one, and counts how
 * often the first inner tab loses the focus.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import {
  CommonActions,
  createNavigationContainerRef,
  NavigationContainer,
  useFocusEffect,
} from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { useCallback } from 'react';

const Screens = createBottomTabNavigator();
const Nothing = () => null;

const leave = jest.fn();
const Flow = () => {
  // The empty dependency list keeps the effect the same across renders. A new function would run
  // it again and count a loss that never happened.
  useFocusEffect(useCallback(() => leave, []));
  return null;
};
const Tabs = () => (
  <Screens.Navigator tabBar={Nothing}>
    <Screens.Screen name="Flow" component={Flow} />
    <Screens.Screen name="Circuits" component={Nothing} />
  </Screens.Navigator>
);

/** A patch in `patches/` does this. Without it, such a screen would go on with its work, such as polling. */
test('a screen loses the focus when its tab changes beneath a screen that covers the tabs', () => {
  const navigator = createNavigationContainerRef();
  render(
    <NavigationContainer ref={navigator}>
      <Screens.Navigator tabBar={Nothing}>
        <Screens.Screen name="Tabs" component={Tabs} />
        <Screens.Screen name="History" component={Nothing} />
      </Screens.Navigator>
    </NavigationContainer>,
  );
  act(() => {
    // "Circuits" takes the inner tabs away from "Flow". They don't know "History", so that action
    // goes up to the outer navigator.
    for (const screen of ['Circuits', 'History']) {
      navigator.dispatch(CommonActions.navigate(screen));
    }
  });
  expect(leave).toHaveBeenCalledTimes(1);
});
