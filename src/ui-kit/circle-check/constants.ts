/**
 * The icon size also serves as the text's line height.
 */
export const ICON_SIZE = 24;
export const ICON_TEXT_GAP = 5;
