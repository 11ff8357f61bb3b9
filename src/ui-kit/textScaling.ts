/** How far the phone's text-size setting may enlarge a text. Beyond that, layouts would break. */
export const MAX_FONT_SIZE_MULTIPLIER = 1.5;

/** For headings, which are large already, and for texts with little room, such as on tabs and buttons. */
export const MAX_TIGHT_MULTIPLIER = 1.2;
