/*
 * Composes the pictures of appliances and circuits as strings of SVG markup on a grid of 24 units.
 * Shape helpers such as `box` and `disc` give path data, which `solid`, `joined` and `line` turn
 * into markup; finished pieces are then concatenated with `+`, and later ones paint over earlier
 * ones. Shapes nested in a single `solid` call open holes in the shape around them, as the door
 * does in `laundryCabinet`. Path data and markup are both plain strings, so the compiler does not
 * notice when they are mixed up.
 */
import {
  around,
  box,
  disc,
  joined,
  line,
  place,
  polar,
  polygon,
  ray,
  scaled,
  sector,
  solid,
} from './draw';
import { ICONS, type IconName } from './iconNames';
import { bolt, CAR_CHARGER, drop, flame, PANEL, steam, TICK_HOLE, wave } from './motifs';

/**
 * `left` and `right` are the outer edges: `feet(8.5, 18, 20)` covers 8.5 to 11 and 15.5 to 18.
 * Callers pass a `y` slightly above the body's lower edge, such as 20 under a tank that ends at
 * 20.25, so that no gap shows. The feet have a `solid` call of their own, so this overlap does not
 * become a hole.
 */
const feet = (left: number, right: number, y: number) =>
  solid(box(left, y, 2.5, 2, [0, 0, 0.75, 0.75]), box(right - 2.5, y, 2.5, 2, [0, 0, 0.75, 0.75]));

/** The front of a washing machine or dryer, open where its door is drawn. */
const laundryCabinet = (doorway: string, ...door: string[]) =>
  solid(
    box(3, 2, 18, 4.75, [2, 2, 0.5, 0.5]),
    disc(6.25, 4.4, 1.3),
    disc(6.25, 4.4, 0.6),
    disc(15.25, 4.4, 0.75),
    disc(18, 4.4, 0.75),
  ) + solid(box(3, 7.75, 18, 14.25, [0.5, 0.5, 2, 2]), doorway, ...door);

/**
 * Returns path data for one blade, which the caller repeats around the hub. Four of the distances
 * scale with `radius`, but the root stays at 1.4 from the centre, so that it ends under the hub
 * ring: that ring has radius 1.1 and a stroke of 1, and covers 0.6 to 1.6.
 */
const fanBlade = (cx: number, cy: number, radius: number, angle: number) => {
  // Takes a distance from the hub and a turn relative to the blade, so `angle` rotates the whole
  // shape.
  const p = (r: number, turn: number) => place(polar(cx, cy, r, angle + turn));
  // The farthest control point lies at 1.1 times the radius, and a curve never leaves the hull of
  // its control points. With radius 5 the blade thus stays within 5.5, clear of the surrounding
  // ring, whose inner edge is at 5.9 - 0.25 = 5.65.
  return [
    `M${p(1.4, -45)}Q${p(radius * 0.7, -55)} ${p(radius * 0.96, -18)}`,
    `Q${p(radius * 1.1, 22)} ${p(radius * 0.8, 38)}Q${p(radius * 0.55, 16)} ${p(1.4, 25)}Z`,
  ].join('');
};

/** A curved blade about the middle of the grid. */
const ventBlade = (angle: number) => {
  const p = (r: number, turn: number) => place(polar(12, 12, r, angle + turn));
  // The arcs use the blade's own distances, 7 and 2.4, as radii, so they follow circles about the
  // centre. The outer one runs from 35 to 72 degrees, and the inner one returns from 38 to 0 with
  // the opposite sweep flag. In the vent fan, the disc of radius 8 leaves a rim of 1 beyond the
  // blades.
  return [
    `M${p(2.4, 0)}Q${p(5, 5)} ${p(7, 35)}A7 7 0 0 1 ${p(7, 72)}`,
    `Q${p(5, 40)} ${p(2.4, 38)}A2.4 2.4 0 0 0 ${p(2.4, 0)}Z`,
  ].join('');
};

/** A stream of air, tapering to both ends. */
const swoosh = (x: number, y: number, length: number) => {
  // Control points at 30 and 65 percent of the length, then the tip: x 5 and length 12 give 8.6,
  // 12.8 and 17.
  const [a, b, end] = [0.3, 0.65, 1].map((share) => x + length * share);
  // Runs along the upper edge to the tip and back along the lower one, so the shape closes in a
  // point at both ends. For y 3.75 it starts at 4.75 and ends at 3, so the stream rises to the
  // right.
  return `M${x} ${y + 1}C${a} ${y - 2} ${b} ${y + 1.5} ${end} ${y - 0.75}C${b} ${y + 4} ${a} ${y + 0.75} ${x} ${y + 1}Z`;
};

/** A tank whose lower left is cut away around the fitting of the pipe beside it. */
const tank = (x: number, y: number, shoulder: number, top: number, bottom: number) => {
  // The body is 12 wide, so `shoulder` may be at most 6; beyond that, the flat top would run
  // backwards.
  const [left, right] = [x + 3.5, x + 15.5];
  // Centre of the fitting, 2.6 to the right of the tank's left edge.
  const [cx, cy] = [x + 6.1, y + 10.5];
  // A quarter circle drawn relative to the current point. `dx` and `dy` are 1 or -1 and give its
  // direction; the fixed sweep flag suits an outline that runs clockwise.
  const corner = (r: number, dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx * r} ${dy * r}`;
  // Goes clockwise from the top left, then up the left side, where the arc of radius 3 bites
  // inwards around the fitting. Its ends lie 1.5 above and below the centre and 2.6 to the side,
  // which is a distance of 3 (2.6² + 1.5² ≈ 9). Changing one of these numbers alone moves the
  // notch off the fitting.
  const body = [
    `M${left + shoulder} ${top}H${right - shoulder}${corner(shoulder, 1, 1)}`,
    `V${bottom - 1.5}${corner(1.5, -1, 1)}H${left + 1.5}${corner(1.5, -1, -1)}`,
    `V${cy + 1.5}A3 3 0 1 0 ${left} ${cy - 1.5}V${top + shoulder}${corner(shoulder, 1, -1)}Z`,
  ].join('');
  // The pipe drops from (x, y), bends by 2 to the height of the fitting and ends 0.4 inside its
  // disc, so the two touch. The disc's radius of 1.9 leaves a gap of 1.1 to the notch.
  const pipe =
    line(`M${x} ${y}V${cy - 2}a2 2 0 0 0 2 2H${cx - 1.5}`) +
    solid(disc(cx, cy, 1.9), disc(cx, cy, 0.75));
  // `body` is still path data, so that an icon can cut its own label into it within one `solid`
  // call. `pipe` is finished markup and must be added with `+`.
  return { body, pipe };
};

/**
 * Shoulders of 5 leave a flat top of only 2 units, from 12.5 to 14.5, which gives the dome.
 */
const DOMED_TANK = tank(4, 5, 5, 4, 20.25);
/**
 * Shoulders of 2 leave 8 units of flat top, from 10 to 18, where the icon sets its two pipe stubs.
 */
const STRAIGHT_TANK = tank(4.5, 6, 2, 5, 22);

/**
 * Finished markup, because it serves both as an icon of its own and, scaled down, as half of the
 * combined one.
 */
const BULB =
  solid('M12 1a7 7 0 0 0-4.2 12.6c.9.7 1.2 1.4 1.2 2.4h6c0-1 .3-1.7 1.2-2.4A7 7 0 0 0 12 1Z') +
  line('M9.4 17.9L14.6 17.1M9.4 20L14.6 19.2', 1.1) +
  solid(box(10.5, 21, 3, 2, [0, 0, 1.5, 1.5]));

/**
 * The two slots mirror each other about x = 12: one begins at 8.4, the other ends at 15.6. At the
 * combined icon's scale of 0.625, the plate of 16 units becomes 10 wide.
 */
const SOCKET = solid(
  box(4, 4, 16, 16, 3),
  box(8.4, 7.5, 1.6, 4, 0.8),
  box(14, 7.5, 1.6, 4, 0.8),
  'M10 16.9V15.4a2 2 0 0 1 4 0V16.9Z',
);

/**
 * `satisfies` checks that the keys are icon names and the values strings, yet keeps the exact set
 * of keys in the type. `Partial` lets names be absent, so the compiler does not report an icon
 * that has no drawing here. Repeated parts are placed by a start and a step, and a change to one
 * calls for a check of the far end: the hot tub's five staves start at 3.25 with a step of 3.575
 * and a width of 3.2, so the last ends at 20.75, leaving 3.25 on the right as on the left.
 */
export const applianceIcons = {
  [ICONS.OTHER_EV]:
    solid(box(2.5, 2, 11.5, 16, 2), bolt(8.25, 10, 9.5)) +
    solid(box(6, 17.5, 4.5, 3.5, [0, 0, 1, 1])) +
    line('M13.5 14.5H14a2 2 0 0 1 2 2V18.5a1.9 1.9 0 0 0 3.8 0V11') +
    solid(box(17.3, 6, 5, 5.75, [1, 1, 2.25, 2.25]), disc(18.8, 8, 0.6), disc(20.8, 8, 0.6)),
  [ICONS.MACHINERY]:
    solid(disc(12, 4.25, 3.1), disc(12, 4.25, 2.2), disc(12, 4.25, 0.7)) +
    line(disc(12, 4.25, 1.35), 0.3) +
    solid(box(11.1, 7, 1.8, 2.2)) +
    solid(box(7.25, 8.75, 9.5, 2.7, 1.35), disc(9.6, 10.1, 0.55), disc(14.4, 10.1, 0.55)) +
    line('M8.2 11.2L7.4 13L9.4 14.9M15.8 11.2L16.6 13L14.6 14.9', 1.3) +
    solid(
      box(1.5, 16.25, 21, 6, 3),
      box(2.5, 17.25, 19, 4, 2),
      ...[4.5, 9.5, 14.5, 19.5].flatMap((x) => [
        disc(x, 19.25, 1.5),
        disc(x, 19.25, 0.95),
        disc(x, 19.25, 0.45),
      ]),
    ),
  [ICONS.EV_CHARGER]: CAR_CHARGER,
  [ICONS.SNOW_MELT]: line(
    polygon(Array.from({ length: 6 }, (_, i) => polar(12, 12, 2.75, i * 60))) +
      around(6, (angle) => {
        // Tip of a side branch, 17 degrees to either side of the arm and 9.5 from the centre, a
        // little short of the arm's own end at 10.
        const branch = (side: number) => place(polar(12, 12, 9.5, angle + side));
        // The arm starts at 2.75, the radius of the hexagon's corners. Both branches form one V
        // with its point on the arm at 6.4, and the `M` before them starts a new subpath, so no
        // stroke links them to the arm's end.
        return `${ray(12, 12, 2.75, 10, angle)}M${branch(-17)}L${place(polar(12, 12, 6.4, angle))}L${branch(17)}`;
      }),
    1.35,
  ),
  [ICONS.TANK]:
    solid(box(11.25, 1.75, 4, 3, [1, 1, 0, 0])) +
    solid(DOMED_TANK.body, box(10.25, 7, 6, 2.25, 0.75)) +
    DOMED_TANK.pipe +
    feet(8.5, 18, 20),
  [ICONS.HEAT_STRIP]:
    line([5.25, 9.75, 14.25, 18.75].map((x) => wave(x, 11.25, 8.5)).join(''), 1.35) +
    solid(box(1.5, 13, 3, 8.5, 1), box(19.5, 13, 3, 8.5, 1)) +
    solid(
      box(4, 14.75, 16, 5, 0.5),
      ...[6.1, 9.2, 12.3, 15.4].map((x) =>
        polygon([
          [x + 1, 15.85],
          [x + 2.1, 15.85],
          [x + 1.5, 18.65],
          [x + 0.4, 18.65],
        ]),
      ),
    ),
  [ICONS.RESISTANCE_HEATER]:
    solid(box(2, 4.5, 4, 13.5, 1.25), box(3, 6.75, 2, 1, 0.5), box(3, 9, 2, 1, 0.5)) +
    solid(...Array.from({ length: 6 }, (_, i) => box(7.2 + i * 2.55, 3, 1.8, 16, 0.9))) +
    line('M5 7H21M5 15H21', 1.25, 'flat') +
    line('M5 17.5V20M18.5 17.5V20', 1.25) +
    solid(disc(5, 20.5, 1.5), disc(18.5, 20.5, 1.5)),
  [ICONS.FLOOR_HEAT]:
    line(wave(6, 12.25, 7) + wave(12, 12.25, 9.75) + wave(18, 12.25, 7), 1.5) +
    solid(
      ...[2, 7.2, 12.4, 17.6].map((x) => box(x, 14.75, 4.4, 3, 0.6)),
      box(2, 18.75, 20, 2.5, 1),
    ),
  [ICONS.STEAM_SHOWER]:
    line(box(3.75, 1.75, 16.5, 20.5, 2.5), 1.25) +
    line('M12 2V5', 1, 'flat') +
    solid(box(8.75, 4.75, 6.5, 2, [1.5, 1.5, 0.4, 0.4])) +
    line('M9.5 8.5V11.5M11.2 8.5V14M12.8 8.5V12.5M14.5 8.5V15', 0.9) +
    line('M6.25 13.5V17M8 15V17M16 15.5V17M17.75 12.5V17', 0.9) +
    solid(box(5.75, 18.5, 12.5, 1.75, 0.875)),
  [ICONS.HOT_TUB]:
    steam(8.5, 11.5, 15, 18.5) +
    line('M4 11.5V8a2 2 0 0 1 4 0V11.5') +
    solid(
      box(2, 11, 20, 2.25, 1.1),
      ...Array.from({ length: 5 }, (_, i) => box(3.25 + i * 3.575, 14.25, 3.2, 5, 0.5)),
      box(2.5, 20.25, 19, 1.75, 0.8),
    ),
  [ICONS.SAUNA]:
    steam(6.5, 8, 12, 16) +
    solid(
      box(3, 8, 18, 14, 2),
      box(6.25, 10.25, 11.25, 11.75, [0.5, 0.5, 0, 0]),
      box(7.25, 11.25, 7.5, 10.75, 0.5),
      disc(11, 14.75, 1.75),
    ) +
    solid(box(14.5, 16.25, 1.6, 2.75, [0, 0.75, 0.75, 0])),
  [ICONS.AIR_HANDLER]:
    solid(
      box(2, 1.75, 20, 18.75, 2.5),
      box(4, 5.25, 16, 13.25, 1),
      ...[13.6, 15.4, 17.2, 19].map((x) => disc(x, 3.5, 0.55)),
    ) +
    line(disc(12, 11.9, 5.9), 0.5) +
    solid(around(3, (angle) => fanBlade(12, 11.9, 5, angle))) +
    line(disc(12, 11.9, 1.1), 1) +
    feet(4.5, 19.5, 20.25),
  [ICONS.FURNACE]:
    joined(box(10.25, 1.5, 3.5, 3, 0.5), box(8.5, 3, 7, 1.75, 0.6)) +
    solid(box(5, 5.5, 14, 15.25, 2), box(7.75, 8.75, 8.5, 8.5, 1), flame(12, 16.25, 6.75)) +
    feet(6.5, 17.5, 20.5),
  [ICONS.POOLE_HEATER]:
    steam(6.75, 7.5, 11.5, 15.5) +
    solid(box(4.25, 8.5, 14, 13.5, 2), box(7, 11, 8.5, 8.5, 1), flame(11.25, 18.5, 6.75)) +
    solid(
      box(2, 10.75, 2.5, 3.25, [0.75, 0, 0, 0.75]),
      box(18, 14.25, 4, 1.75, [0, 0.5, 0.5, 0]),
      box(18, 17.5, 4, 1.75, [0, 0.5, 0.5, 0]),
    ),
  [ICONS.OTHER_WATER_HEATER]:
    solid(box(10, 2, 1.5, 3.5, [0.5, 0.5, 0, 0]), box(14.5, 2, 2.75, 3.5, [0.5, 0.5, 0, 0])) +
    solid(STRAIGHT_TANK.body, box(10.5, 10.5, 6.5, 1.1, 0.55)) +
    STRAIGHT_TANK.pipe,
  [ICONS.DRYER]: laundryCabinet(
    box(5.5, 9.5, 13, 10.75, 1.5),
    box(6.5, 10.5, 11, 8.75, 0.75),
    box(15, 13.1, 1.1, 3.5, 0.55),
  ),
  [ICONS.AC_CONDENSER]:
    joined(box(5, 2, 11, 2, [0.75, 0.75, 0, 0]), box(3, 3.4, 15, 1.6, 0.5)) +
    solid(
      box(3, 5.75, 15, 14, 0.5),
      ...[4.4, 8.7, 13].flatMap((x) =>
        Array.from({ length: 9 }, (_, i) => box(x, 6.9 + i * 1.38, 3.6, 0.75, 0.3)),
      ),
    ) +
    solid(box(1.75, 20, 17.5, 2, 0.75)) +
    line('M18 9H19.5a2.25 2.25 0 0 1 2.25 2.25V21.75M18 11.5H19a1 1 0 0 1 1 1V18', 0.75),
  [ICONS.HEAT_PUMP]:
    solid(
      box(1.5, 4, 21, 15.5, 2),
      around(8, (angle) => sector(9, 11.75, 4.1, 6, angle + 5, angle + 40)),
      around(8, (angle) => sector(9, 11.75, 1.6, 3.2, angle + 9, angle + 36)),
      disc(9, 11.75, 0.65),
      ...[7, 9.85, 12.7, 15.55].map((y) => box(16.75, y, 3.75, 1.1, 0.5)),
    ) + feet(4, 20, 19.25),
  [ICONS.PUMP]:
    joined(
      box(8, 1.75, 4.5, 5, 0.5),
      box(4.25, 5.75, 12, 9, [4.5, 4.5, 1, 1]),
      box(16, 8.5, 6.25, 3.25, [0, 0.6, 0.6, 0]),
      box(17.25, 7, 1.75, 6.25, 0.6),
    ) +
    joined(box(6.25, 15.6, 8, 1.6, 0.6)) +
    joined(
      'M7.5 18H13C13 19.4 14.4 20 16 20.4V21H4.5V20.4C6.1 20 7.5 19.4 7.5 18Z',
      box(2.75, 20.25, 15, 1.9, 0.75),
    ),
  [ICONS.MINI_SPLIT]:
    solid(box(1.75, 3.5, 20.5, 8.25, 2), box(4.25, 9, 15.5, 1.1, 0.55)) +
    solid(
      box(9.15, 13.5, 0.7, 4.5, 0.35),
      box(11.65, 13.5, 0.7, 7.5, 0.35),
      box(14.15, 13.5, 0.7, 5.5, 0.35),
    ) +
    line('M6.75 13.75V17.4a2.3 2.3 0 1 1 -2.3 -2.3M17.25 13.75V17.4a2.3 2.3 0 1 0 2.3 -2.3', 0.9),
  [ICONS.GEOTHERMAL]:
    solid(
      polygon('8,1.5 14,6.6 12.75,8 12.75,12 3.25,12 3.25,8 2,6.6', 0.7),
      box(6.75, 7.75, 2.5, 4.25, 0.3),
    ) +
    joined(disc(18, 5.5, 3.25), box(17.35, 8, 1.3, 4)) +
    solid(box(1.75, 11.75, 20.5, 1.6, 0.8)) +
    line(
      'M4.5 13V19.75a1.5 1.5 0 0 0 3 0V16.5a1.5 1.5 0 0 1 3 0V19.75a1.5 1.5 0 0 0 3 0V16.5a1.5 1.5 0 0 1 3 0V19.75a1.5 1.5 0 0 0 3 0V13',
      1,
    ),
  [ICONS.OTHER_HVAC]: solid(
    swoosh(5, 3.75, 12),
    swoosh(3, 7.6, 16),
    swoosh(1.5, 11.4, 21),
    swoosh(5, 15.3, 16),
    swoosh(8, 19.1, 11),
  ),
  [ICONS.SPARE]:
    line(
      'M2.75 6.25V4.75a2 2 0 0 1 2-2H6.25M17.75 2.75H19.25a2 2 0 0 1 2 2V6.25M21.25 17.75V19.25a2 2 0 0 1-2 2H17.75M6.25 21.25H4.75a2 2 0 0 1-2-2V17.75',
    ) +
    line(
      'M9.1 2.75H10.6M13.4 2.75H14.9M9.1 21.25H10.6M13.4 21.25H14.9M2.75 9.1V10.6M2.75 13.4V14.9M21.25 9.1V10.6M21.25 13.4V14.9',
    ) +
    line(`${disc(12, 12, 4.25)}M7.5 16.5L16.5 7.5`),
  [ICONS.SURGE_PROTECTOR]:
    line('M10.75 6V1.75M13.25 6V1.75', 1) +
    solid(box(8.5, 5.25, 7, 3, [1, 1, 0, 0])) +
    solid(
      box(4, 8, 16, 12.25, 2),
      box(5.75, 9.75, 12.5, 8.75, 1.25),
      box(6.75, 10.75, 10.5, 6.75, 0.6),
      ...[12.2, 14.15, 16.1].map((y) => disc(8.75, y, 0.65)),
    ) +
    solid(
      box(1.75, 12, 2.75, 4.25, [0.9, 0, 0, 0.9]),
      box(19.5, 12, 2.75, 4.25, [0, 0.9, 0.9, 0]),
    ) +
    feet(6, 18, 20),
  [ICONS.WEXO_PANEL]: PANEL,
  [ICONS.ELEVATOR]: solid(
    box(2, 2, 20, 20, 2.5),
    'M7.25 7.25a2.5 2.5 0 0 1 5 0Z',
    box(4.75, 9, 10, 13),
    box(5.75, 10, 3.5, 12),
    box(10.25, 10, 3.5, 12),
    polygon('18.4,9.75 20,12.25 16.8,12.25', 0.4),
    polygon('18.4,17 20,14.5 16.8,14.5', 0.4),
  ),
  [ICONS.SUB_PANEL]: solid(
    box(3.5, 1.5, 17, 21, 2),
    ...[5.5, 18.5].flatMap((x) => [disc(x, 3.6, 0.7), disc(x, 20.4, 0.7)]),
    box(7, 4.75, 10, 14.5, 1.25),
    box(8, 5.75, 8, 12.5, 0.5),
    box(13.9, 10.5, 1, 3, 0.5),
  ),
  [ICONS.OVEN_RANGE]:
    solid(
      box(3, 1.5, 18, 9.25, [2, 2, 0.4, 0.4]),
      'M5.25 3.75H10.75V5.5a1.25 1.25 0 0 1-1.25 1.25H6.5A1.25 1.25 0 0 1 5.25 5.5Z',
      box(11, 3.75, 2.25, 0.9, 0.45),
      box(14.75, 4.5, 4, 1.1, 0.55),
      ...[5.5, 8, 16, 18.5].map((x) => disc(x, 8.9, 0.8)),
    ) +
    solid(
      box(3, 11.5, 18, 11, [0.4, 0.4, 2, 2]),
      box(6, 13, 12, 1.1, 0.55),
      box(6, 15.6, 12, 4.6, 0.75),
    ),
  [ICONS.OVEN]:
    solid(
      box(2.5, 2.5, 19, 5, [2, 2, 0.4, 0.4]),
      disc(5.9, 5, 1.1),
      disc(18.1, 5, 1.1),
      box(9, 4, 6, 2, 0.5),
    ) +
    solid(
      box(2.5, 8.5, 19, 13, [0.4, 0.4, 2, 2]),
      box(5.5, 10.25, 13, 1.2, 0.6),
      box(5.5, 13, 13, 6, 0.75),
    ),
  [ICONS.STOVE]: solid(
    box(2, 2, 20, 20, 2.5),
    box(11.6, 3.75, 0.8, 13.25, 0.4),
    ...[7, 17].flatMap((x) =>
      [6.9, 13.9].flatMap((y) => [3, 2.2, 1.4, 0.6].map((r) => disc(x, y, r))),
    ),
    ...[7.5, 10.5, 13.5, 16.5].map((x) => disc(x, 19.6, 0.75)),
  ),
  [ICONS.DEHUMIDIFIER]:
    solid(
      box(4.5, 1.75, 15, 14.5, 2),
      box(7, 4.25, 6, 1.1, 0.55),
      disc(16.4, 4.8, 0.8),
      box(7, 7.25, 10, 6.75, 1),
      box(8, 8.25, 8, 4.75, 0.5),
    ) + solid(box(1.75, 3.75, 2.25, 4.5, 0.6), box(20, 8.5, 2.25, 4.5, 0.6), drop(12, 17.25, 5)),
  [ICONS.VENT_FAN]:
    solid(
      box(2.5, 2.5, 19, 19, 1.75),
      disc(12, 12, 9.25),
      ...[3.9, 20.1].flatMap((x) => [disc(x, 3.9, 0.6), disc(x, 20.1, 0.6)]),
    ) +
    line(disc(12, 12, 10), 1) +
    solid(disc(12, 12, 8), around(6, ventBlade)),
  [ICONS.DISHWASHER]:
    solid(
      box(3, 2, 18, 4.75, [2, 2, 0.4, 0.4]),
      box(5.5, 3.8, 5, 1.2, 0.6),
      ...[13.75, 16, 18.25].map((x) => disc(x, 4.4, 0.75)),
    ) +
    solid(box(3, 7.75, 18, 12.75, [0.4, 0.4, 2, 2]), box(6, 9.75, 12, 1.25, 0.6)) +
    feet(5, 19, 20.25),
  [ICONS.DISPOSAL]:
    joined(box(4.75, 1.25, 14.5, 1.6, 0.6), box(9.75, 2, 4.5, 3), box(6.75, 4.1, 10.5, 1.6, 0.6)) +
    joined(polygon('9,6.5 15,6.5 17.5,10 6.5,10', 0.5), box(14, 7.5, 7.25, 2.5, 0.5)) +
    solid(box(6, 10.75, 12, 6.5, 1), box(8.5, 12.5, 7, 3, 0.6)) +
    solid(polygon('6.75,18 17.25,18 15.25,22.25 8.75,22.25', 1)) +
    line('M7.8 20H5.75a2 2 0 0 0-2 2V24', 0.5, 'flat'),
  [ICONS.RANGE]:
    solid(box(8.5, 2, 7, 8.5, [1, 1, 0, 0])) +
    solid(polygon('8.5,9.75 15.5,9.75 22,16.25 2,16.25', 0.75)) +
    solid(box(2, 17.25, 20, 4, 1), disc(16, 19.25, 0.8), disc(18.75, 19.25, 0.8)),
  [ICONS.MICROWAVE]: solid(
    box(1.5, 4.5, 21, 15, 2),
    box(4, 7, 11, 10, 1.25),
    box(5, 8, 9, 8, 0.6),
    box(6.4, 9.4, 6.2, 5.2, 0.4),
    box(16.75, 7, 3.75, 1.75, 0.4),
    disc(17.55, 11, 0.75),
    disc(19.7, 11, 0.75),
    disc(18.6, 15.2, 1.6),
    disc(18.6, 15.2, 0.7),
  ),
  [ICONS.WASHER_DRYER]:
    laundryCabinet(disc(12, 14.9, 5.9)) +
    line(disc(12, 14.9, 4.6), 1) +
    solid('M9.05 15.4C10 14.6 11 14.6 12 15.2C13 15.8 14 15.8 14.95 15A3 3 0 0 1 9.05 15.4Z'),
  [ICONS.SMOKE_DETECTOR]: solid(
    disc(12, 12, 10),
    around(4, (angle) => sector(12, 12, 7, 8, angle + 14, angle + 76)),
    around(4, (angle) => sector(12, 12, 4.6, 5.6, angle + 18, angle + 72)),
    disc(12, 12, 2.6),
    disc(12, 12, 1.6),
    disc(12, 12, 0.7),
    disc(18.5, 12, 0.8),
  ),
  [ICONS.FRIDGE]:
    solid(box(4.5, 1.5, 15, 16.75, [2.5, 2.5, 0.4, 0.4]), box(16, 5, 1.25, 6, 0.6)) +
    solid(box(4.5, 19, 15, 2, [0.4, 0.4, 1, 1])) +
    feet(6, 18, 20.5),
  [ICONS.FREEZER]:
    solid(box(1.75, 4.5, 20.5, 3.75, [2, 2, 0.4, 0.4])) +
    solid(box(2.5, 9, 19, 10.5, [0.4, 0.4, 2, 2]), box(5, 10.75, 1.25, 3, 0.6)) +
    feet(5, 19, 19.25),
  [ICONS.FRIDGE_FREEZER]:
    solid(box(4.5, 1.5, 15, 6.25, [2.5, 2.5, 0.4, 0.4]), box(16, 3.4, 1.25, 2.75, 0.6)) +
    solid(box(4.5, 8.75, 15, 12.25, [0.4, 0.4, 1, 1]), box(16, 10.75, 1.25, 4.5, 0.6)) +
    feet(6, 18, 20.5),
  [ICONS.SECURITY]: solid(
    'M12 1.5L20 4.3A1.5 1.5 0 0 1 21 5.7V11C21 16.5 17.2 20.7 12 22.5C6.8 20.7 3 16.5 3 11V5.7A1.5 1.5 0 0 1 4 4.3Z',
    TICK_HOLE,
  ),
  [ICONS.GARAGE_DOOR]:
    solid('M1.5 22V4.5a2 2 0 0 1 2-2H20.5a2 2 0 0 1 2 2V22H20V5.25H4V22Z') +
    solid(box(6, 6.25, 12, 2.1, 0.4), box(6, 9.1, 12, 2.1, 0.4)) +
    solid(...[5, 19].flatMap((x) => [disc(x, 7.3, 0.6), disc(x, 10.15, 0.6)])) +
    solid(
      polygon('8.9,12.75 15.1,12.75 16.4,16 7.6,16', 0.9),
      polygon('9.5,13.65 14.5,13.65 15.2,15.4 8.8,15.4', 0.2),
    ) +
    solid(
      box(6.5, 15.75, 11, 4.5, 1.25),
      disc(8.6, 17.9, 0.75),
      disc(15.4, 17.9, 0.75),
      box(10.4, 17.5, 3.2, 0.8, 0.4),
    ) +
    solid(box(7.25, 19.5, 2.25, 2.5, 0.5), box(14.5, 19.5, 2.25, 2.5, 0.5)),
  [ICONS.GATE]:
    solid(box(1.5, 6, 2.5, 15.5, [0.75, 0.75, 0, 0]), box(20, 6, 2.5, 15.5, [0.75, 0.75, 0, 0])) +
    solid(box(1.5, 20.5, 21, 1.75, 0.6)) +
    line('M5.5 9.75Q9 8.75 11 4.25M18.5 9.75Q15 8.75 13 4.25', 1.35) +
    line(
      'M5.5 9.75V18.75M8.25 8.25V18.75M11 4.25V18.75M13 4.25V18.75M15.75 8.25V18.75M18.5 9.75V18.75',
      1.1,
    ) +
    solid(disc(10.8, 16.25, 1.1), disc(13.2, 16.25, 1.1)),
  [ICONS.IRRIGATION]:
    solid(box(1.75, 20.5, 20.5, 1.75, 0.8)) +
    line('M12 14V20.5', 1.75, 'flat') +
    solid(box(10, 10.75, 4, 3.75, [2, 2, 0.5, 0.5])) +
    line(
      [-90, -45, 0, 45, 90]
        .map((angle) => ray(12, 11.5, 4, 5.75, angle) + ray(12, 11.5, 7.75, 9.5, angle))
        .join(''),
    ) +
    solid(
      'M4 20.75C4.25 18.5 3.75 17 2.75 15.75C5 16.75 5.75 18.5 5.75 20.75Z',
      'M6.5 20.75C6.5 18.5 7.5 16.5 9.25 15.5C8.5 17 8.5 18.75 8.5 20.75Z',
      'M15.5 20.75C15.5 18.75 15.5 17 14.75 15.5C16.5 16.5 17.5 18.5 17.5 20.75Z',
      'M18.25 20.75C18.25 18.5 19 16.75 21.25 15.75C20.25 17 19.75 18.5 20 20.75Z',
    ),
  [ICONS.LIGHTS]: BULB,
  [ICONS.OUTLET]: SOCKET,
  [ICONS.OUTLET_AND_LIGHTS]: scaled(0.7273, BULB, -2.5, 0) + scaled(0.625, SOCKET, 9.5, 10.5),
  [ICONS.BIG_PLUG]: solid(
    disc(12, 12, 10),
    'M10.1 8.6V6.9a1.9 1.9 0 0 1 3.8 0V8.6Z',
    box(5.9, 9.75, 1.7, 4.5, 0.5),
    box(16.4, 9.75, 1.7, 4.5, 0.5),
    box(11.15, 14.25, 1.7, 4.5, 0.5),
  ),
} satisfies Partial<Record<IconName, string>>;
