/** Alters a working copy of the state, which then becomes the next state in one step. */
export type Update<State> = (change: (state: State) => void) => void;

/** Each slice adds the function that puts its data back to where it began. */
export const stateResetFunctions = new Set<() => void>();

export function resetAllStates(): void {
  for (const reset of stateResetFunctions) reset();
}
