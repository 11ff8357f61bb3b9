import { StyleSheet } from 'react-native';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

/** What the screens behind the settings have in common. */
export const page = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  column: { flexGrow: 1, rowGap: 24, paddingTop: 16, paddingHorizontal: 24 },
  subtitle: { ...TextStyles.paragraph, color: PaletteTavelin.gray600, textAlign: 'center' },
  footer: { flexGrow: 1, justifyContent: 'flex-end' },
  button: { height: 56 },
  buttonText: TextStyles.labelLarge,
});
