/** Every dot of light is a pale core in a blue halo. */
export const DOT_CORE_COLOR = '#a9e2ff';
export const DOT_HALO_COLOR = '#57beff';

const GOLDEN_SECTION = (Math.sqrt(5) - 1) / 2;

/** A share from 0 to 1 for each dot: it looks like chance, never bunches, and is the same every time. */
export const scatter = (index: number) => ((index + 1) * GOLDEN_SECTION) % 1;
