// The screens of each navigator by their routes, its initial one first.
import { lazyScreen, type ScreenModule } from '@/shell/lazyScreen';

/** A screen whose code is loaded ahead, or at the latest when the screen is first opened. */
const screen = <Module extends ScreenModule<Name>, Name extends keyof Module>(
  load: () => Promise<Module>,
  name: Name,
) => lazyScreen(load, name, 'gen3');

/**
 * Each key is a route's name, and the second argument is the export to take from the loaded
 * module. The two can differ: HardwareTab shows DeviceList. The export's name is checked against
 * the module's type, so renaming it there fails to compile here. DataTab has no entry in this
 * list. Keep each import inside its arrow function, or the module would be loaded as soon as this
 * list is evaluated.
 */
export const tabScreens = {
  HomeTab: screen(() => import('@/gen3/screens/home/HomeTab'), 'HomeTab'),
  HardwareTab: screen(() => import('@/gen3/screens/devices/list/DeviceList'), 'DeviceList'),
  ControlTab: screen(() => import('@/gen3/screens/control/ControlKindra'), 'ControlKindra'),
};

/**
 * The home stack draws its card transparent, so this screen has to paint its own background
 * wherever the tab beneath should not show.
 */
export const homeScreens = {
  EnergyConsumption: screen(
    () => import('@/gen3/screens/home/consumption/EnergyConsumption'),
    'EnergyConsumption',
  ),
};

/**
 * The stack registers these in the order written and opens with PanelView, because a navigator
 * without an initial route name starts with its first screen. Moving another entry to the top
 * changes what opens.
 */
export const devicesScreens = {
  PanelView: screen(() => import('@/gen3/screens/devices/panel/PanelView'), 'PanelView'),
  BreakerDetails: screen(
    () => import('@/gen3/screens/devices/breaker/BreakerDetails'),
    'BreakerDetails',
  ),
  CircuitBreakerDetails: screen(
    () => import('@/gen3/screens/devices/breaker/CircuitBreakerDetails'),
    'CircuitBreakerDetails',
  ),
  Troubleshoot: screen(() => import('@/gen3/screens/devices/Troubleshoot'), 'Troubleshoot'),
};

/**
 * Opens with AboutKindra. The stack's type asks for a component for each route in
 * ControlParamList, so leaving one out fails to compile where the stack is made.
 */
export const controlScreens = {
  AboutKindra: screen(() => import('@/gen3/screens/control/about/AboutKindra'), 'AboutKindra'),
  CustomPriorityKindra: screen(
    () => import('@/gen3/screens/control/priority-order/CustomPriorityKindra'),
    'CustomPriorityKindra',
  ),
};

/**
 * BatteryConnectivityLost leads to OverrideGridStatus by this key, so a renamed key has to change
 * in that screen too.
 */
export const backupScreens = {
  BatteryPriorities: screen(
    () => import('@/gen3/screens/backup/priorities/BatteryPriorities'),
    'BatteryPriorities',
  ),
  BatteryConnectivityLost: screen(
    () => import('@/gen3/screens/backup/BatteryConnectivityLost'),
    'BatteryConnectivityLost',
  ),
  OverrideGridStatus: screen(
    () => import('@/gen3/screens/backup/grid-override/OverrideGridStatus'),
    'OverrideGridStatus',
  ),
  WexoConnectivityLost: screen(
    () => import('@/gen3/screens/backup/WexoConnectivityLost'),
    'WexoConnectivityLost',
  ),
  ResetBreakers: screen(() => import('@/gen3/screens/backup/ResetBreakers'), 'ResetBreakers'),
};

/**
 * The settings stack spreads this list first and adds AccountSettings after it, so
 * SettingsDashboard stays the initial screen. The last three screens are kept in the connectivity
 * folder but belong to this stack.
 */
export const settingsScreens = {
  SettingsDashboard: screen(
    () => import('@/gen3/screens/settings/SettingsDashboard'),
    'SettingsDashboard',
  ),
  SystemAlerts: screen(() => import('@/gen3/screens/settings/alerts/SystemAlerts'), 'SystemAlerts'),
  HomeMemberSettings: screen(
    () => import('@/gen3/screens/settings/members/HomeMemberSettings'),
    'HomeMemberSettings',
  ),
  HelpAndSupport: screen(() => import('@/gen3/screens/settings/HelpAndSupport'), 'HelpAndSupport'),
  CriticalBreakers: screen(
    () => import('@/gen3/screens/settings/critical-breakers/CriticalBreakers'),
    'CriticalBreakers',
  ),
  AddCriticalBreakers: screen(
    () => import('@/gen3/screens/settings/critical-breakers/AddCriticalBreakers'),
    'AddCriticalBreakers',
  ),
  DeviceAndVersion: screen(
    () => import('@/gen3/screens/settings/device-info/DeviceAndVersion'),
    'DeviceAndVersion',
  ),
  ConnectivityList: screen(
    () => import('@/gen3/screens/connectivity/list/ConnectivityList'),
    'ConnectivityList',
  ),
  SelectWifiNetwork: screen(
    () => import('@/gen3/screens/connectivity/wifi/SelectWifiNetwork'),
    'SelectWifiNetwork',
  ),
  EnterWifiPassword: screen(
    () => import('@/gen3/screens/connectivity/wifi/EnterWifiPassword'),
    'EnterWifiPassword',
  ),
};

/**
 * These form a stack of their own, which the settings stack holds as the single route
 * AccountSettings. Opening that route without naming a screen shows AccountSettingsDashboard.
 */
export const accountSettingsScreens = {
  AccountSettingsDashboard: screen(
    () => import('@/gen3/screens/settings/account/AccountSettingsDashboard'),
    'AccountSettingsDashboard',
  ),
  PasswordSettings: screen(
    () => import('@/gen3/screens/settings/password/PasswordSettings'),
    'PasswordSettings',
  ),
  NotificationSettings: screen(
    () => import('@/gen3/screens/settings/notifications/NotificationSettings'),
    'NotificationSettings',
  ),
  NotificationsTurnedOff: screen(
    () => import('@/gen3/screens/settings/notifications/NotificationsTurnedOff'),
    'NotificationsTurnedOff',
  ),
};
