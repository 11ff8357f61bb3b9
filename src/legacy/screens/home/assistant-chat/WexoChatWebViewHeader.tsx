/*
 * Renders the bar with the title and the close button for the embedded chat. It receives only the
 * browser's `close` control, and its own part is to record in analytics that the chat was closed.
 * The sizes are exported constants, which the styles below use as well, so layouts elsewhere can
 * share them.
 */
import { Pressable, StyleSheet } from 'react-native';
import type { BrowserControls } from '@/legacy/components/EmbeddedBrowser';
import { AnalyticsService } from '@/shell/services/analytics';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { i18n } from '@/texts/legacy';
import { Box, Icon, TEXT_VARIANTS, Text } from '@/ui-kit';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';

/**
 * The height is the sum of the parts below: top margin 10 + padding 15 + icon 24 + padding 15 =
 * 64. Changing one of them means changing this number too, or the content no longer fills the bar
 * exactly.
 */
export const WEXO_CHAT_WEB_VIEW_HEADER_HEIGHT = 64;
export const WEXO_CHAT_WEB_VIEW_CONTENT_HORIZONTAL_PADDING = 23;
export const WEXO_CHAT_WEB_VIEW_CONTENT_VERTICAL_PADDING = 15;
export const WEXO_CHAT_WEB_VIEW_CONTENT_TOP_MARGIN = 10;
export const CLOSE_ICON_SIZE = 24;

/** Stands above the assistant's page. */
export function WexoChatWebViewHeader({ close }: Pick<BrowserControls, 'close'>) {
  // The event belongs to this button, so closing the browser in another way doesn't send it from
  // here.
  const onClose = () => {
    close();
    AnalyticsService.trackEvent(AnalyticsObject.WEXO_CHAT, AnalyticsAction.CLOSED);
  };
  return (
    <Box width="100%" height={WEXO_CHAT_WEB_VIEW_HEADER_HEIGHT}>
      <Box
        flexDirection="row"
        alignItems="center"
        justifyContent="space-between"
        style={styles.content}
      >
        <Text
          variant={TEXT_VARIANTS.HEADERS.H6}
          color="primaryText"
          numberOfLines={1}
          maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
        >
          {i18n.t('screens.Flow.wexoChat.webview.header.title')}
        </Text>
        <Pressable
          role="button"
          aria-label={i18n.t('common.buttons.close')}
          onPress={onClose}
          hitSlop={10}
          style={styles.close}
        >
          <Icon name="close" size={CLOSE_ICON_SIZE} color="neutral.100" />
        </Pressable>
      </Box>
    </Box>
  );
}

/**
 * The button is exactly as large as its icon. The `hitSlop` of 10 on each side widens the touch
 * area from 24 to 44 without moving the layout.
 */
const styles = StyleSheet.create({
  content: {
    paddingHorizontal: WEXO_CHAT_WEB_VIEW_CONTENT_HORIZONTAL_PADDING,
    paddingVertical: WEXO_CHAT_WEB_VIEW_CONTENT_VERTICAL_PADDING,
    marginTop: WEXO_CHAT_WEB_VIEW_CONTENT_TOP_MARGIN,
  },
  close: { width: CLOSE_ICON_SIZE, height: CLOSE_ICON_SIZE },
});
