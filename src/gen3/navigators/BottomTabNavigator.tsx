import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { Banner } from '@/gen3/components/Banner';
import type { BottomTabParamList } from '@/gen3/navigation/routes';
import { KizEventProvider } from '@/gen3/screens/control/events/KizEventProvider';
import { Box } from '@/ui-kit/primitives';
import { DummyScreen } from './DummyScreen';
import { tabScreens } from './screens';
import { inertBehind } from './seeThroughScreens';
import { TabBar } from './TabBar';

const Tab = createBottomTabNavigator<BottomTabParamList>();

export function BottomTabNavigator() {
  return (
    <Box flex={1} backgroundColor="neutral.950">
      <Banner />
      <KizEventProvider />
      <Tab.Navigator
        tabBar={(props) => <TabBar {...props} />}
        screenLayout={inertBehind}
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
