/*
 * Shows a sentence and, when the text changes, fades the old one out before fading the new one in.
 * The sentence on screen is held in state apart from the prop, so the old words stay until the
 * opacity has reached zero. Each half takes a second.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

const FADE = { duration: 1000 };

/**
 * The text style and the exported height share these two numbers: 2 lines * 25 * 1.2 gives 60
 * points.
 */
const LINE_HEIGHT = 25;
const MAX_FONT_SCALE = 1.2;
/** Room for two lines at any font scale, so that nothing below moves when the sentence changes. */
export const ANIMATED_TEXT_HEIGHT = 2 * LINE_HEIGHT * MAX_FONT_SCALE;

/** A sentence that fades over into the next one. */
export function AnimatedText({ text }: { text: string }) {
  const [shown, setShown] = useState(text);
  const opacity = useSharedValue(1);
  const fade = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  useEffect(() => {
    opacity.set(
      withTiming(0, FADE, (finished) => {
        // A newer text restarts the fade and cancels this one, which then ends unfinished and must
        // not put its outdated sentence on screen.
        if (!finished) return;
        // The callback runs on the UI thread, so React state has to be set through the RN thread.
        scheduleOnRN(setShown, text);
        opacity.set(withTiming(1, FADE));
      }),
    );
  }, [opacity, text]);

  return (
    <Animated.View style={[styles.container, fade]}>
      <Text
        numberOfLines={2}
        maxFontSizeMultiplier={MAX_FONT_SCALE}
        style={styles.text}
        testID="panel-status-text"
      >
        {shown}
      </Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  container: { height: ANIMATED_TEXT_HEIGHT, justifyContent: 'center' },
  text: {
    ...TextStyles.body,
    color: PaletteTavelin.white100,
    lineHeight: LINE_HEIGHT,
    textAlign: 'center',
  },
});
