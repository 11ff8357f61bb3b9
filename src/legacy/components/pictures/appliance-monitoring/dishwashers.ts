/*
 * Draws three builds of dishwasher, each once on the big grid and once on the small one. The first
 * path of a call is the body, and the details are painted over it in the order given. The small
 * pictures have coordinates of their own and are not scaled copies.
 */
import { box, circle } from '../drawing';
import { bar, illustration, line, solid, tab } from './illustration';

export const FrontDoorDishwasherBig = illustration(
  162,
  box(34, 17, 94, 128, 1),
  line('M34 35H128M66 35q5 5.6 15 7q10-1.4 15-7M34 135H128'),
  line(circle(45, 26, 3), 1.075),
);

export const FrontDoorDishwasherSmall = illustration(
  40,
  box(7, 3.5, 26, 33, 1),
  line(`M7 12.5H33M13.75 12.5q2.1 2.8 6.25 3.5q4.15-.7 6.25-3.5${box(17.4, 6.5, 5.2, 3, 1)}`),
  solid(circle(11, 8, 1)),
);

/**
 * The feet are an open path below the box, whose lower edge is at 46 + 60 = 106.
 */
export const SmallPortableDishwasherBig = illustration(
  162,
  `${box(34, 46, 94, 60, 1)}M37 106v10h88v-10`,
  line(`M34 63H128${tab(67.5, 52, 27, 5, 3)}`),
  solid(circle(43, 54.5, 1.5) + circle(50, 54.5, 1.5)),
);

export const SmallPortableDishwasherSmall = illustration(
  40,
  `${box(8, 9, 24, 18, 1)}M10 27v4h20v-4`,
  line(`M8 19H32${tab(15, 13, 10, 2, 1.2)}`),
  solid(circle(12, 14, 1)),
);

/**
 * The base is 5 narrower than the body on each side: it starts at 36 + 5 = 41 and is 90 - 10 = 80
 * wide.
 */
export const TwoDoorDishwasherBig = illustration(
  162,
  `${box(36, 17.5, 90, 114, 1)}M41 131.5v13h80v-13`,
  line('M36 74.5H126'),
  bar('M45 31.5h72M45 88.5h72'),
  solid(circle(121.5, 22, 1.5) + circle(121.5, 79, 1.5)),
);

export const TwoDoorDishwasherSmall = illustration(
  40,
  `${box(8, 3.5, 24, 29, 1)}M10 32.5v4h20v-4`,
  line('M8 19.5H32'),
  bar('M12 10.5h16M12 26.5h16'),
  solid(circle(29, 6.5, 1) + circle(29, 22.5, 1)),
);
