export { SIDE_MARGIN } from '../page';

/** The least height of the texts above and below the rows. These texts grow with the font size. */
export const EVENT_PREFERENCES_HEIGHT = 47;
export const PANEL_SELECTOR_HEIGHT = 80;
export const LOOKING_FOR_SOMETHING_HEIGHT = 265;
/** The height of a row, and the distance between two slots. */
export const COMPONENT_HEIGHT = 87;

/** Between the service's answer and the rows that it fills, in milliseconds like the delays below. */
export const SAFETY_DELAY = 250;
export const INITIAL_SCROLL_SAFETY_DELAY_MS = 100;
export const ON_CONNECTED_MINI_SPLIT_SAFETY_DELAY = 300;
/** By then the panel selector has closed, so that the alert can open. */
export const UNSAVED_CHANGES_ON_SWITCH_PANEL_TIMEOUT_MS = 500;

export const getDescriptionsHeight = (isMultiPanelBuilding: boolean): number =>
  isMultiPanelBuilding ? 64 : 100;
