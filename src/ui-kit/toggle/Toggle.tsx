/*
 * Draws a switch whose thumb runs ahead of its owner. A press or a call through the ref asks
 * onToggle and, unless refused, slides the thumb at once, while the text, the track and the
 * checked state wait for a new isOn. Two shared values carry the motion: offset places the thumb
 * and fade colours the track. Effects bring them in line with isOn, and a reaction watching offset
 * records that a wait has begun, which lets the spinner appear.
 */
import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import {
  Easing,
  interpolateColor,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { AnimatedBox, Box, LoadingIndicator, Text, Touchable } from '../primitives';
import { useTheme } from '../theme';
import {
  LOADING_INDICATOR_SIZE,
  LOADING_INDICATOR_THICKNESS,
  LOADING_THRESHOLD,
  OFF_SWITCH_GAP,
  ON_SWITCH_GAP,
  SLIDE_DURATION,
  SWITCH_BORDER_RADIUS,
  SWITCH_HEIGHT,
  SWITCH_PADDING,
  SWITCH_WIDTH,
  TEXT_MARGIN_LEFT,
  TEXT_MARGIN_RIGHT,
  THUMB_BORDER_RADIUS,
  THUMB_BORDER_WIDTH,
  THUMB_MARGIN,
  THUMB_SIZE,
  thumbOffset,
} from './constants';
import { getToggleColors, type ToggleVariant } from './getToggleColors';

/**
 * Takes the same path as a press, so the owner is asked here as well.
 */
export type ToggleRef = { toggle: () => void };

export type ToggleProps = {
  ref?: Ref<ToggleRef>;
  testID?: string;
  variant?: ToggleVariant;
  onText?: string;
  offText?: string;
  /**
   * Blocks presses and the ref, but a new isOn still moves the thumb.
   */
  disabled?: boolean;
  /** The state as its owner has confirmed it. The thumb follows every change of it. */
  isOn?: boolean;
  /**
   * Hides the text and blocks switching. The owner sets it during a wait and clears it at the end,
   * whether the switching worked or not.
   */
  loading?: boolean;
  /** Asked before the thumb moves; answering false keeps it where it is. */
  onToggle?: (isOn: boolean) => unknown;
  accessibilityLabel?: string;
};

const slideTo = (isOn: boolean) =>
  withTiming(thumbOffset(isOn), { duration: SLIDE_DURATION, easing: Easing.inOut(Easing.ease) });

export const Toggle = ({
  ref,
  testID,
  variant = 'installer',
  onText = 'On',
  offText = 'Off',
  disabled = false,
  isOn = false,
  loading = false,
  onToggle,
  accessibilityLabel,
}: ToggleProps) => {
  const { colors, components } = useTheme();
  const styles = components.toggleProperties[variant];
  // Chosen by the confirmed state, not by where the thumb is, so these colours don't change on the
  // press itself.
  const { switchBg, thumbBorderColor, textColor, thumbBg, loadingIndicatorColor } = getToggleColors(
    { isOn, disabled },
    styles,
  );
  // Starting on the side of the first isOn avoids a slide on mounting.
  const offset = useSharedValue(thumbOffset(isOn));
  const fade = useSharedValue(isOn ? 1 : 0);
  // Becomes true the first time the thumb and isOn are on different sides, and nothing sets it
  // back. Until then loading leaves the track empty, without a spinner.
  const [hasWaited, setHasWaited] = useState(false);

  // Runs during loading too, unlike the next effect, since a new isOn is an answer from the owner.
  useEffect(() => {
    fade.set(withTiming(isOn ? 1 : 0));
    offset.set(slideTo(isOn));
  }, [isOn, fade, offset]);

  // If the wait ends without a new state, the switching has failed, and the thumb comes back.
  useEffect(() => {
    if (!loading) offset.set(slideTo(isOn));
  }, [isOn, loading, offset]);

  // While the thumb isn't on the side of the confirmed state, the user waits for an answer.
  useAnimatedReaction(
    () => (isOn ? offset.get() < LOADING_THRESHOLD : offset.get() > LOADING_THRESHOLD),
    (isWaiting) => {
      // The reaction runs on the UI thread, while React state has to be set on the React Native
      // thread.
      if (isWaiting) scheduleOnRN(setHasWaited, true);
    },
    [isOn],
  );

  const toggle = () => {
    // The guards come before the question, so a blocked toggle never asks its owner. Only a
    // returned false refuses: undefined, a promise or a missing onToggle lets the thumb go.
    if (disabled || loading || onToggle?.(!isOn) === false) return;
    // The direction comes from isOn, so a second press before the answer asks for the same state
    // again. The owner has to answer with a new isOn or by ending a loading phase; otherwise
    // neither effect runs and the thumb stays ahead.
    offset.set(slideTo(!isOn));
  };
  // Without a dependency list the handle is renewed on each render, so the ref calls a toggle that
  // sees the current props.
  useImperativeHandle(ref, () => ({ toggle }));

  // A disabled track has one fixed colour; undefined leaves it to the fade below. The lookups
  // happen out here, so the animated style captures three colours instead of the whole palette.
  const fixedBackground = disabled ? colors[switchBg] : undefined;
  const offBackground = colors[styles.offBg];
  const onBackground = colors[styles.onBg];
  const trackColor = useAnimatedStyle(() => ({
    backgroundColor:
      fixedBackground ?? interpolateColor(fade.get(), [0, 1], [offBackground, onBackground]),
  }));
  const thumbPosition = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));

  return (
    <Touchable
      testID={testID}
      onPress={toggle}
      disabled={disabled || loading}
      hitSlop={10}
      accessibilityRole="switch"
      accessibilityLabel={accessibilityLabel}
      aria-checked={isOn}
      aria-busy={loading}
      style={{ width: SWITCH_WIDTH, borderRadius: SWITCH_BORDER_RADIUS }}
    >
      <AnimatedBox
        width={SWITCH_WIDTH}
        height={SWITCH_HEIGHT}
        borderRadius={SWITCH_BORDER_RADIUS}
        padding={SWITCH_PADDING}
        flexDirection="row"
        gap={isOn ? ON_SWITCH_GAP : OFF_SWITCH_GAP}
        style={trackColor}
      >
        <Box flex={1} alignItems={isOn ? 'flex-start' : 'flex-end'} justifyContent="center">
          {!loading && (
            <Text
              variant="finePrint"
              color={textColor}
              // A larger text would lie under the thumb.
              maxFontSizeMultiplier={1}
              marginLeft={TEXT_MARGIN_LEFT}
              marginRight={TEXT_MARGIN_RIGHT}
              testID={`${testID}-${isOn ? 'on' : 'off'}-text`}
            >
              {isOn ? onText : offText}
            </Text>
          )}
          {loading && hasWaited && (
            <LoadingIndicator
              testID={`${testID}-loading-indicator`}
              size={LOADING_INDICATOR_SIZE}
              thickness={LOADING_INDICATOR_THICKNESS}
              color={[loadingIndicatorColor]}
            />
          )}
        </Box>
      </AnimatedBox>
      <AnimatedBox
        testID={`${testID}-thumb`}
        position="absolute"
        top={THUMB_MARGIN}
        width={THUMB_SIZE}
        height={THUMB_SIZE}
        borderRadius={THUMB_BORDER_RADIUS}
        borderWidth={THUMB_BORDER_WIDTH}
        borderColor={thumbBorderColor}
        backgroundColor={thumbBg}
        style={thumbPosition}
      />
    </Touchable>
  );
};
