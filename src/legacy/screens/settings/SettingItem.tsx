/*
 * Draws one row of the more menu, with its name at the start and, if asked for, an arrow at the
 * end. The brand decides between a light and a dark colour, and a disabled row derives its colour
 * from the enabled one.
 */
import { type StyleProp, StyleSheet, type TextStyle, TouchableOpacity } from 'react-native';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { HexToRgb, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useAppSelector } from '@/store/hooks';
import { brandingSelector } from '@/store/selectors';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';

interface SettingItemProps {
  name: string;
  /**
   * Without a handler the row gets no button role, so a screen reader doesn't announce a plain
   * line of text as a button.
   */
  onPress?: () => void;
  height?: number;
  disabled?: boolean;
  hasArrow?: boolean;
  /**
   * Applied last, so a colour given here wins over the computed one in the name, while the arrow
   * keeps the computed colour.
   */
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/** A row of the more menu. */
export function SettingItem({
  name,
  onPress,
  height = 50,
  disabled = false,
  hasArrow = false,
  textStyle,
  testID,
}: SettingItemProps) {
  const { iconLightMode } = useAppSelector(brandingSelector);
  const enabledColor = iconLightMode ? PaletteTavelin.white100 : PaletteTavelin.black500;
  const color = disabled ? HexToRgb(enabledColor, 0.3) : enabledColor;
  return (
    <TouchableOpacity
      accessibilityRole={onPress && 'button'}
      disabled={disabled}
      onPress={onPress}
      style={[styles.row, { height }]}
      testID={testID}
    >
      <Text
        maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
        style={[styles.name, { color }, textStyle]}
      >
        {name}
      </Text>
      {hasArrow && <CustomIcon iconKey={CustomIconKey.NEXT} size={14} color={color} />}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  name: TextStyles.paragraph,
});
