/*
 * Stands in for the notification settings with an explanation and a button that leads to the
 * phone's own notification setting. The screen keeps no state and doesn't check whether the user
 * changed anything there.
 */
import { SettingsScreenLayout } from '@/gen3/components/SettingsScreenLayout';
import { openNotificationSetting } from '@/platform/notificationSetting';
import { openSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { Box, Button, Text, TextType } from '@/ui-kit';

/**
 * Needs nothing from the component, so it lives outside and stays the same function across
 * renders. The catch keeps a failed opening from becoming an unhandled rejection.
 */
const turnOn = () =>
  openNotificationSetting().catch((error) => {
    console.error('Failed to open device settings', error);
    // Passes no subtitle, so the sheet shows its general error text.
    openSheet('ErrorSheet');
  });

export function NotificationsTurnedOff() {
  const { t } = useTranslation();
  return (
    <SettingsScreenLayout
      testID="notifications-turned-off"
      headerTitle={t('settings:notificationsTurnedOff.headerTitle')}
      headerSubtitle={[
        { text: t('settings:notificationsTurnedOff.headerSubtitle'), textType: TextType.Text },
      ]}
      footerContent={
        <Button
          variant="primary"
          label={t('settings:notificationsTurnedOff.turnOnNotifications')}
          onPress={turnOn}
        />
      }
    >
      <Box gap={12} paddingBottom={24}>
        <Text variant="primaryContentHighlight" color="primaryText">
          {t('settings:notificationsTurnedOff.phoneSetting')}
        </Text>
        <Text variant="primaryContentText" color="secondaryText">
          {t('settings:notificationsTurnedOff.adjustNotificationSettings')}
        </Text>
      </Box>
    </SettingsScreenLayout>
  );
}
