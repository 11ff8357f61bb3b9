/*
 * Holds two separate sets of styles for alerts. The named export is a function, because the style
 * of the Markdown root comes from the caller while the text styles stay the same; it builds a new
 * object on each call. The default export is a fixed sheet for the modal around that text: its
 * title, error code and buttons.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import type { MarkdownStyles } from '@/ui-kit/markdown/Markdown';
import { FontsTavelin, PaletteTavelin, TextStyles } from './theme';

/** Styles of a centred body text, as alerts show it. */
export const markdownStyles = (root?: StyleProp<ViewStyle>): MarkdownStyles => ({
  text: {
    ...TextStyles.paragraph,
    textAlign: 'center',
    color: PaletteTavelin.gray600,
    paddingLeft: 20,
    paddingRight: 20,
    paddingTop: 5,
  },
  strong: { fontFamily: FontsTavelin.bold, textAlign: 'center', color: PaletteTavelin.gray600 },
  root,
});

/** Layout of the alert modal. */
const alertStyles = StyleSheet.create({
  container: {
    flexDirection: 'column',
    alignItems: 'center',
    justifyContent: 'space-around',
    marginVertical: 30,
  },
  topInfo: { marginTop: 30, marginBottom: 40, paddingHorizontal: 20 },
  title: {
    ...TextStyles.title,
    lineHeight: 24,
    textAlign: 'center',
    color: PaletteTavelin.white100,
  },
  errorCode: {
    ...TextStyles.labelSmall,
    marginTop: 8,
    lineHeight: 16,
    textAlign: 'center',
    color: PaletteTavelin.white100,
  },
  buttons: {
    width: '100%',
    flexDirection: 'column',
    margin: 'auto',
    justifyContent: 'space-around',
    alignItems: 'center',
  },
});

/**
 * As the default export it has no fixed name, so importers choose one.
 */
export default alertStyles;
