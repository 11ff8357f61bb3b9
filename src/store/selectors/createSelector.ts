import { createSelectorCreator, lruMemoize } from '@reduxjs/toolkit';
import isEqual from 'fast-deep-equal';

/**
 * Selectors hand out the same result for as long as what they read, or what they make of it, is equal:
 * a screen redraws only when what it shows has changed.
 */
export const createSelector = createSelectorCreator({
  memoize: lruMemoize,
  memoizeOptions: { equalityCheck: isEqual, resultEqualityCheck: isEqual },
  argsMemoize: lruMemoize,
  devModeChecks: { inputStabilityCheck: 'never', identityFunctionCheck: 'never' },
});

/** Removes every entry of that name from a nested record, in place. */
export function removeField(object: object, name: string): void {
  const fields = object as Record<string, unknown>;
  for (const key of Object.keys(fields)) {
    const value = fields[key];
    if (key === name) delete fields[key];
    else if (typeof value === 'object' && value !== null) removeField(value, name);
  }
}
