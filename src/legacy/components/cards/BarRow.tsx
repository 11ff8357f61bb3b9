/*
 * Shows one bar with a line of text under it, and the number in that text counts up while the bar
 * moves to its width. `BarHorizontal` animates the width, this component animates `energyValue`,
 * and both use the same animation parameters. `labelOf` writes the first text as well as those
 * that follow, so the format stays the same from start to end.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDerivedValue, useSharedValue, withTiming } from 'react-native-reanimated';
import { addCommaAndRoundAnimated } from '@/core/utilities';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { LiveText } from '@/platform/LiveText';
import { MAX_FONT_SIZE_MULTIPLIER } from '@/ui-kit/textScaling';
import { animationParameters } from './animationParameters';
import { BarHorizontal } from './BarHorizontal';
import type { ParsedBarRow } from './barRows';

export interface BarRowOptions {
  /** A dash between the share and the label. */
  separator?: boolean;
  /**
   * Has an effect only together with `animatedPercentage`, as the other form of the label has no
   * percent sign.
   */
  showPercent?: boolean;
  /** The number that counts up is the share, not one from the label. */
  animatedPercentage?: boolean;
  /** Decimals of a number from the label. */
  numRoundDigits?: number;
}

interface BarRowProps extends BarRowOptions {
  barData: ParsedBarRow;
}

/** A bar with its label below, whose number counts up. */
export function BarRow({
  barData: { task, color, energyValue, width },
  showPercent = true,
  separator = false,
  animatedPercentage = true,
  numRoundDigits = 2,
}: BarRowProps) {
  const count = useSharedValue(0);
  useEffect(() => {
    count.set(withTiming(energyValue, animationParameters));
  }, [count, energyValue]);

  // Called in two places: as a plain function for `initialText`, and on the UI thread for the
  // steps of the count. The second use needs the `worklet` directive.
  const labelOf = (value: number) => {
    'worklet';
    // With `separator`, a value of 41.6 and the task "Home" give "42% - Home". The gap stays even
    // when the percentage is hidden.
    const gap = separator ? ' - ' : ' ';
    if (animatedPercentage) return `${showPercent ? `${Math.round(value)}%` : ''}${gap}${task}`;
    // Nothing is put between the number and `task` here, so a space at that point has to be part
    // of `task`.
    return gap + addCommaAndRoundAnimated(value, { decimalPlaces: numRoundDigits }) + task;
  };
  const label = useDerivedValue(() => labelOf(count.get()));

  return (
    <View>
      <BarHorizontal width={width} color={color} />
      <LiveText
        text={label}
        initialText={labelOf(0)}
        maxFontSizeMultiplier={MAX_FONT_SIZE_MULTIPLIER}
        style={styles.label}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  label: {
    ...TextStyles.paragraph,
    marginTop: 8,
    color: PaletteTavelin.white100,
    fontVariant: ['tabular-nums'],
  },
});
