import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, StyleSheet, TouchableWithoutFeedback, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { keyboardEvents } from '@/core/utilities';
import { FadingBlur } from '@/platform/FadingBlur';
import { useLayer } from '@/platform/layers';
import { ModalHandler } from '@/shell/modals';
import { PressShield } from '@/ui-kit/primitives/PressShield';
import { Z_INDEX } from '@/ui-kit/sheet/constants';
import { PaletteTavelin } from './theme';

export const ANIMATION_DURATION = 350;
export const BACKDROP_OPACITY = 1;
export const GESTURE_VELOCITY_Y_THRESHOLD = 50;

export interface ModalContainerProps {
  children?: ReactNode;
  /** What a screen reader calls the modal. Without a name, a browser uses the modal's first heading. */
  name?: string;
  visible?: boolean;
  /** Changes when another modal takes over the same drawer. Presses are then ignored for a moment. */
  contentKey?: number;
  /** Runs when the drawer has slid out of sight. */
  onClosed?: () => void;
  onOpen?: () => void;
  /** Whether a fling or a tap on the backdrop may close the modal. */
  allowToCloseWithoutTapButton?: boolean;
  closeOnBackdrop?: boolean;
  androidBackButtonCallback?: () => void;
  borderRadius?: number;
  color?: string;
  animationDuration?: number;
  /** The drawer rises with the keyboard, but by this much less than the keyboard's height. */
  keyboardOffset?: number;
  disableBlur?: boolean;
}

const closeModal = () => ModalHandler.dismiss();

/** A drawer that slides up from the bottom edge over a darkened screen. */
export function ModalContainer({
  children,
  name,
  visible = false,
  contentKey = 0,
  onClosed,
  onOpen,
  allowToCloseWithoutTapButton = true,
  closeOnBackdrop = false,
  androidBackButtonCallback,
  borderRadius = 30,
  color = 'white',
  animationDuration = ANIMATION_DURATION,
  keyboardOffset = 0,
  disableBlur = false,
}: ModalContainerProps) {
  const [drawerHeight, setDrawerHeight] = useState(0);
  const position = useSharedValue(0);
  const backdropOpacity = useSharedValue(0);
  const keyboardShift = useKeyboardShift(keyboardOffset);
  const reportClosed = useEffectEvent(() => onClosed?.());

  useEffect(() => {
    onOpen?.();
  }, [onOpen]);

  useEffect(() => {
    if (!drawerHeight) return;
    const closed = () => reportClosed();
    const timing = { duration: animationDuration };
    backdropOpacity.set(withTiming(visible ? BACKDROP_OPACITY : 0, timing));
    position.set(
      withTiming(visible ? -drawerHeight : 0, timing, (finished) => {
        if (finished && !visible) scheduleOnRN(closed);
      }),
    );
  }, [visible, drawerHeight, animationDuration, backdropOpacity, position]);

  const leave = () => {
    if (closeOnBackdrop && allowToCloseWithoutTapButton) closeModal();
  };
  const onBack = () => {
    androidBackButtonCallback?.();
    closeModal();
  };
  const layer = useLayer({ kind: 'modal', isOpen: visible, onBack, onEscape: leave });

  const fling = Gesture.Pan()
    .withTestId('modal-fling')
    .activeOffsetY(30)
    .onEnd(({ velocityY }) => {
      if (velocityY > GESTURE_VELOCITY_Y_THRESHOLD && allowToCloseWithoutTapButton) {
        scheduleOnRN(closeModal);
      }
    });

  const Backdrop = disableBlur ? Animated.View : FadingBlur;
  const backdropStyle = useAnimatedStyle(() => ({ opacity: backdropOpacity.get() }));
  const drawerStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: position.get() - keyboardShift.get() }],
  }));

  return (
    <View ref={layer} style={styles.screen} pointerEvents={visible ? 'auto' : 'none'}>
      <Backdrop style={[StyleSheet.absoluteFill, backdropStyle]}>
        <View
          style={[StyleSheet.absoluteFill, disableBlur ? styles.plainBackdrop : styles.shade]}
        />
        <TouchableWithoutFeedback
          accessible={false}
          disabled={!closeOnBackdrop}
          onPress={leave}
          testID="modal-backdrop"
        >
          <View style={StyleSheet.absoluteFill} />
        </TouchableWithoutFeedback>
      </Backdrop>
      <Animated.View
        role="dialog"
        testID="modal-drawer"
        aria-label={name}
        aria-modal
        tabIndex={-1}
        onLayout={({ nativeEvent }) => setDrawerHeight(nativeEvent.layout.height)}
        style={[
          styles.drawer,
          {
            backgroundColor: color,
            borderTopLeftRadius: borderRadius,
            borderTopRightRadius: borderRadius,
          },
          drawerStyle,
        ]}
      >
        <GestureDetector gesture={fling}>
          <View>{children}</View>
        </GestureDetector>
      </Animated.View>
      {visible && <PressShield state={contentKey} before="closed" />}
    </View>
  );
}

/** How far the drawer has risen with the keyboard. */
function useKeyboardShift(keyboardOffset: number) {
  const shift = useSharedValue(0);

  useEffect(() => {
    const moveTo = (height: number) =>
      shift.set(withTiming(height, { duration: ANIMATION_DURATION, easing: Easing.elastic(0.6) }));
    const [showEvent, hideEvent] = keyboardEvents;
    const listeners = [
      Keyboard.addListener(showEvent, ({ endCoordinates }) =>
        moveTo(endCoordinates.height - keyboardOffset),
      ),
      Keyboard.addListener(hideEvent, () => moveTo(0)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [keyboardOffset, shift]);

  return shift;
}

const styles = StyleSheet.create({
  // An alert lies over an open sheet.
  screen: { ...StyleSheet.absoluteFill, overflow: 'hidden', zIndex: Z_INDEX + 1 },
  plainBackdrop: { backgroundColor: PaletteTavelin.black1000, opacity: 0.5 },
  // The shade and the light edge set the drawer off from a screen of its own colour.
  shade: { backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  drawer: {
    position: 'absolute',
    top: '100%',
    width: '100%',
    outlineWidth: 0,
    boxShadow: 'inset 0 1px 0 rgba(255, 255, 255, 0.1)',
  },
});
