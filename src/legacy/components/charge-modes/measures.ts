import { DEVICE_WIDTH } from '@/core/screenSize';

/** The room at either side of the modal's content, and between the two sunshine steps. */
export const SECOND_SCREEN_MARGIN_LEFT = 30;
export const CONTENT_WIDTH = DEVICE_WIDTH - 2 * SECOND_SCREEN_MARGIN_LEFT;

/** Shared, so that the sunshine steps and the main button slide together. */
export const SLIDE = { duration: 500 };
