import { BlurView } from 'expo-blur';
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';

export interface FadingBlurProps {
  /** The blur's place and its animated opacity. */
  style: ComponentProps<typeof Animated.View>['style'];
  children?: ReactNode;
}

/** A light, dark-tinted blur of what lies behind it, which can fade in and out. */
export function FadingBlur({ style, children }: FadingBlurProps) {
  return (
    <Animated.View style={style}>
      <BlurView tint="dark" intensity={20} style={StyleSheet.absoluteFill} />
      {children}
    </Animated.View>
  );
}
