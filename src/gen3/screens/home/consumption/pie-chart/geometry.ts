import type { Gradient } from './segmentColors';

// Angles are in degrees: 0 points right, and they grow clockwise.

export const STROKE_WIDTH = 25;
/** The gap between two arcs. */
const SEGMENT_MARGIN = 15;
/** The first share begins straight up. */
const OFFSET_ANGLE = -90;
/** How far from the ring's middle line a tap still counts, in points. */
const REACH = { inwards: 25, outwards: 15 };

export interface PieChartSegment {
  /** Unique within the chart. */
  key: string;
  percentage: number;
  colors: Gradient;
}

export interface Ring {
  center: number;
  radius: number;
}

export const ringOf = (size: number): Ring => ({ center: size / 2, radius: size / 3 });

/** Rounded shares may add up to more than 100, and the ring's end must not run over its start. */
const wholeOf = (data: readonly PieChartSegment[]) =>
  Math.max(
    100,
    data.reduce((sum, { percentage }) => sum + percentage, 0),
  );

export function withAngles(data: readonly PieChartSegment[]) {
  const whole = wholeOf(data);
  let shareStart = OFFSET_ANGLE;
  return data.map((segment) => {
    const fullAngle = (segment.percentage * 360) / whole;
    const sweep = fullAngle - SEGMENT_MARGIN;
    // A share that is smaller than the gap is a dot, midway between its neighbours.
    const startAngle = shareStart - SEGMENT_MARGIN + Math.min(sweep, 0) / 2;
    shareStart += fullAngle;
    return { ...segment, startAngle, sweepAngle: Math.max(sweep, 0) };
  });
}

/** A tap in a gap goes to the nearer arc. */
export function segmentAt(
  data: readonly PieChartSegment[],
  { center, radius }: Ring,
  { x, y }: { x: number; y: number },
): PieChartSegment | undefined {
  const offRing = Math.hypot(x - center, y - center) - radius;
  if (offRing <= -REACH.inwards || offRing >= REACH.outwards) return undefined;

  const angle = (Math.atan2(y - center, x - center) * 180) / Math.PI;
  // An arc's middle is drawn one and a half gaps before the middle of its share.
  const position =
    (((angle - OFFSET_ANGLE + 1.5 * SEGMENT_MARGIN + 360) % 360) / 360) * wholeOf(data);
  let passed = 0;
  return data.find(({ percentage }) => {
    passed += percentage;
    return passed > position;
  });
}

export function pointAt({ center, radius }: Ring, angle: number) {
  'worklet';
  const radians = (angle * Math.PI) / 180;
  return { x: center + radius * Math.cos(radians), y: center + radius * Math.sin(radians) };
}

export function arcPath(ring: Ring, startAngle: number, sweepAngle: number): string {
  'worklet';
  const from = pointAt(ring, startAngle);
  // An arc without any length wouldn't get its round caps.
  const to = pointAt(ring, startAngle + Math.max(sweepAngle, 0.01));
  const isLarge = sweepAngle > 180 ? 1 : 0;
  return `M${from.x} ${from.y}A${ring.radius} ${ring.radius} 0 ${isLarge} 1 ${to.x} ${to.y}`;
}
