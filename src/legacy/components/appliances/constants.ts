/** The most appliances that one circuit may have. */
export const MAX_APPLIANCES = 25;

export const APPLIANCE_CARD_BORDER_RADIUS = 10;

export const ICON_TILE_WIDTH = 56;
