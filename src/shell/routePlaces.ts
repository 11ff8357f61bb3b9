import { Routes } from './routes';

/**
 * The screens in the stack of each legacy tab, with the tab's own first. A screen that is opened by
 * its name alone opens in the nearest stack that holds it.
 */
export const tabStackRoutes = {
  [Routes.FLOW_STACK]: [
    Routes.FLOW,
    Routes.QUANTIFIED_HOME,
    Routes.CIRCUITS,
    Routes.CIRCUIT_DASHBOARD,
    Routes.BACKUP_PRIORITIES,
    Routes.DRIVE,
    Routes.CIRCUIT_APPLIANCES,
    Routes.ROOMS_DASHBOARD,
  ],
  [Routes.CIRCUITS_STACK]: [
    Routes.CIRCUITS,
    Routes.CIRCUIT_DASHBOARD,
    Routes.CIRCUIT_APPLIANCES,
    Routes.ROOMS_DASHBOARD,
    Routes.QUANTIFIED_HOME,
    Routes.DRIVE,
  ],
  [Routes.STATS_STACK]: [
    Routes.QUANTIFIED_HOME,
    Routes.CIRCUIT_DASHBOARD,
    Routes.BACKUP_PRIORITIES,
    Routes.CIRCUIT_APPLIANCES,
  ],
  [Routes.FEED_STACK]: [Routes.FEED],
  [Routes.SETTINGS_STACK]: [
    Routes.SETTINGS,
    Routes.PROFILE,
    Routes.NOTIFICATIONS,
    Routes.CHANGE_PASSWORD,
    Routes.SECURITY_STACK,
    Routes.ALEXA,
    Routes.KINDRA_SETTINGS,
    Routes.KINDRA_SETTINGS_WELCOME,
    Routes.ABOUT_KINDRA,
    Routes.KINDRA_OFF_GRID_SETTINGS,
    Routes.HOME_INFORMATION,
    Routes.MULTI_PANELS_LOBBY,
    Routes.PANEL_CONNECTIONS,
    Routes.PANEL_CONNECTION_SETTINGS,
    Routes.ALWAYS_ON_CIRCUITS,
    Routes.EMERGENCY_RECONNECT,
    Routes.ABOUT_SYSTEM,
    Routes.PANEL_CONNECTION,
    Routes.POWERWALL,
    Routes.POWERWALL_FORGOT_CHANGE,
    Routes.BACKUP_PRIORITIES,
  ],
} as const;

/** What opens above the tabs. */
export const extraRoutes = [
  Routes.APPLIANCE_MONITORING_STACK,
  Routes.KINDRA_EVENT_INFO,
  Routes.KINDRA_SETTINGS,
  Routes.KINDRA_SETTINGS_WELCOME,
  Routes.ABOUT_KINDRA,
  Routes.KINDRA_OFF_GRID_SETTINGS,
  Routes.CONNECT_TO_MINI_SPLIT,
  Routes.MINI_SPLIT_TROUBLESHOOT,
  Routes.HOME_INFORMATION,
  Routes.SUPPORT_FEEDBACK,
  Routes.PANEL_CONNECTIONS,
  Routes.PANEL_CONNECTION_SETTINGS,
  Routes.HOME_MEMBERS,
  Routes.CALIBRATE_BATTERY,
  Routes.CALIBRATE_BATTERY_INFORMATION,
  Routes.DIVE_DEEPER,
  Routes.WELCOME_COS_FUNNEL,
  Routes.ALWAYS_ON_CIRCUITS,
  Routes.COS_FUNNEL,
  Routes.WEXO_DRIVE_PERSONALIZATION_FUNNEL,
  Routes.VEHICLE_ACCOUNT,
  Routes.UTILITY_RATE_PLAN_SETTINGS,
  Routes.BACKUP_COMMUNICATION_LOST,
  Routes.POWERWALL,
  Routes.POWERWALL_FORGOT_CHANGE,
  Routes.UTILITY_RATE_PLAN_SCREEN,
  Routes.ABOUT_DRIVE,
] as const;

export type TabRoute = keyof typeof tabStackRoutes;
export type RouteOfTab<Tab extends TabRoute> = (typeof tabStackRoutes)[Tab][number];
export type ExtraRoute = (typeof extraRoutes)[number];
