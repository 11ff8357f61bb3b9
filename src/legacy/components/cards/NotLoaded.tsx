/*
 * Shows an error message with a button to try again, and listens for the app's request to fetch
 * again after a reconnection. Both ways end in the same callback from the caller.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { useEventListener } from '@/shell/hooks';
import { ReconnectEventEmitter, ReconnectEvents } from '@/shell/reconnect';
import { i18n } from '@/texts/legacy';

/** Shown in place of what couldn't be loaded. Tries again by itself when the connection returns. */
export function NotLoaded({ message, onTryAgain }: { message: string; onTryAgain: () => void }) {
  // Nothing here holds back a second call, so the callback must bear a press followed closely by
  // this event. The button wraps it to keep the press event out of its arguments.
  useEventListener(ReconnectEventEmitter, ReconnectEvents.REFETCH_ACTIVE_QUERIES, onTryAgain);
  return (
    <View style={styles.content}>
      <Text role="alert" style={styles.message}>
        {message}
      </Text>
      <WideButton
        text={i18n.t('common.buttons.tryAgain')}
        onPress={() => onTryAgain()}
        containerStyle={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', rowGap: 24, paddingTop: 120 },
  message: { ...TextStyles.paragraphLarge, color: PaletteTavelin.gray600, textAlign: 'center' },
  button: { width: 160 },
});
