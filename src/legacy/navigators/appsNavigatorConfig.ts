import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType } from 'react';
import type { IconKey } from '@/legacy/components/CustomIcon';
import type { RouteName } from '@/shell/routes';

export interface TabConfig {
  initialScreen: RouteName;
  /** A tab without a label or an icon has no button. */
  label?: string;
  icon?: IconKey;
  component?: ComponentType;
  /** Drawn disabled until the home's first data is there. */
  disabledWhenNoData: boolean;
  /** Decides whether a press leads to the tab; without it, it does. */
  onPress?: (
    jumpToTab: () => void,
    finishedFirstDataLoad: boolean,
    errorOnFirstDataLoad: boolean,
    primaryColorHex: string,
  ) => void;
}

export interface ScreenConfig {
  component?: ComponentType;
  options?: StackNavigationOptions;
  initialParams?: object;
}

export type ByRoute<Config> = Partial<Record<RouteName, Config>>;

export interface AppsNavigatorConfig {
  /** In the order of their buttons. */
  tabs: ByRoute<TabConfig>;
  /** What opens above the tabs. */
  extraScreens: ByRoute<ScreenConfig>;
  hiddenTabBarScreens: readonly string[];
  hiddenOffGridScreens: readonly string[];
  initialTabRoute: RouteName;
}
