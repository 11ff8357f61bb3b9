import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { ReconnectEventEmitter, ReconnectEvents } from '@/shell/reconnect';
import { useEventListener } from '@/shell/useEventListener';
import { i18n } from '@/texts/legacy';

/**
 * Stands in for figures whose load failed, when there are no older ones to show. A returning
 * connection tries again by itself.
 */
export function NotLoaded({ message, onTryAgain }: { message: string; onTryAgain: () => void }) {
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
