/*
 * Holds the measurements that the columns, the cards and the floating copy share, so that they
 * meet at the same places. Widths are shares of the device's width, heights are fixed.
 */
import { DEVICE_WIDTH } from '@/core/screenSize';

export const HEADER_HEIGHT = 79;
export const COLUMN_INSET = 15;
export const CARD_RADIUS = 10;

interface Measures {
  priorityCardWidth: number;
  priorityCardHorizontalMargin: number;
  circuitCardWidth: number;
  circuitCardHeight: number;
  circuitCardVerticalMargin: number;
  animationsTiming: { scaleAnimationDelay: number };
}

export function generateUtilsObject(measures: Measures) {
  const { priorityCardWidth, circuitCardHeight, circuitCardVerticalMargin } = measures;
  return {
    ...measures,
    circuitCardPosition: {
      // Counts from 0 within the area of the cards: slot 2 starts at 2 * (85 + 10) = 190.
      getPositionByOrder: (order: number) => ({
        y: order * (circuitCardHeight + circuitCardVerticalMargin),
      }),
    },
    /** The column that the carousel shows at this offset. */
    getCurrentBucket(x: number) {
      // With a card width of 316 (a device width of 400), offsets below 158 give column 0, those
      // below 474 column 1, and the rest column 2. A negative offset also gives 0.
      if (x < priorityCardWidth / 2) return 0;
      return x < priorityCardWidth * 1.5 ? 1 : 2;
    },
  };
}

export const utilsObject = generateUtilsObject({
  priorityCardWidth: DEVICE_WIDTH * 0.79,
  priorityCardHorizontalMargin: DEVICE_WIDTH * 0.03,
  circuitCardWidth: DEVICE_WIDTH * 0.71,
  circuitCardHeight: 85,
  circuitCardVerticalMargin: 10,
  animationsTiming: { scaleAnimationDelay: 100 },
});

/** From one column to the next. */
export const COLUMN_PITCH =
  utilsObject.priorityCardWidth + 2 * utilsObject.priorityCardHorizontalMargin;

/** From the carousel's top to the first card of a column. */
export const FIRST_SLOT_Y = HEADER_HEIGHT + COLUMN_INSET;
