/*
 * Draws signal strength as a dot below three arcs, lighting more of them the stronger the signal
 * is.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { PaletteTavelin } from '@/legacy/components/theme';

export const NetworkStrength = { WEAK: 'WEAK', MODERATE: 'MODERATE', STRONG: 'STRONG' } as const;
export type NetworkStrength = keyof typeof NetworkStrength;

/**
 * From the innermost arc to the outermost. The order matters, since arcs are lit by their index.
 */
const arcs = [
  'M6.8 13.1a4.5 4.5 0 0 1 6.4 0',
  'M4 10.25a8.5 8.5 0 0 1 12 0',
  'M1.2 7.4a12.5 12.5 0 0 1 17.6 0',
];

/**
 * How many arcs are lit. For 'MODERATE' it is 2, so the arcs at 0 and 1 are white and the one at 2
 * is grey. `Partial` makes callers handle a strength that isn't listed.
 */
const litArcs: Partial<Record<string, number>> = { WEAK: 1, MODERATE: 2, STRONG: 3 };

interface WifiIconProps {
  strength: string;
  size: number;
  styles?: StyleProp<ViewStyle>;
}

/** How well the panel receives a network. For an unknown strength it draws nothing. */
export function WifiIcon({ strength, size, styles }: WifiIconProps) {
  const lit = litArcs[strength];
  if (!lit) return null;
  return (
    <Svg width={size} height={size} viewBox="0 0 20 20" fill="none" style={styles}>
      <Circle cx={10} cy={16.5} r={1.25} fill={PaletteTavelin.white100} />
      {arcs.map((arc, index) => (
        <Path
          key={arc}
          d={arc}
          stroke={index < lit ? PaletteTavelin.white100 : PaletteTavelin.gray1900}
          strokeWidth={2}
          strokeLinecap="round"
        />
      ))}
    </Svg>
  );
}
