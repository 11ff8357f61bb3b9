/*
 * Sizes, paddings and shadow of the button, mostly keyed by its `size`.
 */
import type { BoxProps } from '../primitives';

export const buttonHeights = { small: 30, standard: 55 };
export const buttonPaddings = {
  small: { vertical: 2, horizontal: undefined },
  standard: { vertical: 8, horizontal: 16 },
};
export const buttonLabelTextSizes = { small: 14, standard: 16 };
export const loadingIndicatorSizes = { small: 20, standard: 30 };
export const loadingIndicatorThickness = { small: 2, standard: 3 };
/**
 * More than half of either minimum height (27.5 and 15), so the ends are round.
 */
export const BORDER_RADIUS = 30;
export const SECONDARY_BORDER_WIDTH = 1.5;
export const TERTIARY_HORIZONTAL_PADDING = 47;
/**
 * Milliseconds before a touch counts as pressed.
 */
export const PRESS_IN_DELAY = 50;

/**
 * iOS draws the `shadow` values, Android uses `elevation`.
 */
export const shadowProps: BoxProps = {
  shadowColor: 'neutral.1000',
  shadowOffset: { width: 0, height: 2 },
  shadowRadius: 4,
  shadowOpacity: 0.2,
  elevation: 2,
};
