import type { EventArg, NavigationAction } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { PaletteTavelin } from '@/legacy/components/theme';
import { AppLoadingGuard } from '@/legacy/navigators/AppLoadingGuard';
import { Auth } from '@/legacy/navigators/Auth';
import { Offline } from '@/legacy/navigators/Offline';
import { lazyScreen } from '@/shell/lazyScreen';
import type { RootParamList } from '@/shell/routeParams';
import { GEN3_APP, Routes } from '@/shell/routes';
import { ArrivalShield } from './ArrivalShield';

const Stack = createStackNavigator<RootParamList>();

/**
 * Refuses to go back from the app or the sign-in screens, for instance to the loading guard or to a
 * sign-in that is over.
 */
const stayInFront = {
  beforeRemove(event: EventArg<'beforeRemove', true, { action: NavigationAction }>) {
    if (['GO_BACK', 'POP'].includes(event.data.action.type)) event.preventDefault();
  },
};

const AppLegacyNavigator = lazyScreen(
  () => import('@/legacy/navigators/AppLegacyNavigator'),
  'AppLegacyNavigator',
  'legacy',
);
const AppNavigator = lazyScreen(
  () => import('@/gen3/navigators/AppNavigator'),
  'AppNavigator',
  'gen3',
);

/** The top of the navigation. An app that started without internet shows the offline screen alone. */
export function RootNavigator({ connected }: { connected: boolean }) {
  return (
    <>
      <Stack.Navigator
        screenListeners={stayInFront}
        screenOptions={{
          presentation: 'modal',
          headerShown: false,
          animation: 'none',
          cardStyle: { backgroundColor: PaletteTavelin.transparent },
        }}
      >
        {connected ? (
          <>
            <Stack.Screen name={Routes.APP_LOADING_GUARD} component={AppLoadingGuard} />
            <Stack.Screen name={Routes.AUTH} component={Auth} />
            <Stack.Screen name={Routes.APP} component={AppLegacyNavigator} />
            <Stack.Screen name={GEN3_APP} component={AppNavigator} />
          </>
        ) : (
          <Stack.Screen name={Routes.OFFLINE_SCREEN} component={Offline} />
        )}
      </Stack.Navigator>
      <ArrivalShield />
    </>
  );
}
