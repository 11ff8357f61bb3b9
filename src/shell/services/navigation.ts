import {
  CommonActions,
  type NavigationAction,
  type NavigationContainerRef,
  type NavigationState,
  type Route,
  StackActions,
} from '@react-navigation/native';
import type { Dispatch } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService, LDFlags } from '@/core/featureFlags';
import { ModalHandler } from '@/shell/modals';
import type {
  ActiveParams,
  Gen3DestinationParams,
  OpenableRoute,
  ParamsArgument,
} from '@/shell/routeParams';
import { tabStackRoutes } from '@/shell/routePlaces';
import { GEN3_APP, Routes } from '@/shell/routes';
import { closeSheet } from '@/shell/sheets';
import { setCurrentRoute, setInverseAnimation, setScrollToTop, setWasInGen3 } from '@/store/app';
import { batchActions } from '@/store/batchActions';
import { AnalyticsService } from './analytics';
import { homeState } from './homeState';

type Params = Record<string, unknown>;
type Navigator = NavigationContainerRef<ReactNavigation.RootParamList>;
type NestedParams = { screen?: string; params?: NestedParams; pop?: boolean };
type ActiveRoute = Route<string, Params | undefined>;
type ResetState = Parameters<typeof CommonActions.reset>[0];

interface NavigateOptions {
  /** The screen slides in from the other side, as if the user went back to it. */
  inverseAnimation?: boolean;
  /** The home screen scrolls to its top. */
  scrollToTop?: boolean;
}

/** How long a screen takes to arrive, in milliseconds. It also outlasts a double tap. */
export const ARRIVAL_TIME = 400;

/** Makes the inner navigators, too, go back to a screen that is open instead of opening it a second time. */
const returning = (params?: NestedParams): NestedParams | undefined =>
  params?.screen ? { ...params, params: returning(params.params), pop: true } : params;

const isApp = ({ name }: { name: string }): boolean => name === Routes.APP || name === GEN3_APP;

/** Navigation from anywhere, not only from a screen. */
class Navigation {
  /** The name of the active route at the last change, to notice when the screen changes. */
  readonly routeName: { current?: string } = {};
  /** The last action requested before the navigator was ready, to be run when it is. */
  lastRequestedAction: NavigationAction | null = null;
  private navigator?: Navigator | null;
  private lastPush?: { name: string; time: number };
  private reduxDispatch?: Dispatch;
  private onScreen?: (name: string, params: Params) => void;

  /** `onScreen` is called whenever the name of the screen in front changes. */
  init(dispatch: Dispatch, onScreen?: (name: string, params: Params) => void): void {
    this.reduxDispatch = dispatch;
    this.onScreen = onScreen;
  }

  /** Goes back to the top of the legacy home screen, as after a sign-in, if the legacy app is open. */
  resetStateToLoggedInitialState(): void {
    const state = homeState(this.getRootState());
    if (!this.reduxDispatch || !state) return;
    this.reset(state);
    this.reduxDispatch(setScrollToTop(true));
  }

  setTopLevelNavigator(navigator: Navigator | null): void {
    this.navigator = navigator;
    if (!navigator) return;
    this.executeCachedActions();
    SentryService.registerNavigationContainer(navigator);
  }

  onReadyNavigation(): void {
    this.routeName.current = this.getActiveRoute()?.name;
    this.executeCachedActions();
  }

  popToTop(): void {
    this.dispatch(StackActions.popToTop());
  }

  /** Records where the user is and reports a change of screen. */
  async onStateChange(dispatch: Dispatch): Promise<void> {
    const previousName = this.routeName.current;
    const route = this.getActiveRoute();
    dispatch(setCurrentRoute(route ?? {}));
    if (!route || !previousName) return;

    if (route.name !== previousName) {
      const params = this.getParams();
      this.onScreen?.(route.name, params);
      if (!route.name.startsWith('UI')) {
        AnalyticsService.trackScreenNavigation(route.name, params);
      }
    }
    this.routeName.current = route.name;
  }

  getParams(): Params {
    return this.getActiveRoute()?.params ?? {};
  }

  getParam<Key extends keyof ActiveParams>(
    key: Key,
    fallback?: ActiveParams[Key],
  ): ActiveParams[Key] {
    return (this.getParams()[key] as ActiveParams[Key]) ?? (fallback || undefined);
  }

  setParams(params: ActiveParams): void {
    const route = this.getActiveRoute();
    if (route) this.dispatch({ ...CommonActions.setParams(params), source: route.key });
  }

  getRootState(): NavigationState | undefined {
    return this.navigator?.getRootState();
  }

  getActiveRoute(): ActiveRoute | null {
    return (this.navigator?.getCurrentRoute() as ActiveRoute | undefined) ?? null;
  }

  /** Whether one of the two generations is open, even beneath another screen. */
  isAppOpen(): boolean {
    return this.getRootState()?.routes.some(isApp) ?? false;
  }

  /** Whether the legacy app can navigate to its screens. It can't until a moment after it was opened. */
  areTabsOpen(): boolean {
    return this.countAppScreens() > 0;
  }

  dispatch(action: NavigationAction): void {
    // The container exists a moment before its first navigator does.
    if (!this.navigator?.isReady()) {
      this.cacheActionForDelayedExecution(action);
      return;
    }
    this.lastRequestedAction = null;
    const front = this.getRootState()?.routes.at(-1);
    this.navigator.dispatch(action);
    // Modals and sheets are not part of the navigation, and would stay open over the next screen.
    if (front && isApp(front) && this.getRootState()?.routes.at(-1)?.key !== front.key) {
      ModalHandler.close();
      closeSheet();
    }
  }

  reset(state: ResetState): void {
    this.dispatch(CommonActions.reset(state));
  }

  cacheActionForDelayedExecution(action: NavigationAction): void {
    this.lastRequestedAction = action;
  }

  executeCachedActions(): void {
    if (this.lastRequestedAction) this.dispatch(this.lastRequestedAction);
  }

  navigateToOutToDateScreen(): void {
    this.navigate(Routes.AUTH, { screen: Routes.FORCE_UPGRADE });
  }

  /** Where a logout leads: the loading guard alone, or the sign-in screens above it. */
  resetNavigationLogOut({ toGuardOnly = false, withSimulatedHome = false } = {}): void {
    const signInScreens = [
      { name: Routes.LOGIN_STACK },
      ...(withSimulatedHome ? [simulatedHomeEntry] : []),
    ];
    const auth = {
      key: `${Date.now()}-${Routes.AUTH}`,
      name: Routes.AUTH,
      state: { type: 'stack', index: signInScreens.length - 1, routes: signInScreens },
    };
    const routes = [{ name: Routes.APP_LOADING_GUARD }, ...(toGuardOnly ? [] : [auth])];
    this.reset({
      type: 'stack',
      key: 'root-stack',
      routeNames: [Routes.APP_LOADING_GUARD, Routes.AUTH, Routes.APP, GEN3_APP],
      routes,
      index: routes.length - 1,
    } as ResetState);
  }

  navigate<Name extends OpenableRoute>(
    name: Name,
    ...[params, options]: ParamsArgument<Name, [options?: NavigateOptions]>
  ): void {
    const { inverseAnimation = false, scrollToTop = false } = options ?? {};
    this.reduxDispatch?.(
      batchActions([
        setInverseAnimation(inverseAnimation),
        ...(scrollToTop ? [setScrollToTop(true)] : []),
      ]),
    );
    const target = { ...returning(params as NestedParams), fromStackNavigation: true };
    // With the tab's name alone, the screens above the tabs would close without their leave guard.
    const action =
      name in tabStackRoutes && this.areTabsCovered()
        ? CommonActions.navigate(Routes.TABS, { screen: name, params: target }, { pop: true })
        : CommonActions.navigate(name, target, { pop: true });
    this.dispatch(action);
  }

  private areTabsCovered(): boolean {
    return this.countAppScreens() > 1;
  }

  /** Counts the legacy app's tabs, as one, and the screens above them. Before the app is drawn, that is 0. */
  private countAppScreens(): number {
    if (!this.navigator?.isReady()) return 0;
    const app = this.getRootState()?.routes.find(({ name }) => name === Routes.APP);
    return app?.state?.routes.length ?? 0;
  }

  navigateToAuth(): void {
    this.navigate(Routes.AUTH, { screen: Routes.LOGIN_STACK });
  }

  /** Without parameters, an app that is already in front stays as it is, since a link may have opened it. */
  navigateToApp(params?: Gen3DestinationParams): void {
    const hasGen3 = LaunchDarklyService.getFlagValue(LDFlags.GEN3_ACCESS_ENABLED);
    const app = hasGen3 ? GEN3_APP : Routes.APP;
    this.reduxDispatch?.(setWasInGen3(hasGen3));
    if (params || this.getRootState()?.routes.at(-1)?.name !== app) this.navigate(app, params);
  }

  push<Name extends OpenableRoute>(name: Name, ...[params]: ParamsArgument<Name>): void {
    // A busy phone takes a second tap before it has drawn the answer to the first.
    const time = performance.now();
    const isArriving = this.lastPush?.name === name && time - this.lastPush.time < ARRIVAL_TIME;
    if (isArriving && this.getActiveRoute()?.name === name) return;
    this.lastPush = { name, time };
    this.dispatch(StackActions.push(name, params));
  }

  pop(count = 1): void {
    this.dispatch(StackActions.pop(count));
  }

  goBack(): void {
    this.dispatch(CommonActions.goBack());
  }
}

const simulatedHomeEntry = {
  name: Routes.SIMULATED_WEXO_HOME_STACK,
  state: { type: 'stack', routes: [{ name: Routes.SIMULATED_WEXO_HOME_ENTRY_POINT }] },
};

export const NavigationService = new Navigation();
