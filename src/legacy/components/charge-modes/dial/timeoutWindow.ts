import { createContext, use } from 'react';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';

type TimeoutWindow = {
  /** Whether a part of the charge window lies outside the rate plan's off-peak hours. The dial sets it. */
  isTimeoutWindow?: SharedValue<boolean>;
};

export const IsTimeoutWindowContext = createContext<TimeoutWindow>({});

export function useIsTimeoutWindowValue(): TimeoutWindow {
  return { isTimeoutWindow: useSharedValue(false) };
}

export const useIsTimeoutWindowContext = (): TimeoutWindow => use(IsTimeoutWindowContext);
