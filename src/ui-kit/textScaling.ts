/** How far the phone's text-size setting may enlarge a text. Beyond that, layouts would break. */
export const MAX_FONT_SIZE_MULTIPLIER = 1.5;
