/*
 * Shows a duration as hours and minutes, with days in front when there are some, above a caption,
 * and offers the same duration as a plain string. The component passes its sizes and colour down
 * to an inner row that draws one figure per unit. While loading, the figures become transparent
 * but keep their room, and a skeleton bar is laid over them, so the caption stays where it is.
 */
import { memo } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import type { TimeNumbers } from '@/core/utilities';
import { Row } from '@/legacy/components/Row';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';
import { ValueUnit } from './ValueUnit';

interface ClockProps {
  totalTime?: TimeNumbers;
  /** Stands under the time. */
  text?: string;
  timeColor?: string;
  numbersFontSize?: number;
  timeCharactersFontSize?: number;
  /** Its alignment also places the time. */
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  animatedTime?: boolean;
  loadingData?: boolean;
}

/**
 * Days at zero are left out, so a missing time reads 0h 0m. One constant outside the component
 * gives each render the same object.
 */
const NO_TIME: TimeNumbers = { days: 0, hours: 0, minutes: 0 };

/** How long the battery would last, with a caption. */
export const Clock = memo(function Clock({
  totalTime = NO_TIME,
  text = '',
  timeColor = PaletteTavelin.white100,
  numbersFontSize = 21,
  timeCharactersFontSize = 14,
  containerStyle,
  textStyle,
  animatedTime = false,
  loadingData = false,
}: ClockProps) {
  // The skeleton bar grows with the reader's text size: 8 high at a scale of 1, 12 at 1.5.
  const { fontScale } = useWindowDimensions();
  // The container's style may be an array or missing. Flattening gives one object to read from, or
  // undefined, which the empty object covers.
  const { flexDirection, alignItems, justifyContent } = StyleSheet.flatten(containerStyle) ?? {};
  const place: ViewStyle = flexDirection === 'row' ? { justifyContent } : { alignItems };
  return (
    <View style={containerStyle}>
      <View style={[styles.block, place]}>
        <View style={{ opacity: loadingData ? 0 : 1 }} aria-hidden={loadingData}>
          <TimeDisplay
            time={totalTime}
            textColor={timeColor}
            numbersFontSize={numbersFontSize}
            timeCharactersFontSize={timeCharactersFontSize}
            animated={animatedTime}
          />
        </View>
        {loadingData && (
          <View style={[styles.placeholder, place]}>
            <Skeleton
              width="60%"
              height={8 * fontScale}
              borderRadius={4}
              backgroundColor={PaletteTavelin.gray1900}
              highlightColor={PaletteTavelin.gray1600}
            />
          </View>
        )}
      </View>
      <Text style={[styles.caption, textStyle]}>{text}</Text>
    </View>
  );
});

interface TimeDisplayProps {
  time: TimeNumbers;
  textColor: string;
  numbersFontSize: number;
  timeCharactersFontSize: number;
  animated: boolean;
}

const TimeDisplay = ({
  time: { days, hours, minutes },
  textColor,
  numbersFontSize,
  timeCharactersFontSize,
  animated,
}: TimeDisplayProps) => {
  // The unit is also the row's key, so hours and minutes keep their elements when the days come or
  // go. One day, two hours and five minutes give three parts; without the day there are two.
  const parts: [value: number, unit: string][] = [
    ...(days > 0 ? [[days, 'd'] as [number, string]] : []),
    [hours, 'h'],
    [minutes, 'm'],
  ];
  // The gap follows the figures: a size of 21 gives 5.25.
  return (
    <Row style={{ columnGap: numbersFontSize / 4 }}>
      {parts.map(([value, unit]) => (
        <ValueUnit
          key={unit}
          value={Math.abs(value)}
          unit={unit}
          animated={animated}
          valueStyles={{ color: textColor, fontSize: numbersFontSize }}
          unitStyles={{ color: textColor, fontSize: timeCharactersFontSize }}
        />
      ))}
    </Row>
  );
};

/** The same time in one line: 1d 2h 5m. */
export function clockFormat({ days, hours, minutes }: TimeNumbers): string {
  // Signs are dropped, so -2 hours and -5 minutes read 2h 5m.
  const time = `${Math.abs(hours)}h ${Math.abs(minutes)}m`;
  return Math.abs(days) > 0 ? `${Math.abs(days)}d ${time}` : time;
}

const styles = StyleSheet.create({
  block: { width: '100%' },
  placeholder: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  caption: { marginTop: 2, color: PaletteTavelin.white100, fontFamily: FontsTavelin.regular },
});
