/*
 * Holds the sizes and the style sheet that lay out the history, with the side padding shared
 * between the exported number and the sheet.
 */
import { StyleSheet } from 'react-native';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

/**
 * `content` uses it too, so a width calculated from it keeps matching the real padding.
 */
export const PARENT_HORIZONTAL_PADDING = 20;
export const DATA_DOWNLOAD_BUTTON_WIDTH = 203;
export const DATA_DOWNLOAD_BUTTON_HEIGHT = 34;
/**
 * Centred in the button's height of 34, it leaves 5 above and below.
 */
export const DATA_DOWNLOAD_BUTTON_LOADING_SPINNER_SIZE = 24;

/** The styles of the history. Its skeleton uses some of them, too, to look alike. */
export const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  content: { paddingHorizontal: PARENT_HORIZONTAL_PADDING, paddingTop: 12, paddingBottom: 48 },
  dateSelector: { marginVertical: 15 },
  chart: { width: '95%', height: 210, marginBottom: 24 },
  doubleChart: { width: '95%', height: 380, marginBottom: 24 },
  download: { alignSelf: 'center', marginTop: 16 },
  sectionTitle: {
    ...TextStyles.label,
    color: PaletteTavelin.white100,
    marginTop: 32,
    marginBottom: 16,
  },
});
