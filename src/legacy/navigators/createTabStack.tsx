import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { listScreens, type ScreenConfigs } from './appsNavigatorConfig';

/** The screens behind one tab. The first of them is the tab's own. */
export function createTabStack(screenOptions: StackNavigationOptions, screens: ScreenConfigs) {
  const Stack = createStackNavigator();
  const routes = listScreens(screens);
  const flagKeys = routes.flatMap(({ flag }) => flag ?? []);

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each tab, outside any drawing.
  return function TabStack() {
    const flags = useLaunchDarklyFlags(flagKeys);
    return (
      <Stack.Navigator screenOptions={screenOptions}>
        {routes.map(
          ({ flag, ...screen }) =>
            (!flag || flags[flag]) && <Stack.Screen key={screen.name} {...screen} />,
        )}
      </Stack.Navigator>
    );
  };
}
