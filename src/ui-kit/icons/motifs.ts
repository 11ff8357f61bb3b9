import { arc, box, disc, line, polygon, sketch, solid } from './draw';

/** The lightning bolt of every icon that has one. */
export const bolt = (cx: number, cy: number, height: number, width = height * 0.66) => {
  const [x, y] = [width / 2, height / 2];
  return polygon(
    [
      [cx + 0.32 * x, cy - y],
      [cx - x, cy + 0.16 * y],
      [cx - 0.12 * x, cy + 0.16 * y],
      [cx - 0.32 * x, cy + y],
      [cx + x, cy - 0.16 * y],
      [cx + 0.12 * x, cy - 0.16 * y],
    ],
    height / 24,
  );
};

/** Heat or steam, rising from a point. */
export const wave = (x: number, y: number, height: number) =>
  sketch(x, y, 'c-1.6 -1.7 -1.6 -3.3 0 -5c1.6 -1.7 1.6 -3.3 0 -5', height / 10);

export const steam = (y: number, ...xs: number[]) =>
  line(xs.map((x) => wave(x, y, 5)).join(''), 1.25);

export const flame = (cx: number, bottom: number, height: number) =>
  sketch(
    cx,
    bottom,
    'c-2.1 0 -3.6 -1.5 -3.6 -3.5c0 -1.3 .6 -2.3 1.4 -3.1c.1 .9 .5 1.4 1 1.6c-.2 -2.1 .3 -3.8 1.8 -5c.1 2.6 3 3.5 3 6.4c0 2.1 -1.5 3.6 -3.6 3.6z',
    height / 10,
  );

export const drop = (cx: number, top: number, height: number) =>
  sketch(
    cx,
    top,
    'c1.6 2.2 3.4 4 3.4 6.4c0 2 -1.5 3.6 -3.4 3.6c-1.9 0 -3.4 -1.6 -3.4 -3.6c0 -2.4 1.8 -4.2 3.4 -6.4z',
    height / 10,
  );

/** The maker's car charger with its cable. */
export const CAR_CHARGER = [
  line(box(7.5, 0.5, 9, 16, 2.5), 1, 'flat'),
  solid(box(7.5, 0.5, 9, 10, [2.5, 2.5, 0, 0]), box(10, 4.4, 4, 1.2, 0.6)),
  line('M12 17V19.4', 2.25),
  line('M17.5 6.56A9 9.4 0 1 1 6.5 6.56', 1.2, 'flat'),
].join('');

/** The maker's electrical panel. */
export const PANEL = [
  line(box(5.5, 1.5, 13, 21, 2.75), 1, 'flat'),
  solid(box(7.25, 3.25, 9.5, 17.5, 1.25), box(9.75, 5.25, 4.5, 1.25, 0.625)),
].join('');

/** Three rows of controls. */
export const ROWS = solid(
  ...[2.5, 9.5, 16.5].flatMap((y) => [box(2, y, 20, 5, 2), box(4.25, y + 1.25, 5.5, 1, 0.5)]),
);

export const BELL = sketch(
  12,
  2,
  'c-3.9 0 -6.6 2.9 -6.6 6.6v4.1l-1.9 3.2c-.5 .9 0 1.8 1 1.8h15c1 0 1.5 -.9 1 -1.8l-1.9 -3.2v-4.1c0 -3.7 -2.7 -6.6 -6.6 -6.6z',
);

export const CLAPPER = 'M9 19.25h6a3 3 0 0 1 -6 0Z';

/** A speech bubble with its tail at the lower right. */
export const BUBBLE =
  'M5 2H19A3 3 0 0 1 22 5V21.2A.8 .8 0 0 1 20.6 21.7L17.2 18H5A3 3 0 0 1 2 15V5A3 3 0 0 1 5 2Z';

export const ROUTER =
  solid(box(2, 12, 20, 7.5, 2), disc(15, 15.75, 1), disc(18.25, 15.75, 1)) +
  solid(box(4.75, 19, 2.5, 2, [0, 0, 0.6, 0.6]), box(16.75, 19, 2.5, 2, [0, 0, 0.6, 0.6])) +
  line('M6 12.5V3.75');

/** The emblem of load management: a bolt between two arcs that bow towards it. */
export const EMBLEM =
  solid(bolt(12, 12, 14, 8.4)) +
  line(arc(-4.2, 12, 9.8, 52, 128) + arc(28.2, 12, 9.8, 232, 308), 1.125);

const BATTERY_FRAME =
  line(box(6.75, 4.75, 10.5, 16.5, 2.25), 1.5) + solid(box(9, 2, 6, 2.5, [1, 1, 0, 0]));

type Charge = 'empty' | 'part' | 'full';

export const battery = (charge: Charge, ...holes: string[]) => {
  const blocks = {
    empty: [],
    part: [box(8.5, 9.5, 7, 10, 0.75)],
    full: [box(8.5, 6.5, 7, 13, 0.75)],
  };
  const inside = [...blocks[charge], ...holes];
  return BATTERY_FRAME + (inside.length ? solid(...inside) : '');
};

/** The tick that shows on a disc; `TICK_HOLE` is the one cut out of a shape. */
export const TICK = line('M6.75 12.5L10.4 16.1L17.25 8.4', 2);

export const TICK_HOLE =
  'M6.79 12.71L10.78 16.69L17.48 9.43A1 1 0 0 0 16.02 8.07L10.72 13.81L8.21 11.29A1 1 0 0 0 6.79 12.71Z';
