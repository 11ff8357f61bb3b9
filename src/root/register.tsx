/*
 * Starts the app, with the splash screen and background push handled before the root component is
 * registered.
 */
import { registerRootComponent } from 'expo';
import { ignoreBackgroundPush } from '@/platform/push';
import { keepSplashScreen } from '@/platform/splashScreen';
import { App } from './App';

keepSplashScreen();
ignoreBackgroundPush();
registerRootComponent(App);
