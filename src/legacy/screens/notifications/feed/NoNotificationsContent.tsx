/*
 * Shows a centred message in place of an empty feed, with a button that asks for the notifications
 * again. It holds no state of its own: the parent passes the callback that a press runs, and says
 * whether a refresh is going on, which the button shows as loading.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { i18n } from '@/texts/legacy';

interface NoNotificationsContentProps {
  isRefreshing: boolean;
  onRefresh: () => void;
}

export function NoNotificationsContent({ isRefreshing, onRefresh }: NoNotificationsContentProps) {
  return (
    <View style={styles.content}>
      <Text style={styles.text}>{i18n.t('screens.Feed.emptyNotificationList')}</Text>
      <WideButton
        text={i18n.t('screens.Feed.retryButton')}
        showLoadingSpinner
        loading={isRefreshing}
        onPress={onRefresh}
        containerStyle={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 24 },
  text: {
    ...TextStyles.paragraphLarge,
    maxWidth: 240,
    textAlign: 'center',
    color: PaletteTavelin.gray600,
  },
  button: { width: 200 },
});
