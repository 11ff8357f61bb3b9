import {
  type Dispatch,
  type SetStateAction,
  useCallback,
  useEffect,
  useInsertionEffect,
  useReducer,
  useRef,
  useState,
} from 'react';
import { type FlagKey, type FlagValues, useFeatureFlagContext } from '@/core/featureFlags';

/**
 * A state whose setter does nothing before the component has mounted and after it has gone.
 * @deprecated Use `useState`: React itself ignores a setter after the component has gone.
 */
export function useStateSafe<Value>(
  initial: Value | (() => Value),
): [Value, Dispatch<SetStateAction<Value>>] {
  const [value, setValue] = useState(initial);
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  const setSafely = useCallback((next: SetStateAction<Value>) => {
    if (isMounted.current) setValue(next);
  }, []);
  return [value, setSafely];
}

/**
 * A function that keeps its identity and calls the latest `callback`. For `useFocusEffect`, where
 * an effect event won't do: the React Compiler skips a `useCallback` that calls one.
 */
export function useLatestCallback<Args extends unknown[], Result>(
  callback: (...args: Args) => Result,
): (...args: Args) => Result {
  const latest = useRef(callback);
  useInsertionEffect(() => {
    latest.current = callback;
  });
  return useCallback((...args: Args) => latest.current(...args), []);
}

/** A state object whose setter changes the given fields and keeps the others. */
export const useMergeState = <State extends object>(
  initial: State,
): [State, (partial: Partial<State>) => void] =>
  useReducer((state: State, partial: Partial<State>) => ({ ...state, ...partial }), initial);

/** The current values of the named flags. */
export function useLaunchDarklyFlags<Key extends FlagKey>(
  keys: readonly Key[],
): Pick<FlagValues, Key> {
  const flags = useFeatureFlagContext();
  const named = keys.filter((key) => key in flags).map((key) => [key, flags[key]]);
  return Object.fromEntries(named);
}
