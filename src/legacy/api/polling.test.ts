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
import { notePollingAlert, pollingRecoveryWatcher, resumePolling } from './pollingRecovery';
import type { Saga } from './worker';

jest.mock('@/platform/storage');
jest.mock('@/shell/alerts');

const START = 'api/xStartPolling';
const STOP = 'api/xStopPolling';
const startPolling = generateStartPollingActionFunction(START);

/** Runs watchers alone and records what they put. */
function run(watcher: () => Saga, app: Partial<AppState> = {}) {
  const channel = stdChannel();
  const actions: UnknownAction[] = [];
  const dispatch = (action: UnknownAction) => {
    actions.push(action);
    channel.put(action);
  };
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
    end: () => task.cancel(),
  };
}

/** A worker that fails with each of the messages in turn; null is a success. */
function workerWith(outcomes: (string | null)[]) {
  const runs: unknown[] = [];
  return {
    runs,
    // biome-ignore lint/correctness/useYield: it waits for nothing
    *worker(action: { payload: unknown }): Saga {
      const message = outcomes[runs.length] ?? null;
      runs.push(action.payload);
      if (message !== null) throw new Error(message);
    },
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.spyOn(SentryService, 'captureExceptionWithScope').mockImplementation();
});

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
  const { runs, worker } = workerWith(['A']);
  const { send, end } = run(generatePollingQuery(worker, START, STOP));
  send(startPolling({ id: 1 }, 15_000));
  await jest.advanceTimersByTimeAsync(1000);
  send(resumePolling());
  expect(runs).toHaveLength(2);
  end();
});

test('gives up after five failures in a row and shows what they said', async () => {
  const { runs, worker } = workerWith(['A', 'B', 'A', 'x', null, 'A', 'B', 'A', '', 'B']);
  const { send, sent, end } = run(generatePollingQuery(worker, START, STOP));
  send(startPolling({ id: 1 }, 1000));
  await jest.advanceTimersByTimeAsync(60_000);

  expect(runs).toHaveLength(10);
  expect(jest.mocked(showGenericErrorAlert).mock.calls).toEqual([
    ['A\nB', { action: resumePolling() }],
  ]);
  expect(SentryService.captureExceptionWithScope).toHaveBeenCalledTimes(1);
  expect(sent(STOP)).toHaveLength(1);
  end();
});

test.each([
  ['goes on when polling is resumed', [], 6],
  ['stays quiet when its screen has been left meanwhile', [{ type: STOP }], 5],
])('a poller that gave up %s', async (_, meanwhile, count) => {
  const { runs, worker } = workerWith(Array(5).fill('A'));
  const { send, end } = run(generatePollingQuery(worker, START, STOP));
  send(startPolling({ id: 1 }, 1000));
  await jest.advanceTimersByTimeAsync(60_000);
  for (const action of [...meanwhile, resumePolling(), resumePolling()]) send(action);
  expect(runs).toEqual(Array(count).fill({ id: 1 }));
  end();
});

test.each([true, false])(
  'without internet it gives up without a word, and goes on when the connection is back (data: %s)',
  async (finishedFirstDataLoad) => {
    const { runs, worker } = workerWith(Array(5).fill('A'));
    function* pollerAndRecovery(): Saga {
      yield* fork(pollingRecoveryWatcher);
      yield* generatePollingQuery(worker, START, STOP)();
    }
    const { send, sent, end } = run(pollerAndRecovery, {
      finishedFirstDataLoad,
      lastConnectionStatus: ConnectionStatus.DISCONNECTED,
    });
    send(startPolling({ id: 1 }, 1000));
    await jest.advanceTimersByTimeAsync(60_000);
    expect(runs).toHaveLength(5);
    expect(showGenericErrorAlert).not.toHaveBeenCalled();
    expect(showErrorAlertWithMultipleButtons).not.toHaveBeenCalled();
    // The settings stay in reach, and with them support.
    expect(sent('app/setErrorCapturedOnFirstDataLoad')).toHaveLength(finishedFirstDataLoad ? 0 : 1);

    ReconnectEventEmitter.emit(ReconnectEvents.REFETCH_ACTIVE_QUERIES);
    await jest.advanceTimersByTimeAsync(1000);
    expect(runs).toHaveLength(7);
    end();
  },
);

test("another modal that took the alert's place stays when the connection returns", () => {
  const close = jest.spyOn(ModalHandler, 'close');
  const { sent, end } = run(pollingRecoveryWatcher);
  notePollingAlert();
  ModalHandler.open(() => null);
  ReconnectEventEmitter.emit(ReconnectEvents.REFETCH_ACTIVE_QUERIES);
  expect(sent(resumePolling.type)).toHaveLength(1);
  expect(close).not.toHaveBeenCalled();
  end();
});

test('a modal that stands open keeps its word, and its end resumes polling', async () => {
  const { runs, worker } = workerWith(Array(5).fill('A'));
  function* pollerAndRecovery(): Saga {
    yield* fork(pollingRecoveryWatcher);
    yield* generatePollingQuery(worker, START, STOP)();
  }
  const { send, end } = run(pollerAndRecovery);
  ModalHandler.open(() => null);
  send(startPolling({ id: 1 }, 1000));
  await jest.advanceTimersByTimeAsync(60_000);
  expect(showGenericErrorAlert).not.toHaveBeenCalled();
  ModalHandler.close();
  await jest.advanceTimersByTimeAsync(0);
  expect(runs).toHaveLength(6);
  end();
});

test('an alert that is swiped away resumes polling too', () => {
  const { sent, end } = run(pollingRecoveryWatcher);
  notePollingAlert();
  ModalHandler.close();
  expect(sent(resumePolling.type)).toHaveLength(1);
  end();
});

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
