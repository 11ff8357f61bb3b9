import { useEffect, useRef } from 'react';
import type { ScrollView } from 'react-native';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';

/** How far a tab is scrolled. `commonScrollValue` has the value of the tab that is shown. */
export function useTabScroll(isActive: boolean, commonScrollValue: SharedValue<number>) {
  const scrollRef = useRef<ScrollView>(null);
  const localScrollValue = useSharedValue(0);
  useEffect(() => {
    if (!isActive) return;
    const y = localScrollValue.get();
    commonScrollValue.set(y);
    scrollRef.current?.scrollTo({ y, animated: false });
  }, [isActive, commonScrollValue, localScrollValue]);
  return { scrollRef, localScrollValue, commonScrollValue };
}
