import { useFocusEffect } from '@react-navigation/native';
import { type RefObject, useCallback } from 'react';
import type { ScrollView } from 'react-native';
import { useRouteParams, useScrollToTop } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { ARRIVAL_TIME, NavigationService } from '@/shell/services/navigation';
import { setScrollToTop } from '@/store/app';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { shouldScrollToTopSelector } from '@/store/selectors';

/**
 * Scrolls the home screen to its top after a change of home, when its tab is pressed again, and
 * when a link or the more menu opens it.
 */
export function useScrollToTopFlow(listRef: RefObject<ScrollView | null>): void {
  const dispatch = useAppDispatch();
  const shouldScroll = useAppSelector(shouldScrollToTopSelector);
  const { from } = useRouteParams(Routes.FLOW);
  useScrollToTop(listRef);

  useFocusEffect(
    useCallback(() => {
      if (!listRef.current) return;
      if (from === Routes.MORE_MODAL) NavigationService.setParams({ from: '' });
      else if (shouldScroll) dispatch(setScrollToTop(false));
      else return;
      const scroll = () => listRef.current?.scrollTo({ y: 0, animated: true });
      scroll();
      // A list that another screen has hidden can't scroll before it is shown again.
      setTimeout(scroll, ARRIVAL_TIME);
    }, [dispatch, listRef, from, shouldScroll]),
  );
}
