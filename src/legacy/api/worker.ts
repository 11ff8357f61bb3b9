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
   * Called last, however the operation ends. If another home was opened meanwhile, a `homeWorker`
   * calls only this. After a sign-out, nothing is called.
   */
  onEnd?: () => void;
  /** Replaces the operation's own choice of alerts. */
  alerts?: Alerts;
  /** The id of the operation's home, if another home may be open by the time it starts. */
  home?: string;
};

/**
 * `Callbacks` for a change that raises no loading flag. If a newer change of the same thing
 * replaces it, only `onEnd` is called, so a payload with one of the others must have `onEnd`, too.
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
  /** An answer without what was asked for counts as a failure. */
  query: <Result, Variables>(
    document: Document<Result, Variables>,
    variables: Variables,
    context: RequestContext,
  ) => Saga<Found<DataOf<Result>>>;
  /** Reads the state after a change. Undefined if that fails: the change itself still counts. */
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

/**
 * Thrown to end an operation silently: only `onEnd` is called, and a poller counts no failure. If a
 * request has failed after another home was opened, its error is the `cause`.
 */
export class QuietEnd extends Error {}

function* run<Payload, Result>(
  { type, payload }: ApiRequestAction<Payload>,
  work: Work<Payload, Result>,
  home?: string,
): Saga {
  const { onComplete, onError, onEnd, alerts } = (payload ?? {}) as Callbacks<Result>;
  const endIfLeft = function* (cause?: unknown) {
    const selected = yield* select(buildingIdSelector);
    if (home && selected !== home) throw new QuietEnd('', { cause });
  };
  const mutate: Api['mutate'] = function* (document, variables, ownContext) {
    const context = alerts ? { ...ownContext, alerts } : ownContext;
    try {
      const data = yield* makeRequestSaga({ document, variables, context, actionType: type });
      yield* endIfLeft();
      return data;
    } catch (error) {
      yield* endIfLeft(error);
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

  // A cancelled action calls no callbacks: the watcher that cancelled it does, or passes them on.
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
 * Like `worker`, for an operation that belongs to one home: an answer that comes after another home
 * was selected is dropped, and only `onEnd` is called.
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

/** For queries: the newer one also calls the callbacks of the older one that it replaces. */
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

/** For changes: the outcome of the newer one says nothing about the older one, which ends here. */
function endingOlder<Payload>(older: Payload, newer: Payload): Payload {
  (older as Callbacks).onEnd?.();
  return newer;
}

/** Runs only the latest action for each thing: one circuit's switching never cancels another's. */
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

/** Serves queries. Only the latest with the same variables runs, and all callers get its answer. */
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
