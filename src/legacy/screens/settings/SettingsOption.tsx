/*
 * Draws one row of the settings screen: an optional icon in a tile, a name with an optional
 * subtitle and a mark at the end. The type picks both the mark and the accessibility role, and the
 * disabled flag sets the one colour that icon, texts and mark share.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { CustomIcon, CustomIconKey, type IconKey } from '@/legacy/components/CustomIcon';
import { Button } from '@/legacy/components/settings/Button';
import { LinkGlyph, PhoneGlyph } from '@/legacy/components/settings/glyphs';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

/** What a press on a row of the settings leads to. */
export enum SettingsOptionType {
  /**
   * The default type. Its value is 0, so a plain truthiness test of a type would miss it.
   */
  NAVIGATION,
  LINK,
  PHONE,
}

interface SettingsOptionProps {
  icon?: IconKey;
  iconSize?: number;
  /**
   * Also the source of the row's test ID, which therefore changes with the wording and the
   * language.
   */
  optionName: string;
  optionSubtitle?: string;
  onPress: () => void;
  type?: SettingsOptionType;
  disabled?: boolean;
}

/**
 * Turns "Log Out Now" into "log-out-now". Two spaces in a row become two hyphens, and punctuation
 * stays as it is.
 */
export const buildSettingsLinkTestId = (name: string): string =>
  name.toLowerCase().replaceAll(' ', '-');

/** A row of the settings. */
export function SettingsOption({
  icon,
  iconSize = 17,
  optionName,
  optionSubtitle,
  onPress,
  type = SettingsOptionType.NAVIGATION,
  disabled = false,
}: SettingsOptionProps) {
  const color = disabled ? PaletteTavelin.white200 : PaletteTavelin.white100;
  return (
    <TouchableOpacity
      accessibilityRole={type === SettingsOptionType.LINK ? 'link' : 'button'}
      disabled={disabled}
      onPress={onPress}
      style={styles.row}
      testID={buildSettingsLinkTestId(optionName)}
    >
      {icon && (
        <View style={styles.tile}>
          <Button
            size={32}
            borderRadius={10}
            enableInsetDarkShadow={false}
            enableInsetLightShadow={false}
          >
            <CustomIcon iconKey={icon} size={iconSize} color={color} />
          </Button>
        </View>
      )}
      <View style={styles.names}>
        <Text style={[styles.name, { color }]}>{optionName}</Text>
        {!!optionSubtitle && <Text style={[styles.subtitle, { color }]}>{optionSubtitle}</Text>}
      </View>
      <TrailingMark type={type} color={color} />
    </TouchableOpacity>
  );
}

/**
 * The arrow is the fallback, so a type added to the enum later would get it too until it has a
 * case here.
 */
function TrailingMark({ type, color }: { type: SettingsOptionType; color: string }) {
  if (type === SettingsOptionType.LINK) return <LinkGlyph size={16} color={color} />;
  if (type === SettingsOptionType.PHONE) return <PhoneGlyph size={16} color={color} />;
  return <CustomIcon iconKey={CustomIconKey.RIGHT} size={12} color={color} />;
}

/**
 * A name line of 22, a subtitle line of 16 and twice 8 of padding make 54, still below the minimum
 * of 56. Rows with and without a subtitle are thus equally high until text wraps or is scaled up.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    paddingVertical: 8,
  },
  // The row takes the press.
  tile: { pointerEvents: 'none' },
  names: { flex: 1 },
  name: { ...TextStyles.labelLarge, lineHeight: 22 },
  subtitle: { ...TextStyles.caption, lineHeight: 16 },
});
