import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType } from 'react';
import type { FlagKey } from '@/core/featureFlags';
import type { IconKey } from '@/legacy/components/CustomIcon';
import type { AppScreenParams, RouteProps } from '@/shell/routeParams';
import type { TabRoute } from '@/shell/routePlaces';

export interface TabConfig {
  initialScreen: AppScreen;
  /** A tab without a label or an icon has no button. */
  label?: string;
  icon?: IconKey;
  component?: ComponentType;
  /** Drawn disabled until the home's first data is there. A failed load enables the settings. */
  disabledWhenNoData: boolean;
  /** Decides whether a press leads to the tab. Without `onPress`, every press does. */
  onPress?: (
    jumpToTab: () => void,
    finishedFirstDataLoad: boolean,
    errorOnFirstDataLoad: boolean,
    primaryColorHex: string,
  ) => void;
}

export type AppScreen = keyof AppScreenParams;

export interface ScreenConfig<Name extends AppScreen> {
  component: ComponentType<RouteProps<Name>> | ComponentType;
  options?: StackNavigationOptions;
  initialParams?: Partial<AppScreenParams[Name]>;
  /** In a tab's stack, the screen exists only while this flag is on. */
  flag?: FlagKey;
}

export type ScreenConfigs = { [Name in AppScreen]?: ScreenConfig<Name> };

type ListedScreen = ScreenConfig<AppScreen> & { name: string; component: ComponentType };

/** The screens as a navigator needs them. Their types were checked where the screens were declared. */
export const listScreens = (screens: ScreenConfigs) =>
  Object.entries(screens).map(([name, screen]) => ({ name, ...screen }) as ListedScreen);

export interface AppsNavigatorConfig {
  /** In the order of their buttons. */
  tabs: Partial<Record<TabRoute, TabConfig>>;
  /** What opens above the tabs. */
  extraScreens: ScreenConfigs;
  hiddenTabBarScreens: readonly string[];
  hiddenOffGridScreens: readonly string[];
  initialTabRoute: TabRoute;
}
