/*
 * Draws a thin bar inside a larger touchable that calls `onClose`.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { i18n } from '@/texts/legacy';
import { PaletteTavelin } from './theme';

/** The grip at the top of a bottom modal. A press closes the modal. */
export function HandleIcon({ onClose, width = 48 }: { onClose: () => void; width?: number }) {
  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-label={i18n.t('common.buttons.close')}
      hitSlop={8}
      onPress={onClose}
      style={styles.target}
    >
      <View style={[styles.grip, { width }]} />
    </TouchableOpacity>
  );
}

/**
 * The padding makes the 4-point bar a target 28 points high, and 96 wide at the default width of
 * 48. `hitSlop` then adds 8 on each side.
 */
const styles = StyleSheet.create({
  target: { alignSelf: 'center', paddingHorizontal: 24, paddingVertical: 12 },
  grip: { height: 4, borderRadius: 2, backgroundColor: PaletteTavelin.gray1800 },
});
