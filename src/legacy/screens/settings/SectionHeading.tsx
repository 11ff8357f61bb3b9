/*
 * Draws the title above a group of settings and marks it as a second-level heading for assistive
 * technology.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

export const SectionHeading = ({ text }: { text: string }) => (
  <Text role="heading" aria-level={2} style={styles.heading}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  heading: { ...TextStyles.label, marginBottom: 8, color: PaletteTavelin.gray600, lineHeight: 20 },
});
