import { type RefObject, useEffect, useEffectEvent } from 'react';
import type { ScrollView, View } from 'react-native';
import {
  isScrollViewRef,
  isSectionListRef,
  type ScrollTarget,
  scrollToComponentRef,
} from '@/core/utilities';
import { SCROLL_TO_TOP_EVENT, TabBarEventEmitter } from '@/shell/tabBarEvents';
import { useEventListener } from './eventListener';

function scrollToTop(ref?: ScrollTarget | null): void {
  if (isSectionListRef(ref)) {
    try {
      ref.current.scrollToLocation({ sectionIndex: 0, itemIndex: 0, animated: true });
    } catch {
      // An empty list has no first item, and is at its top.
    }
  } else if (isScrollViewRef(ref)) {
    ref.current?.scrollTo({ x: 0, y: 0, animated: true });
  }
}

/** Scrolls to the top when the user presses the tab that is already shown. */
export const useScrollToTop = (ref?: ScrollTarget | null): void =>
  useEventListener(TabBarEventEmitter, SCROLL_TO_TOP_EVENT, () => scrollToTop(ref));

/** Scrolls to the component that the key names. */
export function useScrollToComponentRef(
  scrollRef: RefObject<ScrollView | null>,
  refsByKey: Readonly<Record<string, RefObject<View | null>>>,
  key: string | undefined,
  onDone?: () => void,
  enabled = true,
): void {
  const callDone = useEffectEvent(() => onDone?.());
  useEffect(() => {
    const target = key && enabled ? refsByKey[key] : undefined;
    if (target) scrollToComponentRef(scrollRef, target, () => callDone());
  }, [scrollRef, refsByKey, key, enabled]);
}
