/*
 * Draws a wide button with an optional icon, a text and an optional second text at the right.
 * InsetShadow forms the box, and the touchable row inside it takes the presses. Both use the same
 * height and corner radius, so that the row's background fills the box exactly.
 */
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native';
import { CustomIcon, type IconKey } from '@/legacy/components/CustomIcon';
import { InsetShadow } from '@/legacy/components/InsetShadow';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { markCurrent } from '../markCurrent';

/**
 * Goes to the shadow and to the row. A contentStyle with another height changes the row alone, and
 * the two no longer match.
 */
const HEIGHT = 64;
const CORNER = 10;

interface ReflectButtonProps {
  text: string;
  onPress?: () => void;
  disabled?: boolean;
  /** Tells a screen reader that this button is the chosen one of several. */
  isCurrent?: boolean;
  iconKey?: IconKey;
  /**
   * An empty string counts as no text. The double negation makes it false, because React Native
   * doesn't accept a bare string outside a Text.
   */
  rightText?: string;
  /** The style of the box around the row. */
  style?: StyleProp<ViewStyle>;
  /**
   * Comes after the row's own style and therefore wins over it, as textStyle and rightTextStyle do
   * for their texts.
   */
  contentStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  rightTextStyle?: StyleProp<TextStyle>;
}

/** One of the options of a funnel's step. */
export function ReflectButton({
  text,
  onPress,
  disabled,
  isCurrent,
  iconKey,
  rightText,
  style,
  contentStyle,
  textStyle,
  rightTextStyle,
}: ReflectButtonProps) {
  return (
    <InsetShadow
      height={HEIGHT}
      width="100%"
      xOffset={0}
      yOffset={1}
      borderRadius={CORNER}
      enableInsetLightShadow
      style={style}
    >
      <TouchableOpacity
        accessibilityRole="button"
        {...markCurrent(isCurrent)}
        disabled={disabled}
        onPress={onPress}
        style={[styles.row, contentStyle]}
      >
        {iconKey && <CustomIcon iconKey={iconKey} size={30} width={50} style={styles.icon} />}
        <Text numberOfLines={2} style={[styles.text, textStyle]}>
          {text}
        </Text>
        {!!rightText && (
          <Text numberOfLines={2} style={[styles.text, styles.rightText, rightTextStyle]}>
            {rightText}
          </Text>
        )}
      </TouchableOpacity>
    </InsetShadow>
  );
}

/**
 * The left text takes the width it needs and shrinks when it is too long. The right one fills what
 * remains and is aligned to the far edge.
 */
const styles = StyleSheet.create({
  row: {
    width: '100%',
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 15,
    borderRadius: CORNER,
    backgroundColor: PaletteTavelin.black200,
  },
  icon: { justifyContent: 'center' },
  text: { ...TextStyles.body, flexShrink: 1, color: PaletteTavelin.white100 },
  rightText: { flex: 1, paddingLeft: 16, textAlign: 'right' },
});
