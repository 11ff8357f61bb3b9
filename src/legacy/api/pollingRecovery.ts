import { createAction } from '@reduxjs/toolkit';
import { buffers, eventChannel } from 'redux-saga';
import { put, take } from 'typed-redux-saga';
import { ModalEventEmitter, ModalEvents, ModalHandler } from '@/shell/modals';
import { ReconnectEventEmitter, ReconnectEvents } from '@/shell/reconnect';
import type { Saga } from './worker';

/** Starts every poller again that has given up and hasn't been stopped since. */
export const resumePolling = createAction('api/resumePolling');

/** What has become of the alert about pollers that gave up. The app shows one modal at a time. */
let alert: 'none' | 'shown' | 'replaced' = 'none';

let isModalOpen = false;

export function notePollingAlert(): void {
  alert = 'shown';
}

/** Whether a modal is open, whose word an alert would take away. Then its end resumes the pollers. */
export function waitsForModal(): boolean {
  if (isModalOpen && alert === 'none') alert = 'replaced';
  return isModalOpen;
}

function takeAlertAway(): void {
  const isShown = alert === 'shown';
  alert = 'none';
  if (isShown) ModalHandler.close();
}

/**
 * Pollers go on when the connection is back, whether an alert has told of them or not. Where one has, its
 * end resumes them too, whatever ends it: figures must not stand still without a word.
 */
function listenForRecovery(recover: (action: ReturnType<typeof resumePolling>) => void) {
  const onOpen = () => {
    isModalOpen = true;
    if (alert === 'shown') alert = 'replaced';
  };
  const onClose = () => {
    isModalOpen = false;
    if (alert === 'none') return;
    alert = 'none';
    recover(resumePolling());
  };
  const onReconnect = () => {
    takeAlertAway();
    recover(resumePolling());
  };
  ModalEventEmitter.on(ModalEvents.OPEN, onOpen).on(ModalEvents.CLOSE, onClose);
  ReconnectEventEmitter.on(ReconnectEvents.REFETCH_ACTIVE_QUERIES, onReconnect);
  return () => {
    ModalEventEmitter.off(ModalEvents.OPEN, onOpen).off(ModalEvents.CLOSE, onClose);
    ReconnectEventEmitter.off(ReconnectEvents.REFETCH_ACTIVE_QUERIES, onReconnect);
  };
}

export function* pollingRecoveryWatcher(): Saga {
  const recoveries = eventChannel(listenForRecovery, buffers.sliding(1));
  try {
    while (true) yield* put(yield* take(recoveries));
  } finally {
    // A logout leaves nothing to try again.
    recoveries.close();
    takeAlertAway();
    isModalOpen = false;
  }
}
