/*
 * Shows a centred failure message with a button that hands the retry to the caller through
 * `onTryAgain`. It keeps no state of its own, so the caller decides when to take it away again.
 * The alert role lets a screen reader announce the message.
 */
import { StyleSheet, View } from 'react-native';
import { StatisticsPage } from '@/legacy/components/cards/StatisticsPage';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { i18n } from '@/texts/legacy';

/** Stands in for the tabs when a load failed and there is nothing older to show. */
export const NotLoaded = ({ onTryAgain }: { onTryAgain: () => void }) => (
  <StatisticsPage testID="quantified-home-not-loaded">
    <View style={styles.content}>
      <Text role="alert" style={styles.message}>
        {i18n.t('screens.QuantifiedHome.notLoaded')}
      </Text>
      <WideButton
        text={i18n.t('common.buttons.tryAgain')}
        onPress={onTryAgain}
        containerStyle={styles.button}
      />
    </View>
  </StatisticsPage>
);

const styles = StyleSheet.create({
  content: { alignItems: 'center', rowGap: 24, paddingTop: 120 },
  message: { ...TextStyles.paragraphLarge, color: PaletteTavelin.gray600, textAlign: 'center' },
  button: { width: 160 },
});
