/*
 * Repeats the row of bars with boxes of the same width and the same `space-between`, so each label
 * lands under its bar. A bar without a label still gets its box, as the later ones would otherwise
 * move out of place.
 */
import { StyleSheet, Text, View } from 'react-native';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { LABEL_COLUMN, X_AXIS_HEIGHT } from './layout';
import type { ChartOptions } from './options';
import type { ChartPoint } from './points';
import { getLabelsValues } from './xLabels';

interface XAxisProps {
  numBars: number;
  barWidth: number;
  options?: ChartOptions['xAxisOptions'];
  data: readonly ChartPoint[];
  testID?: string;
}

/**
 * Wider than a bar; the label is positioned absolutely, so it can overhang its box without
 * widening it.
 */
const LABEL_WIDTH = 50;

/** The labels under the bars, each centred on its bar. */
export function XAxis({ numBars, barWidth, options, data, testID }: XAxisProps) {
  // Negative for a bar narrower than the label: a bar of 16 gives -17, so 17 stick out on either
  // side.
  const left = (barWidth - LABEL_WIDTH) / 2;
  return (
    <View aria-hidden style={styles.row} testID={testID}>
      {getLabelsValues(options?.xLabels ?? [], numBars, data).map((label, bar) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: each box belongs to the bar at its place.
        <View key={bar} style={{ width: barWidth }}>
          {!!label && (
            <Text allowFontScaling={false} style={[styles.label, { left }]}>
              {label}
            </Text>
          )}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: X_AXIS_HEIGHT,
    marginLeft: LABEL_COLUMN,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  label: {
    ...TextStyles.caption,
    position: 'absolute',
    top: 5,
    width: LABEL_WIDTH,
    color: PaletteTavelin.gray600,
    textAlign: 'center',
  },
});
