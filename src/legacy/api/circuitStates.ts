import { call, cancel, delay, fork, put } from 'typed-redux-saga';
import { currentEnv } from '@/platform/environment';
import { setLoading } from '@/store/app';
import type { Saga, Worker } from './worker';

const FRESH_FOR = 3 * currentEnv.POLL_INTERVAL;
/** For the first answer after a gap. Most are here within a moment, of which nobody need know. */
const USUAL_WAIT = 3500;

let toldAt = 0;

const setOverdue = (circuitStatesOverdue: boolean) => setLoading({ circuitStatesOverdue });

/** The worker of a poll that tells which circuits are on. Also notes that it hasn't for too long. */
export const tellingCircuitStates = <Payload>(work: Worker<Payload>): Worker<Payload> =>
  function* (action) {
    const silence = yield* fork(function* (): Saga {
      yield* delay(Math.max(USUAL_WAIT, toldAt + FRESH_FOR - Date.now()));
      yield* put(setOverdue(true));
    });
    try {
      yield* call(work, action);
      toldAt = Date.now();
      yield* put(setOverdue(false));
    } catch (error) {
      if (Date.now() - toldAt >= FRESH_FOR) yield* put(setOverdue(true));
      throw error;
    } finally {
      yield* cancel(silence);
    }
  };
