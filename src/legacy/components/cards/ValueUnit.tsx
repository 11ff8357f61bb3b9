/*
 * Lays out a figure and its unit in a row, with an optional suffix after that row.
 * `useCountingText` turns the value and the decimal options into props for `LiveText`, while unit
 * and suffix are plain `Text` styled through `lifted`. The remaining text props go to all of these
 * elements, but before the fixed ones, so a caller can't switch font scaling back on.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Row } from '@/legacy/components/Row';
import { Text, type TextProps } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { LiveText } from '@/platform/LiveText';
import { MeasurementUnitSign } from '@/store/measurements';
import { useCountingText } from './useCountingText';

interface ValueUnitProps extends Omit<TextProps, 'style' | 'children'> {
  value?: number | string;
  unit?: string;
  valueStyles?: StyleProp<TextStyle>;
  /** Its bottom margin lifts the unit off the figure's baseline. */
  unitStyles?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Counts to a new value. */
  animated?: boolean;
  decimalPlaces?: number;
  forceDecimalPlaces?: boolean;
  /** Follows the figure as an element of its own. */
  suffix?: string;
  suffixStyle?: StyleProp<TextStyle>;
}

/** A figure with its unit on the same baseline. The dollar sign stands before it. */
export function ValueUnit({
  value,
  unit,
  valueStyles,
  unitStyles,
  containerStyle,
  animated,
  decimalPlaces,
  forceDecimalPlaces,
  suffix,
  suffixStyle = unitStyles,
  ...text
}: ValueUnitProps) {
  const figure = useCountingText(value, { animated, decimalPlaces, forceDecimalPlaces });
  const isMoney = unit === MeasurementUnitSign.USD;
  // Built once and placed at one of two spots: before the figure for dollars, after it for other
  // units.
  const sign = (
    <Text {...text} numberOfLines={1} allowFontScaling={false} style={lifted(unitStyles)}>
      {unit}
    </Text>
  );
  // The fragment keeps the suffix outside the row, so the parent lays it out and `containerStyle`
  // doesn't reach it.
  return (
    <>
      <Row style={[styles.container, isMoney && styles.money, containerStyle]}>
        {isMoney && sign}
        <LiveText
          {...text}
          {...figure}
          numberOfLines={1}
          allowFontScaling={false}
          style={[styles.text, styles.figure, valueStyles]}
          testID="animatable-measurement-value"
        />
        {!isMoney && sign}
      </Row>
      {!!suffix && (
        <Text {...text} allowFontScaling={false} style={lifted(suffixStyle)}>
          {suffix}
        </Text>
      )}
    </>
  );
}

/**
 * Trades the bottom margin for a relative offset: `marginBottom: 3` becomes `bottom: 3`, which
 * draws the text 3 higher without changing the space it takes in the layout.
 */
const lifted = (style: StyleProp<TextStyle>): TextStyle => {
  const { marginBottom, ...rest }: TextStyle = StyleSheet.flatten([styles.text, style]);
  // A margin that isn't a number, such as a percentage, is dropped.
  return typeof marginBottom === 'number' ? { ...rest, bottom: marginBottom } : rest;
};

const styles = StyleSheet.create({
  container: { alignItems: 'baseline', columnGap: 2 },
  money: { columnGap: 0 },
  text: { ...TextStyles.label, color: PaletteTavelin.white100, includeFontPadding: false },
  figure: { fontVariant: ['tabular-nums'] },
});
