/*
 * Draws three builds of laundry machine on both grids. Front loaders have a plain box as body; the
 * other two have outlines written by hand, and the lines across them must end where the outline is
 * at that height.
 */
import { box, circle } from '../drawing';
import { illustration, line, oval, solid } from './illustration';

// Washers and dryers of one build look alike, so each drawing serves both.

export const FrontLoadBig = illustration(
  162,
  box(46, 32, 70, 98, 2),
  line(`M46 50H116M54 41h9${circle(81, 41, 3.5)}${circle(81, 90, 23.5)}`),
);

/**
 * The open arc is a quarter circle of radius 4.5 around the door's centre, from 20 18.85 to 24.5
 * 23.35.
 */
export const FrontLoadSmall = illustration(
  40,
  box(8.5, 4, 23, 32, 1.3),
  line(`M8.5 10.7H31.5M11.25 7.35h3${circle(20, 23.35, 7.4)}M20 18.85a4.5 4.5 0 0 1 4.5 4.5`),
);

/**
 * The outline narrows to a waist between the two machines, from 61.5 to 100.5 at height 81, and
 * the line there has the same ends.
 */
export const StackedBig = illustration(
  162,
  'M59.5 19H102.5a2 2 0 0 1 2 2V69C104.5 74 100.5 76 100.5 81S106 90 106 97V141a2 2 0 0 1-2 2H58a2 2 0 0 1-2-2V97C56 90 61.5 86 61.5 81S57.5 74 57.5 69V21a2 2 0 0 1 2-2z',
  line(`M57.5 69H104.5${box(66.5, 29.5, 29, 29, 1.5)}M91.5 46v7`, 0.984615),
  line(`M61.5 81H100.5M56 97H106${oval(81, 89, 31, 8)}`),
);

export const StackedSmall = illustration(
  40,
  'M13.3 3H26.7a.8.8 0 0 1 .8.8V17C27.5 18.4 26.4 18.8 26.4 20S28 22 28 24V36.2a.8.8 0 0 1-.8.8H12.8a.8.8 0 0 1-.8-.8V24C12 22 13.6 21.2 13.6 20S12.5 18.4 12.5 17V3.8a.8.8 0 0 1 .8-.8z',
  line(`M12.5 17H27.5M12 24H28${box(16, 7, 8, 6, 0.83)}${oval(20, 20.5, 8, 3)}`),
);

/**
 * The lid widens from 51-111 at height 48 to 44-118 at height 64, and the oval sits halfway, at
 * 56.
 */
export const TopLoadBig = illustration(
  162,
  'M46 131H116a2 2 0 0 0 2-2V64L111 48C110.5 39 108 31 102 31H60C54 31 51.5 39 51 48L44 64V129a2 2 0 0 0 2 2z',
  line(`M51 48H111M44 64H118${circle(62, 39.5, 3.5)}${oval(81, 56, 48, 9)}`),
);

export const TopLoadSmall = illustration(
  40,
  'M7.8 36H32.2a.8.8 0 0 0 .8-.8V15L30.8 10C30.6 7 30 4 28 4H12C10 4 9.4 7 9.2 10L7 15V35.2a.8.8 0 0 0 .8.8z',
  line(`M9.2 10H30.8M7 15H33${oval(20, 12.5, 15, 3.2)}`),
  solid(circle(12.75, 7.1, 1.1)),
);
