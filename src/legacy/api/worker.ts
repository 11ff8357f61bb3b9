import type { Task } from 'redux-saga';
import { cancel, fork, put, select, takeEvery, takeLatest } from 'typed-redux-saga';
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
  /** Called last, however the operation ends: also without a word, as when another home was opened. */
  onEnd?: () => void;
  /** In place of what the operation says. */
  alerts?: Alerts;
  /** Which it is for, when it may be asked for so late that another home is open. */
  home?: string;
};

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

  try {
    const result = yield* work(payload, { query, readBack, mutate });
    onComplete?.(result);
  } catch (error) {
    if (error instanceof QuietEnd) return;
    onError?.(error);
    throw error;
  } finally {
    onEnd?.();
  }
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

/** Serves the latest action of a type; a newer one cancels the work for the one before. */
export const watchLatest = <Payload>(type: string, work: Worker<Payload>) =>
  function* watcher(): Saga {
    yield* takeLatest(type, contained<Payload>, work);
  };

/** The same for what several screens wait for: the callbacks of a cancelled action pass to the newer. */
export const watchLatestForAll = <Payload extends Callbacks>(type: string, work: Worker<Payload>) =>
  function* watcher(): Saga {
    const waiting: Callbacks[] = [];
    const end = (tell?: (one: Callbacks) => void) => {
      for (const one of waiting.splice(0)) {
        tell?.(one);
        one.onEnd?.();
      }
    };
    yield* takeLatest(type, function* ({ payload }: ApiRequestAction<Payload>): Saga {
      waiting.push(payload);
      const tellAll: Callbacks = {
        onComplete: () => end(({ onComplete }) => onComplete?.()),
        onError: (error) => end(({ onError }) => onError?.(error)),
        // Who is overtaken goes on waiting.
        onEnd: undefined,
      };
      yield* contained(work, { type, payload: { ...payload, ...tellAll } });
      // It may have ended without a word.
      end();
    });
  };

/** Serves every action of a type, side by side. */
export const watchEvery = <Payload>(type: string, work: Worker<Payload>) =>
  function* watcher(): Saga {
    yield* takeEvery(type, contained<Payload>, work);
  };

/** The latest action counts for each thing by itself: switching one circuit leaves another's switch alone. */
export const watchLatestOfEach = <Payload>(
  type: string,
  idOf: (payload: Payload) => string,
  work: Worker<Payload>,
) =>
  function* watcher(): Saga {
    const running = new Map<string, Task>();
    yield* takeEvery(type, function* (action: ApiRequestAction<Payload>): Saga {
      const id = idOf(action.payload);
      const before = running.get(id);
      if (before) yield* cancel(before);
      running.set(id, yield* fork(contained<Payload>, work, action));
    });
  };

/** Raises a loading flag of the `app` slice while the work runs, however it ends. */
export const whileLoading = <Payload>(flag: string, work: Worker<Payload>): Worker<Payload> =>
  function* (action) {
    yield* put(setLoading({ [flag]: true }));
    try {
      yield* work(action);
    } finally {
      yield* put(setLoading({ [flag]: false }));
    }
  };
