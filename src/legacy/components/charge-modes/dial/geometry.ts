import { DEVICE_WIDTH, isAndroidSmallScreen } from '@/core/screenSize';
import { parseHoursToLT } from '@/store/chargeOptions';

// Angles are radians, clockwise from midnight at the top. Points count from the dial's top left corner.

export const DIAL_SIZE = DEVICE_WIDTH * (isAndroidSmallScreen ? 0.6 : 0.7);
export const STROKE_WIDTH = 4;
export const RECOMMENDED_STROKE_WIDTH = 10;
export const DOT_RADIUS = 12;
export const DOT_SHADOW_RADIUS = 13;
export const CENTRE = DIAL_SIZE / 2;
export const TRACK_RADIUS = (DIAL_SIZE - STROKE_WIDTH) / 2 - DOT_RADIUS;

export const FULL_TURN = 2 * Math.PI;
export const NUMBER_OF_BREAKPOINTS = 24;
export const ANGLE_SINGLE_STEP = FULL_TURN / NUMBER_OF_BREAKPOINTS;
export const ANGLE_STEPS = Array.from(
  { length: NUMBER_OF_BREAKPOINTS },
  (_, hour) => hour * ANGLE_SINGLE_STEP,
);
/** A touch grabs a dot this far to either side of it. */
export const ANGLE_THRESHOLD = ANGLE_SINGLE_STEP;
/** Left off each end of the off-peak band, to make room for its round ends. */
export const RECOMMENDED_SCHEDULE_BORDER_LENGTH = 0.05;

export const CARD_WIDTH = 118;
export const CARD_HEIGHT = 52;
export const CARD_OPACITY = 0.9;

export const HOUR_LABEL = ANGLE_STEPS.map((_, hour) => parseHoursToLT(hour));
export const LABELS = HOUR_LABEL.filter((_, hour) => hour % 4 === 0);

export type Point = { x: number; y: number };

/** Runs clockwise, across midnight when the start is the larger. */
export type Arc = { startAngle: number; endAngle: number };

/** The charge window in parts. Those in the last two places lie outside the off-peak hours. */
export type Paths = [Arc?, Arc?, Arc?, Arc?];

export const SelectedDotType = { StartTime: 'StartTime', EndTime: 'EndTime' } as const;
export type SelectedDotType = keyof typeof SelectedDotType;

/* Places */

/** The way from the centre, with y pointing up. */
export function getPositionByAngle(angle: number, radius: number): Point {
  'worklet';
  return { x: radius * Math.sin(angle), y: radius * Math.cos(angle) };
}

export function getPoint(angle: number, radius: number): Point {
  'worklet';
  const { x, y } = getPositionByAngle(angle, radius);
  return { x: CENTRE + x, y: CENTRE - y };
}

export function getDotPosition(angle: number): Point {
  'worklet';
  return getPoint(angle, TRACK_RADIUS);
}

export function getPolarsByPosition(x: number, y: number): [angle: number, distance: number] {
  'worklet';
  const angle = Math.atan2(x - CENTRE, CENTRE - y);
  return [angle < 0 ? angle + FULL_TURN : angle, Math.hypot(x - CENTRE, CENTRE - y)];
}

export const getLabelsPosition = (labels: readonly string[], radius: number): Point[] =>
  labels.map((_, index) => getPoint((index * FULL_TURN) / labels.length, radius));

export function getPathByAngles(startAngle: number, endAngle: number): string {
  'worklet';
  const from = getDotPosition(startAngle);
  const to = getDotPosition(endAngle);
  const extent = endAngle - startAngle + (startAngle > endAngle ? FULL_TURN : 0);
  const isLarge = extent > Math.PI ? 1 : 0;
  return `M ${from.x} ${from.y} A ${TRACK_RADIUS} ${TRACK_RADIUS} 0 ${isLarge} 1 ${to.x} ${to.y}`;
}

/* Hours */

/** The nearest whole hour. Just before the top it stays 11pm, and becomes midnight only past the top. */
export function getClosestAngle(angle: number): number {
  'worklet';
  const hour = Math.ceil(angle / ANGLE_SINGLE_STEP - 0.5);
  return Math.min(Math.max(hour, 0), NUMBER_OF_BREAKPOINTS - 1) * ANGLE_SINGLE_STEP;
}

/** The angle so many hours later, or earlier if `hours` is negative. */
export function addHours(angle: number, hours: number): number {
  'worklet';
  const hour = Math.round(angle / ANGLE_SINGLE_STEP) + hours + NUMBER_OF_BREAKPOINTS;
  return (hour % NUMBER_OF_BREAKPOINTS) * ANGLE_SINGLE_STEP;
}

export function getHourByAngle(angle: number): string {
  'worklet';
  return HOUR_LABEL[Math.round(angle / ANGLE_SINGLE_STEP)] ?? '';
}

export function getAngleByHour(label: string): number {
  'worklet';
  return Math.max(HOUR_LABEL.indexOf(label), 0) * ANGLE_SINGLE_STEP;
}

/* The charge window against the off-peak hours */

function isInsideRatePlan(angle: number, planStart: number, planEnd: number): boolean {
  'worklet';
  return planEnd < planStart
    ? angle >= planStart || angle <= planEnd
    : angle >= planStart && angle <= planEnd;
}

function arc(startAngle: number, endAngle: number): Arc {
  'worklet';
  return { startAngle, endAngle };
}

export function getPaths(start: number, end: number, planStart?: number, planEnd?: number): Paths {
  'worklet';
  if (planStart === undefined || planEnd === undefined) return [arc(start, end)];
  const startsInside = isInsideRatePlan(start, planStart, planEnd);
  const endsInside = isInsideRatePlan(end, planStart, planEnd);

  if (startsInside && endsInside) {
    const staysInside =
      (start >= planStart && (end > start || end < planStart)) || (start < end && end <= planEnd);
    return staysInside
      ? [arc(start, end)]
      : [arc(start, planEnd), arc(planStart, end), arc(planEnd, planStart)];
  }
  if (startsInside) return [arc(start, planEnd), undefined, arc(planEnd, end)];
  if (endsInside) return [arc(planStart, end), undefined, arc(start, planStart)];

  const holdsPlan =
    (start > end && planStart > start) || (planStart < end && !(start < end && start > planEnd));
  return holdsPlan
    ? [arc(planStart, planEnd), undefined, arc(start, planStart), arc(planEnd, end)]
    : [undefined, undefined, arc(start, end)];
}

/* Touches */

function isNear(angle: number, dot: number): boolean {
  'worklet';
  const apart = Math.abs(angle - dot);
  return Math.min(apart, FULL_TURN - apart) < ANGLE_THRESHOLD;
}

/** The dot that a touch grabs. If both are near, a dot at midnight comes first, then the start. */
export function getGrabbedDot({ x, y }: Point, window: Arc): SelectedDotType | undefined {
  'worklet';
  const [angle, distance] = getPolarsByPosition(x, y);
  if (distance <= CENTRE - 3 * DOT_RADIUS || distance >= CENTRE + DOT_RADIUS) return undefined;
  const nearStart = isNear(angle, window.startAngle);
  const nearEnd = isNear(angle, window.endAngle);
  if (nearEnd && window.endAngle === 0 && window.startAngle !== 0) return SelectedDotType.EndTime;
  if (nearStart) return SelectedDotType.StartTime;
  return nearEnd ? SelectedDotType.EndTime : undefined;
}
