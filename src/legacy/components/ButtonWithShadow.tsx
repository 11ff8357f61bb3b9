/*
 * Wraps its children in a pressable card that a screen reader meets either as a button or as a
 * radio button, depending on whether `isChecked` is given. The card doesn't keep the choice
 * itself: `onPress` reports the press and the parent passes the new `isChecked`.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { onSpaceBar } from './spaceBar';
import { PaletteTavelin } from './theme';

interface ButtonWithShadowProps {
  onPress?: () => void;
  displayShadow?: boolean;
  /** Makes the card a radio button for a screen reader. */
  isChecked?: boolean;
  /** What a screen reader says instead of the card's content. */
  label?: string;
  containerStyle?: StyleProp<ViewStyle>;
  innerContainerStyle?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

/** A card to press. */
export function ButtonWithShadow({
  onPress,
  displayShadow = true,
  isChecked,
  label,
  containerStyle,
  innerContainerStyle,
  testID,
  children,
}: ButtonWithShadowProps) {
  // Tests for undefined, not for truth: `isChecked={false}` is still a radio button, just an
  // unchecked one. Only a radio gets the space bar handler here.
  const isRadio = isChecked !== undefined;
  return (
    <TouchableOpacity
      role={isRadio ? 'radio' : 'button'}
      aria-checked={isChecked}
      aria-label={label}
      activeOpacity={0.7}
      {...(isRadio && onSpaceBar(onPress))}
      onPress={onPress}
      style={[styles.card, displayShadow && styles.shadow, containerStyle]}
      testID={testID}
    >
      <View style={[styles.content, innerContainerStyle]}>{children}</View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 12, backgroundColor: PaletteTavelin.black500 },
  shadow: {
    boxShadow: `0 2px 4px ${PaletteTavelin.blackOpaque30}, inset 0 1px 0 ${PaletteTavelin.black200}`,
  },
  content: { flexGrow: 1, justifyContent: 'center' },
});
