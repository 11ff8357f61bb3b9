/*
 * Draws a battery from plain views, upright or on its side, and can put the percentage on either
 * side of it. `levelOf` first turns the raw value into a whole level or `undefined`, and that
 * result selects between the real drawing and the grey placeholder for both the icon and the text.
 * The icon's geometry comes from `upright` or `lying`, where the measures scale with `size`. The
 * two exported helpers are plain functions without hooks, so they can be called under a condition.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Row } from '@/legacy/components/Row';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';

interface BatteryIndicatorProps {
  /**
   * A scale for the drawing and not its width: an upright body of size 40 is 20 wide and 28 high.
   */
  size?: number;
  /** The charge in percent. Without it the battery is a grey placeholder. */
  value?: number;
  /**
   * The default depends on `displayPercentage`: blue with the percentage, grey without it.
   */
  color?: string;
  displayPercentage?: boolean;
  percentageInRight?: boolean;
  textStyle?: StyleProp<TextStyle>;
  unitStyle?: StyleProp<TextStyle>;
  /** The battery lies on its side, the terminal on the right. */
  horizontalBatteryIcon?: boolean;
}

/**
 * How far the grey placeholder is filled. It says nothing about the charge.
 */
const PLACEHOLDER_LEVEL = 53;
/** From this percentage on the battery looks full. */
const FULL_LEVEL = 80;

/**
 * Missing and NaN values become `undefined`, the others a whole number from 0 to 100: 56.5 gives
 * 57, 103.2 gives 100 and -4 gives 0. A charge of 0 is a real level and doesn't lead to the
 * placeholder.
 */
const levelOf = (value?: number): number | undefined =>
  value === undefined || Number.isNaN(value)
    ? undefined
    : Math.min(Math.max(Math.round(value), 0), 100);

/** A battery that is filled to its charge, with the percentage beside it if wanted. */
export function BatteryIndicator({
  size = 32,
  value,
  displayPercentage = false,
  color = displayPercentage ? PaletteTavelin.blue800 : PaletteTavelin.gray500,
  percentageInRight = false,
  textStyle,
  unitStyle,
  horizontalBatteryIcon = false,
}: BatteryIndicatorProps) {
  const level = levelOf(value);
  // A colour in `textStyle` wins over `color`. The style can be a nested array, so it's flattened
  // before the colour is read. The colour is passed separately because the form without
  // `unitStyle` takes nothing else from `textStyle`.
  const textColor = String(StyleSheet.flatten(textStyle)?.color ?? color);
  const percentage =
    displayPercentage &&
    getBatteryPercentage(textColor, percentageInRight, level, textStyle, unitStyle);
  return (
    <Row alignItems="center">
      {!percentageInRight && percentage}
      {level === undefined
        ? getBatteryIcon(size, PLACEHOLDER_LEVEL, PaletteTavelin.gray1900, horizontalBatteryIcon)
        : getBatteryIcon(size, level, color, horizontalBatteryIcon)}
      {percentageInRight && percentage}
    </Row>
  );
}

/** The battery alone, drawn from boxes. */
export function getBatteryIcon(size: number, level: number, color: string, isLying: boolean) {
  // `level` is limited at the top by `lengthOf` but not at zero, so callers pass a level that is
  // already within 0 to 100.
  const measures = isLying ? lying(size, level) : upright(size, level);
  return (
    <View
      style={[
        measures.body,
        { borderColor: color, borderWidth: 0.05 * size, borderRadius: 0.12 * size },
      ]}
    >
      <View style={[styles.part, measures.terminal, { backgroundColor: color }]} />
      <View style={styles.content}>
        <View style={[styles.part, measures.fill, { backgroundColor: color }]} />
      </View>
    </View>
  );
}

/**
 * Holds what differs between the two positions. The colour and the border are added in
 * `getBatteryIcon`.
 */
interface Measures {
  body: ViewStyle;
  terminal: ViewStyle;
  fill: ViewStyle;
}

const insetOf = (size: number) => (size <= 32 ? 1.5 : 2);
/**
 * The fill starts 10% from one end and stops at 80%, which leaves 10% free at the other end. Level
 * 53 gives "53%", while 80 and 100 both give "80%".
 */
const lengthOf = (level: number) => `${Math.min(level, FULL_LEVEL)}%` as const;

/**
 * Offsets of absolute children count from inside the border, so the terminal first has to get past
 * the outline. At size 40 the outline is 2 and the terminal 2.4 high, so `top` is -5.4, which
 * leaves a gap of 1 above the body. `outline` must match the `borderWidth` in `getBatteryIcon`.
 */
function upright(size: number, level: number): Measures {
  const outline = 0.05 * size;
  const width = 0.285 * size;
  const height = 0.06 * size;
  return {
    body: { width: 0.5 * size, height: 0.7 * size },
    terminal: {
      width,
      height,
      top: -outline - height - 1,
      left: (0.5 * size - width) / 2 - outline,
      borderRadius: height / 2,
    },
    fill: {
      bottom: '10%',
      left: insetOf(size),
      right: insetOf(size),
      height: lengthOf(level),
      borderBottomLeftRadius: outline,
      borderBottomRightRadius: outline,
    },
  };
}

/**
 * The same proportions with the axes swapped. The terminal is positioned absolutely and takes no
 * room, so `marginRight` reserves its width and the gap, 3.4 at size 40. Without it, a percentage
 * on the right would move into the terminal.
 */
function lying(size: number, level: number): Measures {
  const outline = 0.05 * size;
  const width = 0.06 * size;
  const height = 0.285 * size;
  return {
    body: { width: 0.7 * size, height: 0.5 * size, marginBottom: 2, marginRight: width + 1 },
    terminal: {
      width,
      height,
      right: -outline - width - 1,
      top: (0.5 * size - height) / 2 - outline,
      borderRadius: width / 2,
    },
    fill: {
      left: '10%',
      top: insetOf(size),
      bottom: insetOf(size),
      width: lengthOf(level),
      borderTopLeftRadius: outline,
      borderBottomLeftRadius: outline,
    },
  };
}

/** The charge as a text. With `unitStyle`, the number and the percent sign are separate texts. */
export function getBatteryPercentage(
  color: string,
  isRight: boolean,
  level?: number,
  textStyle?: StyleProp<TextStyle>,
  unitStyle?: StyleProp<TextStyle>,
) {
  // The margin goes on the side that faces the battery.
  const space = isRight ? styles.spaceLeft : styles.spaceRight;
  if (level === undefined) {
    return (
      <Skeleton
        width={40}
        height={8}
        borderRadius={4}
        containerStyle={[styles.placeholder, space]}
      />
    );
  }
  // Here the full `textStyle` applies, and as it comes after `color`, its own colour wins.
  if (unitStyle) {
    return (
      <Row alignItems="baseline" style={space}>
        <Text style={[styles.figure, { color }, textStyle]}>{level}</Text>
        <Text style={[styles.figure, styles.sign, { color }, unitStyle]}>%</Text>
      </Row>
    );
  }
  return (
    <Text style={[styles.figure, space, { color }]}>
      {level}
      <Text style={[styles.sign, { color }]}>%</Text>
    </Text>
  );
}

const styles = StyleSheet.create({
  part: { position: 'absolute' },
  content: { flex: 1 },
  spaceLeft: { marginLeft: 5 },
  spaceRight: { marginRight: 5 },
  placeholder: { marginLeft: 5, marginTop: 2 },
  figure: { ...TextStyles.label, marginBottom: 2, fontVariant: ['tabular-nums'] },
  sign: TextStyles.unit,
});
