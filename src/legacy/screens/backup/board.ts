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
  /** Where the cards stood before the move, and where they return if the panel refuses it. */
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
  /** The card that gets the focus after a change, for the keyboard and screen readers. */
  lastMovedSpaceId?: string;
}

const firstLayout = (circuits: readonly SpaceData[]) =>
  calculateCircuitPositions([...circuits].sort(sortSpaces));

/**
 * Where the cards stand. The panel decides which column a card is in, the board the order within a
 * column. During a move the board shows the new column before the panel has confirmed it.
 */
export function createBoard(storedCircuits: () => readonly SpaceData[]) {
  const state = createStore<BoardState>(() => ({
    spacesPosition: firstLayout(storedCircuits()),
    disableAnimation: false,
    modalVisible: false,
    isLoading: false,
  }));

  const isBusy = () => state.getState().move !== undefined || state.getState().isLoading;

  /** The first of these layouts that agrees with the panel's priorities, or else a new layout. */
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

    /** Takes over priorities that were changed elsewhere. During a move, `settle` does so at its end. */
    followStore() {
      if (isBusy()) return;
      const shown = state.getState().spacesPosition;
      const spacesPosition = layOut(shown);
      if (spacesPosition !== shown) state.setState({ spacesPosition, disableAnimation: true });
    },

    /** Ends a change of this card's priority, whether the panel has accepted it or not. */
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
