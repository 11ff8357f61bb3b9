import type { RouteName } from './routes';
import { NavigationService } from './services/navigation';

/** For press handlers: `onPress={navigateTo(Routes.BATTERY)}`. */
export const navigateTo =
  (route: RouteName, params = {}) =>
  (): void =>
    NavigationService.navigate(route, params);

export const navigationPushTo =
  (route: RouteName, params = {}) =>
  (): void =>
    NavigationService.push(route, params);

export const goBack = (): void => NavigationService.goBack();
