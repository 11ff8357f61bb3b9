/** The back arrow of a funnel's title bar. */
export const ARROW_SIZE = 15;
/** The margin at both sides of a funnel's step. */
export const STEP_MARGIN = 2 * ARROW_SIZE;
