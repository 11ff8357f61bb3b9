/*
 * Draws a radio option that opens to show its children while selected. The parent decides on the
 * selection. Once selected, the option has no press handler, so a second press neither reports nor
 * closes it, and it closes only when the parent selects something else.
 */
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { NONE_OF_THESE } from '@/core/constants';
import { onSpaceBar } from '@/legacy/components/spaceBar';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

interface NoneOfTheseOptionProps {
  isSelected: boolean;
  onPressOption: () => void;
  /**
   * Applied last, so it can override the box's own styles, including those of the selected state.
   */
  containerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The choice if no picture fits. When selected, it shows the questions that a picture would answer. */
export function NoneOfTheseOption({
  isSelected,
  onPressOption,
  containerStyle,
  children,
}: NoneOfTheseOptionProps) {
  // Not `disabled`, which would take the keyboard's focus away at the press.
  const onPress = isSelected ? undefined : onPressOption;
  return (
    <View style={[styles.box, isSelected && styles.chosen, containerStyle]}>
      <Pressable
        role="radio"
        aria-checked={isSelected}
        {...onSpaceBar(onPress)}
        onPress={onPress}
        style={styles.option}
      >
        <Text style={styles.text}>{NONE_OF_THESE}</Text>
      </Pressable>
      {isSelected && <View style={styles.questions}>{children}</View>}
    </View>
  );
}

/**
 * Border and padding add up to 3 in both states, 1 + 2 closed and 3 + 0 chosen, so the text
 * doesn't shift. The inner radius of 9 is the outer 12 less those 3.
 */
const styles = StyleSheet.create({
  box: { padding: 2, borderWidth: 1, borderRadius: 12, borderColor: PaletteTavelin.gray2000 },
  chosen: { padding: 0, borderWidth: 3, borderColor: PaletteTavelin.green100 },
  option: { minHeight: 48, alignItems: 'center', justifyContent: 'center', borderRadius: 9 },
  text: { ...TextStyles.label, color: PaletteTavelin.white100 },
  questions: { gap: 12, paddingHorizontal: 16, paddingBottom: 8 },
});
