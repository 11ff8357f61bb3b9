/*
 * Shows a pressable card with a Markdown title and description, and reports its appearance and
 * removal to analytics. The caller holds all the state: `disabled` stops presses, whereas `isBusy`
 * just swaps the arrow for a loading indicator and tells screen readers. The analytics part is a
 * hook of its own, so other banners can use it without this layout.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { emptyCallback } from '@/core/utilities';
import { AnalyticsService } from '@/shell/services/analytics';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { Markdown } from '@/ui-kit/markdown/Markdown';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { CustomIcon, CustomIconKey } from './CustomIcon';
import { FontsTavelin, PaletteTavelin, TextStyles } from './theme';

export interface NotificationBannerProps {
  /** Markdown, like the description. Escape what other people wrote. */
  title?: string;
  description?: string;
  /**
   * Gives way to the loading indicator while `isBusy` is set, so the two are never shown together.
   */
  arrow?: boolean;
  arrowColor?: string;
  /**
   * Colours the title, the description and the bold parts of both; the arrow has its own colour.
   */
  textColor?: string;
  backgroundColor?: string;
  /**
   * Also takes away the button role, so that a screen reader presents the banner as a plain
   * notice.
   */
  disabled?: boolean;
  /** The action that a press has started is still running. */
  isBusy?: boolean;
  onPress?: () => void;
  testID?: string;
  /** The banner's name in the analytics events for its appearance and its removal. */
  eventTrackingID?: string;
}

/** A notice that can lead somewhere. */
export function NotificationBanner({
  title = '',
  description = '',
  arrow = false,
  arrowColor = PaletteTavelin.black500,
  textColor: color = PaletteTavelin.black500,
  backgroundColor = PaletteTavelin.white100,
  disabled = false,
  isBusy = false,
  onPress = emptyCallback,
  testID,
  eventTrackingID,
}: NotificationBannerProps) {
  useNotificationBanner(eventTrackingID);
  return (
    <Pressable
      role={disabled ? undefined : 'button'}
      aria-busy={isBusy}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.card, { backgroundColor, opacity: pressed ? 0.85 : 1 }]}
      testID={testID}
    >
      <View style={styles.firstRow}>
        <View style={styles.title}>
          <Markdown
            styles={{ text: { ...styles.titleText, color }, strong: { ...styles.bold, color } }}
          >
            {title}
          </Markdown>
        </View>
        {isBusy && <LoadingIndicator flex={0} size={20} thickness={2} />}
        {arrow && !isBusy && (
          <CustomIcon iconKey={CustomIconKey.ARROW_RIGHT_BOLD} size={20} color={arrowColor} />
        )}
      </View>
      <Markdown styles={{ text: { ...styles.text, color }, strong: { ...styles.bold, color } }}>
        {description}
      </Markdown>
    </Pressable>
  );
}

/** Records in analytics when a banner appears and is removed, both under the id that it had at first. */
export function useNotificationBanner(bannerId?: string): void {
  // State keeps its first value, so a later `bannerId` is ignored. A banner mounted with `a` and
  // then given `b` still records its removal under `a`, and one mounted without an id records
  // nothing even if an id arrives later.
  const [id] = useState(bannerId);
  useEffect(() => {
    // Without an id there is no cleanup either, so neither event is sent.
    if (!id) return;
    const record = (action: AnalyticsAction) =>
      AnalyticsService.trackEvent(AnalyticsObject.NOTIFICATION_BANNER, action, { bannerId: id });
    record(AnalyticsAction.SHOWN);
    // The id never changes after mounting, so this cleanup waits for the banner to be unmounted.
    return () => record(AnalyticsAction.REMOVED);
  }, [id]);
}

/**
 * `title` takes the width left over in the first row, which keeps the arrow or the indicator at
 * the right edge.
 */
const styles = StyleSheet.create({
  card: { width: '100%', borderRadius: 8, paddingVertical: 14, paddingHorizontal: 16, gap: 4 },
  firstRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1 },
  titleText: { ...TextStyles.titleSmall, lineHeight: 20 },
  text: { ...TextStyles.body, lineHeight: 18 },
  bold: { fontFamily: FontsTavelin.bold },
});
