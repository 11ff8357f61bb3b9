/** The back arrow of a funnel's title bar. */
export const ARROW_SIZE = 15;
/** At both sides of a step. */
export const STEP_MARGIN = 2 * ARROW_SIZE;
