/*
 * Puts an entry point and a code input into one stack under a shared header. The header's back
 * button runs leaveScreen, which looks at the active route to decide where to go: the entry point
 * leads to the login stack, any other route goes one step back. Gestures are off for both screens,
 * so a swipe doesn't get round that choice.
 */
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { PaletteTavelin } from '@/legacy/components/theme';
import { defaultTavelinHeaderStyle } from '@/legacy/navigation/headerOptions';
import { customHorizontalAnimation } from '@/legacy/navigation/transitions';
import type { SimulatedWexoHomeParamList } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { CodePushService } from '@/shell/services/updates';
import { EntryPoint } from './EntryPoint';
import { InputCode } from './InputCode';

const Stack = createStackNavigator<SimulatedWexoHomeParamList>();

/**
 * The route is read after the metadata has arrived, so the choice follows the screen that is
 * active then, not the one on which the button was pressed.
 */
async function leaveScreen(): Promise<void> {
  const update = await CodePushService.getUpdateMetadata();
  if (NavigationService.getActiveRoute()?.name === Routes.SIMULATED_WEXO_HOME_ENTRY_POINT) {
    // inverseAnimation is true only if there is metadata and it reports a first run; without
    // metadata, Boolean(undefined) gives false.
    NavigationService.navigate(
      Routes.AUTH,
      { screen: Routes.LOGIN_STACK },
      { inverseAnimation: Boolean(update?.isFirstRun) },
    );
  } else {
    NavigationService.goBack();
  }
}

const BackButtonDark = () => <NavigationBackButton variant="dark" onPress={leaveScreen} />;

const WexoHeaderLogo = () => (
  <CustomIcon iconKey={CustomIconKey.WEXO} color={PaletteTavelin.black200} size={108} height={24} />
);

/**
 * headerStyle and the other keys come after the spread, so they win over the same keys in the
 * default style.
 */
const simulatedWexoHomeStackOptions: StackNavigationOptions = {
  ...defaultTavelinHeaderStyle,
  headerLeft: BackButtonDark,
  headerTitle: WexoHeaderLogo,
  headerStyle: { backgroundColor: PaletteTavelin.white400, borderBottomWidth: 0 },
  headerShadowVisible: false,
};

/** The way into a simulated home for somebody without an account. */
export function SimulatedWexoHomeStack() {
  return (
    <Stack.Navigator
      initialRouteName={Routes.SIMULATED_WEXO_HOME_ENTRY_POINT}
      screenOptions={{
        ...simulatedWexoHomeStackOptions,
        ...customHorizontalAnimation,
        cardStyle: { flex: 1, backgroundColor: PaletteTavelin.white400 },
        gestureEnabled: false,
      }}
    >
      <Stack.Screen name={Routes.SIMULATED_WEXO_HOME_ENTRY_POINT} component={EntryPoint} />
      <Stack.Screen name={Routes.SIMULATED_WEXO_HOME_INPUT_CODE} component={InputCode} />
    </Stack.Navigator>
  );
}
