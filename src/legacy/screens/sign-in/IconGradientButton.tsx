/*
 * Draws a pressable gradient bar with a label followed by an icon, in a dark scheme or an inverted
 * light one. It keeps no state; callers adjust each layer through its own style prop.
 */
import type { ComponentProps } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native';
import { CustomIcon } from '@/legacy/components/CustomIcon';
import { CustomLinearGradient } from '@/legacy/components/CustomLinearGradient';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { COMPONENT_HEIGHT, COMPONENT_WIDTH } from './constants';

interface IconGradientButtonProps {
  text: string;
  onPress: () => void;
  iconKey: ComponentProps<typeof CustomIcon>['iconKey'];
  /**
   * 28 unless given; the sign-in screens pass 24.
   */
  iconSize?: number;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Applied after the base style, so a width or height given here replaces the shared constants.
   * `containerStyle` goes to the touchable around the gradient.
   */
  buttonStyle?: StyleProp<ViewStyle>;
  /**
   * Comes last on the label, so a colour in it beats the scheme's; the icon keeps the scheme's
   * colour.
   */
  textStyle?: StyleProp<TextStyle>;
  iconStyle?: StyleProp<ViewStyle>;
  invertColors?: boolean;
  /**
   * Blocks presses without changing the colours.
   */
  disabled?: boolean;
  testID?: string;
}

export function IconGradientButton({
  text,
  onPress,
  iconKey,
  iconSize = 28,
  containerStyle,
  buttonStyle,
  textStyle,
  iconStyle,
  invertColors = false,
  disabled = false,
  testID,
}: IconGradientButtonProps) {
  // One colour serves label and icon, and it must contrast with the gradient below: black on white
  // when inverted, otherwise white on black.
  const content = invertColors ? PaletteTavelin.black100 : PaletteTavelin.white100;
  return (
    <TouchableOpacity
      accessibilityRole="button"
      disabled={disabled}
      onPress={onPress}
      style={containerStyle}
      testID={testID}
    >
      <CustomLinearGradient
        colors={
          invertColors
            ? [PaletteTavelin.white100, PaletteTavelin.white300]
            : [PaletteTavelin.black100, PaletteTavelin.black400]
        }
        style={[styles.button, buttonStyle]}
      >
        <Text allowFontScaling={false} style={[styles.text, { color: content }, textStyle]}>
          {text}
        </Text>
        <CustomIcon iconKey={iconKey} size={iconSize} color={content} style={iconStyle} />
      </CustomLinearGradient>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: {
    width: COMPONENT_WIDTH,
    height: COMPONENT_HEIGHT,
    borderRadius: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
  },
  text: TextStyles.labelLarge,
});
