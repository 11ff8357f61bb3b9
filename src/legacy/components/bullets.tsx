/*
 * Renders text as rows with a coloured dot, either one at a time or one for each line of a string.
 * The section adds a heading and works out how far down the dots stand, then passes its styles
 * through the list to the rows.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Text } from './Text';
import { PaletteTavelin, TextStyles } from './theme';

interface BulletLook {
  /**
   * The default depends on the entry point: red for a single row, grey for a list.
   */
  bulletColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  bulletContainerStyle?: StyleProp<ViewStyle>;
  /**
   * Applied after `bulletColor`, so a background colour given here wins.
   */
  bulletStyle?: StyleProp<ViewStyle>;
}

/** One row of a bullet list. */
export const TextWithBullet = ({
  title,
  bulletColor = PaletteTavelin.red100,
  containerStyle,
  textStyle,
  bulletContainerStyle,
  bulletStyle,
}: BulletLook & { title: string }) => (
  <View style={[styles.row, containerStyle]}>
    <View style={bulletContainerStyle}>
      <View style={[styles.bullet, { backgroundColor: bulletColor }, bulletStyle]} />
    </View>
    <Text adjustsFontSizeToFit={false} style={[styles.text, styles.rest, textStyle]}>
      {title}
    </Text>
  </View>
);

/** A row for each line of the text. */
export const getBulletsList = ({
  str,
  bulletColor = PaletteTavelin.gray600,
  containerStyle,
  ...look
}: BulletLook & { str: string }) =>
  str
    .split('\n')
    .map((line, place, lines) => (
      <TextWithBullet
        key={line}
        title={line}
        bulletColor={bulletColor}
        containerStyle={[place < lines.length - 1 && styles.spaced, containerStyle]}
        {...look}
      />
    ));

/** How far down the dot stands, to be in the middle of the first line. */
function bulletOffset({ fontSize }: TextStyle, bullet?: ViewStyle): number {
  // Without a font size there is nothing to reckon from, so a fixed offset is used.
  if (!fontSize) return 7;
  // A font size of 16 with a dot 6 high gives (16 + 6) / 2 = 11. A missing height parses to NaN,
  // which counts as 0 and gives 8.
  return (fontSize + (Number.parseInt(String(bullet?.height), 10) || 0)) / 2;
}

interface SectionWithBulletListProps extends Pick<BulletLook, 'bulletColor' | 'bulletStyle'> {
  title: string;
  /** Each of its lines becomes a bullet. */
  bulletList: string;
  sectionStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  bulletTextStyle?: StyleProp<TextStyle>;
}

export function SectionWithBulletList({
  title,
  bulletList,
  bulletColor,
  sectionStyle,
  titleStyle,
  bulletTextStyle,
  bulletStyle,
}: SectionWithBulletListProps) {
  // Flattened because the font size has to be read from a single object. The caller's style comes
  // last and overrides the default size.
  const textStyle = StyleSheet.flatten<TextStyle>([styles.text, bulletTextStyle]);
  const paddingTop = bulletOffset(textStyle, StyleSheet.flatten(bulletStyle));
  // Stretching the dot's container makes the padding count from the top of the row. Otherwise the
  // row would centre the dot beside a text of several lines.
  return (
    <View style={sectionStyle}>
      <Text role="heading" style={[styles.title, titleStyle]}>
        {title}
      </Text>
      {getBulletsList({
        str: bulletList,
        textStyle,
        bulletColor,
        bulletStyle,
        bulletContainerStyle: { alignSelf: 'stretch', paddingTop },
      })}
    </View>
  );
}

/**
 * `spaced` goes to each row but the last, so a list of three lines has two gaps of 13 and none
 * below it. The lines serve as keys and must differ.
 */
const styles = StyleSheet.create({
  title: { ...TextStyles.label, color: PaletteTavelin.white100, marginBottom: 24 },
  row: { flexDirection: 'row', alignItems: 'center' },
  spaced: { marginBottom: 13 },
  bullet: { width: 6, height: 6, borderRadius: 3, marginRight: 14 },
  text: { ...TextStyles.paragraph, color: PaletteTavelin.gray600 },
  rest: { flex: 1 },
});
