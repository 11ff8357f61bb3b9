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
import { notePollingAlert, resumePolling, waitsForModal } from './pollingRecovery';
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
  const message = [...new Set(messages.filter(Boolean))].join('\n');
  const retry = resumePolling();
  const hasData = yield* select(finishedFirstDataLoadSelector);
  if (!hasData) yield* put(setErrorCapturedOnFirstDataLoad(true));
  // An alert would cover what the homeowner does about it, such as the way back onto the grid.
  if (!(yield* select(isConnectedToNetworkSelector)) || waitsForModal()) return;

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
  notePollingAlert();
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
  while (failures.length < POLLING_ERRORS_LIMIT_TO_STOP_POLLING) {
    try {
      yield* call(worker, action);
      failures = [];
    } catch (error) {
      failures.push((error as Error).message);
    }
    if (!failures.length) {
      yield* delay(interval);
    } else if (failures.length < POLLING_ERRORS_LIMIT_TO_STOP_POLLING) {
      // The figures are old when the connection returns, and nothing says so any more.
      yield* race([delay(interval), take(resumePolling)]);
    }
  }
  yield* tellAboutFailures(failures, action);
}

/**
 * The poller of an operation: runs its worker between a start and a stop action, starts afresh with
 * every new start action, and gives up after five failures in a row, until polling is resumed.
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
      if (forcedFirstType && payload.context?.forceFirstQuery) {
        yield* put({ type: forcedFirstType, payload } satisfies UnknownAction);
      }
      const { stop, restart } = yield* race({
        gaveUp: call(poll, worker as Worker<unknown>, start),
        stop: take(stopType),
        restart: take<Start>(startType),
      });
      if (stop || restart) {
        start = restart;
        continue;
      }
      yield* put({ type: stopType });
      // Its screen may be left meanwhile, and then nobody wants it any more.
      const next = yield* race({
        resume: take(resumePolling.type),
        stop: take(stopType),
        restart: take<Start>(startType),
      });
      if (!next.resume) start = next.restart;
    }
  };
