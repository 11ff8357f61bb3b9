/*
 * Adds a mishap to the world once its outcome proves to be "refused" or "ignored"; other outcomes
 * add nothing.
 */
import type { Mishap } from '../mishaps';
import { BadRequest } from '../service';
import type { Steering } from '../steering';

export const steering: Steering = {
  'next-command'(mishap: Mishap, { world }) {
    if (!['refused', 'ignored'].includes(mishap.outcome)) {
      throw new BadRequest('The outcome is "refused" or "ignored"');
    }
    world.mishaps.add(mishap);
  },
};
