/**
 * Default layout values of the footer, which callers can override.
 */
export const HORIZONTAL_PADDING = 20;
export const TOP_PADDING = 20;
export const GAP = 15;
export const FLEX_DIRECTION = 'column';
export const WIDTH = '100%';
export const BORDER_TOP_WIDTH = 1;
