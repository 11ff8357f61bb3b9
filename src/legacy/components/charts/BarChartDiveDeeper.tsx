/*
 * Draws the same day twice in one box, as hourly energy and as power every few minutes, and shows
 * one of the two. The measured size gives the layout and the cursor's spacing, and the one cursor
 * is shared by the top value, the box and the decorator. The layers switch through animated styles
 * that read `isShown`, while the axis switches its ticks and unit through a render when `isHeld`
 * changes.
 */
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { MeasurementUnitSign } from '@/store/measurements';
import { BarRows } from './BarRows';
import { ChartBar, StaticChartBar } from './ChartBar';
import { ChartBox, useChartSize } from './ChartBox';
import type { BarChartProps } from './chartProps';
import { Decorator } from './Decorator';
import { layoutOf, spacingOf } from './layout';
import { BarChartVariants, OptionsMap, optionsOf } from './options';
import { ChartPalette, colorsOf } from './palettes';
import type { ChartPoint } from './points';
import { ticksOf } from './scale';
import { TopValue } from './TopValue';
import { useCursor } from './useCursor';
import { describeChart } from './wording';

interface BarChartDiveDeeperProps extends BarChartProps {
  /** The power of the same day every few minutes, in watts. */
  extraData: readonly ChartPoint[];
  /**
   * The lower half of the fine bars, used only together with `double`.
   */
  doubleExtraData?: readonly ChartPoint[];
  /**
   * Only the bar width is taken from this variant; the axis and the other options come from
   * `variant`.
   */
  extraVariant?: BarChartVariants;
}

const INTERVALS = 4;

/** A day's energy by the hour. A finger held on the chart turns it into the power of every few minutes. */
export function BarChartDiveDeeper({
  data,
  doubleData,
  extraData,
  doubleExtraData,
  double = false,
  variant = BarChartVariants.WEEK,
  extraVariant = BarChartVariants.DEEP_DAY,
  colors: palette = ChartPalette.SOLAR,
  options: ownOptions,
  style,
  XTitle,
  showTopValue = false,
  externalIndexPointer,
  externalSetDeepView,
  ...totals
}: BarChartDiveDeeperProps) {
  const { width, height, onLayout } = useChartSize(style);
  // An undefined `lower` means a single chart. A double chart whose second series is missing gets
  // an empty list instead, so it stays double.
  const hourly = { upper: data, lower: double ? (doubleData ?? []) : undefined };
  const fine = { upper: extraData, lower: double ? (doubleExtraData ?? []) : undefined };
  const colors = colorsOf(palette);
  const options = optionsOf(variant, ownOptions);
  const fineBarWidth = OptionsMap[extraVariant].barWidth;
  // If the options name no unit, the axis shows none while the chart is held either.
  const unit = options.unit && MeasurementUnitSign[options.unit];
  const hourlyTicks = ticksOf(hourly, INTERVALS, options.yAxisLabel);
  const fineTicks = ticksOf(fine, INTERVALS, options.yAxisLabel);
  const adjustTop = options.yAxisOptions?.adjustTop;
  // The lines are counted from the hourly ticks, but both layers use this one layout, so they
  // cover the same plot.
  const layout = layoutOf(height, { lines: hourlyTicks.length, double, adjustTop });
  const isGrid = palette === ChartPalette.DOUBLE_GRID;
  // Only the hours are described; the fine layer is hidden from screen readers.
  const spoken = describeChart(hourly, { variant, unit, isGrid });
  // The spacing comes from the fine points, so the finger moves over those and not over the hours.
  // With a point every five minutes that makes 288 positions instead of 24.
  const cursor = useCursor(spacingOf(width, extraData.length, fineBarWidth), {
    enabled: true,
    externalIndexPointer,
    externalSetDeepView,
  });

  // Both sets of bars are always drawn, one of them transparent, so a press needs no new layout.
  const { isShown, isHeld } = cursor;
  const whileHeld = useAnimatedStyle(() => ({ opacity: isShown.get() ? 1 : 0 }));
  // Must stay the exact opposite of the style above, or both layers would show at once, or
  // neither.
  const atRest = useAnimatedStyle(() => ({ opacity: isShown.get() ? 0 : 1 }));

  // The hourly bars carry their value in the key, so a changed value mounts a new bar. The fine
  // bars are keyed by index alone and are updated in place.
  return (
    <>
      {showTopValue && (
        <TopValue
          {...totals}
          series={fine}
          cursor={cursor}
          color={colors.topColor}
          unit={unit}
          cursorUnit={MeasurementUnitSign.WATT}
          isWhole
        />
      )}
      <ChartBox
        series={hourly}
        ticks={isHeld ? fineTicks : hourlyTicks}
        options={options}
        unit={unit && isHeld ? MeasurementUnitSign.WATT : unit}
        axisHeight={layout.axisHeight}
        plotTop={layout.plotTop}
        cursor={cursor}
        summary={spoken.summary}
        title={XTitle}
        style={style}
        onLayout={onLayout}
        testID="bar-chart-deeper"
      >
        <Animated.View aria-hidden style={[styles.fineLayer, whileHeld]}>
          <BarRows series={fine} ticks={fineTicks} layout={layout} colors={colors} drop={2}>
            {(bar, index) => (
              <StaticChartBar
                key={index}
                {...bar}
                width={fineBarWidth}
                testID={`bar-chart-deep-${bar.inverted ? 'double-' : ''}alt-chart-bar`}
              />
            )}
          </BarRows>
        </Animated.View>
        <Decorator
          cursor={cursor}
          height={layout.cursorHeight}
          testID="bar-chart-dive-deeper-decorator"
        />
        <Animated.View style={atRest}>
          <BarRows series={hourly} ticks={hourlyTicks} layout={layout} colors={colors} drop={2}>
            {(bar, index) => (
              <ChartBar
                key={`${index} ${bar.value}`}
                {...bar}
                width={options.barWidth}
                variant={variant}
                spokenName={bar.inverted ? undefined : spoken.bars[index]}
                testID={`bar-chart-deep-${bar.inverted ? 'double-' : ''}chart-bar`}
              />
            )}
          </BarRows>
        </Animated.View>
      </ChartBox>
    </>
  );
}

/**
 * Filling the box absolutely takes the fine layer out of the flow, so the hourly layer alone takes
 * up space and the two overlap. Touches pass the fine layer by.
 */
const styles = StyleSheet.create({
  fineLayer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
