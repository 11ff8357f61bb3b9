/*
 * Draws a touchable alert icon whose look comes from two separate sources: the app state decides
 * whether it has a badge, and the caller's `isInsightsActive` decides its colour and what
 * `aria-expanded` reports. A press goes straight to the caller, so the button itself opens
 * nothing.
 */
import { useAppState } from '@/gen3/state/appState';
import { areInsightsPresentSelector } from '@/gen3/state/selectors';
import { useTranslation } from '@/texts/gen3';
import { Icon, Touchable } from '@/ui-kit';
import { hitSlop } from '@/ui-kit/header/constants';

const INSIGHTS_NOTIFICATION_BUTTON_ICON_SIZE = 24;

type Props = { isInsightsActive?: boolean; onPress: () => void };

export function InsightsNotificationButton({ isInsightsActive = false, onPress }: Props) {
  const { t } = useTranslation();
  // The name also becomes part of the icon's test ID, so a test can tell the two icons apart.
  const icon = useAppState(areInsightsPresentSelector) ? 'alertWithBadge' : 'alert';
  return (
    <Touchable
      dims
      testID="insights-notifications-button-touchable"
      accessibilityLabel={t('home.insight.title')}
      aria-expanded={isInsightsActive}
      hitSlop={hitSlop}
      onPress={onPress}
    >
      <Icon
        testID={`insights-notification-button-${icon}-icon`}
        name={icon}
        size={INSIGHTS_NOTIFICATION_BUTTON_ICON_SIZE}
        color={isInsightsActive ? 'neutral.000' : 'neutral.400'}
      />
    </Touchable>
  );
}
