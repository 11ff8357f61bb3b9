import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { i18n } from '@/texts/legacy';

/** Stands in for figures whose load failed, when there are no older ones to show. */
export const NotLoaded = ({ message, onTryAgain }: { message: string; onTryAgain: () => void }) => (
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

const styles = StyleSheet.create({
  content: { alignItems: 'center', rowGap: 24, paddingTop: 120 },
  message: { ...TextStyles.paragraphLarge, color: PaletteTavelin.gray600, textAlign: 'center' },
  button: { width: 160 },
});
