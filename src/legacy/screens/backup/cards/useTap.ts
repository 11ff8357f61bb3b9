/*
 * Turns a tap on a card half into an action: it gathers the current state, asks `answerTap`, and
 * then explains, shakes, opens a modal or starts a move. Store, board and scroll position are read
 * at the moment of the tap, so the card needs no subscription to them here. Starting a move only
 * records it on the board and positions the floating card; `spacesPosition` stays as it was.
 */
import { useStore } from 'react-redux';
import { ModalHandler } from '@/shell/modals';
import type { RootState } from '@/store';
import { appSelector, wexoDrivesBackupInformationSelector } from '@/store/selectors';
import { useAnimationContext } from '../animationContext';
import { FIRST_SLOT_Y, utilsObject } from '../layout';
import { useMutationContext } from '../mutationContext';
import { columnBeside, type Step } from '../positions';
import { answerTap } from './tapConditions';
import type { Card } from './useCard';
import {
  showBrownoutRiskModal,
  showDisabledReasonDropdown,
  showSwapWexoDrivesModal,
} from './warnings';

/** What a tap on one half of a card does. */
export function useTap(spaceId: string, card: Card, shake: () => void) {
  const store = useStore<RootState>();
  const { board, columns, horizontalScrollPosition, modalPositionY } = useAnimationContext();
  const mutations = useMutationContext();

  const startMove = (step: Step, tappedIn?: string) => {
    // Asked again here, because the warning can put a long time between the tap and this call.
    if (board.isBusy()) return;
    const { spacesPosition } = board.getState();
    const position = spacesPosition[spaceId];
    const destinationPriority = position && columnBeside(position.column, step);
    // The card was moved from another phone while the brownout warning was open.
    if (!destinationPriority || position.column !== tappedIn) return ModalHandler.close();

    // The slot's height within the column, less how far that column is scrolled, gives the height
    // at which the card is seen.
    const slot = utilsObject.circuitCardPosition.getPositionByOrder(position.index);
    const scrolled = columns[position.column].verticalScrollPosition.get();
    modalPositionY.set(FIRST_SLOT_Y + slot.y - scrolled);
    // With `disableAnimation` off, the cards slide to their new slots. Clearing `lastMovedSpaceId`
    // lets the same card take the focus again after this move.
    board.setState({
      disableAnimation: false,
      lastMovedSpaceId: undefined,
      move: {
        spaceId,
        sourcePriority: position.column,
        destinationPriority,
        currentAnimatedSpace: card,
        positionsBefore: spacesPosition,
      },
    });
  };

  return (step: Step) => {
    if (board.isBusy()) return;
    const { spacesPosition } = board.getState();
    // Keeps the column of the tap. If it was LOW and the card is in HIGH when the warning is
    // confirmed, `startMove` closes the modal and moves nothing.
    const move = () => startMove(step, spacesPosition[spaceId]?.column);
    const answer = answerTap({
      spaceId,
      step,
      enable: card.enable,
      disabledReason: card.disabledReason,
      spacesPosition,
      showBrownoutAlert: appSelector(store.getState()).showBrownoutAlert,
      wexoDrivesBackupInformation: wexoDrivesBackupInformationSelector(store.getState()),
      horizontalScrollPosition: horizontalScrollPosition.get(),
    });
    // `ignore` has no case, so nothing happens for it.
    switch (answer.kind) {
      case 'explain':
        return showDisabledReasonDropdown(store.dispatch, answer.reason);
      case 'shake':
        return shake();
      // A swap records no `move` on the board; it goes to the mutation once the user confirms.
      case 'swap':
        return showSwapWexoDrivesModal(spaceId, answer.targetSpaceId, mutations.swapPriorities);
      case 'warn':
        return showBrownoutRiskModal(store.dispatch, move);
      case 'move':
        return move();
    }
  };
}
