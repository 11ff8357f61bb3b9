import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import type { FlagKey } from '@/core/featureFlags';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import type { ByRoute, ScreenConfig } from './appsNavigatorConfig';

interface StackScreenConfig extends ScreenConfig {
  /** The screen exists only while this flag is on. */
  flag?: FlagKey;
}

/** The screens behind one tab. The first of them is the tab's own. */
export function createTabStack(
  screenOptions: StackNavigationOptions,
  screens: ByRoute<StackScreenConfig>,
) {
  const Stack = createStackNavigator();
  const routes = Object.entries(screens);
  const flagKeys = routes.flatMap(([, { flag }]) => flag ?? []);

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each tab, outside any drawing.
  return function TabStack() {
    const flags = useLaunchDarklyFlags(flagKeys);
    return (
      <Stack.Navigator screenOptions={screenOptions}>
        {routes.map(
          ([route, { flag, component, ...screen }]) =>
            component &&
            (!flag || flags[flag]) && (
              <Stack.Screen key={route} name={route} component={component} {...screen} />
            ),
        )}
      </Stack.Navigator>
    );
  };
}
