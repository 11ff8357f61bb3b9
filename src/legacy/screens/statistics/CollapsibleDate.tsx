/*
 * Draws a title whose size and position follow the scroll offset while its text cross-fades on its
 * own timer. Layout callbacks store the widths of the text and its container in shared values, and
 * the animated style combines them with `scrollPosition`. A new `date` first fades the old text
 * out, then replaces it, then fades in.
 */
import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { styles as shared } from '@/legacy/components/cards/styles';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';

const HEADER_ANIMATION_SCROLL_THRESHOLD = 200;
const MAX_FONT_SIZE = 1;
const MIN_FONT_SIZE = 0.7;
const MIN_TRANSLATE_X = 0;
export const OPACITY_ANIMATION_DURATION = 150;

/**
 * Moves linearly between the two values and holds the end value outside 0 to 200. At a scroll of
 * 100 the font scale is 1 + 0.5 * (0.7 - 1) = 0.85.
 */
function ramp(scroll: number, atTop: number, scrolled: number): number {
  'worklet';
  const progress = Math.min(Math.max(scroll / HEADER_ANIMATION_SCROLL_THRESHOLD, 0), 1);
  return atTop + progress * (scrolled - atTop);
}

export function mapFontsize(scroll: number): number {
  'worklet';
  return ramp(scroll, MAX_FONT_SIZE, MIN_FONT_SIZE);
}

/**
 * A text 100 wide in a container of 300 ends 100 to the right, which centres it, since scaling
 * keeps its middle in place.
 */
export function mapTranslateX(textWidth: number, containerWidth: number, scroll: number): number {
  'worklet';
  return ramp(scroll, MIN_TRANSLATE_X, (containerWidth - textWidth) / 2);
}

interface CollapsibleDateProps {
  date: string;
  scrollPosition: SharedValue<number>;
  style?: StyleProp<ViewStyle>;
}

/** The period's title. It shrinks towards the centre as the page scrolls, and fades to a new text. */
export function CollapsibleDate({ date, scrollPosition, style }: CollapsibleDateProps) {
  const [shown, setShown] = useState(date);
  const textWidth = useSharedValue(0);
  const containerWidth = useSharedValue(0);
  const opacity = useSharedValue(1);

  // Runs again after the swap, when `shown` equals `date`, and that second run fades the text in.
  useEffect(() => {
    const isCurrent = shown === date;
    opacity.set(withTiming(isCurrent ? 1 : 0, { duration: OPACITY_ANIMATION_DURATION }));
    if (isCurrent) return;
    const swap = setTimeout(() => setShown(date), OPACITY_ANIMATION_DURATION);
    // If the date changes again during the fade, the pending swap is dropped, so an outdated text
    // is not put in.
    return () => clearTimeout(swap);
  }, [date, shown, opacity]);

  const motion = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [
      { translateX: mapTranslateX(textWidth.get(), containerWidth.get(), scrollPosition.get()) },
      { scale: mapFontsize(scrollPosition.get()) },
    ],
  }));

  return (
    <View
      onLayout={({ nativeEvent }) => containerWidth.set(nativeEvent.layout.width)}
      style={[styles.line, style]}
    >
      <Animated.Text
        numberOfLines={2}
        maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER}
        onLayout={({ nativeEvent }) => textWidth.set(nativeEvent.layout.width)}
        style={[shared.date, styles.date, motion]}
        testID="collapsible-date"
      >
        {shown}
      </Animated.Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { width: '100%', minHeight: 24, flexDirection: 'row' },
  date: { flexShrink: 1 },
});
