/*
 * Draws a decorative gauge around a house as one SVG, hidden from screen readers. The gauge's
 * ticks are computed from their place on the arc, while the house and bolt are fixed paths around
 * the same origin, the gauge's centre.
 */
import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Defs, G, Path, RadialGradient, Stop } from 'react-native-svg';
import { box } from '@/legacy/components/pictures/drawing';
import { PaletteTavelin } from '@/legacy/components/theme';

const { blue700, gray600, gray1900, orange300, white100 } = PaletteTavelin;

/**
 * 41 ticks leave 40 steps over 240 degrees, or 6 degrees each. Places 0 to 29 are lit, and place
 * 32 marks the limit at 72 degrees right of the top.
 */
const TICKS = 41;
const SWEEP = 240;
const LIT = 29;
const LIMIT = 32;

/**
 * Angles start at the top and grow clockwise; the cosine is negated because y points down in SVG.
 * Place 20 has angle 0 and gives a line from 0 -124 to 0 -138.
 */
function tick(place: number, from = 124, to = 138): string {
  const angle = ((place / (TICKS - 1) - 0.5) * SWEEP * Math.PI) / 180;
  const at = (radius: number) => `${Math.sin(angle) * radius} ${-Math.cos(angle) * radius}`;
  return `M${at(from)}L${at(to)}`;
}

const ticksWhere = (matches: (place: number) => boolean) =>
  Array.from({ length: TICKS }, (_, place) => (matches(place) ? tick(place) : '')).join('');

const HOUSE = 'M-72-4 0-66 72-4M-56-17V68M56-17V68M30-40V-58H44V-28M-84 68H84M10 68V22H36V68';
const WINDOW = box(-36, 22, 26, 24, 3);
const BOLT = 'M3-34-9-15H0L-3-2 9-21H0z';

/** A house in a gauge whose light stops short of the limit. */
export function WelcomePicture() {
  // A unique id keeps the gradient of one picture from being mixed up with another's.
  const glow = useId();
  return (
    <View aria-hidden style={styles.layer}>
      <Svg width="100%" height="100%" viewBox="-195 -195 390 360" fill="none">
        <Defs>
          <RadialGradient id={glow}>
            <Stop offset={0} stopColor={blue700} stopOpacity={0.22} />
            <Stop offset={1} stopColor={blue700} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Circle r={165} fill={`url(#${glow})`} />
        <G strokeWidth={3} strokeLinecap="round">
          <Path d={ticksWhere((place) => place <= LIT)} stroke={blue700} />
          <Path d={ticksWhere((place) => place > LIT && place !== LIMIT)} stroke={gray1900} />
          <Path d={tick(LIMIT, 114, 148)} stroke={orange300} />
        </G>
        <G strokeWidth={1.5} strokeLinecap="round" strokeLinejoin="round">
          <Path d={HOUSE} stroke={white100} />
          <Path d={WINDOW} stroke={gray600} fill={blue700} fillOpacity={0.3} />
          <Path d={BOLT} stroke={blue700} />
        </G>
      </Svg>
    </View>
  );
}

/**
 * Fills its parent without taking part in its layout, and lets touches through.
 */
const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
