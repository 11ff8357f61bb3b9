/*
 * Wraps navigation calls in functions that take no arguments and run later, so that the event a
 * press handler receives can't end up among the route's parameters.
 */
import type { OpenableRoute, ParamsArgument } from './routeParams';
import { NavigationService } from './services/navigation';

/** For press handlers: `onPress={navigateTo(Routes.CIRCUITS)}`. */
export const navigateTo =
  <Name extends OpenableRoute>(route: Name, ...params: ParamsArgument<Name>) =>
  (): void =>
    NavigationService.navigate<OpenableRoute>(route, ...(params as [never]));

export const navigationPushTo =
  <Name extends OpenableRoute>(route: Name, ...params: ParamsArgument<Name>) =>
  (): void =>
    NavigationService.push(route, ...params);

export const goBack = (): void => NavigationService.goBack();
