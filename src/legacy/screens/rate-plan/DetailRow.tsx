import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

/** A label with its value at the right. A screen reader takes both as one. */
export const DetailRow = ({ label, value }: { label: string; value?: string | null }) => (
  <View accessible style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.value}>{value}</Text>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, paddingVertical: 12 },
  label: { ...TextStyles.paragraph, color: PaletteTavelin.gray600 },
  value: { ...TextStyles.paragraph, flex: 1, textAlign: 'right', color: PaletteTavelin.white100 },
});
