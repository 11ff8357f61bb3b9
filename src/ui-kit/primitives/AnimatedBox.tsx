import type { ComponentType } from 'react';
import type { ViewStyle } from 'react-native';
import Animated, { type AnimatedProps } from 'react-native-reanimated';
import { Box, type BoxProps } from './Box';

type Motion = Pick<
  AnimatedProps<{ style?: ViewStyle }>,
  'style' | 'animatedProps' | 'entering' | 'exiting' | 'layout'
>;

export type AnimatedBoxProps = Omit<BoxProps, 'style'> & Motion;

// With the library's own type for an animated box, which has a hundred properties, the type check
// takes half a minute longer.
const plain = Box as unknown as ComponentType<object>;

export const AnimatedBox = Animated.createAnimatedComponent(
  plain,
) as unknown as ComponentType<AnimatedBoxProps>;
