/*
 * Holds the settings dashboard's rows as two typed lists, one for the account and help and one for
 * the home. The rows are plain data: a test id, a label, an icon and a route name, with no state
 * or handlers of their own.
 */
import type { SettingsParamList } from '@/gen3/navigation/routes';
import { gen3Texts } from '@/texts/gen3';
import type { SettingsSectionRowData } from './settingsRows';

/**
 * Taken outside a component, so the labels below are translated once, when this module is loaded,
 * and not on each render.
 */
const { t } = gen3Texts;

/**
 * Derived from the navigator's param list, so renaming a route there breaks the build at any row
 * that still has the old name. EnterWifiPassword can't be the target of a row.
 */
export type DashboardRoute = Exclude<keyof SettingsParamList, 'EnterWifiPassword'>;

export const GLOBAL_SETTINGS_SECTIONS_DATA: SettingsSectionRowData<DashboardRoute>[] = [
  {
    testID: 'settings-beta',
    text: t('settings:settingsDashboard.sections.wexoTazuBeta'),
    leftIconName: 'wexoTazuBeta',
    nextRoute: 'AccountSettings',
  },
  {
    testID: 'settings-account',
    text: t('settings:settingsDashboard.sections.account'),
    leftIconName: 'settingsProfile',
    nextRoute: 'AccountSettings',
  },
  {
    testID: 'settings-help',
    text: t('settings:settingsDashboard.sections.helpAndSupport'),
    leftIconName: 'support',
    nextRoute: 'HelpAndSupport',
  },
];

export const SITE_SETTINGS_SECTIONS_DATA: SettingsSectionRowData<DashboardRoute>[] = [
  {
    testID: 'settings-system-alerts',
    text: t('settings:settingsDashboard.sections.systemAlerts'),
    leftIconName: 'alert',
    nextRoute: 'SystemAlerts',
  },
  {
    testID: 'settings-connectivity',
    text: t('settings:settingsDashboard.sections.connectivity'),
    leftIconName: 'internet',
    nextRoute: 'ConnectivityList',
  },
  {
    testID: 'settings-critical-breakers',
    text: t('settings:settingsDashboard.sections.criticalBreakers'),
    leftIconName: 'alwaysOn',
    nextRoute: 'CriticalBreakers',
  },
  {
    testID: 'settings-device-info',
    text: t('settings:settingsDashboard.sections.deviceInfo'),
    leftIconName: 'settingsInfo',
    nextRoute: 'DeviceAndVersion',
  },
  {
    testID: 'settings-home-members',
    text: t('settings:settingsDashboard.sections.homeMembers'),
    leftIconName: 'family',
    nextRoute: 'HomeMemberSettings',
  },
  {
    testID: 'settings-rate-plan',
    text: t('settings:settingsDashboard.sections.utilityRatePlan'),
    leftIconName: 'energy',
    nextRoute: 'AccountSettings',
  },
];
