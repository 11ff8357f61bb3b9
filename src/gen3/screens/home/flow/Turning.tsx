import type { ReactNode } from 'react';
import Svg from 'react-native-svg';
import { Loop } from '@/ui-kit/looping/Loop';
import { pose } from '@/ui-kit/looping/poses';

const FULL_TURN = [pose({ degrees: 0 }), pose({ degrees: 360 })];

interface TurningProps {
  /** The side of the square in whose middle the drawing turns. */
  size: number;
  /** How far the drawing reaches from its middle. */
  radius: number;
  duration: number;
  start?: number;
  isPaused?: boolean;
  /** Shapes around the point (0, 0). */
  children: ReactNode;
}

/** A drawing that turns clockwise as a whole, so that it is drawn only once. */
export function Turning({ size, radius, duration, start, isPaused, children }: TurningProps) {
  const side = 2 * radius;
  const margin = size / 2 - radius;
  return (
    <Loop
      poses={FULL_TURN}
      duration={duration}
      start={start}
      rate={isPaused ? 0 : 1}
      style={{ position: 'absolute', left: margin, top: margin, width: side, height: side }}
    >
      <Svg width={side} height={side} viewBox={`${-radius} ${-radius} ${side} ${side}`}>
        {children}
      </Svg>
    </Loop>
  );
}
