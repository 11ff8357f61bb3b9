/*
 * Shows a number that runs to its target, with the unit beside it. The number travels from
 * `measure` into a shared value, from there through a derived value that formats it, and on to
 * `LiveText`. The steps pass through Reanimated values and not through React state, so a step of
 * the count doesn't render the component again.
 */
import { useEffect } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { useDerivedValue, useSharedValue, withTiming } from 'react-native-reanimated';
import { addCommaAndRoundAnimated } from '@/core/utilities';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { LiveText } from '@/platform/LiveText';
import { animationParameters } from './animationParameters';

interface AnimatedNumberProps {
  measure: number;
  unit?: string;
  measureStyle?: StyleProp<TextStyle>;
  unitStyle?: StyleProp<TextStyle>;
  /** Stands before the number, as in "<1". */
  beforeMeasureText?: string;
  /** Takes no more room than it needs. */
  inline?: boolean;
  testID?: string;
}

/** A number that counts up from zero, and from there to each new value. */
export function AnimatedNumber({
  measure,
  unit,
  measureStyle,
  unitStyle,
  beforeMeasureText,
  inline = false,
  testID,
}: AnimatedNumberProps) {
  // The shared value outlives renders, so a new target starts from where the count stands: first 0
  // to 5, then 5 to 8.
  const count = useSharedValue(0);
  useEffect(() => {
    // The effect depends on `measure`, so a render with an unchanged number doesn't restart the
    // count.
    count.set(withTiming(measure, animationParameters));
  }, [count, measure]);
  // This callback runs in Reanimated's UI runtime, so the formatter that it calls has to be a
  // worklet.
  const text = useDerivedValue(() => addCommaAndRoundAnimated(count.get(), { beforeMeasureText }));

  return (
    <View style={[styles.row, inline ? styles.inline : styles.wide]}>
      <LiveText
        text={text}
        initialText={addCommaAndRoundAnimated(0, { beforeMeasureText })}
        allowFontScaling={false}
        style={[styles.text, styles.number, measureStyle]}
        testID={testID}
      />
      <Text allowFontScaling={false} style={[styles.text, unitStyle]}>
        {unit}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline' },
  inline: { justifyContent: 'center' },
  wide: { width: '100%', flexShrink: 1, flexWrap: 'wrap' },
  text: { ...TextStyles.label, color: PaletteTavelin.white100, includeFontPadding: false },
  number: { maxWidth: '100%', fontVariant: ['tabular-nums'] },
});
