/** A crescent around the origin, as a path. */
export const MOON = 'M11 4A12 12 0 1 1-4-11 10 10 0 0 0 11 4z';
