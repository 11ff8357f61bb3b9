/*
 * Shows the messages a tap can lead to: why a card is locked, the brownout warning, and the offer
 * to swap two chargers. The functions get what they need as arguments, so the move or swap itself
 * stays with the caller and runs only from a button.
 */
import type { Dispatch } from '@reduxjs/toolkit';
import { stateDisabled } from '@/legacy/components/circuit-switch/disabledReasons';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { ModalHandler } from '@/shell/modals';
import { showDropdown } from '@/store/alert';
import { setShowBrownoutAlert } from '@/store/app';
import type { SpacePriorityChangeDisabledReasons } from '@/store/enums';
import { buildTranslate, i18n } from '@/texts/legacy';
import type { PrioritySwap } from '../priorityMutations';

const DROPDOWN_THROTTLE = 1000;

const translate = buildTranslate('screens.BackupPriorities');

/**
 * Lives in the module rather than in a component, so that all cards share one pause. Zero lets the
 * first message through.
 */
let quietUntil = 0;

/** Once a second at most, whichever cards are tapped. */
export function showDisabledReasonDropdown(
  dispatch: Dispatch,
  reason: SpacePriorityChangeDisabledReasons,
): void {
  // Shown at 5000, the message is quiet until 6000: a tap at 5999 is dropped, one at 6000 shows it
  // again. Dropped taps don't prolong the pause.
  if (Date.now() < quietUntil) return;
  quietUntil = Date.now() + DROPDOWN_THROTTLE;
  const title = i18n.t('screens.CircuitDashboard.disabledCircuit');
  dispatch(showDropdown({ type: 'info', title, message: stateDisabled[reason] }));
}

/** Both buttons move the card, and the start of the move closes the warning. */
export function showBrownoutRiskModal(dispatch: Dispatch, move: () => void): void {
  showAlertModal(
    AlertModalTypes.NO_ICON,
    { title: translate('brownoutAlert.title'), text: translate('brownoutAlert.subtitle') },
    'draggable-space-brownout-alert-modal',
    [
      {
        text: translate('brownoutAlert.understand'),
        buttonType: ModalButtonType.PRIMARY,
        callback: move,
      },
      {
        text: translate('brownoutAlert.dontRemind'),
        buttonType: ModalButtonType.PLAIN,
        // The setting is switched off before the move starts; later taps then read it as false and
        // get `move` instead of `warn`.
        callback() {
          dispatch(setShowBrownoutAlert(false));
          move();
        },
      },
    ],
  );
}

/**
 * Cancelling has no callback and so swaps nothing.
 */
export function showSwapWexoDrivesModal(
  selectedSpaceId: string,
  targetSpaceId: string,
  swapPriorities: (swap: PrioritySwap) => void,
): void {
  showAlertModal(
    AlertModalTypes.NO_ICON,
    {
      title: translate('swapWexoDrivesAlert.title'),
      text: translate('swapWexoDrivesAlert.subtitle'),
    },
    'draggable-space-swap-wexo-drives-alert-modal',
    [
      {
        text: translate('swapWexoDrivesAlert.swapDrives'),
        buttonType: ModalButtonType.PRIMARY,
        // No move is started on the board here, so the callback closes the modal itself after
        // handing over both ids.
        callback() {
          swapPriorities({ selectedSpaceId, targetSpaceId });
          ModalHandler.close();
        },
      },
      { text: translate('swapWexoDrivesAlert.cancel'), buttonType: ModalButtonType.PLAIN },
    ],
  );
}
