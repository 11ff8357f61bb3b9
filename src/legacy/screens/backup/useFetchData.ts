import { useFocusEffect } from '@react-navigation/native';
import type { Dispatch } from '@reduxjs/toolkit';
import { useCallback } from 'react';
import { MINUTE_TO_MILLISECONDS } from '@/core/constants';
import { spacesPriority } from '@/legacy/api/operations/getSpacesPriority';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { mostUpstreamPanelIdSelector } from '@/store/selectors';

/** Set while the screen has the focus. Several tabs can hold one, and there is one poller. */
let watched: { variables: { panelId: string } } | undefined;

export function pausePriorityPolling(dispatch: Dispatch): void {
  dispatch(spacesPriority.getSpacesPriorityStopPolling());
}

/** Does nothing once the screen has been left. */
export function resumePriorityPolling(dispatch: Dispatch): void {
  if (!watched) return;
  dispatch(spacesPriority.getSpacesPriorityStartPolling(watched, MINUTE_TO_MILLISECONDS));
}

/** Keeps priorities and predictions fresh while the screen has the focus. */
export function useFetchData(): void {
  const dispatch = useAppDispatch();
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  useFocusEffect(
    useCallback(() => {
      if (!panelId) return;
      const panel = { variables: { panelId } };
      watched = panel;
      resumePriorityPolling(dispatch);
      return () => {
        // The same screen in another tab starts before this one hears of it.
        if (watched !== panel) return;
        watched = undefined;
        pausePriorityPolling(dispatch);
      };
    }, [dispatch, panelId]),
  );
}
