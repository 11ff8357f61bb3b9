import { type Pose, pose } from '@/ui-kit/looping/poses';
import { scatter } from './dots';
import type { Corner } from './sources';

interface Point {
  x: number;
  y: number;
}

/** A cubic curve from the ring to a corner. */
type Strand = readonly [Point, Point, Point, Point];

export interface StreamDot {
  poses: Pose[];
  start: number;
}

/** Where the strands leave the ring, in degrees beside the diagonal. */
const STRAND_ANGLES = [-34, -17, 0, 17, 34];
/** How far from the centre a stream begins and ends, as shares of the square's side. */
export const STREAM_START = 1 / 3;
export const STREAM_END = 0.62;
const DOTS = 15;
const STEPS = 12;

/** The strands peel off the ring and gather, like a funnel, in the corner. */
function strandsOf(corner: Corner, size: number): Strand[] {
  const at = (degrees: number, distance: number): Point => {
    const angle = ((45 + degrees) * Math.PI) / 180;
    return {
      x: size * (0.5 + corner.x * distance * Math.cos(angle)),
      y: size * (0.5 + corner.y * distance * Math.sin(angle)),
    };
  };
  return STRAND_ANGLES.map((degrees) => [
    at(degrees, STREAM_START),
    at(degrees * 0.4, STREAM_START + 0.055),
    at(degrees * 0.1, STREAM_START + 0.12),
    at(degrees * 0.03, STREAM_END),
  ]);
}

function pointOn([a, b, c, d]: Strand, share: number): Point {
  const rest = 1 - share;
  const along = (axis: keyof Point) =>
    rest ** 3 * a[axis] +
    3 * rest ** 2 * share * b[axis] +
    3 * rest * share ** 2 * c[axis] +
    share ** 3 * d[axis];
  return { x: along('x'), y: along('y') };
}

const written = (points: Point[]) => points.map(({ x, y }) => `${x} ${y}`).join(' ');

/** All strands of a corner as one path. */
export const strandsPath = (corner: Corner, size: number): string =>
  strandsOf(corner, size)
    .map(([from, ...rest]) => `M${written([from])}C${written(rest)}`)
    .join('');

/** Dots on their way from the ring to the corner. Unseen at both ends, they loop without a seam. */
export function streamDots(corner: Corner, size: number): StreamDot[] {
  const strands = strandsOf(corner, size);
  // Each corner's dots start at another point, so that the streams don't move in step.
  const lead = scatter(corner.x + 2 * corner.y + 3);
  return Array.from({ length: DOTS }, (_, index) => {
    const strand = strands[(index * 2) % strands.length] as Strand;
    const largest = 0.65 + 0.35 * scatter(index);
    const poses = Array.from({ length: STEPS + 1 }, (_, step) => {
      const share = step / STEPS;
      return pose({
        ...pointOn(strand, share),
        opacity: Math.min(1, share * 6, (1 - share) * 4),
        scale: largest * Math.min(1, 0.4 + share * 4, 0.55 + (1 - share)),
      });
    });
    return { poses, start: (lead + (index + scatter(index * 2) * 0.6) / DOTS) % 1 };
  });
}
