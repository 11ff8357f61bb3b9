/*
 * Turns a measurement into a large number and a small unit, side by side. `formatValue` first
 * fixes the decimals and the unit, then `addCommaAndRoundStatic` prepares its string for display.
 * The component keeps no state.
 */
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { addCommaAndRoundStatic } from '@/core/utilities';
import { MeasurementUnit } from '@/store/enums';
import { MeasurementUnitSign } from '@/store/measurements';
import { Row } from './Row';
import { Text, type TextProps } from './Text';
import { FontsTavelin } from './theme';

interface MeasurementValueProps extends Omit<TextProps, 'style' | 'children'> {
  measurement: { value: number; unit: MeasurementUnit };
  numberSize?: number;
  unitSize?: number;
  customStyleMeasure?: StyleProp<TextStyle>;
  customStyleUnit?: StyleProp<TextStyle>;
}

/** Small energies get more decimals. Whatever isn't an energy is shown in watts. */
export function formatValue(value: number, unit: MeasurementUnit) {
  // The sign is dropped, so -1500 W reads 1,500. A caller that cares about direction has to show
  // it in another way.
  const size = Math.abs(value);
  if (unit !== MeasurementUnit.KILO_WATT_HOUR) {
    return { value: String(Math.round(size)), unit: MeasurementUnit.WATT };
  }
  if (size >= 10) return { value: String(Math.round(size)), unit };
  // The size is compared before rounding: 0.009 gives "0.009", 0.047 gives "0.05" and 2.46 gives
  // "2.5".
  const decimals = size < 0.01 ? 3 : size < 1 ? 2 : 1;
  return { value: size.toFixed(decimals), unit };
}

/**
 * Both texts share `figure`, so they differ only in font size, and `flex-end` lines them up at the
 * bottom.
 */
export const measurementValueStyles = (numberSize: number, unitSize: number) => {
  const figure = {
    padding: 0,
    fontFamily: FontsTavelin.light,
    textAlignVertical: 'bottom',
  } as const;
  return StyleSheet.create({
    containerStyle: { flexDirection: 'row', alignItems: 'flex-end', columnGap: 2 },
    measurementValueStyle: { ...figure, fontSize: numberSize },
    measurementUnitStyle: { ...figure, fontSize: unitSize },
  });
};

/** A power or energy, its number large and its unit small. */
export function MeasurementValue({
  measurement,
  numberSize = 18,
  unitSize = 12,
  customStyleMeasure,
  customStyleUnit,
  testID,
  ...text
}: MeasurementValueProps) {
  // The unit must come from `formatValue` and not from the measurement, because anything but an
  // energy is changed to watts there.
  const { value, unit } = formatValue(measurement.value, measurement.unit);
  const styles = measurementValueStyles(numberSize, unitSize);
  // The remaining text props go to both texts, while `testID` goes to the row alone.
  return (
    <Row style={styles.containerStyle} testID={testID}>
      <Text
        {...text}
        h3
        numberOfLines={1}
        style={[styles.measurementValueStyle, customStyleMeasure]}
      >
        {addCommaAndRoundStatic(value)}
      </Text>
      <Text {...text} weight="300" style={[styles.measurementUnitStyle, customStyleUnit]}>
        {MeasurementUnitSign[unit]}
      </Text>
    </Row>
  );
}
