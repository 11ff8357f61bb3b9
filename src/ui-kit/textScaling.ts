/** How far the phone's text-size setting may enlarge a text. Beyond that, layouts would break. */
export const MAX_FONT_SIZE_MULTIPLIER = 1.5;

/** A heading is large already. Grown as much as the text below it, its longest words would break. */
export const MAX_HEADING_MULTIPLIER = 1.2;
