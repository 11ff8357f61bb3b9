/*
 * Draws chest and upright freezers on both grids, each with a snowflake beside or above the body.
 * The snowflake is computed, and its two paths are spread into the call as details.
 */
import { box } from '../drawing';
import { bar, type Grid, illustration, line } from './illustration';

const snowflake = (grid: Grid, x: number, y: number) => {
  const { arm, fork, twig, weights } =
    grid === 162
      ? { arm: 10, fork: 6.2, twig: 2, weights: [1.55689, 2.07585] }
      : { arm: 3.5, fork: 2.2, twig: 0.7, weights: [0.6, 0.8] };
  // Six directions, 60 degrees apart, starting straight up.
  const arms = Array.from({ length: 6 }, (_, i) => (i * Math.PI) / 3);
  // Turns a length and a clockwise angle into a relative step. The cosine is negated because y
  // grows downwards: length 10 gives "0.00 -10.00" for angle 0 and "8.66 -5.00" for a sixth of a
  // turn.
  const towards = (length: number, angle: number) =>
    `${(length * Math.sin(angle)).toFixed(2)} ${(-length * Math.cos(angle)).toFixed(2)}`;
  // First the arms, then two twigs on each, which leave the arm at `fork` and lean 60 degrees to
  // either side.
  return [
    bar(arms.map((angle) => `M${x} ${y}l${towards(arm, angle)}`).join(''), weights[0]),
    bar(
      arms
        .flatMap((angle) =>
          [-1, 1].map(
            (side) =>
              `M${x} ${y}m${towards(fork, angle)}l${towards(twig, angle + (side * Math.PI) / 3)}`,
          ),
        )
        .join(''),
      weights[1],
    ),
  ];
};

export const ChestFreezerBig = illustration(
  162,
  box(21.5, 70, 119, 68, 3.87),
  line('M21.5 87H140.5M43.5 87L54.6 98.6Q56 100 58 100H104Q106 100 107.4 98.6L118.5 87'),
  ...snowflake(162, 44, 46),
);

export const ChestFreezerSmall = illustration(
  40,
  box(6, 18.5, 28, 16, 1),
  line('M6 22.5H34M11.2 22.5l2.4 2.5q.5.5 1.2.5h10.4q.7 0 1.2-.5l2.4-2.5'),
  ...snowflake(40, 11.5, 11),
);

export const UprightFreezerBig = illustration(
  162,
  box(51, 16, 60, 130, 1),
  bar('M57 54v54'),
  ...snowflake(162, 32, 29),
);

export const UprightFreezerSmall = illustration(
  40,
  box(12, 3.5, 16, 33, 1),
  bar('M15.5 14v12'),
  ...snowflake(40, 6.5, 8),
);
