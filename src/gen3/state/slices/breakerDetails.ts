/*
 * Keeps the position of the breaker being viewed and the details known about it. The two are set
 * separately, so a tab number can be there before its details. A reset clears both, and is
 * registered with the other slices' resets.
 */
import type { CircuitTrait } from '@/messages/io/wexo/traits/circuitry/circuitry';
import type { TraitInfo } from '@/messages/io/wexo/traits/common/common';
import type { BreakerType } from '../breakerType';
import { stateResetFunctions, type Update } from './slice';

export interface BreakerCircuitData
  extends Pick<CircuitTrait, 'name' | 'applianceTypes' | 'homeLocations'> {
  circuitType: CircuitTrait['type'];
}

export interface BreakerDetailsData {
  breakerType: BreakerType;
  circuitBreakerTraitInfo: TraitInfo;
  /** In the order in which the breaker's shape names its circuits. */
  circuitsData: BreakerCircuitData[];
}

interface BreakerDetails {
  /** The breaker's position in the panel; 0 names none. */
  tabNumber: number;
  breakerDetailsData: BreakerDetailsData | undefined;
}

/**
 * The explicit `undefined` matters: Object.assign copies it, which is how a reset removes earlier
 * details. The panel slice assigns these values too when another panel becomes current.
 */
export const breakerDetailsInitialState: BreakerDetails = {
  tabNumber: 0,
  breakerDetailsData: undefined,
};

export interface BreakerDetailsSlice extends BreakerDetails {
  setBreakerTabNumber(tabNumber: number): void;
  setBreakerDetailsData(data: BreakerDetailsData): void;
  /** Forgets the tab number too. */
  resetBreakerDetailsData(): void;
}

export function createBreakerDetailsSlice(
  set: Update<{ breakerDetailsState: BreakerDetailsSlice }>,
): BreakerDetailsSlice {
  // Changes only the fields given. `void` keeps the updater from returning the object that it has
  // just changed.
  const assign = (fields: Partial<BreakerDetails>) =>
    set(({ breakerDetailsState }) => void Object.assign(breakerDetailsState, fields));
  const resetBreakerDetailsData = () => assign(breakerDetailsInitialState);
  stateResetFunctions.add(resetBreakerDetailsData);

  return {
    ...breakerDetailsInitialState,
    setBreakerTabNumber: (tabNumber) => assign({ tabNumber }),
    setBreakerDetailsData: (breakerDetailsData) => assign({ breakerDetailsData }),
    resetBreakerDetailsData,
  };
}
