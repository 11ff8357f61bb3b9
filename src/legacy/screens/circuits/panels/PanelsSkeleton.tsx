/*
 * Lays out gray shapes in the rough form of a panel: a title with a load, then two columns of
 * breakers, with two more lines on top in a home with several panels.
 */
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/store/hooks';
import { isMultiPanelBuildingSelector } from '@/store/selectors';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';
import { MARGIN_BETWEEN } from '../tabs';

/** Stands for the panel while its hardware loads. */
export function PanelsSkeleton() {
  // Those lines hold the place of the name selector, which a home with one panel doesn't have.
  const isMultiPanel = useAppSelector(isMultiPanelBuildingSelector);
  return (
    <View aria-busy style={styles.skeleton} testID="panels-skeleton">
      {isMultiPanel && (
        <>
          <Line width={136} height={26} below={11} />
          <Line width={39} below={20} />
        </>
      )}
      <Line width={106} below={15} />
      <Skeleton width={335} height={80} borderRadius={10} containerStyle={styles.load} />
      <Line width={106} below={21} />
      <View style={styles.columns}>
        <View style={styles.column}>
          <Breaker />
          <Breaker height="100%" />
        </View>
        <View style={styles.column}>
          <Breaker />
          <Breaker />
          <Breaker />
        </View>
      </View>
    </View>
  );
}

const Line = ({ width, height = 11, below }: { width: number; height?: number; below: number }) => (
  <Skeleton {...{ width, height }} borderRadius={100} containerStyle={{ marginBottom: below }} />
);

/**
 * A height of 122 plus the margin of 10 makes 132, the same as one row in the real panel. With
 * "100%" the shape also gets flex, so it fills what is left of its column.
 */
const Breaker = ({ height = 122 }: { height?: DimensionValue }) => (
  <Skeleton
    width="100%"
    height={height}
    borderRadius={10}
    containerStyle={[styles.breaker, height === '100%' && styles.rest]}
  />
);

/**
 * The hidden overflow cuts off shapes that don't fit on a small screen.
 */
const styles = StyleSheet.create({
  skeleton: { flex: 1, marginTop: MARGIN_BETWEEN, paddingHorizontal: 27, overflow: 'hidden' },
  load: { maxWidth: '100%', marginBottom: 15 },
  columns: { flexDirection: 'row', columnGap: 10 },
  column: { flex: 1 },
  breaker: { marginBottom: 10 },
  rest: { flex: 1 },
});
