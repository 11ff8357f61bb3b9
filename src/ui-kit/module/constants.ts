export const BORDER_RADIUS = 10;
export const BORDER_WIDTH = 1;

const STROKES = 38;
const STROKE_DISTANCE = 14;
const STROKE_LENGTH = 262;

/** Parallel strokes at 45 degrees, rising to the right. */
export const DASHED_SVG_XML = Array.from({ length: STROKES }, (_, stroke) => {
  const x = 29 + stroke * STROKE_DISTANCE;
  return `M${x} -36L${x - STROKE_LENGTH} ${STROKE_LENGTH - 36}`;
}).join('');
