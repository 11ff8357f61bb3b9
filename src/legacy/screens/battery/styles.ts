import { StyleSheet } from 'react-native';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

export const SIDE_MARGIN = 24;

/** What the battery's screens have in common. */
export const page = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  column: { flexGrow: 1, paddingHorizontal: SIDE_MARGIN, paddingTop: 24 },
  heading: { ...TextStyles.labelLarge, color: PaletteTavelin.white100 },
  paragraph: { ...TextStyles.paragraph, color: PaletteTavelin.gray600 },
  button: { height: 56 },
  textButton: { ...TextStyles.labelLarge, textAlign: 'center' },
});
