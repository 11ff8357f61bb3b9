import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type LayoutChangeEvent, Platform, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { interpolate, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useNoClickAfterDrag } from '@/platform/draggedClicks';
import { AnimatedBox, Icon, Text, Touchable } from '@/ui-kit';

const ANIMATION_DURATION = 400;
/** Points a second: a faster release changes the panel however short the drag was. */
const SCROLL_SPEED_THRESHOLD = 500;
/** The share of the height that a slower drag has to cover to change the panel. */
const VISIBILITY_THRESHOLD = 0.3;
const HIDDEN_SCALE = 0.6;
const TOUCH_SLOP = 10;

/** 0 is the upper panel, 1 the lower. */
export type SliderPanel = 0 | 1;

export type AnimatedSliderRef = { toggleChildVisibility: () => SliderPanel };

type Props = {
  ref?: Ref<AnimatedSliderRef>;
  testID: string;
  children: [upper: ReactNode, lower: ReactNode];
  footerText: string;
  /** The hidden upper panel is moved up by its own height less these points. */
  topHideMargin?: number;
  onActiveChildChange?: (panel: SliderPanel) => void;
};

const otherThan = (panel: SliderPanel): SliderPanel => {
  'worklet';
  return panel === 0 ? 1 : 0;
};

/** Keeps the finger, the keyboard and screen readers from reaching the hidden panel. */
const reach = (isShown: boolean) => ({
  'aria-hidden': !isShown,
  pointerEvents: isShown ? ('auto' as const) : ('none' as const),
  ...(Platform.OS === 'web' && { inert: !isShown }),
});

/** Shows the lower of two panels, until the user drags the upper one down or the owner toggles them. */
export function AnimatedSlider({
  ref,
  testID,
  children: [upper, lower],
  footerText,
  topHideMargin = 0,
  onActiveChildChange,
}: Props) {
  const [shown, setShown] = useState<SliderPanel>(1);
  const active = useSharedValue<SliderPanel>(1);
  /** The active panel's number, or a value between 0 and 1 while the panels move. */
  const slide = useSharedValue(1);
  const height = useSharedValue(0);
  const upperHeight = useSharedValue(0);
  const area = useRef<View>(null);
  useNoClickAfterDrag(area);

  const arrive = (panel: SliderPanel) => {
    setShown(panel);
    onActiveChildChange?.(panel);
  };

  const toggleChildVisibility = () => {
    const panel = otherThan(active.get());
    active.set(panel);
    slide.set(withTiming(panel, { duration: ANIMATION_DURATION }));
    arrive(panel);
    return panel;
  };
  useImperativeHandle(ref, () => ({ toggleChildVisibility }));

  const drag = Gesture.Pan()
    .withTestId('animated-slider-gesture-pan')
    // Sideways drags are left to the panels' content.
    .activeOffsetY([-TOUCH_SLOP, TOUCH_SLOP])
    .failOffsetX([-2 * TOUCH_SLOP, 2 * TOUCH_SLOP])
    .onUpdate(({ translationY }) => {
      if (!height.get()) return;
      slide.set(Math.min(1, Math.max(0, active.get() - translationY / height.get())));
    })
    .onEnd(({ translationY, velocityY }, isReleased) => {
      const way = active.get() === 1 ? translationY : -translationY;
      const isEnough =
        Math.abs(velocityY) > SCROLL_SPEED_THRESHOLD || way > VISIBILITY_THRESHOLD * height.get();
      if (isReleased && way > 0 && isEnough) {
        active.set(otherThan(active.get()));
        scheduleOnRN(arrive, active.get());
      }
      slide.set(withTiming(active.get()));
    });

  const upperMotion = useAnimatedStyle(() => ({
    opacity: 1 - slide.get(),
    transform: [
      { translateY: (topHideMargin - upperHeight.get()) * slide.get() },
      { scale: interpolate(slide.get(), [0, 1], [1, HIDDEN_SCALE]) },
    ],
  }));
  const lowerMotion = useAnimatedStyle(() => ({
    opacity: slide.get(),
    transform: [
      { translateY: upperHeight.get() * (1 - slide.get()) },
      { scale: interpolate(slide.get(), [0, 1], [HIDDEN_SCALE, 1]) },
    ],
  }));
  const footerFade = useAnimatedStyle(() => ({ opacity: 1 - slide.get() }));

  const heightOf = ({ nativeEvent }: LayoutChangeEvent) => nativeEvent.layout.height;

  return (
    <GestureDetector gesture={drag} touchAction="pan-x">
      <View style={styles.slider} collapsable={false}>
        <View
          ref={area}
          testID={testID}
          onLayout={(event) => height.set(heightOf(event))}
          style={styles.slider}
        >
          <AnimatedBox
            testID={`${testID}-child-0`}
            flex={1}
            onLayout={(event) => upperHeight.set(heightOf(event))}
            style={upperMotion}
            {...reach(shown === 0)}
          >
            {upper}
          </AnimatedBox>
          <AnimatedBox
            testID={`${testID}-child-1`}
            style={[StyleSheet.absoluteFill, lowerMotion]}
            {...reach(shown === 1)}
          >
            {lower}
          </AnimatedBox>
          <AnimatedBox
            alignSelf="center"
            marginBottom={25}
            style={footerFade}
            {...reach(shown === 0)}
          >
            <Touchable
              testID={`${testID}-footer`}
              onPress={toggleChildVisibility}
              style={styles.footer}
            >
              <Icon testID="arrow-up-icon" name="arrowUp" color="neutral.000" size={24} />
              <Text variant="secondaryContentText" color="neutral.000">
                {footerText}
              </Text>
            </Touchable>
          </AnimatedBox>
        </View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  slider: { flex: 1 },
  footer: { alignItems: 'center' },
});
