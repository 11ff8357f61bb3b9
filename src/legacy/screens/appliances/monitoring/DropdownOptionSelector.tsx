/*
 * Draws one selectable entry that reveals its children while `isSelected` is true. The parent owns
 * the selection: a press only calls `onPress`, and nothing changes until new props arrive.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonWithShadow } from '@/legacy/components/ButtonWithShadow';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

interface DropdownOptionSelectorProps {
  title: string;
  isSelected: boolean;
  onPress: () => void;
  /**
   * Mounted only while the entry is open, so local state in these fields is lost on closing.
   */
  children?: ReactNode;
}

/** An entry that opens while selected. Its fields are beside the button, where screen readers find them. */
export const DropdownOptionSelector = ({
  title,
  isSelected,
  onPress,
  children,
}: DropdownOptionSelectorProps) => (
  <View style={isSelected && styles.open}>
    <ButtonWithShadow
      isChecked={isSelected}
      displayShadow={!isSelected}
      onPress={onPress}
      innerContainerStyle={[styles.entry, isSelected && styles.insideBorder]}
    >
      <Text style={styles.title}>{title}</Text>
    </ButtonWithShadow>
    {isSelected && <View style={styles.fields}>{children}</View>}
  </View>
);

/**
 * `insideBorder` takes this width off again, so the title stays put when the border appears: a
 * height of 50 + 3 + 3 is the closed 56, and a padding of 17 + 3 is the closed 20.
 */
const BORDER = 3;

const styles = StyleSheet.create({
  open: {
    borderWidth: BORDER,
    borderRadius: 12,
    borderColor: PaletteTavelin.green100,
    backgroundColor: PaletteTavelin.black500,
  },
  entry: { minHeight: 56, paddingHorizontal: 20 },
  insideBorder: { minHeight: 56 - 2 * BORDER, paddingHorizontal: 20 - BORDER },
  title: { ...TextStyles.labelLarge, color: PaletteTavelin.white100 },
  fields: { gap: 4, paddingHorizontal: 20 - BORDER, paddingBottom: 8 },
});
