import { useCallback } from 'react';
import { userSpaces } from '@/legacy/api/operations/getUserSpaces';
import { useSafeFocusEffect } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { allPanelOrderedCircuitsPowerSelector, buildingIdSelector } from '@/store/selectors';

const KINDRA_GET_SPACES_POLLING = 10_000;

const { getUserSpacesStartPolling, getUserSpacesStopPolling } = userSpaces;

/** The home's circuits by their present power, kept fresh. */
export function useGetSpacesPolling() {
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  // The circuits tab has the same poller, and a screen may start it before the one it replaces stops it.
  useSafeFocusEffect(
    useCallback(() => {
      dispatch(getUserSpacesStartPolling({ variables: { buildingId } }, KINDRA_GET_SPACES_POLLING));
      return () => {
        const isTakenOver = NavigationService.getActiveRoute()?.name === Routes.CIRCUITS;
        if (!isTakenOver) dispatch(getUserSpacesStopPolling());
      };
    }, [dispatch, buildingId]),
  );
  return useAppSelector(allPanelOrderedCircuitsPowerSelector);
}
