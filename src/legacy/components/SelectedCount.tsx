import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from './Text';
import { PaletteTavelin, TextStyles } from './theme';

interface SelectedCountProps {
  count: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Takes up its space even at 0, so that the first choice doesn't move the list under the finger. */
export const SelectedCount = ({ count, style, children }: SelectedCountProps) => (
  <View aria-live="polite" style={[styles.room, style]}>
    {count > 0 && <Text style={styles.text}>{children}</Text>}
  </View>
);

const styles = StyleSheet.create({
  room: { minHeight: 44, justifyContent: 'center' },
  text: { ...TextStyles.body, color: PaletteTavelin.gray600 },
});
