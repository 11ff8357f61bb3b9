/**
 * What the icons are drawn with: closed outlines (`box`, `disc`, `polygon` …) filled by `solid`,
 * where an outline inside another leaves a hole, and open lines drawn by `line`. Angles run
 * clockwise from twelve o'clock. No icon uses masks or clip paths: their ids would clash in a
 * browser, where all icons share one document.
 */

type Point = [x: number, y: number];
type Corners =
  number | [topLeft: number, topRight: number, bottomRight: number, bottomLeft: number];

const at = (...numbers: number[]) => numbers.map((n) => +n.toFixed(2)).join(' ');

export const place = (point: Point) => at(...point);

export const polar = (cx: number, cy: number, r: number, angle: number): Point => {
  const radians = (angle * Math.PI) / 180;
  return [cx + r * Math.sin(radians), cy - r * Math.cos(radians)];
};

export const box = (x: number, y: number, w: number, h: number, corners: Corners = 0) => {
  const [a, b, c, d] = typeof corners === 'number' ? Array(4).fill(corners) : corners;
  const turn = (r: number, dx: number, dy: number) =>
    r ? `a${r} ${r} 0 0 1 ${at(dx * r, dy * r)}` : '';
  return [
    `M${at(x + a, y)}H${at(x + w - b)}${turn(b, 1, 1)}V${at(y + h - c)}${turn(c, -1, 1)}`,
    `H${at(x + d)}${turn(d, -1, -1)}V${at(y + a)}${turn(a, 1, -1)}Z`,
  ].join('');
};

export const disc = (cx: number, cy: number, r: number) =>
  `M${at(cx - r, cy)}a${r} ${r} 0 1 1 ${at(2 * r)} 0a${r} ${r} 0 1 1 ${at(-2 * r)} 0Z`;

/** A closed shape through points written "x,y x,y …", its corners rounded. */
export const polygon = (corners: string | Point[], radius = 0) => {
  const points =
    typeof corners === 'string'
      ? corners.split(' ').map((pair) => pair.split(',').map(Number) as Point)
      : corners;
  const towards = ([x, y]: Point, [toX, toY]: Point): Point => {
    const length = Math.hypot(toX - x, toY - y);
    const share = Math.min(radius / length, 0.5);
    return [x + (toX - x) * share, y + (toY - y) * share];
  };
  const corner = (point: Point, i: number) => {
    const before = points.at(i - 1) as Point;
    const after = points[(i + 1) % points.length] as Point;
    return `${at(...towards(point, before))}Q${at(...point)} ${at(...towards(point, after))}`;
  };
  return `M${points.map(corner).join('L')}Z`;
};

/** A piece of a ring. */
export const sector = (
  cx: number,
  cy: number,
  inner: number,
  outer: number,
  from: number,
  to: number,
) => {
  const large = to - from > 180 ? 1 : 0;
  const point = (r: number, angle: number) => at(...polar(cx, cy, r, angle));
  return [
    `M${point(outer, from)}A${outer} ${outer} 0 ${large} 1 ${point(outer, to)}`,
    `L${point(inner, to)}A${inner} ${inner} 0 ${large} 0 ${point(inner, from)}Z`,
  ].join('');
};

/** An open arc, for `line`. */
export const arc = (cx: number, cy: number, r: number, from: number, to: number) =>
  `M${at(...polar(cx, cy, r, from))}A${r} ${r} 0 ${to - from > 180 ? 1 : 0} 1 ${at(...polar(cx, cy, r, to))}`;

/** An open line from one distance from the centre to another. */
export const ray = (cx: number, cy: number, from: number, to: number, angle: number) =>
  `M${at(...polar(cx, cy, from, angle))}L${at(...polar(cx, cy, to, angle))}`;

/** The same thing drawn at evenly spread angles. */
export const around = (count: number, draw: (angle: number) => string) =>
  Array.from({ length: count }, (_, i) => draw((i * 360) / count)).join('');

/** A path in relative commands without arcs, begun at a point and scaled. */
export const sketch = (x: number, y: number, path: string, scale = 1) =>
  `M${at(x, y)}${path.replace(/-?\d*\.?\d+/g, (n) => ` ${at(Number(n) * scale)}`)}`;

export const solid = (...outlines: string[]) =>
  `<path fill="currentColor" fill-rule="evenodd" d="${outlines.join('')}"/>`;

/** Outlines that may overlap and are filled as one shape. */
export const joined = (...outlines: string[]) =>
  `<path fill="currentColor" d="${outlines.join('')}"/>`;

type Ends = 'round' | 'flat' | 'sharp';

const ENDS: Record<Ends, string> = {
  round: ' stroke-linecap="round" stroke-linejoin="round"',
  flat: '',
  sharp: ' stroke-linecap="round"',
};

/** `sharp` lines have round ends and pointed corners. */
export const line = (path: string, width = 1.5, ends: Ends = 'round') =>
  `<path stroke="currentColor" stroke-width="${width}"${ENDS[ends]} d="${path}"/>`;

/** A drawing in a colour that doesn't follow the tint. */
export const painted = (colour: string, drawing: string) =>
  drawing.replaceAll('currentColor', colour);

/** A drawing scaled about the grid's middle, or scaled and moved. */
export const scaled = (scale: number, drawing: string, x = 12 * (1 - scale), y = x) =>
  `<g transform="matrix(${scale} 0 0 ${scale} ${at(x)} ${at(y)})">${drawing}</g>`;

export const turned = (angle: number, drawing: string) =>
  `<g transform="rotate(${angle} 12 12)">${drawing}</g>`;
