/*
 * Draws a round button that pulses for as long as its screen has focus. The pulse is a shared
 * value that an effect drives and the animated style reads, so its frames need no React render.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import {
  cancelAnimation,
  FadeIn,
  FadeOut,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { AnimatedBox, Touchable } from '@/ui-kit';

const PULSE_SIZE = 50;
const PULSE_HIT_SLOP = 25;
const PULSE_ANIMATION_DURATION = 800;
const pulseScale = { min: 0.5, max: 0.8 };

interface Props {
  /** The button's name for screen readers. */
  name: string;
  /** The scale of the picture beneath the button. The area that takes a press keeps its size. */
  scale: number;
  onPress: () => void;
}

export function PulseButton({ name, scale, onPress }: Props) {
  const isShown = useIsFocused();
  const pulse = useSharedValue(pulseScale.min);
  const pulsing = useAnimatedStyle(() => ({ transform: [{ scale: pulse.get() }] }));

  useEffect(() => {
    if (!isShown) return;
    // A reversing repeat swings between its starting value and its target. Without this reset, a
    // pulse cancelled at 0.7 would come back swinging only from 0.7 to 0.8.
    pulse.set(pulseScale.min);
    pulse.set(
      withRepeat(withTiming(pulseScale.max, { duration: PULSE_ANIMATION_DURATION }), -1, true),
    );
    return () => cancelAnimation(pulse);
  }, [isShown, pulse]);

  // At a scale of 0.6 the dot measures 30 and the padding 25 + 10 = 35, so the press area stays 30
  // + 70 = 100, as at full scale. The negative margin takes the padding back out of the layout.
  const size = PULSE_SIZE * scale;
  // Padding, since a browser knows no hit slop.
  const padding = PULSE_HIT_SLOP + (PULSE_SIZE - size) / 2;
  return (
    <AnimatedBox entering={FadeIn} exiting={FadeOut} margin={-padding}>
      <Touchable
        accessibilityLabel={name}
        onPress={onPress}
        style={{ padding, borderRadius: PULSE_SIZE }}
      >
        <AnimatedBox
          width={size}
          height={size}
          borderRadius={size / 2}
          backgroundColor="neutral.000"
          style={pulsing}
        />
      </Touchable>
    </AnimatedBox>
  );
}
