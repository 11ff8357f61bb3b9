import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { PaletteTavelin } from './theme';

interface CustomLinearGradientProps {
  /** Without an `angle`, the first colour stands at the top. */
  colors?: readonly [string, string, ...string[]];
  /** Direction in degrees, clockwise from upwards: 180 runs down, 135 to the lower right corner. */
  angle?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function CustomLinearGradient({
  colors = [PaletteTavelin.black100, PaletteTavelin.black200],
  angle = 180,
  style,
  children,
}: CustomLinearGradientProps) {
  const radians = (angle * Math.PI) / 180;
  const x = Math.sin(radians) / 2;
  const y = -Math.cos(radians) / 2;
  return (
    <LinearGradient
      colors={colors}
      start={{ x: 0.5 - x, y: 0.5 - y }}
      end={{ x: 0.5 + x, y: 0.5 + y }}
      style={style}
    >
      {children}
    </LinearGradient>
  );
}
