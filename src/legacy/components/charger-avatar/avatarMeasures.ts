export const STATIC_LINE_WIDHT = 47;
export const STATIC_LINE_HEIGHT = 2;
export const ANIMATED_LINE_HEIGHT = 30;
export const ANIMATED_LINE_MAX_WIDHT = 121;
export const PANEL_WIDHT = 35;
export const PANEL_HEIGHT = 106;
export const CAR_WIDHT = 180;
export const CAR_HEIGHT = 110;
/** With a larger system font, a power of this many digits or more is moved aside. */
export const MAX_POWER_VALUE_DIGITS_TO_ADJUST_POSITION = 5;
export const MAX_POWER_TEXT_FONT_SCALE_MULTIPLIER = 1.118;

/** On the home screen there is no line to the left of the charger, only this much space. */
export const FLOW_INDENT = 20;

/** The width that the scene needs besides the charging line. */
const besideLine = (isFlowAvatar: boolean): number =>
  (isFlowAvatar ? FLOW_INDENT : STATIC_LINE_WIDHT) + PANEL_WIDHT / 2 + CAR_WIDHT + 11 - 16;

/** Keeps the vehicle off the edge of the screen. On the home screen the card has a margin already. */
const PAGE_MARGIN = 14;

/** The charging line has a maximum length, so a very wide page leaves space on both sides of the scene. */
export const sceneWidth = (isFlowAvatar: boolean, itemWidth: number): number =>
  Math.min(
    itemWidth - (isFlowAvatar ? 0 : 2 * PAGE_MARGIN),
    besideLine(isFlowAvatar) + ANIMATED_LINE_MAX_WIDHT,
  );

/** The line fills the room between the panel and the vehicle. */
export const chargingLineWidth = (isFlowAvatar: boolean, itemWidth: number): number =>
  sceneWidth(isFlowAvatar, itemWidth) - besideLine(isFlowAvatar);
