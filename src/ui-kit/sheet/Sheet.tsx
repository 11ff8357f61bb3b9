import type { ReactNode } from 'react';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import {
  Easing,
  SlideInDown,
  SlideOutDown,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { AnimatedBox, Box } from '../primitives';
import { useTheme } from '../theme';
import { Backdrop } from './Backdrop';
import {
  BORDER_RADIUS,
  CLAMP,
  DEFAULT_BOTTOM_SAFE_AREA,
  EASING_DURATION,
  INITIAL_HEIGHT,
  OPENED_SHEET_POSITION,
  SHEET_BOTTOM_POSITION,
  TOUCH_SLOP,
  Z_INDEX,
} from './constants';
import { useKeyboardHeight } from './useKeyboardHeight';
import { useAnimatedLayout } from './useLayout';
import { useModalFocus } from './useModalFocus';

export type SheetProps = {
  isOpen: boolean;
  onClose?: () => void;
  withBackdrop?: boolean;
  children?: ReactNode;
  testID?: string;
};

const easing = Easing.bezier(0.42, 0, 0.58, 1);
const slideIn = SlideInDown.duration(EASING_DURATION).easing(easing);
const slideOut = SlideOutDown.duration(EASING_DURATION).easing(easing);
const ignore = () => {};

const styles = StyleSheet.create({
  // It takes the focus when it opens, and its backdrop shows that better than a ring.
  panel: { outlineWidth: 0 },
});

const Sheet = ({ isOpen, onClose = ignore, withBackdrop = true, children, testID }: SheetProps) => {
  const { backgroundColor } = useTheme().components.sheetProperties;
  const { bottom } = useSafeAreaInsets();
  const dragOffset = useSharedValue(OPENED_SHEET_POSITION);
  const keyboardHeight = useKeyboardHeight();
  const content = useAnimatedLayout({ x: 0, y: 0, width: 0, height: INITIAL_HEIGHT });
  const panel = useModalFocus(isOpen, onClose);

  useEffect(() => {
    if (isOpen) dragOffset.set(OPENED_SHEET_POSITION);
  }, [isOpen, dragOffset]);

  const drag = Gesture.Pan()
    .minDistance(TOUCH_SLOP)
    .onChange(({ changeY }) => {
      const next = dragOffset.get() + changeY;
      dragOffset.set(next > OPENED_SHEET_POSITION ? next : withTiming(Math.max(-CLAMP, next)));
    })
    .onEnd(() => {
      const height = content.height.get();
      if (dragOffset.get() < height / 3) {
        dragOffset.set(withTiming(OPENED_SHEET_POSITION));
        return;
      }
      dragOffset.set(
        withTiming(height, undefined, (isDown) => {
          if (isDown) scheduleOnRN(onClose);
        }),
      );
    });

  const position = useAnimatedStyle(() => ({
    transform: [{ translateY: dragOffset.get() - keyboardHeight.get() }],
    paddingBottom: keyboardHeight.get() > 0 ? bottom || DEFAULT_BOTTOM_SAFE_AREA : 0,
  }));

  if (!isOpen) return <Box />;
  return (
    <>
      {withBackdrop && <Backdrop onPress={onClose} />}
      {/* The slide has a box of its own, so that it starts from wherever the drag left the panel. */}
      <AnimatedBox
        entering={slideIn}
        exiting={slideOut}
        position="absolute"
        bottom={SHEET_BOTTOM_POSITION}
        width="100%"
        zIndex={Z_INDEX}
        pointerEvents="box-none"
      >
        <GestureDetector gesture={drag}>
          <AnimatedBox
            ref={panel}
            testID={testID}
            backgroundColor={backgroundColor}
            borderTopLeftRadius={BORDER_RADIUS}
            borderTopRightRadius={BORDER_RADIUS}
            style={[position, styles.panel]}
            role="dialog"
            aria-modal
            onAccessibilityEscape={onClose}
          >
            <Box flex={1} onLayout={content.onLayout}>
              {children}
            </Box>
          </AnimatedBox>
        </GestureDetector>
      </AnimatedBox>
    </>
  );
};

export default Sheet;
