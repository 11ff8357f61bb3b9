/*
 * Shows the account's settings with the user's email below the title and the legal rows at the
 * bottom. Both lists are built once at module load but differ in their handler: account rows go
 * through `open`, which may replace the route before it navigates, while legal rows go to
 * `openOutside`.
 */
import {
  SETTINGS_SCREEN_LAYOUT_BOTTOM_SPACING,
  SettingsScreenLayout,
} from '@/gen3/components/SettingsScreenLayout';
import { useGetUserEmail } from '@/gen3/state/graphql/user';
import { checkIfNotificationsAreEnabled } from '@/gen3/state/utilities';
import { openOutside } from '@/platform/openOutside';
import { NavigationService } from '@/shell/services/navigation';
import { useTranslation } from '@/texts/gen3';
import { Box, TextType } from '@/ui-kit';
import { SettingsSectionList } from '@/ui-kit/containers';
import { SectionTitle } from '../SectionTitle';
import { parseSectionDataToSettingsSectionItemProps } from '../settingsRows';
import {
  ACCOUNT_SETTINGS_SECTION_DATA,
  type AccountRoute,
  LEGAL_ACCOUNT_SETTINGS_SECTION_DATA,
} from './accountRows';

// The permission is read at the press: the user can change it outside the app at any time.
async function open(route: AccountRoute): Promise<void> {
  // The route is compared first, so the permission is only asked for when the notification row is
  // pressed.
  const isTurnedOff = route === 'NotificationSettings' && !(await checkIfNotificationsAreEnabled());
  NavigationService.navigate(isTurnedOff ? 'NotificationsTurnedOff' : route);
}

const accountRows = parseSectionDataToSettingsSectionItemProps(ACCOUNT_SETTINGS_SECTION_DATA, open);
const legalRows = parseSectionDataToSettingsSectionItemProps(
  LEGAL_ACCOUNT_SETTINGS_SECTION_DATA,
  openOutside,
);

export function AccountSettingsDashboard() {
  const { t } = useTranslation();
  // An empty string until the query has answered, or if it brings no user, so the subtitle's text
  // is never undefined.
  const email = useGetUserEmail().data?.currentUser?.email ?? '';

  // The content and the box both grow to fill the height, which gives `space-between` room to push
  // the legal rows down. Where the lists leave no spare room, `gap` still keeps them apart.
  return (
    <SettingsScreenLayout
      testID="account-settings"
      headerTitle={t('settings:accountSettingsDashboard.headerTitle')}
      headerSubtitle={[{ text: email, textType: TextType.Text }]}
      contentContainerStyle={{ flexGrow: 1 }}
    >
      <Box
        flexGrow={1}
        justifyContent="space-between"
        gap={40}
        paddingBottom={SETTINGS_SCREEN_LAYOUT_BOTTOM_SPACING}
      >
        <SettingsSectionList sections={accountRows} />
        <Box gap={20}>
          <SectionTitle>{t('settings:accountSettingsDashboard.legal')}</SectionTitle>
          <SettingsSectionList sections={legalRows} />
        </Box>
      </Box>
    </SettingsScreenLayout>
  );
}
