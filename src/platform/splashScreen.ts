import * as SplashScreen from 'expo-splash-screen';

/** Called when the app loads. Otherwise the splash screen would disappear at the first drawing. */
export const keepSplashScreen = (): void => void SplashScreen.preventAutoHideAsync();

export const hideSplashScreen = (): void => SplashScreen.hide();
