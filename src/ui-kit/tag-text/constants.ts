/**
 * Padding, rounding and border of the box that TagText draws.
 */
export const HORIZONTAL_PADDING = 10;
export const VERTICAL_PADDING = 2;
export const BORDER_RADIUS = 100;
export const BORDER_WIDTH = 1.5;
