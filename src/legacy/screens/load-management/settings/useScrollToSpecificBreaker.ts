/*
 * Waits until loading has ended, then picks one circuit and scrolls to it after a short delay. A
 * detection wish takes the unconfigured mini-split's space, and otherwise spaceIdToScroll counts;
 * with no target, neither callback runs.
 */
import { useEffect, useEffectEvent } from 'react';
import { useLatestCallback } from '@/shell/hooks';
import { INITIAL_SCROLL_SAFETY_DELAY_MS } from './constants';

interface Wish {
  fromMiniSplitDetection?: boolean;
  spaceIdToScroll?: string;
}

interface Actions {
  scrollToSpace: (spaceId: string) => void;
  onScrollCallback: () => void;
}

/** Scrolls to the circuit for which the screen was opened, once its row is there. */
export function useScrollToSpecificBreaker(
  unconfiguredMiniSplitSpaceId: string | undefined,
  isLoading: boolean,
  { fromMiniSplitDetection, spaceIdToScroll }: Wish,
  { scrollToSpace, onScrollCallback }: Actions,
): void {
  const scroll = useLatestCallback((spaceId: string) => {
    scrollToSpace(spaceId);
    onScrollCallback();
  });
  const grant = useEffectEvent((wish: Wish) => {
    const target = wish.fromMiniSplitDetection
      ? unconfiguredMiniSplitSpaceId
      : wish.spaceIdToScroll;
    if (target) setTimeout(() => scroll(target), INITIAL_SCROLL_SAFETY_DELAY_MS);
  });
  // The unconfigured space is read through grant, so a change of that id alone doesn't scroll
  // again.
  useEffect(() => {
    if (!isLoading) grant({ fromMiniSplitDetection, spaceIdToScroll });
  }, [isLoading, fromMiniSplitDetection, spaceIdToScroll]);
}
