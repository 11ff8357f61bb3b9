/*
 * Maps route names to the lazy component and header options of their screens. The `screen` helper
 * builds the entries: its types require `name` to be an export of the module that `load` imports,
 * so a renamed screen fails to compile instead of failing when opened. Leaving out the header
 * hides the navigator's own. `Required` makes a route without an entry a compile error too. An
 * entry can carry more than the helper returns, as the security stack does when it spreads the
 * result and adds a feature flag.
 */
import type { StackNavigationOptions } from '@react-navigation/stack';
import { LDFlags } from '@/core/featureFlags';
import * as headers from '@/legacy/navigation/headers/screenHeaders';
import { lazyScreen, type ScreenModule } from '@/shell/lazyScreen';
import { Routes } from '@/shell/routes';
import type { ScreenConfigs } from './appsNavigatorConfig';

/** A screen whose code loads ahead or when it first opens. Without a header it draws its own. */
const screen = <Module extends ScreenModule<Name>, Name extends keyof Module>(
  load: () => Promise<Module>,
  name: Name,
  header?: StackNavigationOptions['header'],
) => ({
  component: lazyScreen(load, name, 'legacy'),
  options: header ? { header } : { headerShown: false },
});

/**
 * Built once because two routes use it: `PANEL_CONNECTION` and `PANEL_CONNECTION_SETTINGS` share
 * this one object, and so the same lazy component and header. A change here affects both. If one
 * of them needs different options, give it an entry of its own rather than altering this object.
 * The onboarding stack registers the same screen through a separate lazy component and does not
 * take its header from here.
 */
const panelConnection = screen(
  () => import('@/legacy/screens/panel-connection/PanelConnection'),
  'PanelConnection',
  headers.settingsHeader,
);

/** Each screen of the tabs and above them, once. `shell/routePlaces.ts` says which stacks hold it. */
export const appScreens: Required<ScreenConfigs> = {
  // Home
  [Routes.FLOW]: screen(() => import('@/legacy/screens/home/Flow'), 'Flow'),

  // Circuits and appliances
  [Routes.CIRCUITS]: screen(
    () => import('@/legacy/screens/circuits/CircuitsDashboard'),
    'CircuitsDashboard',
    headers.circuitsDashboardHeader,
  ),
  [Routes.ROOMS_DASHBOARD]: screen(
    () => import('@/legacy/screens/circuits/rooms/RoomsDashboard'),
    'RoomsDashboard',
    headers.appliancesRoomsAndDrivePersonalizationHeader,
  ),
  [Routes.CIRCUIT_DASHBOARD]: screen(
    () => import('@/legacy/screens/circuits/dashboard/CircuitDashboard'),
    'CircuitDashboard',
    headers.circuitDashboardHeader,
  ),
  [Routes.CIRCUIT_APPLIANCES]: screen(
    () => import('@/legacy/screens/appliances/CircuitsAppliances'),
    'CircuitsAppliances',
    headers.appliancesRoomsAndDrivePersonalizationHeader,
  ),
  [Routes.APPLIANCE_MONITORING_STACK]: screen(
    () => import('@/legacy/screens/appliances/monitoring/ApplianceMonitoringStack'),
    'ApplianceMonitoringStack',
  ),

  // Backup and battery
  [Routes.BACKUP_PRIORITIES]: screen(
    () => import('@/legacy/screens/backup/BackupPriorities'),
    'BackupPriorities',
    headers.backupPrioritiesHeader,
  ),
  [Routes.CALIBRATE_BATTERY]: screen(
    () => import('@/legacy/screens/battery/calibration/CalibrateBattery'),
    'CalibrateBattery',
    headers.settingsHeader,
  ),
  [Routes.CALIBRATE_BATTERY_INFORMATION]: screen(
    () => import('@/legacy/screens/battery/calibration/CalibrateBatteryInformation'),
    'CalibrateBatteryInformation',
    headers.settingsHeader,
  ),
  [Routes.BACKUP_COMMUNICATION_LOST]: screen(
    () => import('@/legacy/screens/battery/communication-lost/BackupCommunicationLost'),
    'BackupCommunicationLost',
    headers.settingsHeader,
  ),
  [Routes.POWERWALL]: screen(
    () => import('@/legacy/screens/battery/gateway/Powerwall'),
    'Powerwall',
    headers.settingsHeader,
  ),
  [Routes.POWERWALL_FORGOT_CHANGE]: screen(
    () => import('@/legacy/screens/battery/gateway/PowerwallForgotChange'),
    'PowerwallForgotChange',
    headers.settingsHeader,
  ),

  // Charger, vehicle and rate plan
  [Routes.DRIVE]: screen(
    () => import('@/legacy/screens/charger/Drive'),
    'Drive',
    headers.driveHeader,
  ),
  [Routes.ABOUT_DRIVE]: screen(
    () => import('@/legacy/screens/charger/AboutWexoDrive'),
    'AboutWexoDrive',
    headers.aboutDriveHeader,
  ),
  [Routes.VEHICLE_ACCOUNT]: screen(
    () => import('@/legacy/screens/vehicle/VehicleAccount'),
    'VehicleAccount',
  ),
  [Routes.WEXO_DRIVE_PERSONALIZATION_FUNNEL]: screen(
    () => import('@/legacy/screens/vehicle/PersonalizationFunnel'),
    'PersonalizationFunnel',
    headers.appliancesRoomsAndDrivePersonalizationHeader,
  ),
  [Routes.WELCOME_COS_FUNNEL]: screen(
    () => import('@/legacy/screens/charger-rate-plan/welcome/WelcomeCoSFunnel'),
    'WelcomeCoSFunnel',
  ),
  [Routes.COS_FUNNEL]: screen(
    () => import('@/legacy/screens/charger-rate-plan/funnel/CoSFunnel'),
    'CoSFunnel',
  ),
  [Routes.UTILITY_RATE_PLAN_SETTINGS]: screen(
    () => import('@/legacy/screens/charger-rate-plan/UtilityRatePlanSettings'),
    'UtilityRatePlanSettings',
    headers.settingsHeader,
  ),

  // Statistics and history
  [Routes.QUANTIFIED_HOME]: screen(
    () => import('@/legacy/screens/statistics/QuantifiedHome'),
    'QuantifiedHome',
  ),
  [Routes.DIVE_DEEPER]: screen(
    () => import('@/legacy/screens/history/DiveDeeper'),
    'DiveDeeper',
    headers.diveDeeperHeader,
  ),
  [Routes.UTILITY_RATE_PLAN_SCREEN]: screen(
    () => import('@/legacy/screens/statistics-prices/UtilityRateScreen'),
    'UtilityRateScreen',
    headers.UtilityRatePlanHeader,
  ),

  // Load management and mini-splits
  [Routes.KINDRA_EVENT_INFO]: screen(
    () => import('@/legacy/screens/load-management/event/KindraEventInfo'),
    'KindraEventInfo',
    headers.kindraEventInfoHeader,
  ),
  [Routes.KINDRA_SETTINGS_WELCOME]: screen(
    () => import('@/legacy/screens/load-management/about/KindraSettingsWelcomeScreen'),
    'KindraSettingsWelcomeScreen',
  ),
  [Routes.ABOUT_KINDRA]: screen(
    () => import('@/legacy/screens/load-management/about/AboutKindra'),
    'AboutKindra',
    headers.settingsHeader,
  ),
  [Routes.KINDRA_OFF_GRID_SETTINGS]: screen(
    () => import('@/legacy/screens/load-management/off-grid/KindraOffGridSettings'),
    'KindraOffGridSettings',
    headers.settingsHeader,
  ),
  [Routes.KINDRA_SETTINGS]: screen(
    () => import('@/legacy/screens/load-management/settings/KindraSettings'),
    'KindraSettings',
    headers.kindraSettingsHeader,
  ),
  [Routes.CONNECT_TO_MINI_SPLIT]: screen(
    () => import('@/legacy/screens/mini-split/ConnectToMiniSplit'),
    'ConnectToMiniSplit',
  ),
  [Routes.MINI_SPLIT_TROUBLESHOOT]: screen(
    () => import('@/legacy/screens/mini-split/Troubleshoot'),
    'Troubleshoot',
  ),

  // Settings of the account
  [Routes.SETTINGS]: screen(() => import('@/legacy/screens/settings/Settings'), 'Settings'),
  [Routes.PROFILE]: screen(
    () => import('@/legacy/screens/settings/account/AccountInformation'),
    'AccountInformation',
    headers.settingsHeader,
  ),
  [Routes.CHANGE_PASSWORD]: screen(
    () => import('@/legacy/screens/settings/account/ChangePassword'),
    'ChangePassword',
    headers.settingsHeader,
  ),
  [Routes.SECURITY_STACK]: {
    ...screen(() => import('@/legacy/screens/security/SecurityStack'), 'SecurityStack'),
    flag: LDFlags.ENABLE_MFA,
  },

  // Notifications, support and Alexa
  [Routes.FEED]: screen(
    () => import('@/legacy/screens/notifications/feed/FeedScreenComponent'),
    'FeedScreenComponent',
    headers.feedHeader,
  ),
  [Routes.NOTIFICATIONS]: screen(
    () => import('@/legacy/screens/notifications/preferences/Notifications'),
    'Notifications',
    headers.settingsHeader,
  ),
  [Routes.SUPPORT_FEEDBACK]: screen(
    () => import('@/legacy/screens/support/SupportFeedback'),
    'SupportFeedback',
    headers.settingsHeader,
  ),
  [Routes.ALEXA]: screen(
    () => import('@/legacy/screens/alexa/AlexaIntegration'),
    'AlexaIntegration',
    headers.settingsHeader,
  ),

  // Settings of the home
  [Routes.HOME_INFORMATION]: screen(
    () => import('@/legacy/screens/settings/home/HomeInformation'),
    'HomeInformation',
    headers.settingsHeader,
  ),
  [Routes.HOME_MEMBERS]: screen(
    () => import('@/legacy/screens/settings/members/HomeMembers'),
    'HomeMembers',
    headers.settingsHeader,
  ),
  [Routes.ABOUT_SYSTEM]: screen(
    () => import('@/legacy/screens/settings/about/AboutSystem'),
    'AboutSystem',
    headers.settingsHeader,
  ),
  [Routes.MULTI_PANELS_LOBBY]: screen(
    () => import('@/legacy/screens/settings/panels/MultiPanelsLobby'),
    'MultiPanelsLobby',
    headers.settingsHeader,
  ),
  [Routes.EMERGENCY_RECONNECT]: screen(
    () => import('@/legacy/screens/settings/panels/EmergencyReconnect'),
    'EmergencyReconnect',
    headers.settingsHeader,
  ),
  [Routes.PANEL_CONNECTIONS]: screen(
    () => import('@/legacy/screens/settings/panels/PanelConnections'),
    'PanelConnections',
    headers.settingsHeader,
  ),
  [Routes.PANEL_CONNECTION]: panelConnection,
  [Routes.PANEL_CONNECTION_SETTINGS]: panelConnection,
  [Routes.ALWAYS_ON_CIRCUITS]: screen(
    () => import('@/legacy/screens/onboarding/AlwaysOnCircuits'),
    'AlwaysOnCircuits',
    headers.settingsHeader,
  ),
};
