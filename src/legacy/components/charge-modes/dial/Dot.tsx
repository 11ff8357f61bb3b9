/*
 * Draws one end of the charge window and keeps it on the ring by reading a shared angle, so a drag
 * moves it without a React render. The dial's gesture writes that angle, while keys and screen
 * readers come in through `adjustable` and leave through `onStep`, one hour at a time. `time` is
 * an ordinary prop, so the spoken hour changes only when the parent renders again.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { adjustable } from '@/legacy/components/adjustable';
import { PaletteTavelin } from '@/legacy/components/theme';
import { byScheduleModalTexts } from '../texts';
import {
  DOT_RADIUS,
  DOT_SHADOW_RADIUS,
  getDotPosition,
  HOUR_LABEL,
  SelectedDotType,
} from './geometry';

interface DotProps {
  type: SelectedDotType;
  angle: SharedValue<number>;
  /** The hour at which it rests, for a screen reader. */
  time: string;
  /**
   * Both dots share this value, so the card goes to the dot that was keyed last.
   */
  keyedDot: SharedValue<SelectedDotType | undefined>;
  disabled: boolean;
  onStep: (type: SelectedDotType, hours: 1 | -1) => void;
}

/** One end of the charge window. For keys and screen readers it is a slider over the hours. */
export function Dot({ type, angle, time, keyedDot, disabled, onStep }: DotProps) {
  // The transform moves the top left corner of a box 26 wide, so 13 comes off both coordinates to
  // put its centre on the track.
  const place = useAnimatedStyle(() => {
    const { x, y } = getDotPosition(angle.get());
    return {
      transform: [{ translateX: x - DOT_SHADOW_RADIUS }, { translateY: y - DOT_SHADOW_RADIUS }],
    };
  });
  // While the dial is disabled a key leaves the shared value alone, so the card stays hidden
  // during the opening sweep.
  const showCard = () => {
    if (!disabled) keyedDot.set(type);
  };

  return (
    <Animated.View style={[styles.place, place]}>
      <View
        {...adjustable({
          name: byScheduleModalTexts(type === SelectedDotType.StartTime ? 'from' : 'to'),
          values: HOUR_LABEL,
          index: HOUR_LABEL.indexOf(time),
          disabled,
          onStep: (hours) => onStep(type, hours),
          onKey: showCard,
          onLeave: () => keyedDot.set(undefined),
        })}
        style={styles.shadow}
      >
        <View style={styles.dot} />
      </View>
    </Animated.View>
  );
}

const round = (radius: number) => ({ width: 2 * radius, height: 2 * radius, borderRadius: radius });

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, top: 0 },
  shadow: {
    ...round(DOT_SHADOW_RADIUS),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.1)',
    cursor: 'pointer',
  },
  dot: {
    ...round(DOT_RADIUS),
    backgroundColor: PaletteTavelin.blue275RGB,
    boxShadow: `0 0 14px ${PaletteTavelin.blue275}66`,
  },
});
