/*
 * Provides the two ways to save a change of priority, a move and a swap, to the components inside
 * the carousel. Both work out the new positions up front, mark the board as loading, send the
 * request, and let the board settle on the old or the new positions when it ends.
 */
import { createContext, use } from 'react';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  buildingHasWexoDriveSelector,
  buildingIdSelector,
  mostUpstreamPanelIdSelector,
} from '@/store/selectors';
import type { AnimationValues } from './animationContext';
import type { Move } from './board';
import { changePriorityPositions, columnToIndex, swapPrioritiesPositions } from './positions';
import { type PrioritySwap, swapPriorities, updatePriority } from './priorityMutations';

/** Saves a change. Saved or not, each card then stands in the column of its circuit's stored priority. */
export function useMutationContextValues({ board, horizontalScrollViewRef }: AnimationValues) {
  const dispatch = useAppDispatch();
  const home = {
    panelId: useAppSelector(mostUpstreamPanelIdSelector),
    buildingId: useAppSelector(buildingIdSelector),
    hasWexoDrive: Boolean(useAppSelector(buildingHasWexoDriveSelector)),
  };

  return {
    updatePriority({ spaceId, sourcePriority, destinationPriority, positionsBefore }: Move) {
      const moved = changePriorityPositions(positionsBefore, spaceId, destinationPriority);
      // Used for success and failure alike, since the board decides where the card ends up. The
      // column is therefore read after settling, and the pager goes there: back to the old column
      // if the move didn't hold.
      const settle = () => {
        board.settle(spaceId, moved, positionsBefore);
        const column = board.getState().spacesPosition[spaceId]?.column;
        if (column) horizontalScrollViewRef.current?.goToPage(columnToIndex[column]);
      };
      // This must come before the request: with equal source and target priorities, updatePriority
      // calls `settle` at once, and a later write would undo what that left.
      board.setState({ isLoading: true });
      const change = { spaceId, sourcePriority, targetPriority: destinationPriority };
      updatePriority(dispatch, { ...home, ...change }, settle, settle);
    },

    swapPriorities(swap: PrioritySwap) {
      // Ignores a swap while the board is busy, as its positions would be taken in the middle of
      // another change.
      if (board.isBusy()) return;
      const { spacesPosition } = board.getState();
      const { selectedSpaceId, targetSpaceId } = swap;
      const swapped = swapPrioritiesPositions(spacesPosition, selectedSpaceId, targetSpaceId);
      // After the swap, the other charger is in the column on the screen, so that card gets focus.
      const settle = (inView: string) => () => board.settle(inView, swapped, spacesPosition);
      board.setState({ isLoading: true, lastMovedSpaceId: undefined });
      swapPriorities(
        dispatch,
        { ...home, ...swap },
        settle(targetSpaceId),
        settle(selectedSpaceId),
      );
    },
  };
}

type Mutations = ReturnType<typeof useMutationContextValues>;

/**
 * There is no usable default, so the hook below throws outside the provider rather than let a tap
 * be lost silently.
 */
export const MutationContext = createContext<Mutations | undefined>(undefined);

export function useMutationContext(): Mutations {
  const mutations = use(MutationContext);
  if (!mutations) throw new Error('Cards belong inside the carousel');
  return mutations;
}
