/*
 * Shows two groups of settings rows, global ones and those of the current site, above a log-out
 * button. Both groups are built once at module load and share a handler that navigates to the
 * pressed row's route. The site's name comes from the app state, and the busy state of logging out
 * lives in `LogOutButton`, so a change of it doesn't draw the rows again.
 */
import { SettingsScreenLayout } from '@/gen3/components/SettingsScreenLayout';
import { useAppState } from '@/gen3/state/appState';
import { logOut } from '@/gen3/state/logOut';
import { siteNameSelector } from '@/gen3/state/selectors';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { NavigationService } from '@/shell/services/navigation';
import { openSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { Box, Button } from '@/ui-kit';
import { SettingsSectionList } from '@/ui-kit/containers';
import {
  type DashboardRoute,
  GLOBAL_SETTINGS_SECTIONS_DATA,
  SITE_SETTINGS_SECTIONS_DATA,
} from './dashboardRows';
import { usePrefetchHomeMembersBySelectedSite } from './members/homeMembers';
import { SectionTitle } from './SectionTitle';
import { parseSectionDataToSettingsSectionItemProps } from './settingsRows';

/**
 * Navigation is only called at a press, so the rows can be built before it is ready.
 */
const open = (route: DashboardRoute) => NavigationService.navigate(route);
const globalRows = parseSectionDataToSettingsSectionItemProps(GLOBAL_SETTINGS_SECTIONS_DATA, open);
const siteRows = parseSectionDataToSettingsSectionItemProps(SITE_SETTINGS_SECTIONS_DATA, open);

export function SettingsDashboard() {
  const { t } = useTranslation();
  // While there is no name, the title below has no text instead of a sentence with a gap.
  const siteName = useAppState(siteNameSelector);
  // Called for its effect alone: its result isn't used, and nothing on this screen waits for it.
  usePrefetchHomeMembersBySelectedSite();

  return (
    <SettingsScreenLayout
      testID="settings-dashboard"
      headerTitle={t('settings:settingsDashboard.headerTitle')}
      footerContent={<LogOutButton />}
    >
      <SettingsSectionList sections={globalRows} />
      <Box gap={20} paddingTop={40} paddingBottom={20}>
        <SectionTitle>
          {siteName && t('settings:settingsDashboard.siteSettingsTitle', { siteName })}
        </SectionTitle>
        <SettingsSectionList sections={siteRows} />
      </Box>
    </SettingsScreenLayout>
  );
}

function LogOutButton() {
  const { t } = useTranslation();
  // A failed log-out is caught here and opens the error sheet, so it doesn't reach `useBusyAction`
  // as a rejection.
  const [leave, isLeaving] = useBusyAction(() => logOut().catch(() => openSheet('GenericError')));
  return (
    <Button
      testID="settings-log-out-button"
      variant="secondary"
      label={t('settings:settingsDashboard.logout')}
      loading={isLeaving}
      onPress={leave}
    />
  );
}
