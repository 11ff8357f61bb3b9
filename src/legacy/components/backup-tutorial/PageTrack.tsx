/*
 * Turns the scroll offset into a page number, and the page number into the place of a bar above a
 * row of dots. Since the number is whole, the bar moves from dot to dot and doesn't follow the
 * finger.
 */
import { StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
  withTiming,
} from 'react-native-reanimated';
import { PaletteTavelin } from '../theme';

/**
 * Must equal the number of entries in `tutorialCards`.
 */
const PAGES = 4;
/**
 * The distance between two dots: the row's default width of 64 divided by 4 pages.
 */
const STEP = 16;

/** With half a page of tolerance, a page counts once more than half of it is in view. */
export function getPageNumber(offset: number, pageWidth: number, tolerance = 0): number {
  'worklet';
  // With pages 400 wide and a tolerance of 200, an offset of 199 gives page 0 and 200 gives page
  // 1. The limits hold the result within 0 to 3 when the scroll overshoots.
  return Math.min(Math.max(Math.floor((offset + tolerance) / pageWidth), 0), PAGES - 1);
}

interface PageTrackProps {
  scrollX: SharedValue<number>;
  pageWidth: number;
}

/** A dot for each page, and a bar on the one in view. */
export function PageTrack({ scrollX, pageWidth }: PageTrackProps) {
  const page = useDerivedValue(() => getPageNumber(scrollX.get(), pageWidth, pageWidth / 2));
  const place = useAnimatedStyle(() => ({
    transform: [
      { translateX: withTiming(STEP * page.get(), { duration: 50, easing: Easing.linear }) },
    ],
  }));
  return (
    <View aria-hidden>
      <DottedLine numberOfDots={PAGES} />
      <Animated.View style={[styles.bar, place]} testID="backup-priorities-modal-page-bar" />
    </View>
  );
}

const DottedLine = ({ width = 64, numberOfDots }: { width?: number; numberOfDots: number }) => (
  <View style={[styles.dots, { width }]}>
    {[...Array(numberOfDots).keys()].map((dot) => (
      <View key={dot} style={styles.dot} />
    ))}
  </View>
);

/**
 * The first dot's centre is at 16 / 2 = 8, and so is the bar's, at -1 + 18 / 2.
 */
const styles = StyleSheet.create({
  dots: { flexDirection: 'row', justifyContent: 'space-around' },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: PaletteTavelin.gray1600 },
  bar: {
    position: 'absolute',
    left: -1,
    width: 18,
    height: 4,
    borderRadius: 2,
    backgroundColor: PaletteTavelin.white100,
  },
});
