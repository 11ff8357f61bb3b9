/*
 * Draws the chart's cursor and, if asked, a tag with the level and time of the point under it.
 * Index and visibility are shared values read inside worklets, so a moving finger changes position
 * and text without rendering the component again. The tag is a child of the cursor, so it moves
 * and disappears with it and only has to choose its side.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useDerivedValue } from 'react-native-reanimated';
import { roundToNearest } from '@/core/utilities';
import { HexToRgb, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { LiveText } from '@/platform/LiveText';
import { buildTranslate } from '@/texts/legacy';
import { CURSOR_WIDTH, cursorOffsetAt } from './layout';
import { type ChartPoint, clockTimeOf } from './points';
import type { Cursor } from './useCursor';

const translate = buildTranslate('screens.DiveDeeper.chart');

/**
 * The points and the chart's width are optional because only the tag uses them.
 */
interface DecoratorProps extends Partial<Omit<TagProps, 'cursor'>> {
  cursor: Cursor;
  /** The height of the cursor's line. */
  height: number;
  showTag?: boolean;
  testID?: string;
}

/** The cursor: a dot on a line, over the bar under the finger. */
export function Decorator({
  cursor,
  height,
  showTag,
  data = [],
  chartWidth = 0,
  testID,
}: DecoratorProps) {
  const { index, isShown, spacing } = cursor;
  // The cursor stays mounted and is hidden by its opacity, so showing it needs no render.
  const place = useAnimatedStyle(() => ({
    opacity: isShown.get() ? 1 : 0,
    transform: [{ translateX: cursorOffsetAt(index.get(), spacing) }],
  }));
  return (
    <Animated.View aria-hidden style={[styles.cursor, place]} testID={testID}>
      <View style={styles.dot} />
      <View style={[styles.line, { height }]} />
      {showTag && <Tag cursor={cursor} data={data} chartWidth={chartWidth} />}
    </Animated.View>
  );
}

interface TagProps {
  cursor: Cursor;
  data: readonly ChartPoint[];
  chartWidth: number;
}

/**
 * The side is computed from this width, so the tag's style has to use it as well.
 */
const TAG_WIDTH = 160;
const TAG_DISTANCE = 6;

/** The battery's level under the cursor, on the side of the dot where there is room. */
function Tag({ cursor: { index, spacing }, data, chartWidth }: TagProps) {
  // The texts of all points are made during the render, so that the worklets below only look up a
  // string by index.
  const levels = data.map(({ y }) => translate('charged', { percent: roundToNearest(y, 2) }));
  const times = data.map(({ x }) =>
    translate('moment', { day: x.toFormat('MMM d'), time: clockTimeOf(x) }),
  );
  // The fallback covers an index without a point, as with empty data.
  const level = useDerivedValue(() => levels[index.get()] ?? '');
  const time = useDerivedValue(() => times[index.get()] ?? '');
  // The offset is measured from the left edge of the plot, but `translateX` from the left edge of
  // the cursor, which already carries the tag along.
  const side = useAnimatedStyle(() => {
    // In a chart 350 wide the limit is 335, and the tag with its extra 18 takes 178, so it changes
    // to the left once the offset exceeds 157.
    const isOnLeft = cursorOffsetAt(index.get(), spacing) + TAG_WIDTH + 8 + 10 > chartWidth - 15;
    // On the left the tag moves by its own width plus the distance, -166, so that its right edge
    // ends 6 before the dot.
    const translateX = isOnLeft ? -TAG_WIDTH - TAG_DISTANCE : CURSOR_WIDTH + TAG_DISTANCE;
    return { transform: [{ translateX }] };
  });
  return (
    <Animated.View style={[styles.tag, side]}>
      <LiveText text={level} initialText="" allowFontScaling={false} style={styles.level} />
      <LiveText text={time} initialText="" allowFontScaling={false} style={styles.time} />
    </Animated.View>
  );
}

/**
 * Anchored at the bottom, the column grows upwards: the line stands on the plot's lower edge and
 * the dot sits on top of it. The tag is positioned absolutely and so doesn't widen the column or
 * push the dot aside. `pointerEvents: 'none'` keeps the cursor from catching the finger that moves
 * it.
 */
const styles = StyleSheet.create({
  cursor: {
    position: 'absolute',
    bottom: 0,
    zIndex: 1,
    width: CURSOR_WIDTH,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  dot: {
    width: CURSOR_WIDTH,
    height: CURSOR_WIDTH,
    borderRadius: CURSOR_WIDTH / 2,
    borderWidth: 4,
    borderColor: PaletteTavelin.white100,
    backgroundColor: PaletteTavelin.black1100,
    boxShadow: `0 0 12px ${HexToRgb(PaletteTavelin.white400, 0.12)}`,
  },
  line: { width: 1, backgroundColor: PaletteTavelin.white100 },
  tag: {
    position: 'absolute',
    left: 0,
    width: TAG_WIDTH,
    height: 54,
    paddingHorizontal: 12,
    justifyContent: 'center',
    borderRadius: 6,
    backgroundColor: PaletteTavelin.white300,
  },
  level: { ...TextStyles.label, color: PaletteTavelin.black1000 },
  time: { ...TextStyles.caption, color: PaletteTavelin.black500 },
});
