/*
 * Draws one origin's bar and label and animates both as the chart's cursor moves. The cursor's
 * index picks a row, two reactions ease the number and the width towards that row, and the label
 * is built from the moving number. All of this runs on shared values, so React renders again only
 * when the props change, for instance when the cursor is taken up or released.
 */
import { type DimensionValue, StyleSheet, View } from 'react-native';
import {
  type SharedValue,
  useAnimatedReaction,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { animationParameters } from '@/legacy/components/cards/animationParameters';
import { SharedBarHorizontal } from '@/legacy/components/cards/BarHorizontal';
import type { BarRowOptions } from '@/legacy/components/cards/BarRow';
import type { ParsedBarRow } from '@/legacy/components/cards/barRows';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { LiveText } from '@/platform/LiveText';
import { MAX_FONT_SIZE_MULTIPLIER } from '@/ui-kit/textScaling';

interface AnimatedBarRowProps extends BarRowOptions {
  /** One origin's row for the window, then for each of the chart's bars. */
  barsData: readonly [ParsedBarRow, ...ParsedBarRow[]];
  /**
   * Counts the chart's bars from 0, so it is one less than the position in `barsData`.
   */
  indexValue: SharedValue<number>;
  deeperViewing: boolean;
}

/** A labelled bar that moves to the share under the chart's cursor without a new render. */
export function AnimatedBarRow({
  barsData,
  indexValue,
  deeperViewing,
  showPercent = true,
  separator = false,
  animatedPercentage = true,
  numRoundDigits = 2,
}: AnimatedBarRowProps) {
  const ofWindow = barsData[0];
  // Index 0 picks `barsData[1]`, as the window's own row is at 0. An index without a row falls
  // back to the window.
  const current = useDerivedValue(
    () => (deeperViewing ? barsData[indexValue.get() + 1] : undefined) ?? ofWindow,
  );

  // Starts at 0, so the number counts up when the row first appears.
  const count = useSharedValue(0);
  useAnimatedReaction(
    () => current.get().energyValue,
    (value, before) => {
      // Moving to a bar with an equal value doesn't start the animation again.
      if (value !== before) count.set(withTiming(value, animationParameters));
    },
  );

  const width = useSharedValue<DimensionValue>('1%');
  useAnimatedReaction(
    () => current.get().width,
    (value, before) => {
      if (value !== before) width.set(withTiming(value, animationParameters));
    },
  );

  // Called on the UI thread for each step and in the render for the first text, hence the worklet.
  // With the defaults 41.6 becomes `42%`, a space and the task. Without `animatedPercentage`,
  // 1.2345 is rounded to two digits, 1.23, and the task follows with no gap, so it must bring its
  // own.
  const labelOf = (value: number, task: string) => {
    'worklet';
    const gap = separator ? ' - ' : ' ';
    if (animatedPercentage) return `${showPercent ? `${Math.round(value)}%` : ''}${gap}${task}`;
    const factor = 10 ** numRoundDigits;
    return `${gap}${Math.round(value * factor) / factor}${task}`;
  };
  const label = useDerivedValue(() => labelOf(count.get(), current.get().task));

  return (
    <View>
      <SharedBarHorizontal width={width} color={ofWindow.color} />
      <LiveText
        text={label}
        initialText={labelOf(0, ofWindow.task)}
        maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
        style={styles.label}
        testID={`origin-bar-${ofWindow.key}`}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  label: {
    ...TextStyles.paragraph,
    marginTop: 8,
    color: PaletteTavelin.gray600,
    fontFamily: FontsTavelin.light,
    fontVariant: ['tabular-nums'],
  },
});
