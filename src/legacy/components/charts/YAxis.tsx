/*
 * Draws the horizontal lines from top to bottom as thin views, with the gap to the previous line
 * as their top margin. A double chart uses it twice, the second time inverted, and the zero line
 * belongs to the upper half alone.
 */
import { StyleSheet, Text, View } from 'react-native';
import { roundToNearest } from '@/core/utilities';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { BOTTOM_Y_AXIS_PADDING, LABEL_COLUMN, TOP_PADDING } from './layout';
import type { YAxisOptions } from './options';

interface YAxisProps {
  height: number;
  /** From the top down to 0. */
  values: readonly number[];
  options?: YAxisOptions;
  /** No unit stands above the lines. */
  hideUnit?: boolean;
  /** The half below the zero line, whose values grow downwards. */
  inverted?: boolean;
  testID?: string;
}

/**
 * Numbers that JavaScript writes with an exponent keep it, as rounding to decimals could lose a
 * tiny value: 0.0000001 becomes 1.00e-7.
 */
const readable = (value: number) =>
  String(value).includes('e') ? value.toExponential(2) : roundToNearest(value, 2);

/** The lines behind the bars, each with its value at the left. */
export function YAxis({ height, values, options = {}, hideUnit, inverted, testID }: YAxisProps) {
  const {
    midColor = PaletteTavelin.black400,
    finalColor = PaletteTavelin.gray1200,
    backgroundColor = PaletteTavelin.black1100,
    adjustTop = false,
    parseFunction = String,
  } = options;
  // Ticks of 8, 4, 0 become 4, 8 below the zero line. The copy is needed because `reverse` works
  // in place and both halves share the array.
  const lines = inverted ? [...values].reverse().slice(1) : values;
  const room = height - BOTTOM_Y_AXIS_PADDING - (hideUnit || inverted ? 0 : TOP_PADDING);
  // Each line normally has a gap above it, so a room of 90 and three values give 30. With
  // `adjustTop` the first line has none, and two gaps of 45 remain.
  const spacing = room / (values.length - (adjustTop ? 1 : 0));
  // A missing unit is checked first, so both halves then get 2.
  const marginTop = hideUnit ? 2 : inverted ? 0 : 12;

  // Only the upper half reaches the last index of `values`, so its zero line gets `finalColor`.
  // The inverted half has one line fewer and uses `midColor` throughout.
  return (
    <View aria-hidden style={{ height, marginTop }} testID={testID}>
      {lines.map((value, line) => {
        const label = parseFunction(readable(value));
        // Half of this height is also the upward shift that centres the box on its line: 20 moves
        // it up by 10. The box's background covers the start of the line behind the label.
        const labelHeight = label.includes('e') ? 25 : 20;
        return (
          <View
            key={value}
            style={{
              height: 1,
              marginTop: adjustTop && line === 0 ? 0 : spacing,
              backgroundColor: line === values.length - 1 ? finalColor : midColor,
            }}
          >
            <View
              style={[styles.box, { backgroundColor, height: labelHeight, top: -labelHeight / 2 }]}
            >
              <Text allowFontScaling={false} style={styles.label}>
                {label}
              </Text>
            </View>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { position: 'absolute', width: LABEL_COLUMN, paddingRight: 8, justifyContent: 'center' },
  label: { ...TextStyles.caption, color: PaletteTavelin.gray600, textAlign: 'right' },
});
