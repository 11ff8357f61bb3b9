import { StyleSheet, Text, View } from 'react-native';
import { useDerivedValue } from 'react-native-reanimated';
import { addCommaAndRoundAnimated, addCommaAndRoundStatic } from '@/core/utilities';
import { styles as statisticsStyles } from '@/legacy/components/cards/styles';
import { ValueUnit } from '@/legacy/components/cards/ValueUnit';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import { LiveText } from '@/platform/LiveText';
import { type RouteName, Routes } from '@/shell/routes';
import type { ChartPoint } from './points';
import type { Series } from './scale';
import type { Cursor } from './useCursor';
import { seriesNamesOf } from './wording';

export interface Totals {
  /** The total of a chart with one series. */
  aggregatedValueTotal?: number;
  /** The energy charged, or taken from the grid. */
  aggregatedValueIn?: number;
  /** The energy discharged, or sent to the grid. */
  aggregatedValueOut?: number;
  /** With the route "Grid", two series are named as the grid's, otherwise as the battery's. */
  from?: RouteName;
}

interface Readout {
  cursor: Cursor;
  /** The unit of the totals, and that of the value under the cursor. */
  unit?: string;
  cursorUnit: string;
  /** The value under the cursor has no decimals. */
  isWhole?: boolean;
}

interface TopValueProps extends Totals, Readout {
  /** The bars along which the cursor moves. */
  series: Series;
  color: string;
}

/** The totals above a chart. While the cursor is held, the value of the bar under it takes their place. */
export function TopValue({
  aggregatedValueTotal = 0,
  aggregatedValueIn = 0,
  aggregatedValueOut = 0,
  from,
  series: { upper, lower },
  color,
  ...readout
}: TopValueProps) {
  const isGrid = from === Routes.GRID;
  const names = seriesNamesOf(isGrid);
  return (
    <View style={styles.top} testID="bar-chart-top-value">
      {lower ? (
        <>
          <Figure
            {...readout}
            total={isGrid ? aggregatedValueIn : aggregatedValueOut}
            points={upper}
            color={color}
            caption={names.upper}
          />
          <Figure
            {...readout}
            total={isGrid ? aggregatedValueOut : aggregatedValueIn}
            points={lower}
            color={PaletteTavelin.white100}
            caption={names.lower}
          />
        </>
      ) : (
        <Figure {...readout} total={Math.abs(aggregatedValueTotal)} points={upper} color={color} />
      )}
    </View>
  );
}

interface FigureProps extends Readout {
  total: number;
  points: readonly ChartPoint[];
  color: string;
  /** Names the figure if there are two, which are then smaller. */
  caption?: string;
}

function Figure({ cursor, total, points, unit, cursorUnit, isWhole, color, caption }: FigureProps) {
  const { index, isHeld } = cursor;
  const values = points.map(({ y }) => (isWhole ? Math.round(y) : y));
  const held = useDerivedValue(() =>
    addCommaAndRoundAnimated(Math.abs(values[index.get()] ?? 0), { fromDiveDeeper: true }),
  );
  const valueStyle = [styles.figure, { color, fontSize: caption ? 30 : 36 }];
  const unitStyle = [styles.figure, { color, fontSize: caption ? 18 : 24 }];

  return (
    <View style={styles.column}>
      <View style={styles.layers}>
        <View aria-hidden={isHeld} style={isHeld && styles.hidden} testID="bar-chart-total">
          <ValueUnit
            value={addCommaAndRoundStatic(total)}
            unit={unit}
            valueStyles={valueStyle}
            unitStyles={unitStyle}
          />
        </View>
        <View
          aria-hidden={!isHeld}
          style={[styles.held, !isHeld && styles.hidden]}
          testID="bar-chart-held-value"
        >
          <LiveText text={held} initialText="" allowFontScaling={false} style={valueStyle} />
          <Text allowFontScaling={false} style={unitStyle}>
            {cursorUnit}
          </Text>
        </View>
      </View>
      {!!caption && (
        <Text allowFontScaling={false} style={statisticsStyles.textChargedDischarged}>
          {caption}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  top: { width: '100%', height: 60, marginBottom: 15, flexDirection: 'row' },
  column: { flex: 1, alignItems: 'center' },
  layers: { alignSelf: 'stretch', alignItems: 'center', marginTop: 10 },
  held: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'center',
    columnGap: 2,
  },
  hidden: { opacity: 0 },
  figure: {
    fontFamily: FontsTavelin.medium,
    fontVariant: ['tabular-nums'],
    includeFontPadding: false,
  },
});
