/*
 * Draws an optional label and a track with a knob whose place follows `active`. A press only calls
 * `onSwitch`; the parent answers by passing a new `active`, and an effect then slides the knob
 * through a Reanimated shared value. Touch and the space bar lead to the same callback, and
 * `loading` cuts off both.
 */
import { useEffect, useId } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { Row } from './Row';
import { onSpaceBar } from './spaceBar';
import { Text } from './Text';
import { PaletteTavelin } from './theme';

interface ButtonSwitchProps {
  active?: boolean;
  onSwitch?: () => void;
  disabled?: boolean;
  loading?: boolean;
  label?: string;
  /** What a screen reader calls a switch that has no label. */
  name?: string;
  labelStyle?: StyleProp<TextStyle>;
  customStyles?: StyleProp<ViewStyle>;
  onColor?: string;
  offColor?: string;
  toggleColor?: string;
  testID?: string;
}

/**
 * Left edge of the knob within the track, in points. The knob is 24 wide in a track of 52, so it
 * rests 4 from the left when off and 52 - 23 - 24 = 5 from the right when on. A `customStyles`
 * that changes the track's width doesn't move these places.
 */
const knobPlace = (active: boolean) => (active ? 23 : 4);

/**
 * An on/off switch that moves only when its parent changes `active`. A disabled switch still
 * reports presses, so that the screen can say why it can't be switched; a loading one ignores them.
 */
export function ButtonSwitch({
  active = false,
  onSwitch,
  disabled = false,
  loading = false,
  label,
  name,
  labelStyle,
  customStyles,
  onColor = PaletteTavelin.green100,
  offColor = PaletteTavelin.black200,
  toggleColor = PaletteTavelin.black800,
  testID,
}: ButtonSwitchProps) {
  const labelId = useId();
  // Both states grey the track, but only `loading` stops presses outright: a disabled switch stays
  // pressable as long as it has an `onSwitch`.
  const blocked = disabled || loading;
  // Starts at the place for the first `active`, so a switch that mounts as on shows no slide from
  // the off side.
  const shift = useSharedValue(knobPlace(active));
  const knobShift = useAnimatedStyle(() => ({ transform: [{ translateX: shift.get() }] }));

  // Runs on mount as well, where the target equals the current place and nothing moves.
  useEffect(() => {
    shift.set(withTiming(knobPlace(active), { duration: 150, easing: Easing.linear }));
  }, [active, shift]);

  const trackColor = blocked ? PaletteTavelin.gray1800 : active ? onColor : offColor;
  return (
    <Row alignItems="center" testID={testID}>
      {!!label && (
        <Text id={labelId} testID="button-switch-label" style={labelStyle}>
          {label}
        </Text>
      )}
      <TouchableOpacity
        accessibilityRole="switch"
        aria-labelledby={label ? labelId : undefined}
        aria-label={name ?? (blocked ? 'button-disabled' : 'button-enabled')}
        aria-checked={active}
        aria-busy={loading}
        disabled={loading || (disabled && !onSwitch)}
        {...onSpaceBar(loading ? undefined : onSwitch)}
        onPress={onSwitch}
        testID="button-switch-touchable"
      >
        <Row
          alignItems="center"
          testID="button-switch-toggle-container"
          style={[styles.track, { backgroundColor: trackColor }, customStyles]}
        >
          <Animated.View style={[styles.knob, { backgroundColor: toggleColor }, knobShift]}>
            {loading && <LoadingIndicator size={20} testID="button-switch-loading-indicator" />}
          </Animated.View>
        </Row>
      </TouchableOpacity>
    </Row>
  );
}

const styles = StyleSheet.create({
  track: { width: 52, height: 32, borderRadius: 15 },
  knob: {
    width: 24,
    height: 24,
    borderRadius: 15,
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.1)',
  },
});
