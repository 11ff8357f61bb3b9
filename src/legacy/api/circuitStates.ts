import { call, cancel, delay, fork, put, select } from 'typed-redux-saga';
import { currentEnv } from '@/platform/environment';
import { forgetStates } from '@/store/circuitStates';
import { SpaceState } from '@/store/enums';
import { allPanelSpacesListSelector } from '@/store/selectors';
import type { Saga, Worker } from './worker';

const FRESH_FOR = 3 * currentEnv.POLL_INTERVAL;
/**
 * How long old states other than "off" stay on the screen while a new answer is on its way. Most
 * answers come sooner, so nothing blinks.
 */
const USUAL_WAIT = 3500;
const TICK = 1000;

const forgetOldStates = (spaceIds?: string[]) => forgetStates(spaceIds, Date.now() - FRESH_FOR);

/** For a poll of circuits' states: while no answer comes, states that grow old are forgotten. */
export const tellingCircuitStates = <Payload>(work: Worker<Payload>): Worker<Payload> =>
  function* (action) {
    // People touch the wires of a circuit that is shown as off, so an old "off" isn't shown while
    // the new answer is on its way.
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
