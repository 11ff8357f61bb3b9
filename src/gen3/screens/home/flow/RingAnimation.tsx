/*
 * Draws a glowing ring from two gradient-filled circles and lays three dotted circles over it,
 * which turn as one group. The turning waits until the app has been idle once after mounting, and
 * the ref's handle can halt it and let it go on. Both conditions reach only the rotation's rate,
 * so ring and dots stay visible while nothing moves.
 */
import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Defs, RadialGradient, Stop } from 'react-native-svg';
import { whenIdle } from '@/platform/idle';
import { Turning } from './Turning';

export const RING_COLOR = '#2a93fe';
const ROTATION_DURATION = 45_000;
const SCALE = 0.97;
const ROWS_OF_PARTICLES = 3;
const ROW_MARGIN_MULTIPLIER = 4;
const PARTICLES_PER_ROW_BASE = 40;
const PARTICLES_PER_ROW_INCREMENT = 4;
const PARTICLE_MAX_RADIUS = 2;
const PARTICLE_SIZE_DIMINISH = 0.1;
const PARTICLES_OPACITY_BASE = 0.6;
const PARTICLES_OPACITY_INCREMENT = 0.1;

/**
 * The one source of the ring's radius for all drawings that must line up with it. A square of 300
 * gives 100, which leaves 50 on each side for the halo.
 */
export const ringRadiusOf = (size: number) => size / 3;

export interface RingAnimationHandle {
  pause(): void;
  resume(): void;
}

interface RingAnimationProps {
  /** The side of the square that the animation fills. */
  size: number;
  /**
   * From a seventh of the radius up to the whole radius, this keeps the band's gradient stops in
   * rising order. With 30 on a radius of 100 the first stop is at 0.7, before the next one at 6/7.
   */
  ringWidth: number;
  ref?: Ref<RingAnimationHandle>;
}

/** A glowing ring with three rows of dots that turn slowly just inside it. */
export function RingAnimation({ size, ringWidth, ref }: RingAnimationProps) {
  const [hasArrived, setHasArrived] = useState(false);
  const [isPaused, setIsPaused] = useState(false);

  // `void` makes the effect return undefined. React would take a returned promise for a cleanup
  // function.
  useEffect(() => void whenIdle().then(() => setHasArrived(true)), []);
  // Without a dependency list the handle is rebuilt after each render. Its methods use nothing but
  // a state setter, so one kept from an earlier render still works.
  useImperativeHandle(ref, () => ({
    pause: () => setIsPaused(true),
    resume: () => setIsPaused(false),
  }));

  return (
    <View style={StyleSheet.absoluteFill}>
      <Ring size={size} ringWidth={ringWidth} />
      <Turning
        size={size}
        radius={ringRadiusOf(size)}
        duration={ROTATION_DURATION}
        isPaused={isPaused || !hasArrived}
      >
        <Particles size={size} color={RING_COLOR} />
      </Turning>
    </View>
  );
}

function Ring({ size, ringWidth }: Omit<RingAnimationProps, 'ref'>) {
  const centre = size / 2;
  // The halo's gradient spans the whole square, so its peak at radius / centre lies at 2/3 for
  // every size, between the stops at 0.5 and 0.75.
  const radius = ringRadiusOf(size);
  const around = { cx: centre, cy: centre };
  return (
    <Svg width={size} height={size}>
      <Defs>
        <RadialGradient id="ring-halo" {...around} r={centre} gradientUnits="userSpaceOnUse">
          <Stop offset={0.5} stopColor={RING_COLOR} stopOpacity={0} />
          <Stop offset={radius / centre} stopColor={RING_COLOR} stopOpacity={0.26} />
          <Stop offset={0.75} stopColor={RING_COLOR} stopOpacity={0.11} />
          <Stop offset={0.86} stopColor={RING_COLOR} stopOpacity={0.035} />
          <Stop offset={1} stopColor={RING_COLOR} stopOpacity={0} />
        </RadialGradient>
        <RadialGradient id="ring-band" {...around} r={radius} gradientUnits="userSpaceOnUse">
          <Stop offset={1 - ringWidth / radius} stopColor={RING_COLOR} stopOpacity={0} />
          <Stop offset={6 / 7} stopColor={RING_COLOR} stopOpacity={0.06} />
          <Stop offset={0.95} stopColor={RING_COLOR} stopOpacity={0.34} />
          <Stop offset={1} stopColor={RING_COLOR} stopOpacity={1} />
        </RadialGradient>
      </Defs>
      <Circle {...around} r={centre} fill="url(#ring-halo)" />
      <Circle {...around} r={radius} fill="url(#ring-band)" />
    </Svg>
  );
}

/** Each row is one circle, dashed so finely that only the dashes' round ends are left. */
function Particles({ size, color }: { size: number; color: string }) {
  return Array.from({ length: ROWS_OF_PARTICLES }, (_, row) => {
    // For a size of 300 the rows have radii of 93.12, 89.24 and 85.36, from the outside in.
    const radius = (ringRadiusOf(size) - ROW_MARGIN_MULTIPLIER * (row + 1)) * SCALE;
    // The counts are 40, 44 and 48, so they can also serve as keys. Dash and gap together make
    // exactly one count-th of the circumference, about 14.63 for the outer row above, so the
    // pattern closes without a cut dot.
    const count = PARTICLES_PER_ROW_BASE + PARTICLES_PER_ROW_INCREMENT * row;
    return (
      <Circle
        key={count}
        r={radius}
        fill="none"
        stroke={color}
        strokeOpacity={PARTICLES_OPACITY_BASE - PARTICLES_OPACITY_INCREMENT * row}
        strokeWidth={2 * (PARTICLE_MAX_RADIUS - PARTICLE_SIZE_DIMINISH * row) * SCALE}
        strokeLinecap="round"
        strokeDasharray={[0.01, (2 * Math.PI * radius) / count - 0.01]}
      />
    );
  });
}
