/*
 * Stacks the ring, the streams passed as children and two layers of sparks, and fades them as one.
 * The second layer of sparks turns at half speed and also pulses in size. Resting stops the shared
 * clock, while dimming changes only the opacity, so the two can be combined freely.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Loop, LoopClock } from '@/ui-kit/looping/Loop';
import { pose } from '@/ui-kit/looping/poses';
import { Fade } from '../Fade';
import { RingAnimation } from './RingAnimation';
import { RingParticlesAnimation } from './RingParticlesAnimation';

const RING_WIDTH = 30;
const INNER_RING_SCALE = 0.95;
/**
 * The time for one way. The loop gets twice this, 8000, for shrinking and growing back.
 */
const INNER_RING_SCALE_DURATION = 4000;
const DIMMED = 0.35;
const LIGHTING_DURATION = 1000;
/**
 * Begins and ends at a scale of 1, so the repeat shows no jump.
 */
const PULSE = [1, INNER_RING_SCALE, 1].map((scale) => pose({ scale }));

interface SourcesAnimationFlowProps {
  size: number;
  /**
   * Left out, it counts as false and the clock runs.
   */
  isResting?: boolean;
  /** For a home whose power isn't known: the diagram shines only where energy flows. */
  isDimmed?: boolean;
  /** The sources' streams. */
  children?: ReactNode;
}

/** All that moves in the diagram, on one clock. */
export const SourcesAnimationFlow = ({
  size,
  isResting,
  isDimmed,
  children,
}: SourcesAnimationFlowProps) => (
  <Fade
    aria-hidden
    opacity={isDimmed ? DIMMED : 1}
    duration={LIGHTING_DURATION}
    testID="energy-flow-animations"
    style={styles.layer}
  >
    <LoopClock isRunning={!isResting}>
      <RingAnimation size={size} ringWidth={RING_WIDTH} />
      {children}
      <RingParticlesAnimation size={size} />
      <Loop poses={PULSE} duration={2 * INNER_RING_SCALE_DURATION} style={StyleSheet.absoluteFill}>
        <RingParticlesAnimation size={size} speed={0.5} />
      </Loop>
    </LoopClock>
  </Fade>
);

/**
 * The layer covers its whole parent, so it has to let touches through to the buttons that share
 * the space.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
