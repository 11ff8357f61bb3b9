/*
 * Sizes and colours of a breaker drawing with its label, for both selection states.
 */
import type { ColorToken } from '../theme';

export const WIDTH = 100;
export const HEIGHT = 125;
export const GAP = 8;
export const BORDER_RADIUS = 20;
/**
 * Together with the gap of 8, this leaves 17 of the total height of 125 for the label.
 */
export const BREAKER_TYPE_CONTAINER_HEIGHT = 100;

type LockupStyle = {
  backgroundColor?: ColorToken;
  borderColor?: ColorToken;
  borderWidth: number;
  drawingColor: ColorToken;
  labelColor: ColorToken;
};

/**
 * The selected look has no border, so it names no border colour.
 */
export const breakerTypeLockupStyle: Record<'unselected' | 'selected', LockupStyle> = {
  unselected: {
    borderColor: 'neutral.350',
    borderWidth: 1.5,
    drawingColor: 'neutral.350',
    labelColor: 'neutral.500',
  },
  selected: {
    backgroundColor: 'system.success',
    borderWidth: 0,
    drawingColor: 'neutral.900',
    labelColor: 'primaryText',
  },
};
