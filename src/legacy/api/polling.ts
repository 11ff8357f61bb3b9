import type { UnknownAction } from '@reduxjs/toolkit';
import { call, delay, put, race, select, take } from 'typed-redux-saga';
import { POLLING_ERRORS_LIMIT_TO_STOP_POLLING } from '@/core/constants';
import { SentryService } from '@/core/crashReports';
import { showErrorAlertWithMultipleButtons, showGenericErrorAlert } from '@/shell/alerts';
import { throttledType } from '@/shell/graphql/throttling';
import { CONTACT_NUMBER, setErrorCapturedOnFirstDataLoad } from '@/store/app';
import {
  finishedFirstDataLoadSelector,
  getPanelSupportPhone,
  isConnectedToNetworkSelector,
} from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { openPhoneDialer } from './phoneDialer';
import { hasToTell, isSpokenFor, noteAlert, noteAnswer, resumePolling } from './pollingRecovery';
import type { ApiRequestAction, Saga, Worker } from './worker';

export type StartPollingAction<Payload = unknown> = {
  type: string;
  payload: {
    /** What the worker is run with each time. */
    action: ApiRequestAction<Payload>;
    interval: number;
  };
};

/** Lets a payload ask for one ordinary request beside the first poll, with the alerts of one. */
export type PollingContext = { context?: { forceFirstQuery?: boolean } };

export const generateStartPollingActionFunction =
  <Payload extends object>(type: string, throttle?: { time: number; stopPollingAction: string }) =>
  (payload: Payload, interval: number): StartPollingAction<Payload> => ({
    type: throttle ? throttledType(type, throttle.time, throttle.stopPollingAction) : type,
    payload: { action: { type, payload: { ...payload } }, interval },
  });

const LONGEST_MESSAGE = 400;

const shorten = (message: string) =>
  message.length > LONGEST_MESSAGE ? `${message.slice(0, LONGEST_MESSAGE)}...` : message;

function* tellAboutFailures(messages: string[], action: ApiRequestAction): Saga {
  const hasData = yield* select(finishedFirstDataLoadSelector);
  if (!hasData) yield* put(setErrorCapturedOnFirstDataLoad(true));
  // An alert would cover what the homeowner does about it, such as the way back onto the grid.
  if (!(yield* select(isConnectedToNetworkSelector)) || !hasToTell(action.type)) return;

  const message = [...new Set(messages.filter(Boolean))].join('\n');
  const retry = resumePolling();
  if (hasData) {
    showGenericErrorAlert(shorten(message), { action: retry });
  } else {
    const supportPhone = yield* select(getPanelSupportPhone);
    showErrorAlertWithMultipleButtons({
      title: i18n.t('errors.unknownError'),
      message: shorten(message),
      mainButtonProps: {
        text: i18n.t('common.buttons.support'),
        method: { callback: openPhoneDialer(supportPhone || CONTACT_NUMBER) },
      },
      secondaryButtonsProps: [
        { text: i18n.t('common.buttons.tryAgain'), method: { action: retry } },
      ],
    });
  }
  noteAlert(action.type);
  SentryService.captureExceptionWithScope(new Error(message), {
    saga: action.type,
    variables: action.payload,
  });
}

function* poll<Payload>(
  worker: Worker<Payload>,
  { payload: { action, interval } }: StartPollingAction<Payload>,
): Saga {
  let failures: string[] = [];
  while (true) {
    try {
      yield* call(worker, action);
      const hasFailed = failures.length > 0;
      failures = [];
      // Where one is answered again, the others may be, too.
      if (noteAnswer(action.type, hasFailed)) yield* put(resumePolling());
    } catch (error) {
      failures = [...failures, (error as Error).message].slice(
        -POLLING_ERRORS_LIMIT_TO_STOP_POLLING,
      );
      if (failures.length === POLLING_ERRORS_LIMIT_TO_STOP_POLLING)
        yield* tellAboutFailures(failures, action);
    }
    // The figures are old when the connection returns, and nothing says so any more.
    if (failures.length) yield* race([delay(interval), take(resumePolling)]);
    else yield* delay(interval);
  }
}

/**
 * The poller of an operation: runs its worker between a start and a stop action, and starts afresh with
 * every new start action. It tells of five failures in a row, and goes on, so that figures come back to
 * life by themselves.
 */
export const generatePollingQuery = <Payload>(
  worker: Worker<Payload>,
  startType: string,
  stopType: string,
  forcedFirstType?: string,
) =>
  function* poller(): Saga {
    type Start = StartPollingAction<Payload & PollingContext>;
    let start: Start | undefined;
    while (true) {
      start ??= yield* take<Start>(startType);
      const { payload } = start.payload.action;
      // Beside a poll that is known to fail it would only tell so again.
      if (forcedFirstType && payload.context?.forceFirstQuery && !isSpokenFor(startType)) {
        yield* put({ type: forcedFirstType, payload } satisfies UnknownAction);
      }
      const { restart } = yield* race({
        polling: call(poll, worker as Worker<unknown>, start),
        stop: take(stopType),
        restart: take<Start>(startType),
      });
      start = restart;
    }
  };
