import { breakerMapsOf } from '../homes/breakerMaps';
import type { Steering } from '../steering';

export const steering: Steering = {
  /** The breaker maps that were e-mailed, oldest first. */
  'breaker-maps': (_, { home }) => breakerMapsOf(home),
};
