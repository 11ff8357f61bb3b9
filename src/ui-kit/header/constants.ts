/**
 * Measurements shared by the header and its elements.
 */
export const VERTICAL_PADDING = 15;
export const HORIZONTAL_PADDING = 22;
export const GAP = 15;
export const BORDER_BOTTOM_WIDTH = 1;
export const ELEMENT_SIZE = 24;
/**
 * Widens the touch area of a 24-unit icon to 10 + 24 + 10 = 44.
 */
export const hitSlop = { top: 10, bottom: 10, left: 10, right: 10 };
