import { showVerifyingModal } from './verifyingModal';

/** How long the panel has, once the password is saved, to raise or withdraw its fault. */
export const SAVE_TIMEOUT = 140_000;
/** The panel withdraws the fault while it tries a password. A wrong one brings it back within this time. */
export const AWAIT_SECOND_FAULT_MESSAGE_TIMEOUT = 35_000;

type Timer = ReturnType<typeof setTimeout>;

interface Listeners {
  /** The faults now tell whether the password is right. */
  onVerdict: () => void;
  /** The wait is over, with a verdict or without. */
  onEnd: () => void;
}

export type Verification = ReturnType<typeof startVerification>;

/** Waits for the gateway's verdict on one password, and shows a modal meanwhile. */
export function startVerification({ onVerdict, onEnd }: Listeners) {
  const closeModal = showVerifyingModal();
  let isOver = false;
  let saveTimer: Timer | undefined;
  let faultWindow: Timer | undefined;

  function endWait() {
    if (isOver) return;
    isOver = true;
    closeModal();
    onEnd();
  }

  function cancel() {
    clearTimeout(saveTimer);
    clearTimeout(faultWindow);
    endWait();
  }

  function finishSave() {
    onVerdict();
    cancel();
  }

  return {
    cancel,
    passwordSaved() {
      // This timer ends only the wait. An open `faultWindow` goes on and still brings its verdict.
      if (!isOver) saveTimer = setTimeout(endWait, SAVE_TIMEOUT);
    },
    faultsChanged() {
      if (faultWindow) finishSave();
      else faultWindow = setTimeout(finishSave, AWAIT_SECOND_FAULT_MESSAGE_TIMEOUT);
    },
  };
}
