/** What the page needs to know of a sheet or modal. */
export interface PageLayer {
  kind: string;
  root: unknown;
  blocks: boolean;
  onEscape: () => void;
}

// On phones the views themselves are marked as modal, and the screen reader does the rest.

/** Puts what lies behind the open layers out of reach. The last one is the topmost. */
export const coverPage = (_layers: readonly PageLayer[]): void => {};

/** Keeps the focus in the layer while that is the topmost, until the returned function is called. */
export const holdFocus =
  (_layer: PageLayer, _isTopmost: () => boolean): (() => void) =>
  () => {};
