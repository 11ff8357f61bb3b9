/*
 * Assembles the legacy app's navigator from shared tables: one says which routes a tab's stack
 * holds, another how a route's screen is set up. For a tab, the listed routes are looked up, the
 * tab's own differences are laid over them, and the result becomes a stack. Screens that open
 * above the tabs are looked up the same way, but without differences. All of this happens once,
 * when the module loads.
 */
import type { StackNavigationOptions } from '@react-navigation/stack';
import { CustomIconKey } from '@/legacy/components/CustomIcon';
import { defaultHeaderOptions } from '@/legacy/navigation/headerOptions';
import { TabsQuantifiedHome } from '@/legacy/navigation/statisticsNavigation';
import { customHorizontalAnimation } from '@/legacy/navigation/transitions';
import { openMoreMenuModal } from '@/legacy/screens/settings/moreMenu';
import { extraRoutes, type RouteOfTab, type TabRoute, tabStackRoutes } from '@/shell/routePlaces';
import { Routes } from '@/shell/routes';
import { i18n } from '@/texts/legacy';
import { appScreens } from './appScreens';
import type { AppScreen, ScreenConfig, ScreenConfigs, TabConfig } from './appsNavigatorConfig';
import { createAppsNavigator } from './createAppsNavigator';
import { createTabStack } from './createTabStack';
import { hiddenTabBarScreens } from './hiddenTabBarScreens';

/** How a screen in one tab's stack differs from the same screen in the others. */
type Differences<Name extends AppScreen> = { [Route in Name]?: Partial<ScreenConfig<Route>> };

/** The screens of these routes, in their order. */
const screensOf = <Name extends AppScreen>(
  routes: readonly Name[],
  differences: Differences<Name> = {},
): ScreenConfigs =>
  Object.fromEntries(
    routes.map((route) => [route, { ...appScreens[route], ...differences[route] }]),
  );

/**
 * What is given here beyond the stack's options and differences goes straight to the tab and
 * overrides its defaults.
 */
interface TabDescription<Tab extends TabRoute> extends Partial<TabConfig> {
  screenOptions: StackNavigationOptions;
  /**
   * The merge is shallow: a difference replaces a whole property. Options given here drop the
   * screen's shared options instead of adding to them.
   */
  differences?: Differences<RouteOfTab<Tab>>;
}

/** A tab with its stack. It waits for the home's data, unless its description says otherwise. */
function tab<Tab extends TabRoute>(
  route: Tab,
  { screenOptions, differences, ...button }: TabDescription<Tab>,
): TabConfig {
  // The order of the route table matters, because its first route becomes the tab's initial
  // screen.
  const screens = screensOf<RouteOfTab<Tab>>(tabStackRoutes[route], differences);
  return {
    initialScreen: tabStackRoutes[route][0],
    component: createTabStack(screenOptions, screens),
    disabledWhenNoData: true,
    // A press without data does nothing. A tab that must react anyway brings its own handler,
    // which the spread below puts in place of this one.
    onPress: (jumpToTab, hasData) => hasData && jumpToTab(),
    ...button,
  };
}

/**
 * The animation comes second, so its values win where both sets define the same option.
 */
const stackOptions = { ...defaultHeaderOptions, ...customHorizontalAnimation };
/**
 * Gives each screen a header of its own that moves with it, instead of one header shared by the
 * stack.
 */
const headerPerScreen: StackNavigationOptions = { ...stackOptions, headerMode: 'screen' };
/**
 * Used for the backup priorities in two tabs, where the parameter travels with the screen and
 * leaves the other screens of the stack alone.
 */
const withoutTabBar = { initialParams: { hideTabBar: true } };

/** The app with the legacy screens: the tabs, and the screens that open above them. */
export const AppLegacyNavigator = createAppsNavigator({
  tabs: {
    [Routes.FLOW_STACK]: tab(Routes.FLOW_STACK, {
      label: i18n.t('screens.Flow.label'),
      icon: CustomIconKey.FLOW,
      screenOptions: headerPerScreen,
      disabledWhenNoData: false,
      // Works without data, too: the home screen loads it, and a link may have led away too early.
      onPress: (jumpToTab) => jumpToTab(),
    }),
    [Routes.CIRCUITS_STACK]: tab(Routes.CIRCUITS_STACK, {
      label: i18n.t('screens.Circuits.label'),
      icon: CustomIconKey.SPACES,
      screenOptions: { ...headerPerScreen, headerTitleAlign: 'center' },
      differences: {
        [Routes.CIRCUITS]: {
          options: { headerShown: false, gestureEnabled: false },
          initialParams: { hideBackButton: true },
        },
      },
    }),
    [Routes.STATS_STACK]: tab(Routes.STATS_STACK, {
      label: i18n.t('screens.Stats.label'),
      icon: CustomIconKey.STATS,
      screenOptions: stackOptions,
      differences: {
        [Routes.QUANTIFIED_HOME]: {
          initialParams: { active: TabsQuantifiedHome.HOME, hideBackButton: true },
        },
        [Routes.BACKUP_PRIORITIES]: withoutTabBar,
      },
    }),
    [Routes.FEED_STACK]: tab(Routes.FEED_STACK, {
      label: i18n.t('screens.Feed.label'),
      icon: CustomIconKey.FEED,
      screenOptions: customHorizontalAnimation,
    }),
    [Routes.SETTINGS_STACK]: tab(Routes.SETTINGS_STACK, {
      label: i18n.t('screens.SettingsTab.label'),
      icon: CustomIconKey.SHORTCUTS,
      screenOptions: { ...headerPerScreen, headerTitleAlign: 'center' },
      differences: { [Routes.BACKUP_PRIORITIES]: withoutTabBar },
      // Opens a menu over the current screen and never jumps to the tab. An error is enough to
      // open it, so the menu can be reached when the home's data failed to load.
      onPress: (_, hasData, hasError, color) => (hasData || hasError) && openMoreMenuModal(color),
    }),
  },
  extraScreens: screensOf(extraRoutes),
  hiddenTabBarScreens,
  hiddenOffGridScreens: [],
  initialTabRoute: Routes.FLOW_STACK,
});
