/** In a browser, lets the space bar press switches and checkboxes. On a phone it does nothing. */
export const onSpaceBar = (_action?: () => void) => ({});
