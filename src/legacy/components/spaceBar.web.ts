/** The space bar presses buttons by itself, but no switches or checkboxes. */
export const onSpaceBar = (action?: () => void) => ({
  onKeyDownCapture: (event: KeyboardEvent) => {
    if (event.key !== ' ' || event.target !== event.currentTarget) return;
    event.preventDefault();
    if (!event.repeat) action?.();
  },
});
