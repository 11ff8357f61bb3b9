import { useNavigation } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import type { useRouteParams as UseRouteParams } from './hooks';
import type { navigateTo as NavigateTo } from './navigateTo';
import type { AuthParamList, OpenableRoute, RouteProps } from './routeParams';
import { extraRoutes, tabStackRoutes } from './routePlaces';
import { type RouteName, Routes } from './routes';
import type { NavigationService } from './services/navigation';

test.each([...Object.entries(tabStackRoutes), ['the stack above the tabs', extraRoutes] as const])(
  '%s holds no route twice',
  (_, routes) => expect([...new Set(routes)]).toEqual(routes),
);

// The rest is checked by the compiler and never runs.
declare const service: typeof NavigationService;
declare const navigateTo: typeof NavigateTo;
declare const useRouteParams: typeof UseRouteParams;

function _opening() {
  service.navigate(Routes.CIRCUIT_DASHBOARD, { spaceId: 'oven' });
  service.navigate(Routes.FLOW, undefined, { scrollToTop: true });
  // @ts-expect-error: no such screen
  service.navigate('NoSuchScreen');
  // @ts-expect-error: only tells where the user came from
  service.navigate(Routes.MORE_MODAL);
  // @ts-expect-error: misspelt
  service.navigate(Routes.DRIVE, { hardwareId: 'garage', spaceID: 'garage' });
  // @ts-expect-error: the circuit is missing
  service.push(Routes.CIRCUIT_DASHBOARD);
  // @ts-expect-error: the circuit is missing
  navigateTo(Routes.CIRCUIT_DASHBOARD, {});
  // @ts-expect-error: missing inside a tab
  service.navigate(Routes.CIRCUITS_STACK, { screen: Routes.CIRCUIT_DASHBOARD });
  // @ts-expect-error: not a screen of that tab
  service.navigate(Routes.FEED_STACK, { screen: Routes.PROFILE });
  // @ts-expect-error: no route has it
  service.setParams({ form: '' });
}

function useReading() {
  useRouteParams(Routes.CIRCUIT_DASHBOARD).spaceId satisfies string;
  // @ts-expect-error: it may be absent
  useRouteParams(Routes.DRIVE).spaceId satisfies string;
  // @ts-expect-error: another screen's
  useRouteParams(Routes.FLOW).spaceId;
  // @ts-expect-error: a screen can't make up its parameters
  useRouteParams<{ anything: string }>(Routes.FLOW);
  // @ts-expect-error: no such screen
  useNavigation().navigate('NoSuchScreen');
}

useReading satisfies () => void;

function _registering(Circuit: (props: RouteProps<typeof Routes.CIRCUIT_DASHBOARD>) => null) {
  const Stack = createStackNavigator<AuthParamList>();
  return [
    // @ts-expect-error: not in this navigator's list
    <Stack.Screen key="foreign" name={Routes.FLOW} component={() => null} />,
    // @ts-expect-error: the screen needs what this route doesn't bring
    <Stack.Screen key="unfit" name={Routes.MFA} component={Circuit} />,
  ];
}

/** A new name in `Routes` needs a place in a navigator's parameter list, unless it is one of these. */
const _heldByNoNavigator = (name: Exclude<RouteName, OpenableRoute>) =>
  name satisfies (typeof Routes)[
    | 'BATTERY'
    | 'GRID'
    | 'SOLAR'
    | 'HOME'
    | 'MORE_MODAL'
    | 'SHORTCUTS'
    | 'ERROR_FALLBACK'
    | 'LOGIN'
    | 'RESET_PASSWORD'
    | 'RESET_PASSWORD_REQUEST'
    | 'QUANTIFIED_HOME_STACK'
    | 'DEFINE_PRIORITIES'];
