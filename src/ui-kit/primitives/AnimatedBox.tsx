import type { ComponentProps, ComponentType } from 'react';
import Animated from 'react-native-reanimated';
import { Box, type BoxProps } from './Box';

type AnimatedViewProps = ComponentProps<typeof Animated.View>;

export type AnimatedBoxProps = Omit<BoxProps, 'style'> &
  Pick<AnimatedViewProps, 'style' | 'animatedProps' | 'entering' | 'exiting' | 'layout'>;

export const AnimatedBox = Animated.createAnimatedComponent(Box) as ComponentType<AnimatedBoxProps>;
