/** A browser's space bar presses buttons, but not switches and checkboxes. This makes it press them too. */
export const onSpaceBar = (action?: () => void) => ({
  onKeyDownCapture: (event: KeyboardEvent) => {
    if (event.key !== ' ' || event.target !== event.currentTarget) return;
    event.preventDefault();
    if (!event.repeat) action?.();
  },
});
