/**
 * Measures of the loader lockup; `SIZE` sets both the indicator and its box.
 */
export const GAP = 10;
export const SIZE = 96;
export const THICKNESS = 3;
