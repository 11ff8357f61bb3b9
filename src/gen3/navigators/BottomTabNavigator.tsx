/*
 * Lays out the main tabs under the banner, with a custom tab bar. Each tab's content is wrapped in
 * a scene that watches its own focus and tells the trait data below it to rest while another tab
 * is in front. The scenes are transparent, so the dark colour of the outer box shows through.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useIsFocused } from '@react-navigation/native';
import type { PropsWithChildren } from 'react';
import { Banner } from '@/gen3/components/Banner';
import type { BottomTabParamList } from '@/gen3/navigation/routes';
import { KizEventProvider } from '@/gen3/screens/control/events/KizEventProvider';
import { RestingTraitData } from '@/gen3/state/traits/useTraitData';
import { InertBehind } from '@/shell/InertBehind';
import { Box } from '@/ui-kit/primitives';
import { DummyScreen } from './DummyScreen';
import { tabScreens } from './screens';
import { TabBar } from './TabBar';

const Tab = createBottomTabNavigator<BottomTabParamList>();

export function BottomTabNavigator() {
  return (
    <Box flex={1} backgroundColor="neutral.950">
      <Banner />
      <KizEventProvider />
      <Tab.Navigator
        tabBar={(props) => <TabBar {...props} />}
        screenLayout={({ children }) => <TabScene>{children}</TabScene>}
        screenOptions={{ headerShown: false, sceneStyle: { backgroundColor: 'transparent' } }}
      >
        <Tab.Screen name="HomeTab" component={tabScreens.HomeTab} />
        <Tab.Screen name="HardwareTab" component={tabScreens.HardwareTab} />
        <Tab.Screen name="ControlTab" component={tabScreens.ControlTab} />
        <Tab.Screen name="DataTab" component={DummyScreen} />
      </Tab.Navigator>
    </Box>
  );
}

/**
 * A component of its own because useIsFocused is a hook and has to run inside the tab it asks
 * about. A change of focus then redraws this wrapper, and the provider passes the new isResting
 * down.
 */
function TabScene({ children }: PropsWithChildren) {
  const isFocused = useIsFocused();
  return (
    <InertBehind>
      <RestingTraitData isResting={!isFocused}>{children}</RestingTraitData>
    </InertBehind>
  );
}
