import type { UnknownAction } from '@reduxjs/toolkit';
import { call, delay, put, race, select, take } from 'typed-redux-saga';
import { MINUTE_TO_MILLISECONDS, POLLING_ERRORS_LIMIT_TO_STOP_POLLING } from '@/core/constants';
import { SentryService } from '@/core/crashReports';
import { showErrorAlertWithMultipleButtons, showGenericErrorAlert } from '@/shell/alerts';
import { throttledType } from '@/shell/graphql/throttling';
import { ModalHandler } from '@/shell/modals';
import { CONTACT_NUMBER, setErrorCapturedOnFirstDataLoad } from '@/store/app';
import {
  capturedErrorOnFirstDataLoadSelector,
  finishedFirstDataLoadSelector,
  getPanelSupportPhone,
  isConnectedToNetworkSelector,
} from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { openPhoneDialer } from './phoneDialer';
import { noteRecovery, resumePolling, spokenFor } from './pollingRecovery';
import type { ApiRequestAction, Saga, Worker } from './worker';

export type StartPollingAction<Payload = unknown> = {
  type: string;
  payload: {
    /** What the worker is run with each time. */
    action: ApiRequestAction<Payload>;
    interval: number;
  };
};

/** `forceFirstQuery` sends an ordinary request, with its own alerts, beside the first poll. */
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

/**
 * How long ongoing failures show no new alert after the user has closed one without pressing a
 * button.
 */
const PEACE = 5 * MINUTE_TO_MILLISECONDS;

type Failure = { time: number; message: string };

/** One alert speaks for all pollers, so failures from before it was closed have been told. */
function isTold([first]: Failure[], hasData: boolean): boolean {
  const { time, isDismissed } = ModalHandler.lastUnaskedEnd();
  // Without data the screens are empty, so the next alert comes without a pause.
  const quietUntil = time + (isDismissed && hasData ? PEACE : 0);
  return !first || first.time <= quietUntil;
}

function* tellAboutFailures(failures: Failure[], action: ApiRequestAction): Saga {
  const hasData = yield* select(finishedFirstDataLoadSelector);
  if (!hasData) yield* put(setErrorCapturedOnFirstDataLoad(true));
  // While the phone is offline, a note says so. And an alert would take the place of an open modal.
  if (!(yield* select(isConnectedToNetworkSelector)) || ModalHandler.isOpen()) return;
  if (isTold(failures, hasData)) return;

  const messages = failures.map(({ message }) => message).filter(Boolean);
  const message = [...new Set(messages)].join('\n');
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
  ModalHandler.markAsUnasked();
  SentryService.captureExceptionWithScope(new Error(message), {
    saga: action.type,
    variables: action.payload,
  });
}

function* poll<Payload>(
  worker: Worker<Payload>,
  { payload: { action, interval } }: StartPollingAction<Payload>,
): Saga {
  let failures: Failure[] = [];
  while (true) {
    try {
      yield* call(worker, action);
      if (failures.length) {
        failures = [];
        noteRecovery(action.type);
        // The service answers this poll again, so the others that fail may be answered, too.
        yield* put(resumePolling());
      }
    } catch (error) {
      const failure = { time: Date.now(), message: (error as Error).message };
      failures = [...failures, failure].slice(-POLLING_ERRORS_LIMIT_TO_STOP_POLLING);
      if (failures.length === POLLING_ERRORS_LIMIT_TO_STOP_POLLING) {
        spokenFor.add(action.type);
        yield* tellAboutFailures(failures, action);
      }
    }
    // Asks at once when the connection is back: nothing marks the figures as old any more.
    if (failures.length) yield* race([delay(interval), take(resumePolling)]);
    else yield* delay(interval);
  }
}

/**
 * The poller of an operation: runs its worker between a start and a stop action, and starts afresh
 * with every new start action. It tells of five failures in a row, but goes on polling, so that the
 * figures are updated as soon as the service answers again.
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
      const isForced = forcedFirstType && payload.context?.forceFirstQuery;
      // If the first load has failed, a forced query would only show the same failure again.
      if (isForced && !(yield* select(capturedErrorOnFirstDataLoadSelector))) {
        yield* put({ type: forcedFirstType, payload } satisfies UnknownAction);
      }
      const { restart } = yield* race({
        polling: call(poll, worker as Worker<unknown>, start),
        stop: take(stopType),
        restart: take<Start>(startType),
      });
      spokenFor.delete(startType);
      start = restart;
    }
  };
