/*
 * Caps the height of a sheet's content at the room between the safe areas, less the keyboard where
 * that covers the window. The keyboard's height is a shared value read inside an animated style,
 * so the cap follows it without a render.
 */
import { Platform, useWindowDimensions } from 'react-native';
import { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AnimatedBox, type AnimatedBoxProps } from '../primitives';
import { HORIZONTAL_PADDING, KEYBOARD_OFFSET } from './constants';
import { useKeyboardHeight } from './useKeyboardHeight';

export type ContainerProps = Omit<AnimatedBoxProps, 'maxHeight'> & { maxHeight?: number };

export const Container = ({
  style,
  maxHeight = Number.POSITIVE_INFINITY,
  ...boxProps
}: ContainerProps) => {
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const keyboardHeight = useKeyboardHeight();
  const room = height - top - bottom;

  const withinRoom = useAnimatedStyle(() => {
    const keyboard = keyboardHeight.get();
    // The window of a browser ends above the keyboard already.
    const isCovered = keyboard > 0 && Platform.OS !== 'web';
    // With a window of 844, insets of 47 and 34 and a keyboard of 300 on Android, room is 763 and
    // the cap 763 - 300 - 40 = 423. A smaller maxHeight wins.
    return { maxHeight: Math.min(maxHeight, isCovered ? room - keyboard - KEYBOARD_OFFSET : room) };
  });

  return (
    <AnimatedBox
      flex={1}
      paddingHorizontal={HORIZONTAL_PADDING}
      style={[withinRoom, style]}
      {...boxProps}
    />
  );
};
