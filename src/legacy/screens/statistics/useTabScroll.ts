import { useEffect, useRef } from 'react';
import type { ScrollView } from 'react-native';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';

/** A tab's place in its page. The common value is that of the tab that is shown. */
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
