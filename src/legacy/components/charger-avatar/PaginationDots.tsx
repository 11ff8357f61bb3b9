/*
 * Shows a row of small dots with a wider bar that slides to the selected one. The index comes in
 * as a shared value, so the bar moves without a new React render.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { PaletteTavelin } from '@/legacy/components/theme';

/**
 * The row is this wide for each dot, so space-around centres the dots in cells of 20.
 */
export const DOT_DISTANCE = 20;
export const SELECTED_DOT_WIDTH = 16;
const ANIMATION = { duration: 100 };

interface PaginationDotsProps {
  numberOfDots: number;
  selectedIndex: SharedValue<number>;
}

/** One dot for each page, with a bar over the one that is shown. */
export function PaginationDots({ numberOfDots, selectedIndex }: PaginationDotsProps) {
  const place = useAnimatedStyle(() => {
    // Centres the bar in its cell. For index 2 that is 2 + 2 * 20 = 42, and the bar covers 42 to
    // 58, around the dot's centre at 50.
    const left = (DOT_DISTANCE - SELECTED_DOT_WIDTH) / 2 + selectedIndex.get() * DOT_DISTANCE;
    return { transform: [{ translateX: withTiming(left, ANIMATION) }] };
  });
  return (
    <View style={[styles.row, { width: numberOfDots * DOT_DISTANCE }]} testID="pagination-dots">
      {Array.from({ length: numberOfDots }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the dots never change places.
        <View key={index} style={styles.dot} />
      ))}
      <Animated.View style={[styles.selected, place]} />
    </View>
  );
}

/**
 * The bar is positioned absolutely, so it takes no part in the spacing of the dots.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-around' },
  dot: { width: 4, height: 4, borderRadius: 3, backgroundColor: PaletteTavelin.gray1600 },
  selected: {
    position: 'absolute',
    left: 0,
    width: SELECTED_DOT_WIDTH,
    height: 4,
    borderRadius: 3,
    backgroundColor: PaletteTavelin.white100,
  },
});
