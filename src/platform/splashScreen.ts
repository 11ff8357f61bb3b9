import * as SplashScreen from 'expo-splash-screen';

/** Called when the app loads; without it the splash screen goes with the first drawing. */
export const keepSplashScreen = (): void => void SplashScreen.preventAutoHideAsync();

export const hideSplashScreen = (): void => SplashScreen.hide();
