import { StyleSheet } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';

export const SectionHeading = ({ text }: { text: string }) => (
  <Text role="heading" aria-level={2} style={styles.heading}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  heading: {
    marginBottom: 8,
    color: PaletteTavelin.gray600,
    fontFamily: FontsTavelin.medium,
    fontSize: 14,
    lineHeight: 20,
  },
});
