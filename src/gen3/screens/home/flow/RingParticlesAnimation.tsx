/*
 * Places 30 small dots around the ring and turns them as one group. Their places follow from the
 * index and the size alone, so they don't jump when the component renders again.
 */
import { Circle, G } from 'react-native-svg';
import { DOT_CORE_COLOR, DOT_HALO_COLOR, scatter } from './dots';
import { ringRadiusOf } from './RingAnimation';
import { Turning } from './Turning';

const TURN_DURATION = 31_000;
const DOTS = 30;
/** The sparks' distances from the centre, as shares of the square's side. */
const NEAREST = 234 / 800;
const FARTHEST = 256 / 800;

interface RingParticlesAnimationProps {
  size: number;
  /**
   * Mustn't be 0, because the duration is divided by it: 0.5 stretches a turn from 31,000 to
   * 62,000. It is also the loop's start, so layers of different speeds begin at different points.
   */
  speed?: number;
}

/** Sparks that orbit along the ring. */
export function RingParticlesAnimation({ size, speed = 1 }: RingParticlesAnimationProps) {
  return (
    <Turning size={size} radius={ringRadiusOf(size)} duration={TURN_DURATION / speed} start={speed}>
      <G opacity={0.71}>
        {Array.from({ length: DOTS }, (_, index) => {
          // Each dot stays in the first half of its own slot of 12 degrees. No two angles are
          // equal, so the angle can be the key.
          const angle = ((index + scatter(index * 3) / 2) / DOTS) * 2 * Math.PI;
          // For a size of 300 this lies between 87.75 and 96, inside the ring's radius of 100.
          const distance = size * (NEAREST + (FARTHEST - NEAREST) * scatter(index));
          return (
            <Circle
              key={angle}
              cx={distance * Math.cos(angle)}
              cy={distance * Math.sin(angle)}
              r={0.9}
              fill={DOT_CORE_COLOR}
              stroke={DOT_HALO_COLOR}
              strokeOpacity={0.6}
              strokeWidth={0.8}
            />
          );
        })}
      </G>
    </Turning>
  );
}
