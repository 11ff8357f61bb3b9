/*
 * Draws one notification as a card, which can be pressed only if it comes with a link path. The
 * outer component chooses between a plain view and a touchable one and throttles the presses,
 * while Message draws the content of both from what readNotification takes out of the
 * notification. A press hands the path on to be marked as coming from the feed and opened.
 */
import { useRef } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { BUTTON_PRESS_THROTTLE_INTERVAL } from '@/core/constants';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useAppSelector } from '@/store/hooks';
import { isDemoModeSelector, isMultiPanelBuildingSelector } from '@/store/selectors';
import { Markdown } from '@/ui-kit/markdown/Markdown';
import type { Notification } from './getNotifications';
import { extendFiltersAndOpenNotificationLink } from './notificationLink';
import { readNotification } from './notificationText';
import { timeOf } from './sections';

interface NotificationRowProps {
  notification: Notification;
  linkPath?: string | null;
  testID?: string;
}

export function NotificationRow({ notification, linkPath, testID }: NotificationRowProps) {
  // Stands above the early return so that the hook runs on every render, also when linkPath comes
  // or goes. It is a ref because a press need not draw the row again.
  const lastPress = useRef(0);
  if (!linkPath) {
    return (
      <View accessible style={styles.card} testID={testID}>
        <Message notification={notification} />
      </View>
    );
  }

  const open = () => {
    // Drops a press that follows the last accepted one too soon. A dropped press does not move
    // lastPress, so steady tapping still opens the link once per interval; the first press passes
    // because lastPress starts at 0.
    if (Date.now() - lastPress.current < BUTTON_PRESS_THROTTLE_INTERVAL) return;
    lastPress.current = Date.now();
    extendFiltersAndOpenNotificationLink(linkPath);
  };
  return (
    <TouchableOpacity role="button" onPress={open} style={styles.card} testID={testID}>
      <Message notification={notification} leadsOn />
    </TouchableOpacity>
  );
}

function Message({ notification, leadsOn }: { notification: Notification; leadsOn?: boolean }) {
  // The panel's name is drawn only if the building has several panels, demo mode is off and the
  // notification names one. Without it the time still keeps to the right, through its automatic
  // left margin.
  const hasSeveralPanels = useAppSelector(isMultiPanelBuildingSelector);
  const isDemoMode = useAppSelector(isDemoModeSelector);
  // The default colour covers both a missing colour and one that is not a hex value, since
  // readNotification gives undefined for either.
  const { body, color = PaletteTavelin.white100, panelName } = readNotification(notification);
  return (
    <>
      <View style={styles.line}>
        <Markdown
          styles={{
            root: styles.body,
            text: { ...TextStyles.paragraph, color },
            strong: { fontFamily: FontsTavelin.semiBold, color },
          }}
        >
          {body}
        </Markdown>
        {leadsOn && (
          <CustomIcon
            iconKey={CustomIconKey.ARROW_RIGHT}
            size={14}
            color={PaletteTavelin.gray600}
            style={styles.arrow}
          />
        )}
      </View>
      <View style={styles.line}>
        {hasSeveralPanels && !isDemoMode && !!panelName && (
          <Text numberOfLines={1} style={[styles.detail, styles.panel]}>
            {panelName}
          </Text>
        )}
        <Text style={[styles.detail, styles.time]}>{timeOf(notification.timestamp)}</Text>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 8,
    marginBottom: 8,
    paddingHorizontal: 16,
    paddingVertical: 14,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.black500,
  },
  line: { flexDirection: 'row', gap: 12 },
  body: { flex: 1, gap: 4 },
  arrow: { marginTop: 3 },
  detail: { ...TextStyles.caption, color: PaletteTavelin.gray800 },
  panel: { flexShrink: 1 },
  time: { marginLeft: 'auto', flexShrink: 0, fontVariant: ['tabular-nums'] },
});
