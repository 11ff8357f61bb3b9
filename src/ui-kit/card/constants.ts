/**
 * Measurements of the card; its end corners are far rounder than its start corners.
 */
export const CARD_HEIGHT = 100;
export const CARD_BORDER_RADIUS = 15;
export const CARD_BORDER_RADIUS_CIRCLE = 100;
