/**
 * Sizes shared by the numbered badge and its list item.
 */
export const HEIGHT_WIDTH = 24;
/**
 * More than half of the side of 24, which makes a circle.
 */
export const BORDER_RADIUS = 20;
export const LINE_HEIGHT = 17.6;
export const GAP = 13;
export const HEADER_GAP = 10;
