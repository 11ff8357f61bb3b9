import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface Pose {
  x: number;
  y: number;
  degrees: number;
  scale: number;
  opacity: number;
}

export const pose = (changes: Partial<Pose>): Pose => ({
  x: 0,
  y: 0,
  degrees: 0,
  scale: 1,
  opacity: 1,
  ...changes,
});

export interface LoopClockProps {
  isRunning: boolean;
  children: ReactNode;
}

export interface LoopProps {
  /** At equal distances in time, from the start of a round to its end. */
  poses: readonly Pose[];
  /** Milliseconds for one round. */
  duration: number;
  /** Where in a round the loop begins, from 0 to 1. */
  start?: number;
  /** 1 runs forwards, -1 backwards, 0 holds. After a change, the loop carries on from the same pose. */
  rate?: 1 | -1 | 0;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The pose after that many rounds, which may be a negative number. */
export function poseAfter(poses: readonly Pose[], rounds: number): Pose {
  'worklet';
  const place = (rounds - Math.floor(rounds)) * (poses.length - 1);
  const index = Math.min(Math.floor(place), poses.length - 2);
  const from = poses[index] as Pose;
  const to = poses[index + 1] as Pose;
  const between = (key: keyof Pose) => from[key] + (to[key] - from[key]) * (place - index);
  return {
    x: between('x'),
    y: between('y'),
    degrees: between('degrees'),
    scale: between('scale'),
    opacity: between('opacity'),
  };
}
