/*
 * Sets up the app's root stack inside the trait service provider. The tabs are the first screen,
 * and the other stacks open over them. Work that belongs to no single screen, such as deep links,
 * developer entries and loading ahead, runs in a sibling of the navigator that lives as long as
 * the navigator does.
 */
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { useEffect } from 'react';
import { LDFlags } from '@/core/featureFlags';
import { StatusBar } from '@/gen3/components/StatusBar';
import { useDevSettings } from '@/gen3/components/useDevSettings';
import type { AppParamList } from '@/gen3/navigation/routes';
import { InsightEventsListenerProvider } from '@/gen3/screens/home/insights/InsightEventsListenerProvider';
import { useAppState } from '@/gen3/state/appState';
import { usePrefetchGetUserEmail } from '@/gen3/state/graphql/user';
import { Deadlines } from '@/gen3/state/resources/overdueResources';
import { useUserResources } from '@/gen3/state/resources/useUserResources';
import { panelIdSelector } from '@/gen3/state/selectors';
import { useLaunchDarklyFlags } from '@/shell/hooks/state';
import { inertBehind } from '@/shell/InertBehind';
import { loadComponentsAhead } from '@/shell/lazyComponent';
import { navigateTo } from '@/shell/navigateTo';
import { TraitServiceProvider } from '@/trait-client/gen3';
import { BottomTabNavigator } from './BottomTabNavigator';
import {
  BackupNavigator,
  ControlNavigator,
  DevicesNavigator,
  HomeNavigator,
  SettingsNavigator,
} from './stacks';
import { TRAIT_SERVICE_CONFIG } from './traitServiceConfig';
import { useDeeplinkNavigationHandler } from './useDeeplinkNavigationHandler';

const Stack = createStackNavigator<AppParamList>();

/**
 * In milliseconds, and used for both opening and closing.
 */
const FADE_DURATION = 500;
/**
 * The const assertion keeps 'timing' a literal type, which the transition spec requires; a plain
 * string wouldn't fit.
 */
const fade = { animation: 'timing', config: { duration: FADE_DURATION } } as const;

/** Fades in over the screen beneath, and out again however it is closed. */
const fadingOver: StackNavigationOptions = {
  presentation: 'transparentModal',
  animation: 'fade',
  transitionSpec: { open: fade, close: fade },
};

/**
 * The titles also serve as keys: useDevSettings joins them with line breaks and finds the chosen
 * entry by its title. They must therefore differ from one another and stay on one line, since of
 * two equal titles the first would answer for both.
 */
const developerEntries = [
  {
    title: 'navigate to custom priority order',
    callback: navigateTo('Control', { screen: 'CustomPriorityKindra' }),
  },
  {
    title: 'navigate to battery lost connection',
    callback: navigateTo('Backup', {
      screen: 'BatteryConnectivityLost',
      params: { batteryResourceId: '' },
    }),
  },
];

/** The app's second generation: the tabs, and the stacks that open above them. */
export function AppNavigator() {
  // Passed to the provider as its initCondition, so the flag's value reaches the trait service on
  // each render.
  const { GEN3_ACCESS_ENABLED } = useLaunchDarklyFlags([LDFlags.GEN3_ACCESS_ENABLED]);
  return (
    <TraitServiceProvider config={TRAIT_SERVICE_CONFIG} initCondition={GEN3_ACCESS_ENABLED}>
      <Services />
      <StatusBar />
      <InsightEventsListenerProvider />
      <Stack.Navigator
        screenOptions={{ headerShown: false, cardStyle: { flex: 1 } }}
        screenLayout={inertBehind}
      >
        <Stack.Screen name="Tabs" component={BottomTabNavigator} />
        <Stack.Screen name="Devices" component={DevicesNavigator} />
        <Stack.Screen name="Control" component={ControlNavigator} />
        <Stack.Screen name="Settings" component={SettingsNavigator} />
        <Stack.Screen name="Home" component={HomeNavigator} options={fadingOver} />
        <Stack.Screen name="Backup" component={BackupNavigator} />
      </Stack.Navigator>
    </TraitServiceProvider>
  );
}

/** The hooks that run while the user is in the app. Their updates redraw this component and no screen. */
function Services() {
  // May be undefined as well as a list, and the two cases are told apart below.
  const siteIds = useUserResources();
  usePrefetchGetUserEmail();
  useDeeplinkNavigationHandler();
  useDevSettings(developerEntries);
  // Reduced to a boolean so that the effect below runs when a panel id first appears, but not when
  // one id replaces another.
  const isHomeKnown = Boolean(useAppState(panelIdSelector));
  useEffect(() => {
    if (isHomeKnown) loadComponentsAhead('gen3');
  }, [isHomeKnown]);
  // Only an empty list means that there is no home. While siteIds is undefined, the comparison
  // with 0 still gives true, so a user whose sites aren't known yet counts as having one.
  return <Deadlines hasHome={siteIds?.length !== 0} />;
}
