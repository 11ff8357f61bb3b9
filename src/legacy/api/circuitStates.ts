import { call, cancel, delay, fork, put, select } from 'typed-redux-saga';
import { currentEnv } from '@/platform/environment';
import { forgetStates } from '@/store/circuitStates';
import { SpaceState } from '@/store/enums';
import { allPanelSpacesListSelector } from '@/store/selectors';
import type { Saga, Worker } from './worker';

const FRESH_FOR = 3 * currentEnv.POLL_INTERVAL;
/** For the first answer after a gap. Most are here within a moment, of which nobody need know. */
const USUAL_WAIT = 3500;
const TICK = 1000;

const forgetOldStates = (spaceIds?: string[]) => forgetStates(spaceIds, Date.now() - FRESH_FOR);

/** The worker of a poll that tells which circuits are on. While it tells nothing, what is known grows old. */
export const tellingCircuitStates = <Payload>(work: Worker<Payload>): Worker<Payload> =>
  function* (action) {
    // What is called off has to be known, also in that moment.
    const circuits = yield* select(allPanelSpacesListSelector);
    const off = circuits.filter(({ state }) => state === SpaceState.DISABLED);
    yield* put(forgetOldStates(off.map(({ spaceId }) => spaceId)));

    const silence = yield* fork(function* (): Saga {
      yield* delay(USUAL_WAIT);
      while (true) {
        yield* put(forgetOldStates());
        yield* delay(TICK);
      }
    });
    try {
      yield* call(work, action);
    } catch (error) {
      yield* put(forgetOldStates());
      throw error;
    } finally {
      yield* cancel(silence);
    }
  };
