import { BadRequest } from '../service';
import type { Steering } from '../steering';
import {
  holdToken,
  isConnection,
  isOutcome,
  setConnection,
  setNextOutcome,
} from '../traits/velmar';

export const steering: Steering = {
  /** Sets how the panel's next search for its mini-split ends. The one after that succeeds. */
  'mini-split-search'({ outcome }: { outcome: string }, { panel }) {
    if (!isOutcome(outcome)) throw new BadRequest(`There is no outcome ${outcome}`);
    setNextOutcome(panel, outcome);
  },

  /** Sets the connection of the panel's mini-split. */
  'mini-split'({ state }: { state: string }, { panel }) {
    if (state === 'signed-in') holdToken(panel);
    else if (isConnection(state)) setConnection(panel, state);
    else throw new BadRequest(`There is no state ${state}`);
  },
};
