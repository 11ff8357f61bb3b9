/*
 * Draws a text and a right arrow as one pressable link, placed within a row. The text and the
 * arrow take the press, the empty rest of the row doesn't. Whether the link reacts depends on
 * `isLinkTouchable` and not on whether `navigateTo` is given.
 */
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Row } from '@/legacy/components/Row';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

interface ArrowLinkProps {
  text?: string;
  navigateTo?: () => void;
  /**
   * It's off by default: a caller that passes just `navigateTo` gets a link at half opacity that
   * ignores presses.
   */
  isLinkTouchable?: boolean;
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  justifyContent?: ViewStyle['justifyContent'];
  arrowSize?: number;
  /**
   * Goes to the arrow and leaves the link's own width alone.
   */
  width?: number;
  /** The height of the arrow and of the line that takes the press. */
  height?: number;
  testID?: string;
}

/** A text with an arrow that leads to another screen. */
export function ArrowLink({
  text,
  navigateTo,
  isLinkTouchable = false,
  textStyle,
  containerStyle,
  justifyContent = 'flex-end',
  arrowSize = 16,
  width,
  height,
  testID,
}: ArrowLinkProps) {
  // `hitSlop` adds 12 above and 12 below without moving the layout, so a link with a `height` of
  // 20 takes presses over up to 44.
  return (
    <Row justifyContent={justifyContent} style={containerStyle}>
      <TouchableOpacity
        accessibilityRole="link"
        disabled={!isLinkTouchable}
        onPress={navigateTo}
        hitSlop={{ top: 12, bottom: 12 }}
        style={[styles.link, { height }, !isLinkTouchable && styles.waiting]}
        testID={testID}
      >
        <Text allowFontScaling={false} style={[styles.text, textStyle]}>
          {text}
        </Text>
        <CustomIcon
          iconKey={CustomIconKey.ARROW_RIGHT}
          size={arrowSize}
          width={width}
          height={height}
          style={styles.arrow}
        />
      </TouchableOpacity>
    </Row>
  );
}

const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center', columnGap: 4 },
  waiting: { opacity: 0.5 },
  text: { ...TextStyles.paragraph, color: PaletteTavelin.white100 },
  arrow: { alignItems: 'center' },
});
