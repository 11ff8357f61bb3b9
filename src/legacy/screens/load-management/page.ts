/*
 * Holds the side margin, dark background and text styles that the load-management pages share, so
 * that a change here reaches each page that uses them.
 */
import { StyleSheet } from 'react-native';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

export const SIDE_MARGIN = 20;

/** What the pages of load management have in common. */
export const page = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  column: { paddingHorizontal: SIDE_MARGIN },
  section: { paddingVertical: 28, gap: 12 },
  heading: { ...TextStyles.labelLarge, color: PaletteTavelin.white100 },
  paragraph: { ...TextStyles.paragraph, color: PaletteTavelin.gray600 },
  note: { ...TextStyles.paragraphSmall, color: PaletteTavelin.gray600, textAlign: 'center' },
});
