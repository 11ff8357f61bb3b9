/*
 * Lets the user turn notification types on and off, group by group, and then save the choice or
 * return to the defaults. useNotificationChoice holds the data and the unsaved edits; this
 * component only draws them and passes on the toggles. A toggle changes the local choice, and
 * nothing is sent before the save button is pressed.
 */
import { SettingsScreenLayout } from '@/gen3/components/SettingsScreenLayout';
import { TextToggleRow } from '@/gen3/components/TextToggleRow';
import { useTranslation } from '@/texts/gen3';
import { Box, Button, Text, TextType } from '@/ui-kit';
import { NotificationSectionList } from './NotificationSectionList';
import { NotificationSettingsSkeleton } from './NotificationSettingsSkeleton';
import { useNotificationChoice } from './useNotificationChoice';

export function NotificationSettings() {
  const { t } = useTranslation();
  // Saving and resetting exclude each other: while one runs, the other's button is disabled.
  // Saving also needs a choice that differs from the stored one.
  const { isLoading, groups, choice, choose, isChanged, save, isSaving, reset, isResetting } =
    useNotificationChoice();

  // A toggle falls back to the type's default only if the choice has no entry for it. With a
  // stored false and a default of true, "??" keeps it off, where "||" would show it as on. The
  // group key includes the kind because insights and updates can both have a group with the same
  // title, such as "Energy".
  return (
    <SettingsScreenLayout
      testID="notification-settings"
      headerTitle={t('settings:notificationSettings.headerTitle')}
      headerSubtitle={[
        { text: t('settings:notificationSettings.headerSubtitle'), textType: TextType.Text },
      ]}
      footerContent={
        <>
          <Button
            variant="primary"
            label={t('common:done')}
            loading={isSaving}
            disabled={isResetting || !isChanged}
            onPress={save}
          />
          <Button
            variant="secondary"
            label={t('settings:notificationSettings.resetToDefault')}
            loading={isResetting}
            disabled={isSaving}
            onPress={reset}
          />
        </>
      }
    >
      {isLoading ? (
        <NotificationSettingsSkeleton />
      ) : (
        <Box gap={36} paddingBottom={24}>
          {groups.map(({ kind, title, items }) => (
            <NotificationSectionList key={`${kind}-${title}`} title={title}>
              {items.map((item) => (
                <TextToggleRow
                  key={item.type}
                  testID={`notification-${item.type}`}
                  text={item.title}
                  isOn={choice[kind][item.type] ?? item.defaultOptInValue}
                  onToggle={(isOn) => choose(kind, item.type, isOn)}
                />
              ))}
            </NotificationSectionList>
          ))}
          <NotificationSectionList title={t('settings:notificationSettings.systemAlertsTitle')}>
            <Text variant="primaryContentText" color="secondaryText">
              {t('settings:notificationSettings.systemAlertSubtitle')}
            </Text>
          </NotificationSectionList>
        </Box>
      )}
    </SettingsScreenLayout>
  );
}
