/*
 * Holds the rows of two account settings sections as plain data: one leads to in-app screens, the
 * other to legal pages on the web. In both, nextRoute carries the target, and the 'link' variant
 * goes with the rows whose target is a web address. The labels are translated once, when the
 * module is first loaded.
 */
import {
  OPEN_SOURCE_LICENSES_URL,
  PRIVACY_POLICY_URL,
  TERMS_OF_SERVICE_URL,
  WEXO_PATENTS_URL,
} from '@/gen3/navigation/webAddresses';
import { gen3Texts } from '@/texts/gen3';
import type { SettingsSectionRowData } from '../settingsRows';

const { t } = gen3Texts;

/**
 * A row for another screen needs its route added here first, or the section below won't compile.
 */
export type AccountRoute = 'PasswordSettings' | 'NotificationSettings';

export const ACCOUNT_SETTINGS_SECTION_DATA: SettingsSectionRowData<AccountRoute>[] = [
  {
    testID: 'account-password',
    text: t('settings:accountSettingsDashboard.updatePassword'),
    leftIconName: 'key',
    nextRoute: 'PasswordSettings',
  },
  {
    testID: 'account-notifications',
    text: t('settings:accountSettingsDashboard.pushNotifications'),
    leftIconName: 'feed',
    nextRoute: 'NotificationSettings',
  },
];

export const LEGAL_ACCOUNT_SETTINGS_SECTION_DATA: SettingsSectionRowData[] = [
  {
    testID: 'legal-terms',
    text: t('settings:accountSettingsDashboard.termsOfService'),
    leftIconName: 'document',
    variant: 'link',
    nextRoute: TERMS_OF_SERVICE_URL,
  },
  {
    testID: 'legal-privacy',
    text: t('settings:accountSettingsDashboard.privacyPolicy'),
    leftIconName: 'lock',
    variant: 'link',
    nextRoute: PRIVACY_POLICY_URL,
  },
  {
    testID: 'legal-licenses',
    text: t('settings:accountSettingsDashboard.openSourceLicenses'),
    leftIconName: 'openSource',
    variant: 'link',
    nextRoute: OPEN_SOURCE_LICENSES_URL,
  },
  {
    testID: 'legal-patents',
    text: t('settings:accountSettingsDashboard.wexoPatents'),
    leftIconName: 'patents',
    variant: 'link',
    nextRoute: WEXO_PATENTS_URL,
  },
];
