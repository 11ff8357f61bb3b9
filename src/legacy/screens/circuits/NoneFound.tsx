import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { i18n } from '@/texts/legacy';

/** Stands where the first circuit would, so that the keyboard doesn't cover it. */
export const NoneFound = () => (
  <View role="status" style={styles.place}>
    <Text style={styles.text}>{i18n.t('screens.Circuits.noneFound')}</Text>
  </View>
);

const styles = StyleSheet.create({
  place: { height: 64, alignItems: 'center', justifyContent: 'center' },
  text: { ...TextStyles.body, color: PaletteTavelin.gray600 },
});
