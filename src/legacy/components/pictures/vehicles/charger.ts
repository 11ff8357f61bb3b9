/*
 * Builds the charger pictures on grids cut to each shape, so wide or tall ones fill a box of the
 * same proportions.
 */
import { box, circle, type DrawingSet, drawing, line } from '../drawing';

const ring = circle(12, 12, 9.5);

/**
 * Square at the left end and rounded at the right: 46 units plus a cap of radius 1 make up the 47.
 */
const AvatarLeftLine = drawing({ grid: [47, 2], fill: 'M0 0h46a1 1 0 0 1 0 2H0z' });

/**
 * The stroke ends at x = 35 and the fill begins at 34, an overlap that hides the joint.
 */
const AvatarLineToDrive = drawing({
  grid: [91, 23],
  weight: 2,
  line: 'M1 1v7a10 10 0 0 0 10 10h24',
  fill: 'M34 18c5 0 8-5 14-5s9 5 14 5c-5 0-8 5-14 5s-9-5-14-5zM60 17h30a1 1 0 0 1 0 2H60z',
});

/**
 * The four middle dashes grow from 1 to 2.9 units in height, which gives the road its depth.
 */
const SmartcarRange = drawing({
  grid: [21, 12],
  fill: 'M0 12 6.8 0h1.2L2.7 12zM21 12 14.2 0H13l5.3 12zM10.2.3h.6v1h-.6zM10.1 2.6h.8v1.6h-.8zM9.95 5.5h1.1v2.2h-1.1zM9.75 9.1h1.5V12h-1.5z',
});

/** The charger between home and vehicle, the vehicle's range, and the steps of a charge schedule. */
export const chargerDrawings = {
  leftLine: AvatarLeftLine,
  wexoPanel: drawing({
    grid: [35, 106],
    weight: 1.75,
    wash: box(1.5, 1.5, 32, 103, 9),
    line: `${box(1.5, 1.5, 32, 103, 9)}${box(6, 6, 23, 94, 5.5)}M18.75 44l-5 8h7.5l-5 8`,
    fill: box(11, 15, 13, 3, 1.5),
  }),
  lineToDrive: AvatarLineToDrive,
  smartcarRange: SmartcarRange,
  ratePlanStep1: line(`${ring}M10.25 9.1 12.75 7.25v9.5`),
  ratePlanStep2: line(`${ring}M9.25 9.9a2.75 2.65 0 0 1 5.5 0c0 2.6-5.5 3.9-5.5 6.85h5.75`),
  ratePlanStep3: line(`${ring}M9.25 7.25h5.25l-3 3.7a2.9 2.9 0 1 1-2.5 4.4`),
  ratePlanStep4: line(`${ring}M13.75 16.75v-9.5L8.75 14h6.75`),
} satisfies DrawingSet;
