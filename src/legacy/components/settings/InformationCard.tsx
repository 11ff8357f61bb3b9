/*
 * Shows a line of text in a card, with an optional title and glyph, and stacks such cards under a
 * heading. The title is drawn either above the card or within it, never in both places.
 * InformationCardGroup hands each entry's properties to InformationCard unchanged, so a card
 * behaves the same alone or in a group.
 */
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { Text } from '../Text';
import { PaletteTavelin, TextStyles } from '../theme';
import {
  type InformationCardIconType,
  iconNameMap,
  informationCardGlyphs,
} from './informationCardIcons';

export interface InformationCardProps {
  /**
   * Cut to a single line if it is too long.
   */
  text: string;
  title?: string;
  /** The title stands in the card, not above it. */
  titleInsideTouchable?: boolean;
  iconType?: InformationCardIconType;
  /**
   * Makes the card a plain View: no button role, label or press. The glyph still shows.
   */
  disabled?: boolean;
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  /** The style of the card itself, without a title above it. */
  cardStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** One fact about the home's equipment, or one way to get help. */
export function InformationCard({
  text,
  title,
  titleInsideTouchable = false,
  iconType,
  disabled = false,
  onPress,
  containerStyle,
  cardStyle,
  testID,
}: InformationCardProps) {
  const Box = disabled ? View : TouchableOpacity;
  // Compared with undefined because CLIPBOARD is 0, which a plain truth test would take for no
  // icon.
  const Glyph = iconType !== undefined && informationCardGlyphs[iconNameMap[iconType]];
  // Joins title and text, as a title above the card is outside the button and would not be read
  // with it. Without a title no label is set, so the text inside speaks for the card.
  const spokenName = title ? `${title}: ${text}` : undefined;
  return (
    <View style={containerStyle}>
      {!!title && !titleInsideTouchable && <Text style={styles.title}>{title}</Text>}
      <Box
        {...(!disabled && { role: 'button', 'aria-label': spokenName, onPress })}
        style={[styles.card, cardStyle]}
        testID={testID}
      >
        {!!title && titleInsideTouchable && <Text style={styles.caption}>{title}</Text>}
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.text}>
            {text}
          </Text>
          {Glyph && <Glyph size={18} color={PaletteTavelin.white100} />}
        </View>
      </Box>
    </View>
  );
}

interface InformationCardGroupProps {
  cards: InformationCardProps[];
  groupTitle?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Applies to the group's heading only, not to the titles of the cards.
   */
  titleStyle?: StyleProp<TextStyle>;
}

export function InformationCardGroup({
  cards,
  groupTitle,
  containerStyle,
  titleStyle,
}: InformationCardGroupProps) {
  return (
    <View style={containerStyle}>
      {!!groupTitle && (
        <Text role="heading" style={[styles.title, titleStyle]}>
          {groupTitle}
        </Text>
      )}
      {cards.map((card, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: values that are unknown all have the same text.
        <InformationCard key={`${index} ${card.text}`} {...card} />
      ))}
    </View>
  );
}

/**
 * The card's height is fixed at 72, so a caption and the text must fit in it together.
 */
const styles = StyleSheet.create({
  title: { ...TextStyles.label, marginBottom: 12, color: PaletteTavelin.white100 },
  card: {
    height: 72,
    justifyContent: 'center',
    rowGap: 4,
    paddingHorizontal: 20,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.black500,
  },
  caption: { ...TextStyles.body, color: PaletteTavelin.gray300 },
  line: { flexDirection: 'row', alignItems: 'center', columnGap: 12 },
  text: { ...TextStyles.body, flex: 1, color: PaletteTavelin.white100 },
});
