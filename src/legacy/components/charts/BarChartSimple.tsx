/*
 * Draws a bar chart from values that are each derived from the one before. The data or the
 * placeholders become a series, the series gives the ticks, and the number of ticks together with
 * the measured height gives the layout. Axes, bars and cursor line take their sizes from that one
 * layout, so they stay aligned. The cursor is made once here and handed to the box, which feeds it
 * gestures, and to the decorator and the top value, which read it.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { MeasurementUnitSign } from '@/store/measurements';
import { BarRows } from './BarRows';
import { ChartBar } from './ChartBar';
import { ChartBox, useChartSize } from './ChartBox';
import type { BarChartProps } from './chartProps';
import { Decorator } from './Decorator';
import { layoutOf, spacingOf } from './layout';
import { BarChartVariants, optionsOf } from './options';
import { ChartPalette, colorsOf } from './palettes';
import { ticksOf } from './scale';
import { skeletonData } from './skeletonData';
import { TopValue } from './TopValue';
import { useCursor } from './useCursor';
import { describeChart } from './wording';

interface BarChartSimpleProps extends BarChartProps {
  /** Whether a finger held on the chart shows the values of single bars. */
  interactable?: boolean;
  /** Into how many intervals the horizontal lines divide the chart. */
  numberOfSeparators?: number;
  /** Grey placeholder bars under a message, in place of the data. */
  displaySkeleton?: boolean;
  /**
   * Drawn only together with `displaySkeleton`; without it the text is ignored.
   */
  skeletonText?: string;
}

/**
 * Top and bottom share one grey, so a double skeleton looks the same on both sides of the zero
 * line.
 */
const skeletonColors = { topColor: PaletteTavelin.black100, bottomColor: PaletteTavelin.black100 };

/** One series of bars, or two on both sides of the zero line. */
export function BarChartSimple({
  data,
  doubleData,
  double = false,
  variant = BarChartVariants.WEEK,
  colors: palette = ChartPalette.SOLAR,
  options: ownOptions,
  style,
  XTitle,
  showTopValue = false,
  interactable = false,
  numberOfSeparators = 2,
  displaySkeleton = false,
  skeletonText,
  externalIndexPointer,
  externalSetDeepView,
  ...totals
}: BarChartSimpleProps) {
  // The width is 0 until the first layout event, so the first render places the cursor with a
  // spacing made from 0. The height can already come from the style.
  const { width, height, onLayout } = useChartSize(style);
  // Stays undefined without a skeleton, which lets the `??` below fall through to the real data.
  const placeholders = displaySkeleton ? skeletonData[variant] : undefined;
  // `lower` also decides whether there is a second half at all. A double chart without
  // `doubleData` gets an empty array, which is truthy, so its lower axis and row are still drawn;
  // a chart that is not double gets undefined even if `doubleData` is passed.
  const series = {
    upper: placeholders ?? data,
    lower: double ? (placeholders ?? doubleData ?? []) : undefined,
  };
  // A skeleton ignores the palette, and the top value takes its colour from here too.
  const colors = displaySkeleton ? skeletonColors : colorsOf(palette);
  const options = optionsOf(variant, ownOptions);
  // An undefined unit stays undefined, and the box then leaves out the unit and the room above the
  // lines.
  const unit = options.unit && MeasurementUnitSign[options.unit];
  const adjustTop = options.yAxisOptions?.adjustTop;
  // The ticks include both ends: two intervals under a top line of 8 give 8, 4 and 0, so the
  // layout below is told of three lines.
  const ticks = ticksOf(series, numberOfSeparators, options.yAxisLabel);
  const layout = layoutOf(height, { lines: ticks.length, double, adjustTop });
  // A skeleton has nothing to say, since its bars are not measurements. Without a text the summary
  // is left out and the bars are not accessible elements.
  const spoken = displaySkeleton
    ? undefined
    : describeChart(series, { variant, unit, isGrid: palette === ChartPalette.DOUBLE_GRID });
  // The spacing counts the upper bars only, and the same index then picks a value from both
  // series. A skeleton turns the cursor off by `enabled` instead of skipping the call, because
  // hooks have to run in the same order on each render.
  const cursor = useCursor(spacingOf(width, series.upper.length, options.barWidth), {
    enabled: interactable && !displaySkeleton,
    externalIndexPointer,
    externalSetDeepView,
  });

  // With `adjustTop` the plot starts at 0 instead of at the layout's `plotTop`, just as the axis
  // then puts its first line at its very top. The two have to change together, or the bars no
  // longer meet the lines.
  return (
    <>
      {showTopValue && (
        <TopValue
          {...totals}
          series={series}
          cursor={cursor}
          color={colors.topColor}
          unit={unit}
          cursorUnit={MeasurementUnitSign.KILO_WATT_HOUR}
        />
      )}
      <ChartBox
        series={series}
        ticks={ticks}
        options={options}
        unit={unit}
        axisHeight={layout.axisHeight}
        plotTop={adjustTop ? 0 : layout.plotTop}
        cursor={cursor}
        summary={spoken?.summary}
        title={displaySkeleton ? undefined : XTitle}
        style={style}
        onLayout={onLayout}
        testID="bar-chart"
      >
        <Decorator
          cursor={cursor}
          height={layout.cursorHeight}
          showTag={options.showDecoratorTag}
          data={series.upper}
          chartWidth={width}
          testID="bar-chart-simple-decorator"
        />
        <BarRows series={series} ticks={ticks} layout={layout} colors={colors} drop={5}>
          {(bar, index) => (
            <ChartBar
              key={index}
              {...bar}
              width={options.barWidth}
              variant={variant}
              spokenName={bar.inverted ? undefined : spoken?.bars[index]}
              testID={`bar-chart-simple-${bar.inverted ? 'double-' : ''}chart-bar`}
            />
          )}
        </BarRows>
        {displaySkeleton && (
          <View style={styles.overPlot}>
            <Text
              style={[
                styles.skeletonText,
                { backgroundColor: options.yAxisOptions?.backgroundColor },
              ]}
            >
              {skeletonText}
            </Text>
          </View>
        )}
      </ChartBox>
    </>
  );
}

/**
 * The message is laid over the bars and centred on the plot. `overflow: 'hidden'` is what makes
 * iOS clip the text's background to the rounded corners.
 */
const styles = StyleSheet.create({
  overPlot: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  skeletonText: {
    ...TextStyles.paragraph,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 8,
    overflow: 'hidden',
    color: PaletteTavelin.white100,
    textAlign: 'center',
  },
});
