/*
 * Polls the space priorities of the most upstream panel once a minute, through one poller shared
 * by the whole module.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { MINUTE_TO_MILLISECONDS } from '@/core/constants';
import { FocusPoller } from '@/legacy/api/FocusPoller';
import { spacesPriority } from '@/legacy/api/operations/getSpacesPriority';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { mostUpstreamPanelIdSelector } from '@/store/selectors';

export const priorityPoller = new FocusPoller(
  (variables: { panelId: string }) =>
    spacesPriority.getSpacesPriorityStartPolling({ variables }, MINUTE_TO_MILLISECONDS),
  spacesPriority.getSpacesPriorityStopPolling,
);

/** Keeps priorities and predictions fresh while the screen has the focus. */
export function useFetchData(): void {
  const dispatch = useAppDispatch();
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  useFocusEffect(
    useCallback(() => {
      // Without a panel id nothing is polled; once the id arrives, the callback changes and the
      // effect runs again. The result of watch is returned so that it serves as the effect's
      // clean-up.
      if (panelId) return priorityPoller.watch(dispatch, { panelId });
    }, [dispatch, panelId]),
  );
}
