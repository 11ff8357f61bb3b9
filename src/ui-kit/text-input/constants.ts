/*
 * Measures shared by the parts of the form field.
 */
import { getTextVariants } from '../theme/textVariants';

export const HORIZONTAL_GAP = 10;
export const VERTICAL_GAP = 5;
export const HORIZONTAL_PADDING = 15;
export const BOX_HEIGHT = 55;
export const BORDER_RADIUS = 10;
export const ICON_SIZE = 24;
export const BORDER_WIDTH = 2;
export const SMALL_WIDTH = 100;
/**
 * Read once, when the module loads, so the input matches the large field variant.
 */
export const TEXT_INPUT_FONTSIZE = getTextVariants().formFieldLarge.fontSize;
