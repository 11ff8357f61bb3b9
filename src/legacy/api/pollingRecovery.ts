import { createAction } from '@reduxjs/toolkit';
import { buffers, eventChannel } from 'redux-saga';
import { put, take } from 'typed-redux-saga';
import { ModalHandler } from '@/shell/modals';
import { ReconnectEventEmitter, ReconnectEvents } from '@/shell/reconnect';
import type { Saga } from './worker';

/** Makes every poller that fails ask again at once. */
export const resumePolling = createAction('api/resumePolling');

/** Pollers that have failed so often that an alert speaks for them, until they are answered or stopped. */
export const spokenFor = new Set<string>();

/** Closes the alert once it speaks for no poller, also one about another refused request. */
export function noteRecovery(poller: string): void {
  spokenFor.delete(poller);
  if (!spokenFor.size) ModalHandler.closeUnasked();
}

function listenForRecovery(recover: (action: ReturnType<typeof resumePolling>) => void) {
  const onReconnect = () => recover(resumePolling());
  ReconnectEventEmitter.on(ReconnectEvents.REFETCH_ACTIVE_QUERIES, onReconnect);
  return () => {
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
    spokenFor.clear();
    ModalHandler.closeUnasked();
  }
}
