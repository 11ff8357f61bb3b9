/*
 * Keeps a single flag for the user: it starts as false, the setter can only turn it on, and the
 * reset registered in `stateResetFunctions` turns it off again.
 */
import { stateResetFunctions, type Update } from './slice';

export const userInitialState = { skipBreakerSafetyWallModal: false };

export interface UserSlice {
  skipBreakerSafetyWallModal: boolean;
  /** Holds until the user signs out. */
  setSkipBreakerSafetyWallModal(): void;
}

export function createUserSlice(set: Update<{ userState: UserSlice }>): UserSlice {
  const assign = (fields: Partial<UserSlice>) =>
    set(({ userState }) => void Object.assign(userState, fields));
  // Assigns the initial data alone, so the setter stays on the slice.
  stateResetFunctions.add(() => assign(userInitialState));

  return {
    ...userInitialState,
    setSkipBreakerSafetyWallModal: () => assign({ skipBreakerSafetyWallModal: true }),
  };
}
