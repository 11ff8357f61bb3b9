import type { ComponentType } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { markCurrent } from '@/legacy/components/markCurrent';
import { Button } from '@/legacy/components/settings/Button';
import type { GlyphProps } from '@/legacy/components/settings/glyphs';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

interface SecurityOptionProps {
  label: string;
  Glyph: ComponentType<GlyphProps>;
  active: boolean;
  disabled: boolean;
  onPress: () => void;
  testID?: string;
}

/** One kind of second factor, with a check mark while it is on. */
export function SecurityOption({
  label,
  Glyph,
  active,
  disabled,
  onPress,
  testID,
}: SecurityOptionProps) {
  const color = disabled ? PaletteTavelin.white200 : PaletteTavelin.white100;
  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-label={label}
      {...markCurrent(active)}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      style={[styles.row, disabled && styles.disabled]}
    >
      <View style={styles.tile}>
        <Button
          size={32}
          borderRadius={10}
          enableInsetDarkShadow={false}
          enableInsetLightShadow={false}
        >
          <Glyph size={18} color={color} />
        </Button>
      </View>
      <Text style={[styles.label, { color }]}>{label}</Text>
      {active && (
        <CustomIcon iconKey={CustomIconKey.ROUND_CHECK} size={32} color={PaletteTavelin.green100} />
      )}
      <CustomIcon iconKey={CustomIconKey.RIGHT} size={12} color={color} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.black500,
  },
  disabled: { opacity: 0.6 },
  // The row takes the press.
  tile: { pointerEvents: 'none' },
  label: { ...TextStyles.labelLarge, flex: 1 },
});
