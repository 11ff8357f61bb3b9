import type { Task } from 'redux-saga';
import { cancel, fork, put, select, takeEvery } from 'typed-redux-saga';
import type { Document } from '@/shell/graphql/gql';
import {
  type Alerts,
  type ApiRequestAction,
  type DataOf,
  makeRequestSaga,
  type RequestContext,
  RequestError,
  type Saga,
} from '@/shell/graphql/request';
import { setLoading } from '@/store/app';
import { buildingIdSelector } from '@/store/selectors';

export type { ApiRequestAction, Saga };

/** What a screen may ask to be told when its operation has ended. */
export type Callbacks<Result = void> = {
  onComplete?: (result: Result) => void;
  onError?: (error?: unknown) => void;
  /**
   * Called last, however the operation ends: also without a word, as when another home was opened. Only who
   * has signed out hears nothing more.
   */
  onEnd?: () => void;
  /** In place of what the operation says. */
  alerts?: Alerts;
  /** Which it is for, when it may be asked for so late that another home is open. */
  home?: string;
};

/**
 * The same for a change that raises no loading flag. Once a newer one of the same thing takes its place, neither
 * its success nor its failure is told, so whoever waits for them has to take `onEnd` as well.
 */
export type ChangeCallbacks<Result = void> = Callbacks<Result> &
  ({ onEnd: () => void } | { onComplete?: undefined; onError?: undefined });

export type Worker<Payload> = (action: ApiRequestAction<Payload>) => Saga;

/** An answer that holds what was asked for, the home in it included. */
type Found<Data> =
  NonNullable<Data> extends { building: infer Home }
    ? NonNullable<Data> & { building: NonNullable<Home> }
    : NonNullable<Data>;

/** Sends the operations of the action that a worker serves. */
export type Api = {
  /** An answer without what was asked for fails like a refused request. */
  query: <Result, Variables>(
    document: Document<Result, Variables>,
    variables: Variables,
    context: RequestContext,
  ) => Saga<Found<DataOf<Result>>>;
  /** What a change has left behind. Nothing comes if that can't be read, and the change still holds. */
  readBack: <Result, Variables>(
    document: Document<Result, Variables>,
    variables: Variables,
  ) => Saga<Found<DataOf<Result>> | undefined>;
  mutate: <Result, Variables>(
    document: Document<Result, Variables>,
    variables: Variables,
    context: RequestContext,
  ) => Saga<DataOf<Result>>;
};

type Work<Payload, Result> = (payload: Payload, api: Api) => Saga<Result>;

/** Ends a work without a word: only `onEnd` is called, and a poller counts no failure. */
export class QuietEnd extends Error {}

function* run<Payload, Result>(
  { type, payload }: ApiRequestAction<Payload>,
  work: Work<Payload, Result>,
  home?: string,
): Saga {
  const { onComplete, onError, onEnd, alerts } = (payload ?? {}) as Callbacks<Result>;
  const endIfLeft = function* () {
    const selected = yield* select(buildingIdSelector);
    if (home && selected !== home) throw new QuietEnd();
  };
  const mutate: Api['mutate'] = function* (document, variables, ownContext) {
    const context = alerts ? { ...ownContext, alerts } : ownContext;
    try {
      const data = yield* makeRequestSaga({ document, variables, context, actionType: type });
      yield* endIfLeft();
      return data;
    } catch (error) {
      yield* endIfLeft();
      throw error;
    }
  };
  const query: Api['query'] = function* (document, variables, context) {
    const data = yield* mutate(document, variables, context);
    if (!isFound(data)) throw new RequestError();
    return data;
  };
  const readBack: Api['readBack'] = function* (document, variables) {
    try {
      return yield* query(document, variables, { alerts: 'never' });
    } catch (error) {
      if (error instanceof RequestError) return undefined;
      throw error;
    }
  };

  // Of one that is cancelled nothing is told: whoever has cancelled it knows who goes on waiting.
  try {
    const result = yield* work(payload, { query, readBack, mutate });
    onComplete?.(result);
  } catch (error) {
    if (error instanceof QuietEnd) return onEnd?.();
    onError?.(error);
    onEnd?.();
    throw error;
  }
  onEnd?.();
}

const isFound = <Data>(data: Data): data is Found<Data> & Data =>
  data != null && (data as { building?: unknown }).building !== null;

/**
 * The worker of an operation: does the work, then calls the payload's `onComplete` with its result. A
 * failure goes to `onError` and on to the watcher.
 */
export const worker =
  <Payload, Result = void>(work: Work<Payload, Result>): Worker<Payload> =>
  (action) =>
    run(action, work);

/**
 * The same for what belongs to one home: an answer that comes after another home was selected is
 * dropped, and the work ends without a word.
 */
export const homeWorker = <Payload, Result = void>(work: Work<Payload, Result>): Worker<Payload> =>
  function* (action) {
    const { home, variables } = (action.payload ?? {}) as Callbacks & {
      variables?: { buildingId?: string };
    };
    const selected = yield* select(buildingIdSelector);
    yield* run(action, work, home || variables?.buildingId || selected);
  };

/** A failed run ends alone: its watcher goes on serving. */
function* contained<Payload>(work: Worker<Payload>, action: ApiRequestAction<Payload>): Saga {
  try {
    yield* work(action);
  } catch (error) {
    console.warn(`${action.type} failed`, error);
  }
}

/** Whoever is overtaken goes on waiting, and hears what the newer payload is told. */
function tellingBoth<Payload>(older: Payload, newer: Payload): Payload {
  const both = [older, newer] as (Callbacks<unknown> | undefined)[];
  const callbacks: Callbacks<unknown> = {
    onComplete(result) {
      for (const one of both) one?.onComplete?.(result);
    },
    onError(error) {
      for (const one of both) one?.onError?.(error);
    },
    onEnd() {
      for (const one of both) one?.onEnd?.();
    },
  };
  return { ...newer, ...callbacks };
}

/** What a newer change comes to says nothing of the older one, for which the wait is over. */
function endingOlder<Payload>(older: Payload, newer: Payload): Payload {
  (older as Callbacks).onEnd?.();
  return newer;
}

/** The latest action counts for each thing by itself: switching one circuit leaves another's switch alone. */
export const watchLatestOfEach = <Payload>(
  type: string,
  idOf: (payload: Payload) => string,
  work: Worker<Payload>,
  overtake = endingOlder<Payload>,
) =>
  function* watcher(): Saga {
    const running = new Map<string, { task: Task; payload: Payload }>();
    yield* takeEvery(type, function* (action: ApiRequestAction<Payload>): Saga {
      const id = idOf(action.payload);
      const older = running.get(id);
      let { payload } = action;
      if (older?.task.isRunning()) {
        yield* cancel(older.task);
        payload = overtake(older.payload, payload);
      }
      const task = yield* fork(contained<Payload>, work, { type, payload });
      running.set(id, { task, payload });
    });
  };

/** Serves questions. Only the latest with the same variables is answered, for all who have asked. */
export const watchLatest = <Payload>(type: string, work: Worker<Payload>) =>
  watchLatestOfEach<Payload>(
    type,
    (payload) => JSON.stringify((payload as { variables?: unknown } | undefined)?.variables) ?? '',
    work,
    tellingBoth,
  );

/** Serves every action of a type, side by side. */
export const watchEvery = <Payload>(type: string, work: Worker<Payload>) =>
  function* watcher(): Saga {
    yield* takeEvery(type, contained<Payload>, work);
  };

/** Raises a loading flag of the `app` slice while the work runs, however it ends. */
export const whileLoading = <Payload>(
  flag: string | ((payload: Payload) => string),
  work: Worker<Payload>,
): Worker<Payload> =>
  function* (action) {
    const name = typeof flag === 'string' ? flag : flag(action.payload);
    yield* put(setLoading({ [name]: true }));
    try {
      yield* work(action);
    } finally {
      yield* put(setLoading({ [name]: false }));
    }
  };
