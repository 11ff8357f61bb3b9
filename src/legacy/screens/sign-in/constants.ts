/*
 * Sizes for laying out the sign-in screens, with the window height read once when the module
 * loads, so a later resize doesn't reach `LOGO_MARGIN_TOP`.
 */
import { Dimensions } from 'react-native';

export const WINDOW_HEIGHT = Dimensions.get('window').height;
export const LOGO_MARGIN_TOP = WINDOW_HEIGHT * 0.15;
export const LOGO_WIDTH = 186;
export const LOGO_HEIGHT = 36;
export const COMPONENT_HEIGHT = 56;
export const COMPONENT_WIDTH = '100%';
export const MARGIN_INPUT = 12;
export const FORGOT_PASSWORD_FONT_SIZE = 14;
