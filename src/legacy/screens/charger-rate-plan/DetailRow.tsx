import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';

interface DetailRowProps {
  label: string;
  value?: string | null;
  isLoading?: boolean;
}

/** A label with its value at the right. A screen reader takes both as one. */
export const DetailRow = ({ label, value, isLoading }: DetailRowProps) => (
  <View accessible style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.value}>{value}</Text>
    {isLoading && (
      <Skeleton
        width={96}
        height={8}
        borderRadius={4}
        backgroundColor={PaletteTavelin.black200}
        highlightColor={PaletteTavelin.black100}
        containerStyle={styles.placeholder}
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, paddingVertical: 12 },
  placeholder: { alignSelf: 'center' },
  label: { ...TextStyles.paragraph, color: PaletteTavelin.gray600 },
  value: { ...TextStyles.paragraph, flex: 1, textAlign: 'right', color: PaletteTavelin.white100 },
});
