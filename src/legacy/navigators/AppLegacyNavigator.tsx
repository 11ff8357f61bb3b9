import type { StackNavigationOptions } from '@react-navigation/stack';
import { LDFlags } from '@/core/featureFlags';
import { CustomIconKey } from '@/legacy/components/CustomIcon';
import { defaultHeaderOptions } from '@/legacy/navigation/headerOptions';
import { settingsHeader } from '@/legacy/navigation/headers/screenHeaders';
import { customHorizontalAnimation } from '@/legacy/navigation/transitions';
import { openMoreMenuModal } from '@/legacy/screens/settings/moreMenu';
import { lazyScreen } from '@/shell/lazyScreen';
import { Routes } from '@/shell/routes';
import { i18n } from '@/texts/legacy';
import { createAppsNavigator } from './createAppsNavigator';
import { createTabStack } from './createTabStack';
import { hiddenTabBarScreens } from './hiddenTabBarScreens';

const Flow = lazyScreen(() => import('@/legacy/screens/home/Flow'), 'Flow');
const Settings = lazyScreen(() => import('@/legacy/screens/settings/Settings'), 'Settings');
const SecurityStack = lazyScreen(
  () => import('@/legacy/screens/security/SecurityStack'),
  'SecurityStack',
);
const PanelConnection = lazyScreen(
  () => import('@/legacy/screens/panel-connection/PanelConnection'),
  'PanelConnection',
);
const AlwaysOnCircuits = lazyScreen(
  () => import('@/legacy/screens/onboarding/AlwaysOnCircuits'),
  'AlwaysOnCircuits',
);

const stackOptions: StackNavigationOptions = {
  ...defaultHeaderOptions,
  ...customHorizontalAnimation,
  headerMode: 'screen',
};
const noHeader = { headerShown: false };
const withSettingsHeader = { header: settingsHeader };

const FlowStack = createTabStack(stackOptions, {
  [Routes.FLOW]: { component: Flow, options: noHeader },
});

const SettingsStack = createTabStack(stackOptions, {
  [Routes.SETTINGS]: { component: Settings, options: noHeader },
  [Routes.SECURITY_STACK]: {
    component: SecurityStack,
    options: noHeader,
    flag: LDFlags.ENABLE_MFA,
  },
  [Routes.PANEL_CONNECTION_SETTINGS]: { component: PanelConnection, options: withSettingsHeader },
  [Routes.ALWAYS_ON_CIRCUITS]: { component: AlwaysOnCircuits, options: withSettingsHeader },
  [Routes.PANEL_CONNECTION]: { component: PanelConnection, options: withSettingsHeader },
});

/** The app with the legacy screens: the tabs, and the screens that open above them. */
export const AppLegacyNavigator = createAppsNavigator({
  tabs: {
    [Routes.FLOW_STACK]: {
      initialScreen: Routes.FLOW,
      label: i18n.t('screens.Flow.label'),
      icon: CustomIconKey.FLOW,
      component: FlowStack,
      disabledWhenNoData: false,
      onPress: (jumpToTab, hasData, hasError) => (hasData || hasError) && jumpToTab(),
    },
    [Routes.SETTINGS_STACK]: {
      initialScreen: Routes.SETTINGS,
      label: i18n.t('screens.SettingsTab.label'),
      icon: CustomIconKey.SHORTCUTS,
      component: SettingsStack,
      disabledWhenNoData: true,
      onPress: (_, hasData, hasError, color) => (hasData || hasError) && openMoreMenuModal(color),
    },
  },
  extraScreens: {
    [Routes.PANEL_CONNECTION_SETTINGS]: { component: PanelConnection, options: withSettingsHeader },
    [Routes.ALWAYS_ON_CIRCUITS]: { component: AlwaysOnCircuits, options: withSettingsHeader },
  },
  hiddenTabBarScreens,
  hiddenOffGridScreens: [],
  initialTabRoute: Routes.FLOW_STACK,
});
