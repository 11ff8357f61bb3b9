import type { ReactNode } from 'react';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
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
import { useLayer } from '@/platform/layers';
import { AnimatedBox, Box, PressShield } from '../primitives';
import { type ColorToken, useTheme } from '../theme';
import { Backdrop } from './Backdrop';
import {
  BORDER_RADIUS,
  CLAMP,
  DEFAULT_BOTTOM_SAFE_AREA,
  EASING_DURATION,
  INITIAL_HEIGHT,
  OPENED_SHEET_POSITION,
  SETTLE_DURATION,
  SHEET_BOTTOM_POSITION,
  TOUCH_SLOP,
  Z_INDEX,
} from './constants';
import { SheetTitleContext } from './sheetTitle';
import { useKeyboardHeight } from './useKeyboardHeight';
import { useAnimatedLayout } from './useLayout';

export type SheetProps = {
  isOpen: boolean;
  /** Changes with the sheet's content. New content takes no press in its first moment. */
  contentKey?: number;
  /** What a screen reader calls the sheet. Without a name, it reads the header's title. */
  name?: string;
  onClose?: () => void;
  withBackdrop?: boolean;
  backgroundColor?: ColorToken;
  /** How far a finger moves before it drags. */
  touchSlop?: number;
  /** How long the sheet takes to spring back or slide out after a drag. */
  settleDuration?: number;
  risesWithKeyboard?: boolean;
  backdropTestID?: string;
  children?: ReactNode;
  testID?: string;
};

const easing = Easing.bezier(0.42, 0, 0.58, 1);
const slideIn = SlideInDown.duration(EASING_DURATION).easing(easing);
const slideOut = SlideOutDown.duration(EASING_DURATION).easing(easing);
const ignore = () => {};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: Z_INDEX },
  // The panel takes the focus when it opens. The backdrop shows that better than a ring around it.
  panel: { outlineWidth: 0 },
});

const Sheet = ({
  isOpen,
  contentKey = 0,
  name,
  onClose = ignore,
  withBackdrop = true,
  backgroundColor,
  touchSlop = TOUCH_SLOP,
  settleDuration: duration = SETTLE_DURATION,
  risesWithKeyboard = true,
  backdropTestID,
  children,
  testID,
}: SheetProps) => {
  const { sheetProperties } = useTheme().components;
  const { bottom } = useSafeAreaInsets();
  const dragOffset = useSharedValue(OPENED_SHEET_POSITION);
  const keyboardHeight = useKeyboardHeight();
  const content = useAnimatedLayout({ x: 0, y: 0, width: 0, height: INITIAL_HEIGHT });
  const [title, setTitle] = useState<string>();
  const layer = useLayer({ kind: 'sheet', isOpen, onBack: onClose, blocks: withBackdrop });

  useEffect(() => {
    if (isOpen) dragOffset.set(OPENED_SHEET_POSITION);
  }, [isOpen, dragOffset]);

  // When the user drags the top content away, the sheet rises again with the content beneath.
  useEffect(() => {
    if (contentKey) dragOffset.set(withTiming(OPENED_SHEET_POSITION, { duration }));
  }, [contentKey, dragOffset, duration]);

  const drag = Gesture.Pan()
    .minDistance(touchSlop)
    .onChange(({ changeY }) => {
      const next = dragOffset.get() + changeY;
      dragOffset.set(
        next > OPENED_SHEET_POSITION ? next : withTiming(Math.max(-CLAMP, next), { duration }),
      );
    })
    .onEnd(() => {
      const height = content.height.get();
      if (dragOffset.get() < height / 3) {
        dragOffset.set(withTiming(OPENED_SHEET_POSITION, { duration }));
        return;
      }
      dragOffset.set(
        withTiming(height, { duration }, (isDown) => {
          if (isDown) scheduleOnRN(onClose);
        }),
      );
    });

  const position = useAnimatedStyle(() => {
    const rise = risesWithKeyboard ? keyboardHeight.get() : 0;
    return {
      transform: [{ translateY: dragOffset.get() - rise }],
      paddingBottom: rise > 0 ? bottom || DEFAULT_BOTTOM_SAFE_AREA : 0,
    };
  });

  const sheet = (
    <>
      {withBackdrop && <Backdrop testID={backdropTestID} onPress={onClose} />}
      {/* The slide has a box of its own, so that it starts from wherever the drag left the panel. */}
      <AnimatedBox
        entering={slideIn}
        exiting={slideOut}
        position="absolute"
        bottom={SHEET_BOTTOM_POSITION}
        width="100%"
        pointerEvents="box-none"
      >
        <GestureDetector gesture={drag}>
          <AnimatedBox
            testID={testID}
            backgroundColor={backgroundColor ?? sheetProperties.backgroundColor}
            borderTopLeftRadius={BORDER_RADIUS}
            borderTopRightRadius={BORDER_RADIUS}
            style={[position, styles.panel]}
            role="dialog"
            aria-label={name || title}
            aria-modal={withBackdrop}
            tabIndex={-1}
            onAccessibilityEscape={onClose}
          >
            <Box flex={1} onLayout={content.onLayout}>
              <SheetTitleContext value={setTitle}>{children}</SheetTitleContext>
            </Box>
          </AnimatedBox>
        </GestureDetector>
      </AnimatedBox>
      {withBackdrop && <PressShield state={contentKey} before="closed" />}
    </>
  );
  return (
    <View
      ref={layer}
      accessibilityViewIsModal={isOpen && withBackdrop}
      pointerEvents="box-none"
      style={styles.layer}
    >
      {isOpen && sheet}
    </View>
  );
};

export default Sheet;
