/*
 * Turns a body described in shares of its length and height into SVG paths at the vehicle's real
 * proportions. shapeOf does all the geometry once per call of vehicle, and the returned component
 * only picks between the solid and the border paths.
 */
import Svg, { Path } from 'react-native-svg';
import { circle, type Drawing } from '../drawing';
import { type Body, type BodyKind, bodies } from './bodies';

const UNITS_PER_METRE = 20;
const MARGIN = 1;
const GAP = 0.4;
const GLASS = 0.22;
const BORDER = 0.9;

const round = (value: number) => Math.round(value * 100) / 100;

/**
 * Five lines from the hub, 72 degrees apart; the offset of -90 makes the first point straight up.
 */
const spokes = (x: number, y: number, radius: number) =>
  [0, 1, 2, 3, 4]
    .map((index) => {
      const angle = ((index * 72 - 90) * Math.PI) / 180;
      return `M${x} ${y}L${round(x + radius * Math.cos(angle))} ${round(y + radius * Math.sin(angle))}`;
    })
    .join('');

function shapeOf(body: Body, lengthInMetres: number, heightInMetres: number, wheelbase: number) {
  const length = lengthInMetres * UNITS_PER_METRE;
  const height = heightInMetres * UNITS_PER_METRE;
  const across = (x: number) => round(MARGIN + x * length);
  // Shares count up from the ground while SVG counts down, hence the flip: at 30 units of height,
  // 0 becomes 31 and 1 becomes 1.
  const up = (y: number) => round(MARGIN + (1 - y) * height);
  // Rewrites only pairs of unsigned numbers with one space between, so body paths must use
  // absolute commands with such pairs.
  const place = (path: string) =>
    path.replace(/([\d.]+) ([\d.]+)/g, (_, x, y) => `${across(Number(x))} ${up(Number(y))}`);

  const radius = body.wheel * UNITS_PER_METRE;
  const axle = round(MARGIN + height - radius);
  // rearShare is the part of the overhang behind the rear axle. For 4.5 m, a wheelbase of 2.7 m
  // and a share of 0.5, the axles are at 19 and 73.
  const rear = round(MARGIN + (lengthInMetres - wheelbase) * body.rearShare * UNITS_PER_METRE);
  const wheels = [rear, round(rear + wheelbase * UNITS_PER_METRE)];

  const outline = place(body.outline);
  // The outline must end at the sill, at the front and without Z, because the arches continue from
  // there.
  const sill = Number(outline.split(' ').at(-1));
  const arch = round(radius * 1.15);
  // Half the arch's width at sill level. The sill must be no further than arch from the axle, or
  // this is NaN.
  const reach = Math.sqrt(arch ** 2 - (sill - axle) ** 2);
  // Front wheel first, as the underside is drawn from right to left. A sill below the axle needs
  // the larger arc.
  const arches = wheels.toReversed().map((x) => {
    const largeArc = sill > axle ? 1 : 0;
    return `L${round(x + reach)} ${sill}A${arch} ${arch} 0 ${largeArc} 0 ${round(x - reach)} ${sill}`;
  });
  // Near a wheel the gap stops 1 unit above the arch, elsewhere 2 above the sill.
  const doorEnd = (x: number) => {
    const nearest = wheels.map((wheel) => Math.abs(x - wheel)).sort((a, b) => a - b)[0] ?? arch;
    return nearest < arch ? axle - Math.sqrt(arch ** 2 - nearest ** 2) - 1 : sill - 2;
  };
  const gaps = body.doors.map(([x, top]) => ({
    x: across(x),
    from: up(top),
    to: round(doorEnd(across(x))),
  }));
  // Leaves out gaps shorter than a fifth of the height. Width 0 gives a line to stroke.
  const doors = (gap: number) =>
    gaps
      .filter(({ from, to }) => to - from > height / 5)
      .map(({ x, from, to }) => `M${x} ${from}h${gap}V${to}h${-gap}z`)
      .join('');
  // The last gap is the front door's hinge. Each of the others has a door handle in front of it.
  const handles = gaps
    .slice(0, -1)
    .map(({ x, from }) => `M${x + 2} ${from + 2}h3.2v.7h-3.2z`)
    .join('');
  const windows = place(body.windows);
  const bodywork = [outline, ...arches, 'Z', windows, place(body.lights)].join('');

  // Tyres reach exactly the wheel's radius: 0.87 plus half the stroke of 0.26 is 1.
  return {
    viewBox: `0 0 ${round(length + 2 * MARGIN)} ${round(height + 2 * MARGIN)}`,
    solid: bodywork + doors(GAP) + handles,
    windows,
    border: bodywork + doors(0),
    tyres: wheels.map((x) => circle(x, axle, round(radius * 0.87))).join(''),
    spokes: wheels.map((x) => spokes(x, axle, radius * 0.72)).join(''),
    radius,
  };
}

/** A vehicle from the side, in its own length, height and wheelbase: solid, or its outline alone. */
export function vehicle(
  kind: BodyKind,
  length: number,
  height: number,
  wheelbase: number,
): Drawing {
  const shape = shapeOf(bodies[kind], length, height, wheelbase);
  return ({ color, onlyBorder }) => (
    <Svg width="100%" height="100%" viewBox={shape.viewBox} fill="none" stroke={color}>
      {onlyBorder ? (
        <Path d={shape.border} strokeWidth={BORDER} strokeLinejoin="round" />
      ) : (
        <>
          <Path d={shape.solid} fill={color} fillRule="evenodd" stroke="none" />
          <Path d={shape.windows} fill={color} fillOpacity={GLASS} stroke="none" />
        </>
      )}
      <Path d={shape.tyres} strokeWidth={onlyBorder ? BORDER : shape.radius * 0.26} />
      <Path d={shape.spokes} strokeWidth={onlyBorder ? BORDER : shape.radius * 0.18} />
    </Svg>
  );
}
