/*
 * Tests `useOwnScreen` with the real store and a real tab navigator whose bar isn't drawn. `Form`
 * sits on the profile screen and hands the hook's latest result out through `form`. The tests move
 * about with `open`, use `form` as a late answer would, and read the outcome from the active route
 * or the store's alert. The navigator is rendered anew for each test, but the store is shared.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { showDropdown } from '@/store/alert';
import { clearAfterBuildingChange, setSelectedBuilding } from '@/store/building';
import { dropdownRef } from '@/store/dropdownAlert';
import { useOwnScreen } from './ownScreen';

jest.mock('@/platform/storage');
jest.mock('@/platform/protectedStorage');
jest.mock('@/core/crashReports');

// The store starts a timer when it loads.
jest.useFakeTimers();
/**
 * An `import` would be hoisted above the fake timers and load the store on the real clock.
 */
const { store } = require('@/store') as typeof import('@/store');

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

beforeEach(() => {
  render(
    <Provider store={store}>
      <NavigationContainer ref={(navigator) => NavigationService.setTopLevelNavigator(navigator)}>
        <Screens.Navigator tabBar={Nothing} backBehavior="history">
          <Screens.Screen name={Routes.SETTINGS} component={Nothing} />
          <Screens.Screen name={Routes.PROFILE} component={Form} />
          <Screens.Screen name={Routes.FLOW} component={Nothing} />
        </Screens.Navigator>
      </NavigationContainer>
    </Provider>,
  );
});

test('a late answer moves on from its own screen only', () => {
  open(Routes.PROFILE);
  act(() => form.goBack());
  expect(here()).toBe(Routes.SETTINGS);

  open(Routes.PROFILE);
  open(Routes.FLOW);
  // Tabs stay mounted, so `form` still belongs to the profile screen although the flow is in
  // front, and neither call may move the user.
  act(() => form.goBack());
  act(() => form.navigate(Routes.SETTINGS));
  expect(form.isInFront()).toBe(false);
  expect(here()).toBe(Routes.FLOW);
});

test('that something was done is told everywhere, but in no other home', () => {
  dropdownRef.current = { closeAction: () => {} };
  const told = () => store.getState().alert.dropdown.title;
  act(
    () =>
      void store.dispatch(
        setSelectedBuilding({ buildingId: 'maple', mostUpstreamPanelId: 'main' }),
      ),
  );
  open(Routes.PROFILE);
  // A press now would use this `tell`, which belongs to the home that is open now.
  const { tell } = form;
  open(Routes.FLOW);
  // Unlike `goBack` and `navigate`, `tell` works while another screen is in front.
  act(() => tell(showDropdown({ type: 'success', title: 'Saved' })));
  expect(told()).toBe('Saved');

  act(() => void store.dispatch(clearAfterBuildingChange({ building: { buildingId: 'oak' } })));
  // This `tell` was taken while maple was open, so it must stay silent in oak.
  act(() => tell(showDropdown({ type: 'success', title: 'Saved' })));
  expect(told()).toBe('');
});
