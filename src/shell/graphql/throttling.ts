import type { Action } from '@reduxjs/toolkit';
import { delay, put, race, take, takeEvery } from 'typed-redux-saga';
import type { ApiRequestAction, Saga } from './request';

/**
 * Limits how often an action takes effect: "api/x?throttle=60000" is passed on as "api/x", the type
 * that a watcher takes, at most once a minute. An action that comes too soon is dropped. With a
 * stop action it is passed on when the time is over, unless the stop action comes first.
 */
export const throttledType = (type: string, ms: number, stopAction?: string) =>
  `${type}?throttle=${ms}${stopAction ? `&stopAction=${stopAction}&hasPolling=true` : ''}`;

export const generateThrottledActionFunction =
  <Payload>(type: string, ms: number) =>
  (payload: Payload): ApiRequestAction<Payload> => ({ type: throttledType(type, ms), payload });

const CLEAN = 'cleanThrottleTimeStamps';

/** Forgets when actions of the given plain types, or of all types, were last passed on. */
export const cleanThrottleTimeStamps = (payload?: string[]) => ({ type: CLEAN, payload });

const isThrottled = ({ type }: Action) => type.includes('?throttle=');

function readThrottledType(type: string) {
  const parameters = Object.fromEntries(
    [...type.matchAll(/[?&](\w+)=([\w/]+)/g)].map(([, name, value]) => [name, value]),
  );
  return {
    cleanType: type.slice(0, type.indexOf('?')).match(/[\w/]+$/)?.[0],
    throttle: Number(parameters.throttle) || 0,
    stopAction: parameters.stopAction,
    hasPolling: 'hasPolling' in parameters,
  };
}

export function* throttleMiddlewareWatcher(): Saga {
  const sentAt = new Map<string, number>();

  function* letThrough(action: Action): Saga {
    const { cleanType, throttle, stopAction, hasPolling } = readThrottledType(action.type);
    if ((!throttle && !cleanType) || (hasPolling && !stopAction)) {
      console.error(`[Throttle Middleware]: Error in action format - ${action.type}`);
    }
    if (!throttle || !cleanType) return;

    const wait = (sentAt.get(cleanType) ?? Number.NEGATIVE_INFINITY) + throttle - Date.now();
    if (wait >= 0) {
      if (!hasPolling || !stopAction) return;
      const { stopped } = yield* race({ over: delay(wait), stopped: take(stopAction) });
      if (stopped) return;
    }
    sentAt.set(cleanType, Date.now());
    yield* put({ ...action, type: cleanType });
  }

  yield* takeEvery(isThrottled, letThrough);
  yield* takeEvery(CLEAN, function forget({ payload }: ReturnType<typeof cleanThrottleTimeStamps>) {
    for (const type of payload ?? [...sentAt.keys()]) sentAt.delete(type);
  });
}
