/*
 * Builds the settings drawings as strings of SVG markup. Geometry helpers such as `box` and `disc`
 * give path data, which `solid` and `line` turn into elements; `+` then stacks elements, the later
 * ones on top. Shapes that must overlap without affecting each other go into separate `solid`
 * calls, while details cut out of a shape share its call. Everything is computed once, when the
 * module loads.
 */
import {
  arc,
  box,
  disc,
  joined,
  line,
  painted,
  place,
  polar,
  polygon,
  scaled,
  sector,
  solid,
} from './draw';
import { ICONS, type IconName } from './iconNames';
import { BELL, BUBBLE, CLAPPER, EMBLEM, ROUTER, ROWS } from './motifs';

/**
 * Shared by two entries, of which only the notification adds a red dot.
 */
const BELL_MARK = solid(BELL, CLAPPER);

/**
 * From -156 to 156 degrees is 312, which leaves a gap of 48 degrees in the ring.
 */
const BROKEN_RING = sector(12, 12, 4, 9.5, -156, 156);

/**
 * Ten points, 36 degrees apart, alternate between radius 4.3 and 1.9, which gives five tips. Point
 * 0 is a tip at 0 degrees, point 1 a notch at 36, point 2 a tip at 72.
 */
const STAR = Array.from({ length: 10 }, (_, i) => polar(12, 12.15, i % 2 ? 1.9 : 4.3, i * 36));

/**
 * The first two corners take 0.4 of the width each, so a fifth of it stays straight. The height
 * must hold both radii of a side: for a width of 17 that is 6.8 + 0.75 = 7.55, within the 8 used
 * below.
 */
const shoulders = (left: number, top: number, width: number, height: number) =>
  box(left, top, width, height, [width * 0.4, width * 0.4, 0.75, 0.75]);

/**
 * Path data rather than a finished element, because the profile icon both fills and outlines it.
 */
const PERSON = disc(12, 7.25, 4.5) + shoulders(3.5, 13.5, 17, 8);

/**
 * `satisfies` checks the names but keeps the exact keys in the type, which `iconsIndex` needs to
 * prove that no name is missing. In the reboot icon, each `h0.01` is a stroke so short that only
 * its round caps show, as a dot. The patent seal has 32 points, 11.25 degrees apart, alternating
 * between radius 10.6 and 9.2, so it has 16 teeth.
 */
export const settingsIcons = {
  [ICONS.NOTIFICATION]: BELL_MARK + painted('#F7483B', solid(disc(20, 4, 3))),
  [ICONS.ALERT]: BELL_MARK,
  [ICONS.ALEXA]: solid(
    'M12 2a10 10 0 1 1-4.2 19.1L3.6 22.3a.9.9 0 0 1-1.1-1.2L3.9 17.9A10 10 0 0 1 12 2Z',
    disc(12, 12, 6.25),
  ),
  [ICONS.CAR]:
    solid(
      'M8 3.5H16A2.5 2.5 0 0 1 18.3 5.1L20 9.9A3 3 0 0 1 21.5 12.5V18H2.5V12.5A3 3 0 0 1 4 9.9L5.7 5.1A2.5 2.5 0 0 1 8 3.5Z',
      polygon('7.9,5.5 16.1,5.5 17.6,9.5 6.4,9.5', 0.6),
      disc(6, 13, 1.25),
      disc(18, 13, 1.25),
      box(9, 12.4, 6, 1.2, 0.6),
      box(5, 15.75, 14, 0.9, 0.45),
    ) +
    solid(box(3.5, 17.5, 3.75, 3.25, [0, 0, 1, 1]), box(16.75, 17.5, 3.75, 3.25, [0, 0, 1, 1])) +
    solid(box(1.25, 7.25, 2.75, 1.75, 0.8), box(20, 7.25, 2.75, 1.75, 0.8)),
  [ICONS.ENERGY]: solid(
    polygon('13.5,1.5 3.5,13.4 11,13.4', 0.9),
    polygon('10.5,22.5 20.5,10.6 13,10.6', 0.9),
  ),
  [ICONS.FAMILY]:
    solid(disc(8.75, 7.5, 4)) +
    solid(shoulders(1.5, 13.25, 14.5, 7.5)) +
    solid(disc(17.25, 9.25, 2.75)) +
    solid(
      'M17.4 20.75H21.75a.75 .75 0 0 0 .75-.75V18A4.25 4.25 0 0 0 18.25 13.75H15.6A7.2 7.2 0 0 1 17.4 18.5Z',
    ),
  [ICONS.INTERNET]: ROUTER,
  [ICONS.REBOOT]: line(
    [
      arc(12, 12, 8.5, 18, 130),
      'M18.2 13.4L18.5 17.5L22.4 17.2',
      ...[192, 228, 264, 300, 336].map((angle) => `M${place(polar(12, 12, 8.5, angle))}h0.01`),
    ].join(''),
    2,
  ),
  [ICONS.ALWAYS_ON]:
    joined(box(9.5, 1.25, 5, 1.75, 0.8), box(11.1, 2.5, 1.8, 2.25)) +
    solid(
      disc(12, 13.5, 9),
      'M11.25 8L11.25 13.91L15.09 16.38A0.75 0.75 0 0 0 15.91 15.12L12.75 13.09L12.75 8A0.75 0.75 0 0 0 11.25 8Z',
    ),
  [ICONS.SUPPORT]: solid(
    BUBBLE,
    'M8.2 7.89A3.8 3.8 0 1 1 14.78 10.5A0.86 0.86 0 0 1 14.69 10.6L13.23 12.03L12.89 12.9A0.85 0.85 0 0 1 11.31 12.3L11.77 11.07L13.48 9.38L13.48 9.38A2.1 2.1 0 1 0 9.9 7.89V7.9A0.85 0.85 0 1 1 8.2 7.9V7.89Z',
    disc(12, 15, 1.1),
  ),
  [ICONS.FEEDBACK]: solid(BUBBLE, box(6, 6.5, 12, 1.5, 0.75), box(6, 11, 7.5, 1.5, 0.75)),
  [ICONS.KEY]:
    solid(disc(8, 8, 6), disc(6.75, 6.75, 1.75)) +
    line('M11.5 11.5L20.75 20.75M16.25 16.25L18.75 13.75M19.5 19.5L21.25 17.75', 2.25),
  [ICONS.OPEN_SOURCE]: solid(BROKEN_RING) + line(BROKEN_RING, 1),
  [ICONS.EMAIL]: solid(
    box(2, 4.5, 20, 15, 2.25),
    'M4.34 8.29L12 14.1L19.66 8.29A0.675 0.675 0 0 0 18.84 7.21L12 12.4L5.16 7.21A0.675 0.675 0 0 0 4.34 8.29Z',
  ),
  [ICONS.WEBSITE]: line(
    `${disc(12, 12, 9.25)}M12 2.75C6.5 7.5 6.5 16.5 12 21.25C17.5 16.5 17.5 7.5 12 2.75ZM3.6 8.5H20.4M3.6 15.5H20.4`,
  ),
  [ICONS.DOCUMENT]:
    solid(
      'M6 1.75H12.75V7.25A2 2 0 0 0 14.75 9.25H20V20.25A2 2 0 0 1 18 22.25H6A2 2 0 0 1 4 20.25V3.75A2 2 0 0 1 6 1.75Z',
      box(7, 11.75, 10, 1.25, 0.6),
      box(7, 14.75, 10, 1.25, 0.6),
      box(7, 17.75, 6, 1.25, 0.6),
    ) + solid('M14.25 2.25L19.5 7.75H15.25A1 1 0 0 1 14.25 6.75Z'),
  [ICONS.SETTINGS_INFO]: solid(disc(12, 12, 9), disc(12, 8, 1.1), box(11.1, 10.5, 1.8, 6.25, 0.9)),
  [ICONS.SETTINGS_PROFILE]: solid(PERSON) + line(PERSON, 0.5),
  [ICONS.FEED]: ROWS,
  [ICONS.PATENTS]: solid(
    polygon(
      Array.from({ length: 32 }, (_, i) => polar(12, 12, i % 2 ? 9.2 : 10.6, i * 11.25)),
      1.2,
    ),
    disc(12, 12, 7.4),
    disc(12, 12, 6.4),
    polygon(STAR, 0.4),
  ),
  [ICONS.KINDRA]: EMBLEM,
  [ICONS.KINDRA_CIRCLE]: solid(disc(12, 12, 12)) + painted('#20252D', scaled(0.75, EMBLEM)),
} satisfies Partial<Record<IconName, string>>;
