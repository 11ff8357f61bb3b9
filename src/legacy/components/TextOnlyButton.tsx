/*
 * Draws a pressable line of text whose colour follows the disabled state unless the caller gives
 * one.
 */
import {
  type StyleProp,
  type TextStyle,
  TouchableOpacity,
  type TouchableOpacityProps,
} from 'react-native';
import { Text } from './Text';
import { PaletteTavelin } from './theme';

export interface TextOnlyButtonProps extends TouchableOpacityProps {
  text: string;
  textColor?: string;
  textStyle?: StyleProp<TextStyle>;
}

/**
 * The default of textColor reads disabled, so disabled must stay before it in this list. A colour
 * in textStyle beats textColor, because Text merges style later.
 */
export function TextOnlyButton({
  text,
  style,
  disabled = false,
  textColor = disabled ? PaletteTavelin.blue300 : PaletteTavelin.blue500,
  textStyle,
  ...touchable
}: TextOnlyButtonProps) {
  return (
    <TouchableOpacity
      accessibilityRole="button"
      {...touchable}
      disabled={disabled}
      style={[{ padding: 20 }, style]}
    >
      <Text adjustsFontSizeToFit={false} color={textColor} style={textStyle}>
        {text}
      </Text>
    </TouchableOpacity>
  );
}
