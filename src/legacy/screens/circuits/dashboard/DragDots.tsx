import { StyleSheet, View } from 'react-native';
import { PaletteTavelin } from '@/legacy/components/theme';

/** A small handle for a row that can be dragged. */
export const DragDots = () => (
  <View style={styles.column}>
    <View style={styles.dot} />
    <View style={styles.dot} />
    <View style={styles.dot} />
  </View>
);

const styles = StyleSheet.create({
  column: { width: 4 },
  dot: {
    width: 4,
    height: 4,
    marginVertical: 2,
    borderRadius: 2,
    backgroundColor: PaletteTavelin.white100,
  },
});
