import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { PaletteTavelin } from '@/legacy/components/theme';
import { useLinkAfterSignIn } from '@/legacy/navigation/deepLinks/afterSignIn';
import { deepLinkHandler } from '@/legacy/navigation/deepLinks/deepLinkHandler';
import { useDeepLinking } from '@/legacy/navigation/deepLinks/useDeepLinking';
import { redirectUser } from '@/legacy/navigation/redirectUser';
import { isAppOutToDate } from '@/legacy/navigation/requiredVersion';
import { leaveWithdrawnHome } from '@/legacy/navigation/withdrawnHomes';
import { LOGO_HEIGHT, LOGO_WIDTH } from '@/legacy/screens/sign-in/constants';
import { hideSplashScreen } from '@/platform/splashScreen';
import { useStatusBarStyle } from '@/shell/hooks/focus';
import { NavigationService } from '@/shell/services/navigation';
import { store, useAppSelector } from '@/store';
import { codepushSelector } from '@/store/selectors';
import { useBrowserBack } from './useBrowserBack';
import { useDeepLinkQueue } from './useDeepLinkQueue';

const SPLASH_DELAY = 100;

async function startWithoutLink(): Promise<void> {
  if (await isAppOutToDate()) NavigationService.navigateToOutToDateScreen();
  else await redirectUser(store.dispatch);
}

/** A user who was last in the legacy app returns to it, so its code loads while the services are asked. */
function loadAppEarly(): void {
  const { app, user } = store.getState();
  if (app.wasInGen3 || (!user.userId && !app.isDemoMode)) return;
  Promise.all([import('./AppLegacyNavigator'), import('@/legacy/screens/home/Flow')]).catch(
    // The screens load their code themselves when they open.
    () => {},
  );
}

/** The first screen. It stays beneath all others and decides where the user goes. */
export function AppLoadingGuard() {
  const { version } = useAppSelector(codepushSelector);

  useStatusBarStyle('light-content');
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: an update may withdraw a simulated home.
    useCallback(() => {
      leaveWithdrawnHome(store.dispatch, store.getState());
    }, [version]),
  );
  useBrowserBack();
  useDeepLinkQueue();
  useDeepLinking(deepLinkHandler, startWithoutLink);
  useLinkAfterSignIn();

  useEffect(loadAppEarly, []);
  useEffect(() => {
    const timer = setTimeout(hideSplashScreen, SPLASH_DELAY);
    return () => clearTimeout(timer);
  }, []);

  return (
    <View style={styles.screen}>
      <CustomIcon
        iconKey={CustomIconKey.WEXO}
        width={LOGO_WIDTH}
        height={LOGO_HEIGHT}
        style={styles.logo}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: PaletteTavelin.black1000,
  },
  // The logo stands where the sign-in screen shows it, so that it doesn't jump.
  logo: { marginBottom: LOGO_HEIGHT },
});
