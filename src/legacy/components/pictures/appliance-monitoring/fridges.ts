/*
 * Draws four builds of fridge on both grids. Thin lines mark the seams between doors, and lines
 * with round ends are the handles. Seams must end on the body's edges, so they have to move with
 * its box.
 */
import { box } from '../drawing';
import { bar, illustration, line, tab } from './illustration';

/**
 * The feet hang from the lower edge, 39.5 + 83 = 122.5, and each stands 5 in from its side: 50 + 5
 * = 55 and 112 - 5 = 107.
 */
export const MiniFridgeBig = illustration(
  162,
  box(50, 39.5, 62, 83, 1),
  line(
    `M50 45.5H112M97 39.5v-1.5a1.5 1.5 0 0 1 1.5-1.5h6a1.5 1.5 0 0 1 1.5 1.5v1.5${tab(55, 122.5, 6, 2, 1)}${tab(101, 122.5, 6, 2, 1)}`,
  ),
  bar('M76 54h10'),
);

export const MiniFridgeSmall = illustration(
  40,
  box(9, 5, 22, 30, 0.35),
  line(
    `M9 8H31M17.5 11h5M26 5v-.7a.8.8 0 0 1 .8-.8h1.4a.8.8 0 0 1 .8.8V5${tab(11, 35, 2.6, 1.2, 0.6)}${tab(26.4, 35, 2.6, 1.2, 0.6)}`,
  ),
);

export const OneDoorWithFreezerFridgeBig = illustration(
  162,
  box(51, 16, 60, 130, 1),
  line('M51 95H111'),
  bar('M57 28.5v54M57 101h48'),
);

export const OneDoorWithFreezerFridgeSmall = illustration(
  40,
  box(12, 3.5, 16, 33, 1),
  line('M12 24H28'),
  bar('M15.5 7.75v12M15.5 27h9'),
);

/**
 * The seam lies at 76, left of the body's middle at 81, and the handles keep 7 from it on both
 * sides.
 */
export const TwoDoorFridgeBig = illustration(
  162,
  box(43, 17, 76, 128, 1),
  line('M43 28H119M76 28V145'),
  bar('M69 55v63M83 55v63'),
);

export const TwoDoorFridgeSmall = illustration(
  40,
  box(10, 3.5, 20, 33, 0.5),
  line('M10 8.2H30M18 8.2V36.5'),
  bar('M15 15v15M21 15v15'),
);

/**
 * Here the upper seam is in the middle, 45 + 72 / 2 = 81, and stops at the line at 102.75, above
 * the single lower door.
 */
export const TwoDoorWithFreezerFridgeBig = illustration(
  162,
  box(45, 16.75, 72, 128.5, 1),
  line('M45 102.75H117M81 16.75v86'),
  bar('M75.5 28.25v63M86.5 28.25v63M51 108.25h60'),
);

export const TwoDoorWithFreezerFridgeSmall = illustration(
  40,
  box(11, 3.25, 18, 33.5, 0.5),
  line('M11 23.25H29M20 3.25v20'),
  bar('M17 8.25v10M23 8.25v10M15.5 26.25h9'),
);
