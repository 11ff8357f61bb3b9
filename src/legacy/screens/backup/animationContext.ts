import { createContext, use, useEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { useStore as useReduxStore } from 'react-redux';
import { useStore } from 'zustand';
import type { RootState } from '@/store';
import { mostUpstreamPanelSpacesSelector } from '@/store/selectors';
import type { PagerHandle } from '@/ui-kit';
import { type BoardState, createBoard } from './board';

const useColumnScroll = () => ({
  verticalScrollViewRef: useRef<ScrollView>(null),
  verticalScrollPosition: useSharedValue(0),
});

/** What the carousel, its cards and the floating card share: the same objects at every redraw. */
export function useAnimationContextValues() {
  const store = useReduxStore<RootState>();
  const [board] = useState(() =>
    createBoard(() => mostUpstreamPanelSpacesSelector(store.getState())),
  );
  useEffect(() => {
    board.followStore();
    return store.subscribe(board.followStore);
  }, [store, board]);

  return {
    board,
    horizontalScrollViewRef: useRef<PagerHandle>(null),
    horizontalScrollPosition: useSharedValue(0),
    columns: { HIGH: useColumnScroll(), LOW: useColumnScroll(), NON_ESSENTIAL: useColumnScroll() },
    /** The scale of the columns, which shrink while a card moves. */
    scaleAnimatedValue: useSharedValue(1),
    /** The floating card's distance from the carousel's top. */
    modalPositionY: useSharedValue(0),
  };
}

export type AnimationValues = ReturnType<typeof useAnimationContextValues>;

export const AnimationContext = createContext<AnimationValues | undefined>(undefined);

export function useAnimationContext(): AnimationValues {
  const values = use(AnimationContext);
  if (!values) throw new Error('Cards and columns belong inside the carousel');
  return values;
}

/** Redraws only when what it selects has changed. */
export const useBoard = <Value>(select: (state: BoardState) => Value): Value =>
  useStore(useAnimationContext().board, select);
