/*
 * Runs pollers and the throttling watcher as bare sagas, without a store, and moves fake time
 * forward to count worker runs, alerts and released actions. `run` supplies the channel, a fixed
 * state and a record of what the sagas put, while `workerWith` scripts which runs fail. An action
 * sent by a test wakes a watcher, the worker runs on its interval, and its failures or answers
 * lead to alerts or to their closing. `spokenFor` and `ModalHandler` live outside the sagas, so
 * tests that fail often enough for an alert must leave them clear for the next test.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { runSaga, stdChannel } from 'redux-saga';
import { fork } from 'typed-redux-saga';
import { SentryService } from '@/core/crashReports';
import { showErrorAlertWithMultipleButtons, showGenericErrorAlert } from '@/shell/alerts';
import { settle } from '@/shell/graphql/testServer';
import {
  cleanThrottleTimeStamps,
  generateThrottledActionFunction,
  throttleMiddlewareWatcher,
} from '@/shell/graphql/throttling';
import { ModalHandler } from '@/shell/modals';
import { ReconnectEventEmitter, ReconnectEvents } from '@/shell/reconnect';
import type { AppState } from '@/store/app';
import { ConnectionStatus } from '@/store/enums';
import { generatePollingQuery, generateStartPollingActionFunction } from './polling';
import { pollingRecoveryWatcher, resumePolling } from './pollingRecovery';
import type { Saga } from './worker';

// Jest's Babel transform lifts these calls above the imports, so the sagas imported above already
// get the mocks.
jest.mock('@/platform/storage');
jest.mock('@/shell/alerts');

const START = 'api/xStartPolling';
const STOP = 'api/xStopPolling';
const startPolling = generateStartPollingActionFunction(START);

/** Runs watchers alone and records what they put. */
function run(watcher: () => Saga, app: Partial<AppState> = {}) {
  // A single channel carries both what the test sends and what the sagas put, so one watcher can
  // wake another, as `resumePolling` does between pollers.
  const channel = stdChannel();
  const actions: UnknownAction[] = [];
  const dispatch = (action: UnknownAction) => {
    // Recorded before it is passed on, because a saga woken by the action may put another at once,
    // and the record has to keep the order. Actions from `send` go straight to the channel, so
    // `sent` counts just what the sagas put.
    actions.push(action);
    channel.put(action);
  };
  // No reducer runs, so this state stays the same throughout a test. Putting
  // `setErrorCapturedOnFirstDataLoad`, for example, is recorded but changes nothing that a
  // selector reads.
  const state = {
    app: {
      finishedFirstDataLoad: true,
      lastConnectionStatus: ConnectionStatus.CONNECTED,
      ...app,
    },
    building: {},
    multiPanels: [],
  };
  const task = runSaga({ channel, dispatch, getState: () => state }, watcher);
  return {
    send: (action: UnknownAction) => channel.put(action),
    sent: (type: string) => actions.filter((action) => action.type === type),
    // With `withRecovery`, cancelling also runs the `finally` block of the recovery watcher, which
    // clears `spokenFor` and closes an unasked alert. Without this, they would reach into the next
    // test.
    end: () => task.cancel(),
  };
}

/** The watcher beside the one that resumes polls when the connection is back. */
const withRecovery = (watcher: () => Saga) =>
  function* both(): Saga {
    // The fork does not block, so the poller starts right after it. It is attached to the same
    // task, so `end` stops both.
    yield* fork(pollingRecoveryWatcher);
    yield* watcher();
  };

/** A worker that fails with each of the messages in turn; null is a success. */
function workerWith(outcomes: (string | null)[]) {
  const runs: unknown[] = [];
  return {
    runs,
    // biome-ignore lint/correctness/useYield: it waits for nothing
    *worker(action: { payload: unknown }): Saga {
      // Read before the push, while the length of `runs` is still the index of this run. Runs past
      // the end of the list find `undefined` and succeed.
      const message = outcomes[runs.length] ?? null;
      runs.push(action.payload);
      // Compared with null and not tested for truth, so that '' still fails, as an error without a
      // text.
      if (message !== null) throw new Error(message);
    },
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.spyOn(SentryService, 'captureExceptionWithScope').mockImplementation();
});

// With an interval of 1000 the runs fall at 0, 1000 and 2000, so 2500 ms hold three. The new start
// drops the old loop and runs once at its start; its second run would come at 5000, one
// millisecond after the check.
test('polls at once and then after every interval, until it is stopped or started anew', async () => {
  const { runs, worker } = workerWith([]);
  const { send, end } = run(generatePollingQuery(worker, START, STOP));
  send(startPolling({ id: 1 }, 1000));
  await jest.advanceTimersByTimeAsync(2500);
  expect(runs).toHaveLength(3);

  send(startPolling({ id: 2 }, 5000));
  await jest.advanceTimersByTimeAsync(4999);
  expect(runs.slice(3)).toEqual([{ id: 2 }]);

  send({ type: STOP });
  await jest.advanceTimersByTimeAsync(60_000);
  expect(runs).toHaveLength(4);
  end();
});

test('asks at once when the connection is back', async () => {
  // The first run has to fail, since a poller waits for `resumePolling` beside its delay just
  // while it has failures. After a success the action would pass unnoticed until the next
  // interval.
  const { runs, worker } = workerWith(['A']);
  const { send, end } = run(generatePollingQuery(worker, START, STOP));
  send(startPolling({ id: 1 }, 15_000));
  await jest.advanceTimersByTimeAsync(1000);
  send(resumePolling());
  expect(runs).toHaveLength(2);
  end();
});

// Four failures and a success clear the count, so the fifth failure in a row is the run at 9000
// ms, just after the first check at 8500. Its group 'A', 'B', 'A', '', 'B' becomes 'A\nB', as
// repeats and empty texts are left out. By 28,500 ms there are 29 runs, at 0 to 28,000.
test('tells what five failures in a row said, once, and goes on', async () => {
  const again = Array(20).fill('A');
  const { runs, worker } = workerWith(['A', 'B', 'A', 'x', null, 'A', 'B', 'A', '', 'B', ...again]);
  const { send, end } = run(withRecovery(generatePollingQuery(worker, START, STOP)));
  send(startPolling({ id: 1 }, 1000));
  await jest.advanceTimersByTimeAsync(8500);
  expect(showGenericErrorAlert).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(20_000);

  expect(runs).toHaveLength(29);
  expect(jest.mocked(showGenericErrorAlert).mock.calls).toEqual([
    ['A\nB', { action: resumePolling() }],
  ]);
  expect(SentryService.captureExceptionWithScope).toHaveBeenCalledTimes(1);
  end();
});

test('one alert speaks for all pollers until it is closed, and goes with their answers', async () => {
  let isCloudDown = true;
  // The worker gets the inner action, whose type is the start type of its poller, so the set tells
  // the two pollers apart.
  const answered = new Set<string>();
  // biome-ignore lint/correctness/useYield: it waits for nothing
  function* worker({ type }: UnknownAction): Saga {
    if (isCloudDown) throw new Error('A');
    answered.add(type);
  }
  function* pollers(): Saga {
    yield* fork(generatePollingQuery(worker, START, STOP));
    yield* fork(generatePollingQuery(worker, 'api/yStartPolling', 'api/yStopPolling'));
  }
  const { send, end } = run(withRecovery(pollers));
  const close = jest.spyOn(ModalHandler, 'close');
  send(startPolling({}, 1000));
  send(generateStartPollingActionFunction('api/yStartPolling')({}, 25_000));
  const alertsAfter = async (seconds: number) => {
    await jest.advanceTimersByTimeAsync(seconds * 1000);
    return jest.mocked(showGenericErrorAlert).mock.calls.length;
  };
  // The quick poller fails for the fifth time after 4 seconds. The slow one has then failed once,
  // and after 60 seconds three times.
  expect(await alertsAfter(60)).toBe(1);
  // "Try Again" begins a new count for all pollers.
  send(resumePolling());
  // Closed at 60 s, in the same instant as the retried runs. Failures from 60 s or earlier count
  // as told, so the quick poller needs those of 61 to 65 s for a new alert: still one alert at 64
  // s, two afterwards.
  ModalHandler.close();
  expect(await alertsAfter(4)).toBe(1);
  expect(await alertsAfter(60)).toBe(2);

  // The quick poller is answered first, at 125 s, and puts `resumePolling`. This wakes the slow
  // one, whose own turn would come at 135 s, so both have answered within the two seconds.
  isCloudDown = false;
  await alertsAfter(2);
  expect(answered.size).toBe(2);
  close.mockClear();
  isCloudDown = true;
  // This time the slow poller fails just twice, at 150 and 175 s, so the alert speaks for the
  // quick one alone and can close with its first answer.
  expect(await alertsAfter(60)).toBe(3);
  expect(close).not.toHaveBeenCalled();
  isCloudDown = false;
  await alertsAfter(2);
  expect(close).toHaveBeenCalledTimes(1);
  end();
});

test.each([true, false])(
  'without internet it tells nothing, and asks at once when the connection is back (data: %s)',
  async (finishedFirstDataLoad) => {
    const { runs, worker } = workerWith(Array(10).fill('A'));
    const { send, sent, end } = run(withRecovery(generatePollingQuery(worker, START, STOP)), {
      finishedFirstDataLoad,
      lastConnectionStatus: ConnectionStatus.DISCONNECTED,
    });
    // Runs at 0, 10, up to 50 seconds make six failures, enough for an alert if the phone were
    // connected. The next would come at 60 s, so a seventh run right after the event must come
    // from the event.
    send(startPolling({ id: 1 }, 10_000));
    await jest.advanceTimersByTimeAsync(55_000);
    expect(runs).toHaveLength(6);
    expect(showGenericErrorAlert).not.toHaveBeenCalled();
    expect(showErrorAlertWithMultipleButtons).not.toHaveBeenCalled();
    // This state keeps the settings open, and with them the way to support.
    expect(sent('app/setErrorCapturedOnFirstDataLoad').length > 0).toBe(!finishedFirstDataLoad);

    ReconnectEventEmitter.emit(ReconnectEvents.REFETCH_ACTIVE_QUERIES);
    await jest.advanceTimersByTimeAsync(0);
    expect(runs).toHaveLength(7);
    end();
  },
);

// The modal is not marked as unasked. The alert at 7 s rests on failures from 3 s on, before this
// modal was closed at 6.5 s, so closing it must not count as having told them. The second modal
// stays open through the success of the eleventh run.
test('a modal that stands open is neither replaced nor taken away', async () => {
  const close = jest.spyOn(ModalHandler, 'close');
  const { worker } = workerWith(Array(10).fill('A'));
  const { send, end } = run(withRecovery(generatePollingQuery(worker, START, STOP)));
  ModalHandler.open(() => null);
  send(startPolling({ id: 1 }, 1000));
  await jest.advanceTimersByTimeAsync(6500);
  expect(showGenericErrorAlert).not.toHaveBeenCalled();
  ModalHandler.close();
  await jest.advanceTimersByTimeAsync(1000);
  expect(showGenericErrorAlert).toHaveBeenCalledTimes(1);

  ModalHandler.open(() => null);
  close.mockClear();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(close).not.toHaveBeenCalled();
  ModalHandler.close();
  end();
});

// A single failure does not put the poller into `spokenFor`. The next success, at 1000 ms, still
// closes the modal, because it is marked as unasked and no poller is spoken for.
test('an alert about another refused request goes when a poll is answered again', async () => {
  const { worker } = workerWith(['A']);
  const { send, end } = run(withRecovery(generatePollingQuery(worker, START, STOP)));
  ModalHandler.open(() => null);
  ModalHandler.markAsUnasked();
  send(startPolling({}, 1000));
  await jest.advanceTimersByTimeAsync(500);
  expect(ModalHandler.isOpen()).toBe(true);
  await jest.advanceTimersByTimeAsync(1000);
  expect(ModalHandler.isOpen()).toBe(false);
  end();
});

// The modal is left at 10.5 s and failures come every second. After `close` the five new ones are
// those of 11 to 15 s, so the alert falls between 4 and 5 seconds later. A dismissal with data
// adds 300 seconds of quiet, to 310.5 s, and the failures of 311 to 315 s count. Without data, a
// dismissal adds nothing.
test.each([
  ['pressed "Try Again"', true, 'close', 5],
  ['left an alert without a press', true, 'dismiss', 305],
  ['done so before the home has loaded', false, 'dismiss', 5],
] as const)(
  'whoever has %s is told again in time (data: %s)',
  async (_, finishedFirstDataLoad, leave, seconds) => {
    // Has to outlast the longest case, which makes 316 runs by 315.5 s. If the list ran out, the
    // runs would succeed and clear the count.
    const { worker } = workerWith(Array(400).fill('A'));
    const { send, end } = run(withRecovery(generatePollingQuery(worker, START, STOP)), {
      finishedFirstDataLoad,
    });
    // The alert may have been about another refused request.
    ModalHandler.open(() => null);
    ModalHandler.markAsUnasked();
    send(startPolling({}, 1000));
    await jest.advanceTimersByTimeAsync(10_500);
    ModalHandler[leave]();
    await jest.advanceTimersByTimeAsync((seconds - 1) * 1000);
    expect(ModalHandler.isOpen()).toBe(false);
    await jest.advanceTimersByTimeAsync(1000);
    expect(ModalHandler.isOpen()).toBe(true);
    end();
  },
);

// Five equal texts merge into one of 450 characters, and the alert shows 400 of them and three
// dots. The report gets the whole text. The sixth run succeeds, which also takes the poller out of
// `spokenFor`, as no recovery watcher runs here.
test('before the home has loaded it offers to call support, and a long text is cut', async () => {
  const long = 'm'.repeat(450);
  const { worker } = workerWith(Array(5).fill(long));
  const { send, sent, end } = run(generatePollingQuery(worker, START, STOP), {
    finishedFirstDataLoad: false,
  });
  send(startPolling({}, 1000));
  await jest.advanceTimersByTimeAsync(60_000);

  expect(sent('app/setErrorCapturedOnFirstDataLoad')).toMatchObject([{ payload: true }]);
  const [alert] = jest.mocked(showErrorAlertWithMultipleButtons).mock.calls[0] ?? [];
  expect(alert?.message).toBe(`${'m'.repeat(400)}...`);
  expect(alert?.secondaryButtonsProps?.[0]?.method?.action).toEqual(resumePolling());
  const [error] = jest.mocked(SentryService.captureExceptionWithScope).mock.calls[0] ?? [];
  expect((error as Error).message).toBe(long);
  end();
});

describe('a throttled action', () => {
  const once = generateThrottledActionFunction('api/once', 60_000);
  const startThrottled = generateStartPollingActionFunction(START, {
    time: 60_000,
    stopPollingAction: STOP,
  });

  // The second action falls within the 60 seconds of the first and is lost, not delayed.
  // Forgetting the time lets the third through, and that one starts a new period, which has passed
  // when the fourth is sent.
  test('goes out once in its time, unless the time is forgotten', async () => {
    const { send, sent, end } = run(throttleMiddlewareWatcher);
    send(once({ id: 1 }));
    send(once({ id: 2 }));
    expect(sent('api/once')).toEqual([{ type: 'api/once', payload: { id: 1 } }]);
    send(cleanThrottleTimeStamps(['api/once']));
    send(once({ id: 3 }));
    expect(sent('api/once')).toHaveLength(2);
    await jest.advanceTimersByTimeAsync(60_001);
    send(once({ id: 4 }));
    expect(sent('api/once')).toHaveLength(3);
    end();
  });

  // The start sent at 10 s is held until 60 s, when the period of the first one ends: none at
  // 59,999 ms, one at 60,000. The third start waits in the same way, and the stop action removes
  // it. What goes out has the plain type, so a poller sees no difference.
  test('that starts a poll comes later instead of never, unless the poll is stopped', async () => {
    const { send, sent, end } = run(throttleMiddlewareWatcher);
    send(startThrottled({ id: 1 }, 1000));
    expect(sent(START)).toEqual([startPolling({ id: 1 }, 1000)]);

    await jest.advanceTimersByTimeAsync(10_000);
    send(startThrottled({ id: 2 }, 1000));
    await jest.advanceTimersByTimeAsync(49_999);
    expect(sent(START)).toHaveLength(1);
    await jest.advanceTimersByTimeAsync(1);
    expect(sent(START)).toHaveLength(2);

    send(startThrottled({ id: 3 }, 1000));
    send({ type: STOP });
    await jest.advanceTimersByTimeAsync(120_000);
    expect(sent(START)).toHaveLength(2);
    end();
  });

  // The counts are for both actions together: one goes out under the bare type, and one error is
  // written to the console, which is silenced because the test expects it.
  test('without a time is dropped and reported', async () => {
    const report = jest.spyOn(console, 'error').mockImplementation();
    const { send, sent, end } = run(throttleMiddlewareWatcher);
    send({ type: 'api/once?throttle=0' });
    send({ type: 'api/once?throttle=10&hasPolling=true' });
    await settle();
    expect(sent('api/once')).toHaveLength(1);
    expect(report).toHaveBeenCalledTimes(1);
    end();
  });
});
