/*
 * Draws a half sun on the horizon twice, with an arrow pointing up for one and down for the other.
 */
import { drawing } from './drawing';

const sunOnHorizon =
  'M6.75 17a5.25 5.25 0 0 1 10.5 0M2.5 17h1.75M19.75 17h1.75M5.3 10.3l1.25 1.25M18.7 10.3l-1.25 1.25M6.5 20.5h11';

export const SunRise = drawing({ line: `${sunOnHorizon}M12 8.75v-6M9.25 5.25 12 2.5l2.75 2.75` });
export const SunSet = drawing({ line: `${sunOnHorizon}M12 2.5v6M9.25 6 12 8.75 14.75 6` });
