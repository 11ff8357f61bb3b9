import { sortAlphabetically } from '@/core/utilities';
import type { SpaceOffGridPriority } from '@/store/enums';
import type { SpaceData } from '@/store/spaces';
import { PriorityArray } from './bucketData';

export const MUST_HAVE_NUMBER_THRESHOLD = 9;

export const columnToIndex = { HIGH: 0, LOW: 1, NON_ESSENTIAL: 2 } as const;
export const indexToColumn = PriorityArray;

/** One column towards must have, or one towards non essential. */
export type Step = -1 | 1;

/** The next column on that side: undefined beyond the first and the last. */
export const columnBeside = (column: SpaceOffGridPriority, step: Step) =>
  indexToColumn[columnToIndex[column] + step];

export interface CircuitPosition {
  /** The slot in its column, from 0 at the top and without gaps. */
  index: number;
  column: SpaceOffGridPriority;
  disabled: boolean;
}

/** Where each card stands, by its circuit's id. Never changed in place. */
export type Positions = Readonly<Record<string, CircuitPosition>>;

export const isMovable = (circuit?: SpaceData): boolean =>
  circuit?.capabilities?.branchPriorityChange?.enabled === true;

export const sortByWexoDriveOrAlphabetically = (a: SpaceData, b: SpaceData): number =>
  Number(!a.hasWexoDrive) - Number(!b.hasWexoDrive) || sortAlphabetically(a, b);

/** Circuits that can be moved come first, and within each group the chargers. */
export const sortSpaces = (a: SpaceData, b: SpaceData): number =>
  Number(isMovable(b)) - Number(isMovable(a)) || sortByWexoDriveOrAlphabetically(a, b);

/** The circuits of each column. */
export const getSpacesArray = (circuits?: readonly SpaceData[]) =>
  PriorityArray.map((column) => circuits?.filter((one) => one.offGridPriority === column));

export function calculateCircuitPositions(circuits: readonly SpaceData[]): Positions {
  const columns = getSpacesArray(circuits);
  return Object.fromEntries(
    PriorityArray.flatMap((column, at) =>
      (columns[at] ?? []).map((circuit, index) => [
        circuit.spaceId,
        { index, column, disabled: !isMovable(circuit) },
      ]),
    ),
  );
}

/** Whether exactly these circuits have cards, each in the column of its priority. */
export function agreesWith(positions: Positions, circuits: readonly SpaceData[]): boolean {
  const withCard = getSpacesArray(circuits).flatMap((column) => column ?? []);
  return (
    withCard.length === Object.keys(positions).length &&
    withCard.every((one) => positions[one.spaceId]?.column === one.offGridPriority)
  );
}

/** The ids of a column's circuits, from the top. */
export const cardsOf = (positions: Positions, column: SpaceOffGridPriority): string[] =>
  Object.entries(positions)
    .filter(([, position]) => position.column === column)
    .sort(([, a], [, b]) => a.index - b.index)
    .map(([spaceId]) => spaceId);

export const getMustHaveSpacesNumber = (positions: Positions): number =>
  cardsOf(positions, 'HIGH').length;

/** Frees the top of the target column, and closes the gap at `index` of the origin. */
export function reorderCards(
  positions: Positions,
  originColumn: SpaceOffGridPriority,
  targetColumn: SpaceOffGridPriority,
  index: number,
): Positions {
  const shiftOf = (position: CircuitPosition) => {
    if (position.column === targetColumn) return 1;
    return position.column === originColumn && position.index > index ? -1 : 0;
  };
  return Object.fromEntries(
    Object.entries(positions).map(([spaceId, position]) => [
      spaceId,
      { ...position, index: position.index + shiftOf(position) },
    ]),
  );
}

/** The card lands at the top of the target column. */
export function changePriorityPositions(
  positions: Positions,
  spaceId: string,
  targetColumn: SpaceOffGridPriority,
): Positions {
  const moved = positions[spaceId];
  if (!moved) return positions;
  return {
    ...reorderCards(positions, moved.column, targetColumn, moved.index),
    [spaceId]: { ...moved, column: targetColumn, index: 0 },
  };
}

export function swapPrioritiesPositions(
  positions: Positions,
  spaceId: string,
  prioritizedSpaceId: string,
): Positions {
  const first = positions[spaceId];
  const second = positions[prioritizedSpaceId];
  if (!first || !second) return positions;
  return {
    ...positions,
    [spaceId]: { ...second, disabled: first.disabled },
    [prioritizedSpaceId]: { ...first, disabled: second.disabled },
  };
}
