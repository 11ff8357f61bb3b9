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

/** How many alerts there had been at the last answer. One about another refused request counts as well. */
let alertsBeforeAnswer = 0;

const isAnswered = () => alertsBeforeAnswer === ModalHandler.countUnasked();

export const isSpokenFor = (poller: string): boolean => spokenFor.has(poller);

/**
 * Whether a poller that keeps failing has to tell. One alert speaks for all of them, the next comes only
 * after an answer, and none takes the place of a modal that is open.
 */
export function hasToTell(poller: string): boolean {
  if (isSpokenFor(poller)) return false;
  if (isAnswered()) return !ModalHandler.isOpen();
  spokenFor.set(poller, ModalHandler.countUnasked());
  return false;
}

export function noteAlert(poller: string): void {
  ModalHandler.markAsUnasked();
  spokenFor.set(poller, ModalHandler.countUnasked());
}

/**
 * Whether it is the first since an alert. With the last one that it waits for, the alert goes, and so does
 * one about another request that was refused meanwhile.
 */
export function noteAnswer(poller: string, hasFailed: boolean): boolean {
  const isFirst = !isAnswered();
  alertsBeforeAnswer = ModalHandler.countUnasked();
  const isRecovery = spokenFor.delete(poller) || hasFailed;
  if (isRecovery && ![...spokenFor.values()].includes(alertsBeforeAnswer))
    ModalHandler.closeUnasked();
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
    alertsBeforeAnswer = ModalHandler.countUnasked();
    spokenFor.clear();
  }
}
