/*
 * Draws one settings row in either of two forms around the same label and children. The enabled
 * form is a button with a chevron, and the disabled one is a plain view.
 */
import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { glyph } from '@/legacy/components/settings/glyphs';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

export interface ArrowLinkListItemProps {
  label: string;
  onPress?: () => void;
  /** The row only informs. */
  disabled?: boolean;
  /** Stands under the label. */
  children?: ReactNode;
  testID?: string;
}

const Chevron = glyph('M9 5.5l6.5 6.5L9 18.5');

/** A row across the whole width, which opens another screen. */
export function ArrowLinkListItem({
  label,
  onPress,
  disabled = false,
  children,
  testID,
}: ArrowLinkListItemProps) {
  const content = (
    <View style={styles.content}>
      <Text body2 style={styles.label}>
        {label}
      </Text>
      {children}
    </View>
  );
  // A disabled row ignores onPress and has no button role. Its View needs accessible so that a
  // screen reader takes label and children as one element, which TouchableOpacity does by default.
  return disabled ? (
    <View accessible style={styles.row} testID={testID}>
      {content}
    </View>
  ) : (
    <TouchableOpacity role="button" onPress={onPress} style={styles.row} testID={testID}>
      {content}
      <Chevron size={20} color={PaletteTavelin.gray800} />
    </TouchableOpacity>
  );
}

/**
 * The minimum height lets children make the row taller, and the margin of 1 leaves a thin line
 * between rows.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 86,
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: 1,
    paddingHorizontal: 24,
    backgroundColor: PaletteTavelin.black500,
  },
  content: { flex: 1, rowGap: 10 },
  label: { ...TextStyles.labelLarge, lineHeight: 20, color: PaletteTavelin.white100 },
});
