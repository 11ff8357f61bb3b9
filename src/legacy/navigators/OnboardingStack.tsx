/*
 * Builds the stack navigator for joining a home, starting at account creation. That first screen
 * is imported directly, while the later ones are lazy and load their code separately. The shared
 * options spread the slide transition first and then turn off the back gesture and the header, so
 * the later entries win over the preset. The stack does not choose the next step itself; it merely
 * registers the screens, and navigation comes from elsewhere.
 */
import { createStackNavigator, TransitionPresets } from '@react-navigation/stack';
import { cardStyle } from '@/legacy/navigation/headerOptions';
import { settingsHeader } from '@/legacy/navigation/headers/screenHeaders';
import { CreateAccount } from '@/legacy/screens/sign-in/CreateAccount';
import { lazyScreen } from '@/shell/lazyScreen';
import type { OnboardingParamList } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';

/**
 * The parameter list types the route names and their parameters, so a screen registered under a
 * name outside `OnboardingParamList` does not compile.
 */
const Stack = createStackNavigator<OnboardingParamList>();

/**
 * The lazy screens are created once, at module level. Created during a render they would be a new
 * component type each time, and React would unmount the screen and lose its state. The second
 * argument names the export to take from the loaded module.
 */
const NameYourHome = lazyScreen(
  () => import('@/legacy/screens/onboarding/NameYourHome'),
  'NameYourHome',
  'legacy',
);
const PanelConnection = lazyScreen(
  () => import('@/legacy/screens/panel-connection/PanelConnection'),
  'PanelConnection',
  'legacy',
);
/**
 * Registered with options of its own that bring the header back, since the stack hides it by
 * default.
 */
const AlwaysOnCircuits = lazyScreen(
  () => import('@/legacy/screens/onboarding/AlwaysOnCircuits'),
  'AlwaysOnCircuits',
  'legacy',
);

/** From the invitation to the app: the account, then the steps that the home still asks for. */
export const OnboardingStack = () => (
  <Stack.Navigator
    initialRouteName={Routes.CREATE_ACCOUNT}
    screenOptions={{
      ...TransitionPresets.SlideFromRightIOS,
      cardStyle,
      gestureEnabled: false,
      headerShown: false,
    }}
  >
    <Stack.Screen name={Routes.CREATE_ACCOUNT} component={CreateAccount} />
    <Stack.Screen name={Routes.NAME_YOUR_HOME} component={NameYourHome} />
    <Stack.Screen name={Routes.PANEL_CONNECTION} component={PanelConnection} />
    <Stack.Screen
      name={Routes.ALWAYS_ON_CIRCUITS}
      component={AlwaysOnCircuits}
      options={{ headerShown: true, header: settingsHeader }}
    />
  </Stack.Navigator>
);
