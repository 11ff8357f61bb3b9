/*
 * Draws a card with an optional title, any content and an optional link that leads somewhere. The
 * same callback can be reached by pressing the card, a button at its end or an arrow link below
 * it, and the flags decide which of these exist. The outer view holds the card and the arrow link
 * side by side as siblings, so the arrow link is not part of the card's touch area.
 */
import type { ReactNode } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { ArrowLink } from './ArrowLink';

export interface CardLinkProps {
  /**
   * Without isCardTouchable or hasArrowLink, nothing calls this.
   */
  navigateTo?: () => void;
  /** A press anywhere on the card calls `navigateTo`. */
  isCardTouchable?: boolean;
  hasArrowLink?: boolean;
  arrowLinkMessage?: string;
  /**
   * Concerns the arrow link below the card. The button inside the card doesn't read it.
   */
  isLinkTouchable?: boolean;
  /** The link is a button at the end of the card, instead of a text below the card. */
  isButtonInsideCard?: boolean;
}

interface FlowCardProps extends CardLinkProps {
  /**
   * A string is set in the card's title style and keeps its size whatever the reader's text scale;
   * an element is wrapped in a view and styles itself. False or an empty string leaves no title
   * and no margin, so callers can pass a condition.
   */
  title?: ReactNode;
  customTitle?: StyleProp<TextStyle>;
  marginBottomTitle?: number;
  children?: ReactNode;
  height?: number;
  /**
   * Applied last, so it can override the height, padding and background of the card.
   */
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The dark rounded card of the home screen and the statistics. */
export function FlowCard({
  title,
  customTitle,
  marginBottomTitle = 20,
  children,
  navigateTo,
  isCardTouchable = false,
  hasArrowLink = false,
  arrowLinkMessage = '',
  isLinkTouchable = false,
  isButtonInsideCard = false,
  height,
  containerStyle,
  testID,
}: FlowCardProps) {
  // The custom style comes second, so a bottom margin in it beats marginBottomTitle. The list
  // serves both the text and the view around an element, hence the cast further down.
  const titleStyle = [{ marginBottom: marginBottomTitle }, customTitle];
  return (
    <View>
      <TouchableOpacity
        // With a link, screen readers use that instead of the card, and reach what is in the card.
        accessible={isCardTouchable && !hasArrowLink}
        focusable={isCardTouchable && !hasArrowLink}
        activeOpacity={isCardTouchable ? 0.7 : 1}
        onPress={isCardTouchable ? navigateTo : undefined}
        style={[styles.card, { height }, containerStyle]}
        testID={testID}
      >
        {typeof title === 'string' && title !== '' && (
          <Text allowFontScaling={false} style={[styles.title, titleStyle]} testID="title-text">
            {title}
          </Text>
        )}
        {!!title && typeof title !== 'string' && (
          <View style={titleStyle as StyleProp<ViewStyle>} testID="title-view">
            {title}
          </View>
        )}
        {children}
        {hasArrowLink && isButtonInsideCard && (
          <View style={styles.button}>
            <WideButton text={arrowLinkMessage} onPress={navigateTo} />
          </View>
        )}
      </TouchableOpacity>
      {hasArrowLink && !isButtonInsideCard && (
        <ArrowLink
          text={arrowLinkMessage}
          navigateTo={navigateTo}
          isLinkTouchable={isLinkTouchable}
          containerStyle={styles.link}
          testID="arrowLink"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '100%',
    padding: 20,
    borderRadius: 16,
    backgroundColor: PaletteTavelin.black500,
  },
  title: { ...TextStyles.label, color: PaletteTavelin.white100, lineHeight: 19, textAlign: 'left' },
  button: { marginTop: 32 },
  link: { marginTop: 10, marginBottom: 40 },
});
