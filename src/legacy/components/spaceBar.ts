/** Phones have no keyboard that switches. */
export const onSpaceBar = (_action?: () => void) => ({});
