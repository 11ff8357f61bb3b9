import {
  COMPONENT_HEIGHT,
  DRAG_TOP_HEIGHT_MIN_THRESHOLD,
  DRAG_TOP_HEIGHT_MULTIPANEL_OFFSET,
  getTitlesHeight,
  HEADER_HEIGHT,
  LOOKING_FOR_SOMETHING_HEIGHT,
} from '../constants';
import type { Positions } from '../priorities';

const HALF_ROW = COMPONENT_HEIGHT / 2;

export type Geometry = ReturnType<typeof geometryOf>;

/** Chargers are pinned to the first slots. */
export function geometryOf(numberOfItems: number, chargers: number, isMultiPanelBuilding: boolean) {
  const titlesHeight = getTitlesHeight(isMultiPanelBuilding);
  const maximumTopValue = titlesHeight + numberOfItems * COMPONENT_HEIGHT;
  return {
    titlesHeight,
    firstSlot: chargers,
    lastSlot: numberOfItems - 1,
    minimumTopValue:
      DRAG_TOP_HEIGHT_MIN_THRESHOLD +
      chargers * COMPONENT_HEIGHT +
      (isMultiPanelBuilding ? DRAG_TOP_HEIGHT_MULTIPANEL_OFFSET : 0),
    maximumTopValue,
    contentHeight: maximumTopValue + LOOKING_FOR_SOMETHING_HEIGHT,
  };
}

export function clamp(value: number, lowerBound: number, upperBound: number): number {
  'worklet';
  return Math.max(lowerBound, Math.min(value, upperBound));
}

/** Exchanges the rows of two slots. */
export function objectMove(object: Positions, from: number, to: number): Positions {
  'worklet';
  const moved = { ...object };
  for (const [key, slot] of Object.entries(object)) {
    if (slot === from) moved[key] = to;
    else if (slot === to) moved[key] = from;
  }
  return moved;
}

/** Slot by slot, however fast the finger was, so that the rows it passes keep their order. */
export function moveRow(positions: Positions, from: number, to: number): Positions {
  'worklet';
  const step = Math.sign(to - from);
  let moved = positions;
  for (let slot = from; slot !== to; slot += step) moved = objectMove(moved, slot, slot + step);
  return moved;
}

export function topOfSlot(slot: number, { titlesHeight }: Geometry): number {
  'worklet';
  return titlesHeight + slot * COMPONENT_HEIGHT;
}

/** Where a row is drawn whose lower edge is pulled to this height, and the slot nearest to that. */
export function placeOfDraggedRow(lowerEdge: number, geometry: Geometry) {
  'worklet';
  const { titlesHeight, minimumTopValue, maximumTopValue, firstSlot, lastSlot } = geometry;
  const slot = Math.floor((lowerEdge - titlesHeight - HALF_ROW) / COMPONENT_HEIGHT);
  return {
    top: clamp(lowerEdge, minimumTopValue, maximumTopValue) - COMPONENT_HEIGHT,
    slot: clamp(slot, firstSlot, lastSlot),
  };
}

/** How far a finger at this height of the visible list has passed one of its edges; upwards below 0. */
export function scrollStep(finger: number, listHeight: number): number {
  'worklet';
  return finger - clamp(finger, HALF_ROW, listHeight - HEADER_HEIGHT);
}
