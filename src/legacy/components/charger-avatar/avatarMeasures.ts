export const STATIC_LINE_WIDHT = 47;
export const STATIC_LINE_HEIGHT = 2;
export const ANIMATED_LINE_HEIGHT = 30;
export const ANIMATED_LINE_MAX_WIDHT = 121;
export const PANEL_WIDHT = 35;
export const PANEL_HEIGHT = 106;
export const CAR_WIDHT = 180;
export const CAR_HEIGHT = 110;
/** From this length on a power in large type moves aside. */
export const MAX_POWER_VALUE_DIGITS_TO_ADJUST_POSITION = 5;
export const MAX_POWER_TEXT_FONT_SCALE_MULTIPLIER = 1.118;

/** The home screen's chargers have no line on their left, only this room. */
export const FLOW_INDENT = 20;

/** The room that the scene needs beside the line. */
const besideLine = (isFlowAvatar: boolean): number =>
  (isFlowAvatar ? FLOW_INDENT : STATIC_LINE_WIDHT) + PANEL_WIDHT / 2 + CAR_WIDHT + 11 - 16;

/** A page as wide as the screen keeps the vehicle off its edge; a card has room of its own. */
const PAGE_MARGIN = 14;

/** A wider page leaves room on both sides, so that the line still reaches the vehicle. */
export const sceneWidth = (isFlowAvatar: boolean, itemWidth: number): number =>
  Math.min(
    itemWidth - (isFlowAvatar ? 0 : 2 * PAGE_MARGIN),
    besideLine(isFlowAvatar) + ANIMATED_LINE_MAX_WIDHT,
  );

/** The line fills the room between the panel and the vehicle. */
export const chargingLineWidth = (isFlowAvatar: boolean, itemWidth: number): number =>
  sceneWidth(isFlowAvatar, itemWidth) - besideLine(isFlowAvatar);
