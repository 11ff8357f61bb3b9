import { createAction } from '@reduxjs/toolkit';
import { buffers, eventChannel } from 'redux-saga';
import { put, take } from 'typed-redux-saga';
import { ModalHandler } from '@/shell/modals';
import { ReconnectEventEmitter, ReconnectEvents } from '@/shell/reconnect';
import type { Saga } from './worker';

/** Every poller that fails asks again at once. */
export const resumePolling = createAction('api/resumePolling');

/** The pollers that an alert has spoken for, each with that alert's number, until it is answered. */
const spokenFor = new Map<string, number>();
let alerts = 0;

/** Whether any poller has had an answer since the last alert. */
let isAnswered = true;

export const isSpokenFor = (poller: string): boolean => spokenFor.has(poller);

/**
 * Whether a poller that keeps failing has to tell. One alert speaks for all of them, the next comes only
 * after an answer, and none takes the place of a modal that is open.
 */
export function hasToTell(poller: string): boolean {
  if (isSpokenFor(poller)) return false;
  if (!isAnswered) spokenFor.set(poller, alerts);
  return isAnswered && !ModalHandler.isOpen();
}

export function noteAlert(poller: string): void {
  alerts += 1;
  spokenFor.set(poller, alerts);
  isAnswered = false;
  ModalHandler.markAsUnasked();
}

/**
 * Whether it is the first since an alert. With the last one that it waits for, the alert goes, and so does
 * one about another request that was refused meanwhile.
 */
export function noteAnswer(poller: string, hasFailed: boolean): boolean {
  const isFirst = !isAnswered;
  isAnswered = true;
  const isRecovery = spokenFor.delete(poller) || hasFailed;
  if (isRecovery && ![...spokenFor.values()].includes(alerts)) ModalHandler.closeUnasked();
  return isFirst;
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
    ModalHandler.closeUnasked();
    isAnswered = true;
    spokenFor.clear();
  }
}
