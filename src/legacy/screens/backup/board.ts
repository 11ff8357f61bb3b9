import { createStore } from 'zustand';
import type { SpaceOffGridPriority } from '@/store/enums';
import type { SpaceData } from '@/store/spaces';
import type { CircuitCardProps } from './cards/CircuitCard';
import { agreesWith, calculateCircuitPositions, type Positions, sortSpaces } from './positions';

export interface Move {
  spaceId: string;
  sourcePriority: SpaceOffGridPriority;
  destinationPriority: SpaceOffGridPriority;
  /** What the floating card shows. */
  currentAnimatedSpace: CircuitCardProps;
  /** Where the cards stood before it, and will stand again if the panel refuses. */
  positionsBefore: Positions;
}

export interface BoardState {
  spacesPosition: Positions;
  /** The cards jump to their slots instead of sliding. */
  disableAnimation: boolean;
  /** From the tap until the panel has answered. */
  move?: Move;
  /** The floating card stands in for the card that moves. */
  modalVisible: boolean;
  /** A change is on its way to the panel. */
  isLoading: boolean;
  /** The card that the keyboard and a screen reader go on from. */
  lastMovedSpaceId?: string;
}

const firstLayout = (circuits: readonly SpaceData[]) =>
  calculateCircuitPositions([...circuits].sort(sortSpaces));

/**
 * Where the cards stand. Which column that is, the panel decides; the board adds the order within
 * a column, and runs ahead of the panel for the length of one move.
 */
export function createBoard(storedCircuits: () => readonly SpaceData[]) {
  const state = createStore<BoardState>(() => ({
    spacesPosition: firstLayout(storedCircuits()),
    disableAnimation: false,
    modalVisible: false,
    isLoading: false,
  }));

  const isBusy = () => state.getState().move !== undefined || state.getState().isLoading;

  /** The first of these layouts that the panel bears out, or else a new one. */
  function layOut(...wanted: Positions[]): Positions {
    const circuits = storedCircuits();
    const kept = wanted.find((positions) => agreesWith(positions, circuits));
    if (kept) return kept;
    const hasCards = Object.keys(state.getState().spacesPosition).length > 0;
    return hasCards ? calculateCircuitPositions(circuits) : firstLayout(circuits);
  }

  return {
    ...state,
    isBusy,

    /** Takes over what has changed elsewhere. During a move that waits for its end. */
    followStore() {
      if (isBusy()) return;
      const shown = state.getState().spacesPosition;
      const spacesPosition = layOut(shown);
      if (spacesPosition !== shown) state.setState({ spacesPosition, disableAnimation: true });
    },

    /** Ends a change of this card, whatever has become of it. */
    settle(spaceId: string, ...wanted: Positions[]) {
      state.setState({
        spacesPosition: layOut(...wanted),
        disableAnimation: true,
        move: undefined,
        modalVisible: false,
        isLoading: false,
        lastMovedSpaceId: spaceId,
      });
    },
  };
}
