/**
 * Spacing, corner radius and icon size of the alert card.
 */
export const ALERT_CARD_GAP = 10;
export const ALERT_CARD_PADDING = 20;
export const ALERT_CARD_BORDER_RADIUS = 15;
export const ALERT_CARD_ICON_SIZE = 24;
