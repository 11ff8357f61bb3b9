import type { EventArg, NavigationAction } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { PaletteTavelin } from '@/legacy/components/theme';
import { AppLoadingGuard } from '@/legacy/navigators/AppLoadingGuard';
import { Auth } from '@/legacy/navigators/Auth';
import { Offline } from '@/legacy/navigators/Offline';
import { rememberVisit, removeFirstScreen } from '@/platform/firstScreen';
import { lazyScreen } from '@/shell/lazyScreen';
import { Routes } from '@/shell/routes';

const Stack = createStackNavigator();

const screenListeners = ({ route }: { route: { name: string } }) => ({
  /** Beneath the app and the sign-in screens lies only the loading guard: nobody goes back to that. */
  beforeRemove(event: EventArg<'beforeRemove', true, { action: NavigationAction }>) {
    if (['GO_BACK', 'POP'].includes(event.data.action.type)) event.preventDefault();
  },
  focus() {
    if (route.name === Routes.APP_LOADING_GUARD) return;
    removeFirstScreen();
    rememberVisit(route.name === Routes.APP);
  },
});

const AppLegacyNavigator = lazyScreen(
  () => import('@/legacy/navigators/AppLegacyNavigator'),
  'AppLegacyNavigator',
);

/** The top of the navigation. An app that started without internet shows the offline screen alone. */
export function RootNavigator({ connected }: { connected: boolean }) {
  return (
    <Stack.Navigator
      screenListeners={screenListeners}
      screenOptions={{
        presentation: 'modal',
        headerShown: false,
        animation: 'none',
        cardStyle: { backgroundColor: PaletteTavelin.transparent },
      }}
    >
      {connected ? (
        <>
          <Stack.Screen
            name={Routes.APP_LOADING_GUARD}
            component={AppLoadingGuard}
            // Whoever is typing on a page's first screen goes on doing so.
            options={{ keyboardHandlingEnabled: false }}
          />
          <Stack.Screen name={Routes.AUTH} component={Auth} />
          <Stack.Screen name={Routes.APP} component={AppLegacyNavigator} />
        </>
      ) : (
        <Stack.Screen name={Routes.OFFLINE_SCREEN} component={Offline} />
      )}
    </Stack.Navigator>
  );
}
