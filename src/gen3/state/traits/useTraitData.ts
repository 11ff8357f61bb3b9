import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { dataStore } from '@/trait-client/dataStore';
import type { TraitSelector } from './selectors';

/**
 * Draws again only when the result, or a member of it, has changed. Not `dataStore(selector)`: the
 * React Compiler knows a hook by its name, and would skip that call at the second drawing.
 */
export const useTraitData = <Result>(selector: TraitSelector<Result>): Result =>
  useStore(dataStore, useShallow(selector));
