/*
 * Measures a chart's box and arranges what surrounds the bars. The axes and the title follow one
 * another from top to bottom, while the plot is positioned over them, to the right of the labels.
 * `useChartSize` and `ChartBox` form a loop through the caller: the box reports its layout to
 * `onLayout`, and the stored size comes back in the next render as `axisHeight` and `plotTop`.
 */
import { type ReactNode, useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { LABEL_COLUMN } from './layout';
import type { ChartOptions } from './options';
import type { Series } from './scale';
import { useBrowserCursor } from './useBrowserCursor';
import type { Cursor } from './useCursor';
import { XAxis } from './XAxis';
import { YAxis } from './YAxis';

/** The size of a chart's box. Until the box is laid out, the height is that of its style. */
export function useChartSize(style: StyleProp<ViewStyle>) {
  // Undefined means not laid out yet, which is different from a size of 0.
  const [laidOut, setLaidOut] = useState<{ width: number; height: number }>();
  // Flattening a missing style gives undefined, hence the empty object.
  const { height }: ViewStyle = StyleSheet.flatten(style) ?? {};
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // A screen that another one covers reports no size, and later has its old size again.
    if (layout.width > 0) setLaidOut(layout);
  };
  // A style with a height of 200 gives a width of 0 and a height of 200 at first. A height such as
  // '50%' is not a number and counts as 0 until the layout is known.
  return {
    width: laidOut?.width ?? 0,
    height: laidOut?.height ?? (typeof height === 'number' ? height : 0),
    onLayout,
  };
}

interface ChartBoxProps {
  series: Series;
  ticks: readonly number[];
  options: ChartOptions;
  unit?: string;
  axisHeight: number;
  plotTop: number;
  cursor: Cursor;
  /** What a screen reader says before the bars. */
  summary?: string;
  title?: string;
  style: StyleProp<ViewStyle>;
  onLayout: (event: LayoutChangeEvent) => void;
  testID: string;
  /** The plot: bars and cursor. */
  children: ReactNode;
}

/** What stands around the bars: unit, lines, labels and title, and the area that reacts to a held finger. */
export function ChartBox({
  series,
  ticks,
  options,
  unit,
  axisHeight,
  plotTop,
  cursor,
  summary,
  title,
  style,
  onLayout,
  testID,
  children,
}: ChartBoxProps) {
  // The view behind this ref has `collapsable={false}`, because Android may otherwise drop a view
  // that only does layout, and the ref and the gesture need a native view.
  const plot = useRef<View>(null);
  useBrowserCursor(plot, cursor);
  // Both halves get the same ticks and height; only `inverted` tells them apart. An empty unit
  // counts as none.
  const axis = {
    height: axisHeight,
    values: ticks,
    options: options.yAxisOptions,
    hideUnit: !unit,
  };

  // The summary comes first so that a screen reader reaches it before the bars; it fills the box
  // but lets touches through. The `!!` keeps an empty string from being rendered outside a `Text`,
  // which React Native rejects. `pan-y` leaves vertical scrolling to the browser while sideways
  // movement goes to the gesture.
  return (
    <View style={style} onLayout={onLayout} testID={testID}>
      {!!summary && <View accessible role="img" aria-label={summary} style={styles.summary} />}
      {!!unit && (
        <Text aria-hidden allowFontScaling={false} style={styles.unit}>
          {unit}
        </Text>
      )}
      <YAxis {...axis} testID={`${testID}-y-axis${series.lower ? '-double' : ''}`} />
      {series.lower && <YAxis {...axis} inverted testID={`${testID}-y-axis-double-inverted`} />}
      <GestureDetector gesture={cursor.gesture} touchAction="pan-y">
        <View
          ref={plot}
          collapsable={false}
          style={[styles.plot, { top: plotTop }]}
          testID={`${testID}-plot`}
        >
          {children}
        </View>
      </GestureDetector>
      <XAxis
        numBars={series.upper.length}
        barWidth={options.barWidth}
        options={options.xAxisOptions}
        data={series.upper}
        testID={`${testID}-x-axis`}
      />
      {!!title && (
        <View style={styles.titleRow}>
          <Text allowFontScaling={false} style={styles.title}>
            {title}
          </Text>
        </View>
      )}
    </View>
  );
}

/**
 * The plot has no height of its own: it is as high as the rows inside it. Its left edge equals the
 * margin of the x axis, which keeps labels under their bars.
 */
const styles = StyleSheet.create({
  summary: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  unit: {
    position: 'absolute',
    width: 40,
    fontFamily: FontsTavelin.semiBold,
    fontSize: 14,
    color: PaletteTavelin.white100,
    textAlign: 'right',
  },
  plot: { position: 'absolute', left: LABEL_COLUMN, right: 0 },
  titleRow: { height: 25, marginLeft: 40, justifyContent: 'flex-end' },
  title: { ...TextStyles.caption, color: PaletteTavelin.gray600, textAlign: 'center' },
});
