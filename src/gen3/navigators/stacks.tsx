import { useNavigation } from '@react-navigation/native';
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { type ComponentType, useEffect } from 'react';
import type {
  AccountSettingsParamList,
  BackupParamList,
  ControlParamList,
  DevicesParamList,
  HomeParamList,
  SettingsParamList,
} from '@/gen3/navigation/routes';
import { closePanel } from '@/gen3/state/resources/discovery';
import { inertBehind } from '@/shell/InertBehind';
import {
  accountSettingsScreens,
  backupScreens,
  controlScreens,
  devicesScreens,
  homeScreens,
  settingsScreens,
} from './screens';

/** A stack of these screens, which opens with the first. They replace each other without a transition. */
function stackOf<List extends object>(
  routes: Record<keyof List, ComponentType>,
  options?: StackNavigationOptions,
): ComponentType {
  const { Navigator, Screen } = createStackNavigator();
  const screenOptions: StackNavigationOptions = {
    headerShown: false,
    animation: 'none',
    // Without this, a screen's card in a browser grows with its content, and nothing in it scrolls.
    cardStyle: { flex: 1 },
    ...options,
  };
  // biome-ignore lint/correctness/noComponentHookFactories: called once for each stack, outside any drawing.
  return function Stack() {
    return (
      <Navigator screenOptions={screenOptions} screenLayout={inertBehind}>
        {Object.entries<ComponentType>(routes).map(([name, component]) => (
          <Screen key={name} name={name} component={component} />
        ))}
      </Navigator>
    );
  };
}

const modal = { presentation: 'modal' } as const;

const DevicesStack = stackOf<DevicesParamList>(devicesScreens, modal);

/** The panel that is opened here is the current one until the stack is closed. */
export function DevicesNavigator() {
  const navigation = useNavigation();
  useEffect(
    () => () => {
      // Another panel may have been opened while this stack was sliding out, and stays current.
      const routes = navigation.getState()?.routes ?? [];
      if (!routes.some(({ name }) => name === 'Devices')) closePanel();
    },
    [navigation],
  );
  return <DevicesStack />;
}

export const ControlNavigator = stackOf<ControlParamList>(controlScreens, modal);

const AccountSettingsNavigator = stackOf<AccountSettingsParamList>(accountSettingsScreens);

export const SettingsNavigator = stackOf<SettingsParamList>({
  ...settingsScreens,
  AccountSettings: AccountSettingsNavigator,
});

export const HomeNavigator = stackOf<HomeParamList>(homeScreens, {
  ...modal,
  // The home tab shows through while the screen fades in.
  cardStyle: { flex: 1, backgroundColor: 'transparent' },
});

export const BackupNavigator = stackOf<BackupParamList>(backupScreens);
