/*
 * Draws a titled group of radio buttons from plain strings and reports the pressed one through
 * `callback`. It holds no selection: the marked button is the one equal to `selectedOption`, so a
 * press shows only after the parent has passed the new value back.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { NO_OPTION, YES_OPTION } from '@/core/constants';
import { onSpaceBar } from '@/legacy/components/spaceBar';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

/**
 * The values are valid `flexDirection` values and go into the style unchanged. The type of the
 * same name is their union, so the plain string 'row' is accepted too.
 */
export const RadioButtonGroupDirection = { ROW: 'row', COLUMN: 'column' } as const;
export type RadioButtonGroupDirection =
  (typeof RadioButtonGroupDirection)[keyof typeof RadioButtonGroupDirection];

const yesOrNo = [YES_OPTION, NO_OPTION];

interface RadioButtonGroupProps {
  title: string;
  /**
   * Each string is key, visible text and reported value in one, so the strings must differ from
   * each other. Left out, they default to yes and no; an empty list stays empty.
   */
  buttons?: readonly string[];
  /**
   * When undefined, or equal to none of the buttons, no button is marked.
   */
  selectedOption?: string;
  direction?: RadioButtonGroupDirection;
  callback: (option: string) => void;
}

export const RadioButtonGroup = ({
  title,
  buttons = yesOrNo,
  selectedOption,
  direction = 'row',
  callback,
}: RadioButtonGroupProps) => (
  <View role="radiogroup" aria-label={title}>
    <Text style={styles.title}>{title}</Text>
    <View style={{ flexDirection: direction }}>
      {buttons.map((option) => (
        <TouchableOpacity
          key={option}
          role="radio"
          aria-checked={option === selectedOption}
          activeOpacity={0.7}
          {...onSpaceBar(() => callback(option))}
          onPress={() => callback(option)}
          style={[styles.button, direction === RadioButtonGroupDirection.ROW && styles.inRow]}
        >
          <View style={[styles.circle, option === selectedOption && styles.chosen]}>
            {option === selectedOption && <View style={styles.dot} />}
          </View>
          <Text style={styles.option}>{option}</Text>
        </TouchableOpacity>
      ))}
    </View>
  </View>
);

/**
 * The circle is 22 wide with its border included, so dropping the border when chosen doesn't
 * change its size. In a row the buttons share the width equally, and `flexShrink` lets a long
 * option wrap beside its circle.
 */
const styles = StyleSheet.create({
  title: { ...TextStyles.paragraph, color: PaletteTavelin.gray1000 },
  button: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12 },
  inRow: { flex: 1 },
  circle: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    borderWidth: 1.5,
    borderColor: PaletteTavelin.gray600,
  },
  chosen: { borderWidth: 0, backgroundColor: PaletteTavelin.gray2200 },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: PaletteTavelin.green100 },
  option: { ...TextStyles.bodyLarge, flexShrink: 1, color: PaletteTavelin.white100 },
});
