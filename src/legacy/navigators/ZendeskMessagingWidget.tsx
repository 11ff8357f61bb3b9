/*
 * Floats a chat button above the screen while the store marks it as visible, with a badge for
 * unread messages and a small button to dismiss it. Visibility lives in the store, so closing
 * dispatches through the chat service rather than setting local state. The unread count is local
 * and comes from the service's events, to which the widget listens just while it is visible.
 */
import { useEffect, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { ZendeskMessagingService } from '@/shell/services/supportChat';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { zendeskChatWidgetVisibilitySelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';

/**
 * `as const` keeps the values as literal types, so a name is passed to the listener as that exact
 * string and not as any string.
 */
const ZendeskMessagingEventTypes = {
  UNREAD_MESSAGE_COUNT_CHANGED: 'unreadMessageCountChanged',
  AUTHENTICATION_FAILED: 'authenticationFailed',
} as const;

/** Leads back into the support chat, once the user has opened it. */
export function ZendeskMessagingWidget({
  containerStyle,
}: {
  /**
   * Applied after the widget's own placement, so a caller can override the margins, the position
   * or the size.
   */
  containerStyle?: StyleProp<ViewStyle>;
}) {
  const dispatch = useAppDispatch();
  const isVisible = useAppSelector(zendeskChatWidgetVisibilitySelector);
  // Changed by nothing but the event. The component stays mounted while hidden, so the last count
  // is still there when it shows again, until the next event replaces it.
  const [unreadCount, setUnreadCount] = useState(0);

  // Runs again when the visibility changes: hiding the widget removes the listener through the
  // cleanup, and showing it adds a new one. Without the cleanup, each round would leave one more
  // listener behind.
  useEffect(() => {
    if (!isVisible) return;
    // The `in` check narrows the event's type to the kind that carries a count. An event without
    // one leaves the badge as it is.
    const subscription = ZendeskMessagingService.addEventListener(
      ZendeskMessagingEventTypes.UNREAD_MESSAGE_COUNT_CHANGED,
      (event) => 'unreadCount' in event && setUnreadCount(event.unreadCount),
    );
    // The optional call allows for `addEventListener` having returned no subscription.
    return () => subscription?.remove();
  }, [isVisible]);

  // Must stay below the hooks. React needs the same hooks in the same order on each render,
  // whether the widget is visible or not.
  if (!isVisible) return null;
  return (
    <View style={[styles.place, containerStyle]}>
      <Pressable
        role="button"
        aria-label={i18n.t('screens.SupportFeedback.header')}
        onPress={() => ZendeskMessagingService.openMessagingViewForGen3()}
        style={styles.square}
        testID="support-chat-widget"
      >
        <ChatDrawing />
        {unreadCount !== 0 && (
          <View style={[styles.circle, styles.badge]}>
            <Text style={styles.count}>{unreadCount}</Text>
          </View>
        )}
      </Pressable>
      <Pressable
        role="button"
        aria-label={i18n.t('common.buttons.close')}
        hitSlop={8}
        onPress={() => ZendeskMessagingService.setChatWidgetVisibility(dispatch, false)}
        style={[styles.circle, styles.close]}
        testID="support-chat-widget-close"
      >
        <CustomIcon iconKey={CustomIconKey.CLOSE} size={20} />
      </Pressable>
    </View>
  );
}

/**
 * A speech bubble with two lines of text, drawn as strokes without a fill. The view box matches
 * the size of 60 by 60, so one unit of the path is one point.
 */
const ChatDrawing = () => (
  <Svg width={60} height={60} viewBox="0 0 60 60" fill="none">
    <Path
      d="M15 12h30a5 5 0 0 1 5 5v20a5 5 0 0 1-5 5H29l-9 8v-8h-5a5 5 0 0 1-5-5V17a5 5 0 0 1 5-5ZM20 23h20M20 31h13"
      stroke={PaletteTavelin.black500}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

/**
 * The drawing of 60 points sits in a square of 80, with 10 free on each side. `circle` gives the
 * badge and the close button their shared shape: a radius of 14 is half of its 28 points. The
 * close button reaches 10 points beyond the corner and is a sibling of the square, not its child,
 * so pressing it does not also open the chat.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', right: 30, bottom: 0, marginBottom: 30, width: 80, height: 80 },
  square: {
    flex: 1,
    alignItems: 'center',
    paddingTop: 10,
    borderRadius: 15,
    backgroundColor: PaletteTavelin.white100,
  },
  circle: {
    position: 'absolute',
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
  },
  badge: { top: 5, left: 5, backgroundColor: PaletteTavelin.red100 },
  count: { ...TextStyles.label, color: PaletteTavelin.white100 },
  close: { top: -10, right: -10, backgroundColor: PaletteTavelin.black500 },
});
