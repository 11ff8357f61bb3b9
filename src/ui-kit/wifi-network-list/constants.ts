/**
 * Layout sizes shared by the network list and its rows.
 */
export const GAP = 10;
export const VERTICAL_PADDING = 10;
export const LIST_HORIZONTAL_PADDING = 23;
export const ICON_SIZE = 24;
