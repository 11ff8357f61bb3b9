import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { useOwnScreen } from './ownScreen';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/core/crashReports');

const Screens = createBottomTabNavigator();
const Nothing = () => null;

let form: ReturnType<typeof useOwnScreen>;
function Form() {
  form = useOwnScreen();
  return null;
}

const here = () => NavigationService.getActiveRoute()?.name;
const open = (route: typeof Routes.PROFILE | typeof Routes.FLOW) =>
  act(() => NavigationService.navigate(route));

test('a late answer moves on from its own screen only', () => {
  render(
    <NavigationContainer ref={(navigator) => NavigationService.setTopLevelNavigator(navigator)}>
      <Screens.Navigator tabBar={Nothing} backBehavior="history">
        <Screens.Screen name={Routes.SETTINGS} component={Nothing} />
        <Screens.Screen name={Routes.PROFILE} component={Form} />
        <Screens.Screen name={Routes.FLOW} component={Nothing} />
      </Screens.Navigator>
    </NavigationContainer>,
  );
  open(Routes.PROFILE);
  act(() => form.goBack());
  expect(here()).toBe(Routes.SETTINGS);

  open(Routes.PROFILE);
  open(Routes.FLOW);
  act(() => form.goBack());
  act(() => form.navigate(Routes.SETTINGS));
  expect(form.isInFront()).toBe(false);
  expect(here()).toBe(Routes.FLOW);
});
