/*
 * Builds a table that maps icon names to strings of SVG markup, drawn on a grid 24 units wide and
 * high. The helpers from `./draw` turn coordinates into path data, wrap that data in filled or
 * stroked path elements, then recolour, scale or turn the result by working on the string. Shapes
 * leave the drawing helpers as `currentColor`, so whatever isn't passed through `painted` with a
 * fixed colour follows the CSS text colour. Later markup covers earlier markup, which makes the
 * order of concatenation matter. Everything is computed once, when the module loads, so the
 * constants must stand above the table that reads them.
 */
import {
  arc,
  around,
  box,
  disc,
  joined,
  line,
  painted,
  place,
  polar,
  polygon,
  ray,
  scaled,
  solid,
  turned,
} from './draw';
import { ICONS, type IconName } from './iconNames';
import { BUBBLE, battery, bolt, CAR_CHARGER, EMBLEM, ROUTER, TICK } from './motifs';

/**
 * Already fixed when it reaches a drawing: once `painted` has put this in, no `currentColor` is
 * left there for an outer `painted` to replace.
 */
const DARK = '#20252D';

/**
 * The disc has radius 12 and so touches all four edges of the grid. It keeps the tint, while every
 * `currentColor` inside the glyph becomes `colour`; the glyph comes second because it would be
 * hidden under the disc otherwise. Larger drawings are shrunk first: `scaled(0.75, …)` moves by 12
 * * 0.25 = 3, so a full grid lands between 3 and 21.
 */
const onDisc = (colour: string, glyph: string) => solid(disc(12, 12, 12)) + painted(colour, glyph);

/**
 * A finished path element, ready to be put on a disc. In `FLASH_OFF` a thin tinted line is drawn
 * over it just beside the black slash, which parts the slash from the black bolt; that line has to
 * come after the bolt and stay outside `painted`.
 */
const FLASH = solid(bolt(12, 12, 14));
/**
 * Bare outline data, not an element like `FLASH`: it is handed to `battery` as an argument and
 * would draw nothing if joined straight into the markup.
 */
const CHARGE = bolt(12, 13, 9.5, 5.2);
/**
 * The corner radius 1.4 is half the bar's width of 2.8, so both its ends are half circles. The bar
 * ends at y 13.75 and the dot starts at 15.8; they don't overlap, which matters because the
 * even-odd fill of `solid` would cut a hole where they did.
 */
const EXCLAMATION = solid(box(10.6, 5, 2.8, 8.75, 1.4), disc(12, 17.5, 1.7));

/**
 * Unlike `onDisc`, this paints the disc as well, so neither part follows the tint. `digit` is the
 * open centre line of the figure, not an outline: the stroke of 2.4 gives it its thickness and
 * reaches 1.2 past the points given.
 */
const numbered = (digit: string) =>
  painted('#DAE1E7', solid(disc(12, 12, 12))) + painted(DARK, line(digit, 2.4));

/**
 * Eight rays 45 degrees apart, the first pointing straight up from y 5.25 to 4.35. They start 1.5
 * outside the disc's edge, and the round caps take 0.5 of that, leaving a visible gap of 1.
 */
const SUN =
  solid(disc(12, 8.75, 2)) +
  line(
    around(8, (angle) => ray(12, 8.75, 3.5, 4.4, angle)),
    1,
  );

/** Signal marks: the first `lit` parts in one colour, the others in another or left out. */
const signal = (parts: string[], lit: number, on: string, off?: string) =>
  parts
    .map((part, i) => (i < lit ? painted(on, part) : off ? painted(off, part) : ''))
    .reverse()
    .join('');

/**
 * Ordered from shortest to tallest because `signal` lights parts from the front of the array. All
 * bars stand on y 20: the last has i = 3, x = 18 and height 16, so it runs from y 4 to 20. Each is
 * an element of its own so that it can take its own colour.
 */
const BARS = [4, 8, 12, 16].map((height, i) => solid(box(3 + 5 * i, 20 - height, 3, height, 0.75)));
/**
 * The dot comes first, then the arcs outwards, again for `signal`. Angles go from minus to plus
 * through the top, so the first arc spans 277 degrees and leaves 83 open at the bottom; `arc` sets
 * the large-arc flag for it because the span is over 180.
 */
const WAVES = [
  solid(disc(12, 12, 2)),
  line(arc(12, 12, 5, -138.5, 138.5), 2),
  line(arc(12, 12, 9, -143.6, 143.6), 2),
];
/**
 * Four parts, counting the dot, so `lit` = 1 shows the dot alone and 4 lights everything. The
 * radii grow by 4.25 and the strokes are 2.25 wide, which leaves 2 units clear between
 * neighbouring arcs.
 */
const FAN = [
  solid(disc(12, 19, 2)),
  ...[6, 10.25, 14.5].map((radius) => line(arc(12, 19, radius, -47, 47), 2.25)),
];

/**
 * Painting with this replaces `currentColor` by itself, so lit parts go on following the text
 * colour, where `'black'` would fix them.
 */
const TINT = 'currentColor';
/**
 * Serves both as the unlit colour beside black signal parts and as the track under the progress
 * arcs.
 */
const UNLIT = '#D3D6DB';
/**
 * Goes with tinted lit parts in the `_DARK` entries. Leaving this argument out makes `signal` drop
 * the unlit parts altogether, as the plain wifi entries do; with every part lit it would make no
 * difference.
 */
const UNLIT_ON_DARK = '#49525F';

/**
 * Points right, and the other three directions are turns of it about (12, 12): clockwise 90 is
 * down, 180 left, 270 up. The shaft is centred on y 12 and ends at x 19.5, just short of the tip
 * at 20, so the head's stroke covers its end.
 */
const FULL_ARROW = line('M14 6L20 12L14 18') + solid(box(3, 11.2, 16.5, 1.6, 0.8));

/**
 * Radius 10.5 with a stroke of 3 covers 9 to 12, exactly up to the grid's edge. The arc starts at
 * the top and runs clockwise: 270 ends at (1.5, 12). Flat ends keep the length true, as round caps
 * would add 1.5 at each end. `degrees` must stay below 360, where start and end would coincide and
 * SVG would draw no arc.
 */
const progress = (degrees: number) =>
  painted(UNLIT, line(disc(12, 12, 10.5), 3)) + line(arc(12, 12, 10.5, 0, degrees), 3, 'flat');

/** An almond as far from the grid's edges as given. */
const almond = (side: number, top: number) => {
  // Mirrors the margins about the middle: 0.75 and 3.75 give a right tip at x 23.25 and a bottom
  // at y 20.25. `VIEW_PASSWORD` strokes that shape with a width of 1.5, so its outer edge reaches
  // 0 and 3, the very margins `HIDE_PASSWORD` passes for its filled almond. Change both together
  // to keep the two eyes the same size.
  const [right, bottom] = [24 - side, 24 - top];
  return [
    `M${side} 12C${side + 3.4} ${top + 3} 7.4 ${top} 12 ${top}S${right - 3.4} ${top + 3} ${right} 12`,
    `C${right - 3.4} ${bottom - 3} 16.6 ${bottom} 12 ${bottom}S${side + 3.4} ${bottom - 3} ${side} 12Z`,
  ].join('');
};

/**
 * The three icons that use this have their shapes already cut to suit it. Above the line they end
 * on y = x, under the middle of the stroke; below it they end on y = x + 5.6, leaving about 3
 * units clear. Moving or widening the line means cutting those paths again.
 */
const SLASH = line('M3.5 3.5L20.5 20.5', 2);

/**
 * Each row is a radius and an angle from the middle of a tooth: up from the root at 8 to the tip
 * at 10.5, and back down. Angles must keep rising, or the outline would cross itself: the first
 * tooth ends at 14 degrees and the next begins at 45 - 14 = 31. The defaults for `r` and `turn`
 * never apply, since every row holds two numbers.
 */
const GEAR = polygon(
  Array.from({ length: 8 }, (_, i) =>
    [
      [8, -14],
      [10.5, -9.5],
      [10.5, 9.5],
      [8, 14],
    ].map(([r = 0, turn = 0]) => polar(12, 12, r, i * 45 + turn)),
  ).flat(),
  0.9,
);

/**
 * `satisfies` checks names and values but keeps the exact keys, so reading an absent icon fails to
 * compile. Shapes that overlap need `joined`, as in `GRID`, or separate `solid` calls, as in
 * `WIRED_CONNECTION`, where the two bodies share y 8.5 to 9. In `ALERT_WITH_BADGE`, `replace`
 * changes just the first `/>` and runs before the badge is added, so the badge stays opaque. The
 * dots of `WEXO_TAZU_BETA` are strokes 0.01 long made round by their caps; 8, 16 and 24 of them on
 * radii 3.5, 7 and 10.5 keep the spacing equal.
 */
export const commonIcons = {
  [ICONS.CHECK]: onDisc('black', TICK),
  [ICONS.FLASH_ON]: onDisc('black', FLASH),
  [ICONS.FLASH_OFF]:
    onDisc('black', FLASH) +
    line('M6.4 4.6L19.4 17.6', 1, 'flat') +
    painted('black', line('M5.5 5.5L18.5 18.5')),
  [ICONS.PROFILE]: onDisc(
    'white',
    line(
      `${disc(12, 8.75, 3.25)}M5.75 18.75C6.25 16.25 8.5 14.75 12 14.75S17.75 16.25 18.25 18.75`,
    ),
  ),
  [ICONS.INFO]: onDisc('white', solid(disc(12, 7, 1.5), box(10.8, 10.25, 2.4, 8.25, 1.2))),
  [ICONS.WARNING]: onDisc(
    'white',
    line(polygon('12,4.25 19.5,17.25 4.5,17.25', 2)) +
      solid(box(11.1, 8.6, 1.8, 4.4, 0.9), disc(12, 14.8, 1)),
  ),
  [ICONS.CAUTION]: onDisc('white', EXCLAMATION),
  [ICONS.CAUTION_BLACK]: onDisc(DARK, EXCLAMATION),
  [ICONS.PANEL]: line(box(5, 1, 14, 22, 2.5), 2) + line('M9.75 5.5H14.25', 1),
  [ICONS.BATTERY]: line(box(5, 1, 14, 22, 2.5), 2) + solid(bolt(12, 12, 11.5)),

  [ICONS.INVERTER]: line(box(5, 3, 14, 18, 2.5), 2) + line('M5 16H19', 1, 'flat') + SUN,
  [ICONS.DRIVE]:
    line(box(7.5, 1.75, 9, 14.5, 2.75), 2) +
    line('M7.5 12.5H16.5', 1, 'flat') +
    line('M12 17V19', 3) +
    line('M17.25 8A8.4 8.4 0 1 1 6.75 8', 1, 'flat'),
  [ICONS.WEXO_DRIVE]: CAR_CHARGER,
  [ICONS.GENERATOR]:
    line(
      `M3.75 16V6.5a2.5 2.5 0 0 1 2.5-2.5H17.75a2.5 2.5 0 0 1 2.5 2.5V16${box(2.5, 16.25, 19, 2, 0.5)}`,
      2,
    ) +
    line('M3.75 7.75H20.25M7 10.25H10.75M7 12H10.75M7 13.75H10.75', 1, 'flat') +
    solid(box(4.5, 19, 3, 2.25, [0, 0, 0.75, 0.75]), box(16.5, 19, 3, 2.25, [0, 0, 0.75, 0.75])),
  [ICONS.WIRED_CONNECTION]:
    solid(
      box(7.25, 2, 9.5, 7, [2, 2, 0, 0]),
      box(8.75, 3.5, 6.5, 5.5, [0.5, 0.5, 0, 0]),
      ...[9.75, 11.5, 13.25].map((x) => box(x, 3.5, 1, 2.5)),
    ) +
    solid(
      box(4.75, 8.5, 14.5, 9.75, 2),
      box(6.25, 10, 11.5, 6.75, 0.6),
      ...[9, 13.9].map((x) => box(x, 11.5, 1.1, 3.75, 0.55)),
    ) +
    solid(box(9, 18, 1.5, 4.25), box(13.5, 18, 1.5, 4.25)),
  [ICONS.WIRED_CONNECTION_OFF]:
    SLASH +
    solid(
      'M4.76 10.36A2 2 0 0 0 4.75 10.5V16.25A2 2 0 0 0 6.75 18.25H9V22.25H10.5V18.25H12.65L11.15 16.75H6.85A0.6 0.6 0 0 1 6.25 16.15V11.85L4.76 10.36ZM14.94 14.94L13.9 13.9V12.05A0.55 0.55 0 1 1 15 12.05V14.7A0.55 0.55 0 0 1 14.94 14.94ZM16.75 16.75H17.15A0.6 0.6 0 0 0 17.75 16.15V10.6A0.6 0.6 0 0 0 17.15 10H10L7.25 7.25V4A2 2 0 0 1 9.25 2H14.75A2 2 0 0 1 16.75 4V8.5H17.25A2 2 0 0 1 19.25 10.5V16.25A2 2 0 0 1 18.07 18.07L16.75 16.75ZM15 20.6L13.5 19.1V22.25H15V20.6ZM9 14.6V14.7A0.55 0.55 0 0 0 9.64 15.24L9 14.6ZM12.5 3.5H13.25V6H14.25V3.5H14.75A0.5 0.5 0 0 1 15.25 4V8.5H8.75V4A0.5 0.5 0 0 1 9.25 3.5H9.75V6H10.75V3.5H11.5V6H12.5V3.5Z',
    ),
  [ICONS.CAMERA_CORNER]: line('M0.9 0.9H13.1a10 10 0 0 1 10 10V23.1', 0.75),
  [ICONS.VIEW_PASSWORD]: line(almond(0.75, 3.75) + disc(12, 12, 5.25)) + solid(disc(12, 12, 2)),
  [ICONS.HIDE_PASSWORD]: solid(almond(0, 3), disc(12, 12, 6), disc(12, 12, 4.5)),
  [ICONS.SEARCH]: line(`${disc(10.25, 10.25, 7)}M15.4 15.4L21 21`),
  [ICONS.ARROW_FORWARD]: line('M16 6L22 12L16 18'),
  [ICONS.ARROW_BACK]: line('M8 6L2 12L8 18'),
  [ICONS.ARROW_DOWN]: line('M6 9L12 15L18 9'),
  [ICONS.ARROW_UP]: line('M6 15L12 9L18 15'),
  [ICONS.ARROW_FORWARD_FULL]: FULL_ARROW,
  [ICONS.ARROW_BACKWARD_FULL]: turned(180, FULL_ARROW),
  [ICONS.ARROW_UPWARD_FULL]: turned(270, FULL_ARROW),
  [ICONS.ARROW_DOWNWARD_FULL]: turned(90, FULL_ARROW),
  [ICONS.CLOSE]: line('M6 6L18 18M18 6L6 18'),
  [ICONS.LINK_OUT]: line('M6 18L18 6M8.5 6H18V15.5', 1.5, 'sharp'),
  [ICONS.LOCK]:
    line('M7.75 10.5V7a4.25 4.25 0 0 1 8.5 0V10.5', 1.75, 'flat') +
    solid(
      box(4.5, 9.75, 15, 12, 2.25),
      'M11.25 15.9a1.6 1.6 0 1 1 1.5 0V17.75a.75 .75 0 0 1 -1.5 0Z',
    ),
  [ICONS.DROPDOWN]: line('M6 6L18 18M8.5 18H18V8.5', 1.5, 'sharp'),
  [ICONS.ADD]: line('M12 4V20M4 12H20'),
  [ICONS.ADD_CIRCLE]: line(`${disc(12, 12, 11)}M12 8V16M8 12H16`, 2),
  [ICONS.FULL_PROGRESS]: line('M4 12H20M12 4L20 12L12 20', 3),
  [ICONS.HALF_PROGRESS]: progress(180),
  [ICONS.QUARTER_PROGRESS]: progress(90),
  [ICONS.THREE_QUARTER_PROGRESS]: progress(270),
  [ICONS.WIFI_OFF]:
    SLASH +
    solid(
      disc(12, 19, 2),
      'M7.71 13.31A7.12 7.12 0 0 0 6.79 14.14A1.12 1.12 0 1 0 8.49 15.61A4.87 4.87 0 0 1 9.32 14.92L7.71 13.31ZM15.95 15.95A1.13 1.13 0 0 0 17.21 14.14A7.13 7.13 0 0 0 11.88 11.88L15.95 15.95ZM4.69 10.29A11.38 11.38 0 0 0 3.68 11.24A1.13 1.13 0 1 0 5.33 12.78A9.13 9.13 0 0 1 6.29 11.89L4.69 10.29ZM10.09 10.09A9.13 9.13 0 0 1 18.67 12.78A1.12 1.12 0 1 0 20.32 11.24A11.37 11.37 0 0 0 8.26 8.26L10.09 10.09ZM1.67 7.27A15.62 15.62 0 0 0 0.57 8.34A1.12 1.12 0 0 0 2.22 9.88A13.38 13.38 0 0 1 3.27 8.87L1.67 7.27ZM6.72 6.72A13.38 13.38 0 0 1 21.78 9.88A1.12 1.12 0 0 0 23.43 8.34A15.63 15.63 0 0 0 5.02 5.02L6.72 6.72Z',
    ),
  [ICONS.WIFI_ONE_BAR]: signal(FAN, 1, TINT),
  [ICONS.WIFI_TWO_BARS]: signal(FAN, 2, TINT),
  [ICONS.WIFI_THREE_BARS]: signal(FAN, 3, TINT),
  [ICONS.WIFI_FULL]: signal(FAN, 4, TINT),
  [ICONS.WIFI_ONE_BAR_DARK]: signal(FAN, 1, TINT, UNLIT_ON_DARK),
  [ICONS.WIFI_TWO_BARS_DARK]: signal(FAN, 2, TINT, UNLIT_ON_DARK),
  [ICONS.WIFI_THREE_BARS_DARK]: signal(FAN, 3, TINT, UNLIT_ON_DARK),

  [ICONS.CELL_CONNECTION_OFF]:
    SLASH +
    solid(
      'M5.25 16H3.75A0.75 0.75 0 0 0 3 16.75V19.25A0.75 0.75 0 0 0 3.75 20H5.25A0.75 0.75 0 0 0 6 19.25V16.75A0.75 0.75 0 0 0 5.25 16ZM8 13.6V19.25A0.75 0.75 0 0 0 8.75 20H10.25A0.75 0.75 0 0 0 11 19.25V16.6L8 13.6ZM13 18.6V19.25A0.75 0.75 0 0 0 13.75 20H14.4L13 18.6ZM16 16V8.75A0.75 0.75 0 0 0 15.25 8H13.75A0.75 0.75 0 0 0 13 8.75V13L16 16ZM20 20H20.25A0.75 0.75 0 0 0 21 19.25V4.75A0.75 0.75 0 0 0 20.25 4H18.75A0.75 0.75 0 0 0 18 4.75V18L20 20Z',
    ),
  [ICONS.CELL_CONNECTION_ONE_BAR]: signal(BARS, 1, 'black', UNLIT),
  [ICONS.CELL_CONNECTION_TWO_BARS]: signal(BARS, 2, 'black', UNLIT),
  [ICONS.CELL_CONNECTION_THREE_BARS]: signal(BARS, 3, 'black', UNLIT),
  [ICONS.CELL_CONNECTION_FULL]: signal(BARS, 4, 'black', UNLIT),
  [ICONS.CELL_CONNECTION_ONE_BAR_DARK]: signal(BARS, 1, TINT, UNLIT_ON_DARK),
  [ICONS.CELL_CONNECTION_TWO_BARS_DARK]: signal(BARS, 2, TINT, UNLIT_ON_DARK),
  [ICONS.CELL_CONNECTION_THREE_BARS_DARK]: signal(BARS, 3, TINT, UNLIT_ON_DARK),
  [ICONS.CELL_CONNECTION_FULL_DARK]: signal(BARS, 4, TINT),
  [ICONS.PANEL_CONNECTION_OFF]: signal(WAVES, 0, 'black', UNLIT),
  [ICONS.PANEL_CONNECTION_ONE_BAR]: signal(WAVES, 1, 'black', UNLIT),
  [ICONS.PANEL_CONNECTION_TWO_BARS]: signal(WAVES, 2, 'black', UNLIT),
  [ICONS.PANEL_CONNECTION_FULL]: signal(WAVES, 3, 'black', UNLIT),

  [ICONS.CIRCLE_PROGRESS]: line(`${disc(12, 12, 11)}M7 12H17M12.75 7.75L17 12L12.75 16.25`, 2),
  [ICONS.CIRCLE_CONFIRM]: onDisc(DARK, TICK),
  [ICONS.MORE]: solid(
    ...[5.5, 12, 18.5].flatMap((y) => [disc(3.75, y, 1.5), box(7.5, y - 1, 14.5, 2, 1)]),
  ),
  [ICONS.MOVE]: line('M7.5 7L12 2.5L16.5 7M3 12H21M7.5 17L12 21.5L16.5 17'),
  [ICONS.SETTINGS]: solid(GEAR, disc(12, 12, 3.5)),
  [ICONS.KINDRA_BLACK]:
    painted(DARK, solid(disc(12, 12, 12))) + painted('white', scaled(0.75, EMBLEM)),
  [ICONS.WEXO_TAZU_BETA]: [3.5, 7, 10.5]
    .map((radius, i) =>
      around(8 * (i + 1), (angle) => `M${place(polar(12, 12, radius, angle))}h0.01`),
    )
    .map((dots) => line(dots, 1.6))
    .join(''),
  [ICONS.TWISTED_CONNECTION]:
    line(
      'M6.95 15.5C6.95 12 14.15 12 14.15 8.5M14.15 15.5C14.15 14.34 13.36 13.56 12.3 12.92M10.26 11.86C8.56 11.03 6.95 10.16 6.95 8.5M9.85 15.5C9.85 12 17.05 12 17.05 8.5M17.05 15.5C17.05 13.84 15.44 12.97 13.74 12.14M11.7 11.08C10.64 10.44 9.85 9.66 9.85 8.5M6.95 8.5C6.95 5 14.15 5 14.15 1.5M14.15 8.5C14.15 7.34 13.36 6.56 12.3 5.92M10.26 4.86C8.56 4.03 6.95 3.16 6.95 1.5M9.85 8.5C9.85 5 17.05 5 17.05 1.5M17.05 8.5C17.05 6.84 15.44 5.97 13.74 5.14M11.7 4.08C10.64 3.44 9.85 2.66 9.85 1.5',
      0.9,
    ) +
    line(
      'M5.5 22.25V17.5a2 2 0 0 1 2-2H16.5a2 2 0 0 1 2 2V22.25ZM9 22V19.25M12 22V19.25M15 22V19.25',
      1,
    ),
  [ICONS.NUMBER_ONE]: numbered('M9.5 8.75L12.75 6.75V17.25'),
  [ICONS.NUMBER_TWO]: numbered('M8.75 9A3.1 3.1 0 0 1 15 9.25C15 11.5 12 13.75 9 17.25H15.25'),
  [ICONS.NUMBER_THREE]: numbered('M9 6.75H15L11.75 10.6A3.35 3.35 0 1 1 8.75 15.6'),
  [ICONS.NUMBER_FOUR]: numbered('M13.75 17.25V6.75L8 14.25H16.25'),
  [ICONS.ALERT_WITH_BADGE]:
    solid(
      'M14.04 2.29A5.5 5.5 0 0 0 18.6 11V12.7L20.5 15.9C21 16.8 20.5 17.7 19.5 17.7H4.5C3.5 17.7 3 16.8 3.5 15.9L5.4 12.7V8.6C5.4 4.9 8.1 2 12 2C12.72 2 13.41 2.1 14.04 2.29ZM15 19.25A3 3 0 1 1 9 19.25H15Z',
    ).replace('/>', ' fill-opacity="0.7"/>') + painted('#F7483B', solid(disc(18.5, 5.5, 3.5))),
  [ICONS.SOLAR]:
    solid(disc(12, 12, 4.75)) +
    line(around(12, (angle) => ray(12, 12, 7.25, angle % 60 ? 8.5 : 10.25, angle))),
  [ICONS.GRID]: joined(
    box(11, 1.75, 2, 20.5, 0.75),
    box(1.75, 5.5, 20.5, 1.75, 0.6),
    ...[3, 7, 15, 19].map((x) => box(x, 2.5, 2, 3.5, [1, 1, 0, 0])),
    box(7, 10.25, 10, 1.5),
    ...[3.75, 15.5].map((x) => box(x, 9.25, 4.75, 7.5, 1.25)),
  ),
  [ICONS.HOME]:
    line('M8 3L22.25 5.9M1.75 12.25L6.75 11.25', 1.5) +
    solid(
      'M9 5L21.75 7.6V21.5H9Z',
      ...[10.75, 14.05, 17.35].map((x) => box(x, 9.25, 2.4, 2.25, 0.3)),
      box(10.75, 13.75, 9.25, 7.75),
      box(11.5, 14.5, 7.75, 7),
    ) +
    solid('M2.25 14.25L8 13.1V21.5H2.25Z', box(4.1, 16.25, 2.1, 5.25)),
  [ICONS.HOME_BATTERY]: battery('part'),
  [ICONS.BATTERY_FULL]: battery('full'),
  [ICONS.BATTERY_EMPTY]: battery('empty'),
  [ICONS.CHARGE_BATTERY]: battery('part', CHARGE),
  [ICONS.CHARGE_BATTERY_FULL]: battery('full', CHARGE),
  [ICONS.CHARGE_BATTERY_EMPTY]: battery('empty', CHARGE),
  [ICONS.OPTIONS]:
    line(disc(12, 12, 9.25)) + solid(...[7.75, 12, 16.25].map((x) => disc(x, 12, 1.25))),
  [ICONS.BREAKER_OUTAGE]: onDisc('white', FLASH),
  [ICONS.BREAKER_OUTAGE_DARK]: onDisc(DARK, FLASH),
  [ICONS.BATTERY_CIRCLE]: onDisc(DARK, scaled(0.75, battery('part'))),
  [ICONS.BATTERY_DARK_CIRCLE]: onDisc('white', scaled(0.75, battery('part'))),
  [ICONS.INTERNET_CIRCLE]: onDisc('#08090B', scaled(0.625, ROUTER)),
  [ICONS.INTERNET_DARK_CIRCLE]: onDisc('white', scaled(0.625, ROUTER)),
  [ICONS.DRIVE_DARK_CIRCLE]: onDisc(
    'white',
    line(box(9, 4.25, 6, 10, 1.75), 1.25) +
      line('M9 11.75H15', 0.75, 'flat') +
      line('M12 14.75V16.25', 2.25) +
      line('M15 8A5.85 5.85 0 1 1 9 8', 0.9, 'flat'),
  ),
  [ICONS.ASK_WEXO]: solid(BUBBLE, bolt(12, 10, 10.5)),
  [ICONS.DELETE]:
    line('M8.75 5V3.5a1.5 1.5 0 0 1 1.5-1.5H13.75a1.5 1.5 0 0 1 1.5 1.5V5') +
    solid(box(3, 4.5, 18, 2, 1)) +
    solid(
      'M4.75 7.75H19.25L18.4 20.15A2 2 0 0 1 16.4 22H7.6A2 2 0 0 1 5.6 20.15Z',
      ...[8.4, 11.4, 14.4].map((x) => box(x, 10.25, 1.2, 9, 0.6)),
    ),
  [ICONS.COPY]: line(
    `${box(8.25, 8.25, 13, 13, 2.25)}M4.75 15.75A2 2 0 0 1 2.75 13.75V5A2.25 2.25 0 0 1 5 2.75H13.75A2 2 0 0 1 15.75 4.75`,
  ),
  [ICONS.DOWNLOAD]:
    line(
      'M7 10.25L12 15.25L17 10.25M2.75 15.5V19a2.25 2.25 0 0 0 2.25 2.25H19A2.25 2.25 0 0 0 21.25 19V15.5',
    ) + solid(box(11.25, 2.5, 1.5, 12.5, 0.75)),
  [ICONS.EXPAND]: line('M5 5L19 19', 1.75) + line('M4 10.5V4H10.5M20 13.5V20H13.5', 1.75),
} satisfies Partial<Record<IconName, string>>;
