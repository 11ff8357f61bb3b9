import type { Places } from '@/ui-kit/running-light/RunningLight';

type Point = readonly [x: number, y: number];

export interface Line {
  width: number;
  height: number;
  /** The curve as an SVG path. */
  path: string;
  length: number;
  /** Points along the curve at equal distances, from the source to the panel. */
  places: Places;
}

const SAMPLES = 200;
const PLACES = 24;

function pointAt(t: number, [a, b, c, d]: readonly Point[]): Point {
  const weights = [(1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t ** 2 * (1 - t), t ** 3];
  const along = (axis: 0 | 1) =>
    [a, b, c, d].reduce((sum, point, i) => sum + (point?.[axis] ?? 0) * (weights[i] ?? 0), 0);
  return [along(0), along(1)];
}

/** A curve from the source to the panel. Dots move along it at an even speed. */
function curve(width: number, height: number, ...points: [Point, Point, Point, Point]): Line {
  const samples = Array.from({ length: SAMPLES + 1 }, (_, i) => pointAt(i / SAMPLES, points));
  const distances = [0];
  for (let i = 1; i <= SAMPLES; i++) {
    const [x, y] = samples[i] as Point;
    const [fromX, fromY] = samples[i - 1] as Point;
    distances.push((distances[i - 1] ?? 0) + Math.hypot(x - fromX, y - fromY));
  }
  const length = distances[SAMPLES] ?? 0;
  const places = Array.from({ length: PLACES }, (_, place) => {
    const wanted = (place / (PLACES - 1)) * length;
    const index = distances.findIndex((distance) => distance >= wanted);
    return samples[index < 0 ? SAMPLES : index] as Point;
  });
  const [start, ...rest] = points;
  return {
    width,
    height,
    path: `M${start.join(' ')}C${rest.map((point) => point.join(' ')).join(' ')}`,
    length,
    places: { x: places.map(([x]) => x), y: places.map(([, y]) => y) },
  };
}

// `PanelSources` shifts the solar and battery lines inwards, so that all three meet at the panel.
export const flowLines = {
  solar: curve(100, 106, [15, 6], [15, 72], [96, 46], [96, 106]),
  grid: curve(100, 106, [50, 6], [50, 40], [50, 72], [50, 106]),
  battery: curve(100, 106, [82, 6], [82, 72], [1, 46], [1, 106]),
  home: curve(100, 57, [50, 52], [50, 36], [50, 16], [50, 0]),
};
