/**
 * Text styles, sizes and palette keys shared by the mini-split pairing and troubleshooting
 * screens.
 */
export const INITIAL_LINE_HEIGHT = 22;
export const INITIAL_BODY_TEXT_COLOR = 'neutral.350';
export const INITIAL_FOOTER_TEXT_COLOR = 'neutral.000';
export const INITIAL_PHONE_DECORATION = 'underline';

export const LOADING_SIZE = 48;
export const LOADING_COLOR = 'yellow.200';
export const CLOSE_ICON_SIZE = 20;
