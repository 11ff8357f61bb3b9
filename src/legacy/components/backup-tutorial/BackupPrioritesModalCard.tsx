/*
 * Lays out a page with a picture on a stage and a panel of text fixed to the bottom edge. The text
 * comes in pieces, nested in one outer text so that they wrap as a single paragraph while some of
 * them are emphasised.
 */
import { StyleSheet, View } from 'react-native';
import { isHighPixelRatio, isSmallerScreen } from '@/core/screenSize';
import { Text } from '../Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from '../theme';
import type { TutorialCard } from './tutorialCards';

interface PageProps {
  width: number;
  singleCard: TutorialCard;
}

/** One page of the tutorial. */
export function BackupPrioritesModalCard({ width, singleCard }: PageProps) {
  // `image` gets a capitalised name because JSX takes a lower-case tag for a built-in element. The
  // pieces of `text` serve as keys, so they must differ within a page.
  const { text, bold, image: Picture, imageStyle, textStyle } = singleCard;
  return (
    <View style={[styles.page, { width }]}>
      <View aria-hidden style={styles.stage}>
        <View style={[styles.picture, imageStyle]}>
          <Picture />
        </View>
      </View>
      <View style={styles.panel}>
        <Text allowFontScaling={false} style={[styles.text, styles.paragraph, textStyle]}>
          {text.map((piece, index) => (
            <Text
              key={piece}
              allowFontScaling={false}
              style={[styles.text, bold.includes(index) && styles.bold]}
            >
              {piece}
            </Text>
          ))}
        </Text>
      </View>
    </View>
  );
}

/**
 * The panel lies over the stage instead of below it, so a picture needs a bottom margin to move up
 * from it. The panel's height is fixed, which is why the texts don't follow the system's font
 * scale.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  stage: {
    height: '90%',
    marginTop: isSmallerScreen ? 20 : 30,
    alignItems: 'center',
    justifyContent: 'center',
  },
  picture: { maxWidth: '94%' },
  panel: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: 118,
    paddingTop: isHighPixelRatio || isSmallerScreen ? 20 : 40,
    backgroundColor: PaletteTavelin.black800,
  },
  paragraph: { paddingHorizontal: 24, textAlign: 'center' },
  text: { ...TextStyles.paragraphLarge, color: PaletteTavelin.gray600 },
  bold: { fontFamily: FontsTavelin.medium, color: PaletteTavelin.white100 },
});
