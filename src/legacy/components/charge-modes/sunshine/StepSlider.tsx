/*
 * Turns touches and key presses into the index of a mark and animates the thumb to it. `progress`
 * holds the index and is the single source for the position: `offset` is derived from it, and the
 * green fill and the thumb both follow `offset`. Touches are handled in worklets, and the caller
 * hears of the result only when the gesture ends, whereas a step by key or screen reader is
 * reported at once.
 */
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { scheduleOnRN } from 'react-native-worklets';
import { adjustable } from '@/legacy/components/adjustable';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { haptics } from '@/platform/haptics';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { CONTENT_WIDTH } from '../measures';

export const MARK_WIDTH = 8;
/**
 * On narrow content the track gives way: a content width of 280 makes it 272 instead of 290.
 */
export const SLIDER_WIDTH = Math.min(290, CONTENT_WIDTH - MARK_WIDTH);
const SLIDER_HEIGHT = 5;
const OUTER_SLIDER_THUMB_DIMENSION = 18;
const INNER_SLIDER_THUMB_DIMENSION = 7;
const SLIDER_GREEN_COLOR = '#0D9C38';
const SLIDER_GRAY_COLOR = '#5A5A5A';
const MARK_TEXT_COLOR = '#979797';
const LABEL_WIDTH = 40;
/** How far the touch area reaches beyond the thin track: below it, over the labels. */
const REACH = { top: 20, side: 20, bottom: 55 };

interface StepSliderProps {
  name: string;
  /** The label of each position. */
  steps: readonly string[];
  /**
   * Sets the thumb's place on the first render, and later only the value announced by
   * `adjustable`. To move the thumb from outside, mount the slider anew with another key.
   */
  value: number;
  /** Called after a drag, a tap or a key press. */
  onComplete: (value: number) => void;
}

/** A slider whose thumb snaps from mark to mark. */
export function StepSlider({ name, steps, value, onComplete }: StepSliderProps) {
  const last = steps.length - 1;
  // Needs at least two steps, since one would mean dividing by 0. Five steps on a track of 290 are
  // 72.5 apart.
  const stepWidth = SLIDER_WIDTH / last;
  // Rounds to the nearest mark and stays on the track: with five steps, 4.6 becomes 4 and -0.7
  // becomes 0. It's marked as a worklet because `follow` calls it during a gesture.
  const within = (index: number) => {
    'worklet';
    return Math.min(Math.max(Math.round(index), 0), last);
  };
  const progress = useSharedValue(within(value));
  // The index jumps, but the position takes 120 ms to catch up, which makes the snapping look
  // smooth.
  const offset = useDerivedValue(() => withTiming(progress.get() * stepWidth, { duration: 120 }));
  const filled = useAnimatedStyle(() => ({ width: offset.get() }));
  const thumbPlace = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));

  // `x` counts from the edge of the touch area, which begins 20 before the track. On a track of
  // 290 with five steps, x = 170 gives 150 / 72.5 = 2.07, so mark 2. Leaving early on an unchanged
  // index limits the haptics to one notch for each change of mark, however many updates arrive.
  const follow = ({ x }: { x: number }) => {
    'worklet';
    const index = within((x - REACH.side) / stepWidth);
    if (index === progress.get()) return;
    progress.set(index);
    scheduleOnRN(haptics.notch);
  };
  // `onBegin` already moves the thumb on touch down, so a tap needs no drag. `onFinalize` also
  // runs when the pan never became active, which is how a tap gets reported.
  const gesture = Gesture.Pan()
    .withTestId('step-slider')
    .minDistance(2)
    .onBegin(follow)
    .onUpdate(follow)
    .onFinalize(() => scheduleOnRN(onComplete, progress.get()));

  // At either end the index stays put, but it is still reported: a step of 1 from index 4 of five
  // marks gives 4 again.
  const step = (by: number) => {
    const index = within(progress.get() + by);
    progress.set(index);
    onComplete(index);
  };

  return (
    <GestureDetector gesture={gesture}>
      <View style={styles.reach} collapsable={false}>
        <View style={styles.track}>
          <Animated.View style={[styles.filled, filled]} />
          {steps.map((label, index) => (
            <SliderMark key={label} label={label} x={index * stepWidth} hasNotch={index > 0} />
          ))}
          <Animated.View style={[styles.thumbPlace, thumbPlace]}>
            <View
              {...adjustable({ name, values: steps, index: within(value), onStep: step })}
              style={styles.thumb}
            >
              <View style={styles.thumbDot} />
            </View>
          </Animated.View>
        </View>
      </View>
    </GestureDetector>
  );
}

/**
 * `x` is the mark's centre, so the label starts half its width earlier: 145 gives a left of 125.
 * Marks are hidden from screen readers because the thumb already announces the values.
 */
function SliderMark({ label, x, hasNotch }: { label: string; x: number; hasNotch: boolean }) {
  return (
    <View aria-hidden style={[styles.mark, { left: x - LABEL_WIDTH / 2 }]}>
      <View style={styles.notch}>{hasNotch && <CurveBorder />}</View>
      <Text maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.label}>
        {label}
      </Text>
    </View>
  );
}

/** Cuts the track into pieces with round ends. */
const CurveBorder = () => (
  <Svg width={11} height={6}>
    <Path d="M0 0H11Q8 3 11 6H0Q3 3 0 0z" fill={PaletteTavelin.black500} />
  </Svg>
);

const round = (size: number) => ({ width: size, height: size, borderRadius: size / 2 });
const bar = { height: SLIDER_HEIGHT, borderRadius: SLIDER_HEIGHT / 2 };

/**
 * The touch area takes back its padding with negative margins, so it can overlap its neighbours
 * without pushing them away. At the top it takes back only half, which leaves 10 of the 20. The
 * thumb's offsets of -9 and (5 - 18) / 2 = -6.5 centre it on its mark and on the track.
 */
const styles = StyleSheet.create({
  reach: {
    width: SLIDER_WIDTH + 2 * REACH.side,
    marginTop: -REACH.top / 2,
    marginHorizontal: -REACH.side,
    marginBottom: -REACH.bottom,
    paddingTop: REACH.top,
    paddingHorizontal: REACH.side,
    paddingBottom: REACH.bottom,
    cursor: 'pointer',
  },
  track: { ...bar, backgroundColor: SLIDER_GRAY_COLOR },
  filled: { ...bar, backgroundColor: SLIDER_GREEN_COLOR },
  mark: { position: 'absolute', top: -0.5, width: LABEL_WIDTH, alignItems: 'center' },
  notch: { height: 6, marginBottom: 15 },
  label: { ...TextStyles.body, lineHeight: 18, color: MARK_TEXT_COLOR, textAlign: 'center' },
  thumbPlace: {
    position: 'absolute',
    left: -OUTER_SLIDER_THUMB_DIMENSION / 2,
    top: (SLIDER_HEIGHT - OUTER_SLIDER_THUMB_DIMENSION) / 2,
  },
  thumb: {
    ...round(OUTER_SLIDER_THUMB_DIMENSION),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: PaletteTavelin.white100,
  },
  thumbDot: { ...round(INNER_SLIDER_THUMB_DIMENSION), backgroundColor: SLIDER_GREEN_COLOR },
});
