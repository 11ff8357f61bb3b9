/**
 * Measures of a chip; its radius is more than half of either height, which rounds the ends fully.
 */
export const BORDER_WIDTH = 1.5;
export const WIDTH = 48;
export const PADDING_HORIZONTAL = 15;
export const BORDER_RADIUS = 60;
export const selectableHeights = { small: 30, standard: 48 };
