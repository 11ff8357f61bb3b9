import { TypeAlertIcon } from '@/gen3/components/TypeAlertIcon';
import { navigateTo } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { Touchable } from '@/ui-kit';

const ALERT_BUTTON_HIT_SLOP = { top: 2, bottom: 2, left: 4, right: 4 };

/** Leads to the system alerts, with the settings beneath them as the way back. */
export function AlertButton() {
  const { t } = useTranslation();
  return (
    <Touchable
      dims
      testID="alert-button-touchable"
      accessibilityLabel={t('home.header.alerts')}
      hitSlop={ALERT_BUTTON_HIT_SLOP}
      onPress={navigateTo('Settings', { screen: 'SystemAlerts', initial: false })}
    >
      <TypeAlertIcon variant="critical" />
    </Touchable>
  );
}
