/*
 * Draws four builds of water heater on both grids. The heat pump and tank builds share a computed
 * cylinder, the tankless one is a box, and the solar one joins a tank and a panel under a sun with
 * computed rays. Details have fixed coordinates, so they don't follow when the size of a body
 * changes.
 */
import { box, circle } from '../drawing';
import { bar, type Grid, illustration, line, solid } from './illustration';

/** A standing cylinder seen from the front: its top arches gently, its lower edge bows. */
const cylinder = (grid: Grid, width: number, top: number, bottom: number, corner: number) => {
  // Centred on the grid: a width of 43 on 162 runs from 59.5 to 102.5. A corner of 5 gives a bow
  // of 3, so the lower edge starts at 143.5 - 3 = 140.5 and aims at 146.5; a quadratic curve gets
  // halfway there, which puts its lowest point right at `bottom`, 143.5.
  const [left, right, middle] = [(grid - width) / 2, (grid + width) / 2, grid / 2];
  const bow = corner * 0.6;
  return [
    `M${left} ${bottom - bow}V${top + bow + corner}q0 ${-corner} ${corner} ${-corner * 1.2}`,
    `Q${middle} ${top - bow * 0.6} ${right - corner} ${top + bow - corner * 0.2}`,
    `q${corner} ${corner * 0.2} ${corner} ${corner * 1.2}V${bottom - bow}Q${middle} ${bottom + bow} ${left} ${bottom - bow}z`,
  ].join('');
};

/**
 * The curved seam starts and ends on the cylinder's sides, at 59.5 and 102.5.
 */
export const HeatPumpWaterHeaterBig = illustration(
  162,
  cylinder(162, 43, 18.5, 143.5, 5),
  line(
    `M59.5 47Q81 42 102.5 47${box(76.5, 29, 9, 7, 1.5)}${box(76.5, 66, 9, 25, 4.5)}${box(76.5, 98, 9, 25, 4.5)}`,
  ),
);

export const HeatPumpWaterHeaterSmall = illustration(
  40,
  cylinder(40, 12, 3, 37, 1.5),
  line(`M14 12.5Q20 11 26 12.5${box(18, 6.5, 4, 3, 0.544)}${box(18, 21, 4, 9, 2)}`),
);

/**
 * The drain's spout hangs from the small box, whose lower edge is at 114 + 9 = 123.
 */
export const TankWaterHeaterBig = illustration(
  162,
  cylinder(162, 42, 29.5, 141.5, 4),
  line(
    `M72 29.8L75.65 25.5V22.5H86.35V25.5L90 29.8M77 22.5v-2h8v2${box(77, 114, 8, 9, 1)}M79 123v8a2 2 0 0 0 4 0v-8`,
  ),
);

export const TankWaterHeaterSmall = illustration(
  40,
  cylinder(40, 12, 6.5, 36.5, 1.5),
  line(`M18 6.5v-2h4v2M18.5 4.5v-1.5h3v1.5${box(18, 26, 4, 4, 1)}M19 30v2a1 1 0 0 0 2 0v-2`),
);

export const TanklessWaterHeaterBig = illustration(
  162,
  box(51, 35, 60, 98, 1),
  line(`M71.5 35V30.5Q81 27.5 90.5 30.5V35${box(70, 92, 22, 26, 1)}${box(76, 97, 10, 6, 1)}`),
  bar('M72.5 45h17'),
);

export const TanklessWaterHeaterSmall = illustration(
  40,
  box(11, 6, 18, 30, 1),
  line(`M16 6V4.2Q20 2.8 24 4.2V6M16 9.25h8${box(16, 22.5, 8, 8, 1)}`),
);

/**
 * Eight strokes, 45 degrees apart, between two distances from the centre. The first points down,
 * as y grows downwards: around 31 28, from 7.1 to 9.6, it runs from 31 35.1 to 31 37.6.
 */
const rays = (x: number, y: number, from: number, to: number) =>
  Array.from({ length: 8 }, (_, i) => {
    const [dx, dy] = [Math.sin((i * Math.PI) / 4), Math.cos((i * Math.PI) / 4)];
    return `M${x + from * dx} ${y + from * dy}L${x + to * dx} ${y + to * dy}`;
  }).join('');

/**
 * The tank, its cap and struts, and the panel are joined into one path, so all get the body's
 * heavier line. The struts bridge the gap from the tank at 80 to the panel at 86.
 */
export const SolarWaterHeaterBig = illustration(
  162,
  [
    'M47 45H119C127 51 127 74 119 80H47C33.7 75 33.7 50 47 45z',
    'M125 57h2a2 2 0 0 1 2 2v7a2 2 0 0 1-2 2h-2M57 80v6M105 80v6',
    'M57 86H105L128 133.5V140H34V133.5z',
  ].join(''),
  line(`M81 86V133.5M47.8 105H114.2M34 133.5H128${circle(31, 28, 4.5)}`),
  bar(rays(31, 28, 7.1, 9.6), 0.83),
);

/**
 * The sun is filled here instead of outlined, and its rays begin 2.6 - 1.5 = 1.1 outside its edge.
 */
export const SolarWaterHeaterSmall = illustration(
  40,
  [
    'M11 11.5H30C32 13 32 18.7 30 20.2H11C7.7 19 7.7 12.7 11 11.5z',
    'M31.5 14.5h.5a.5.5 0 0 1 .5.5v1.7a.5.5 0 0 1-.5.5h-.5M14 20.2V22M26 20.2V22',
    'M14 22H26L31.5 33.5V35.2H8.5V33.5z',
  ].join(''),
  line('M20 22V33.5M11.8 26.6H28.2M8.5 33.5H31.5'),
  solid(circle(7.5, 7.5, 1.5)),
  bar(rays(7.5, 7.5, 2.6, 3.4), 0.8),
);
