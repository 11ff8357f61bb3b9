import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { FocusPoller } from '@/legacy/api/FocusPoller';
import { userSpaces } from '@/legacy/api/operations/getUserSpaces';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingIdSelector } from '@/store/selectors';

/** Polls all circuits of the home for the screen with the focus. */
export const circuitsPoller = new FocusPoller(
  ({ buildingId, interval }: { buildingId: string; interval: number }) =>
    userSpaces.getUserSpacesStartPolling({ variables: { buildingId } }, interval),
  userSpaces.getUserSpacesStopPolling,
);

/** Keeps every circuit of the home, and its Areas, fresh while the screen has the focus. */
export function useCircuitsPolling(interval: number): void {
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  useFocusEffect(
    useCallback(
      () => circuitsPoller.watch(dispatch, { buildingId, interval }),
      [dispatch, buildingId, interval],
    ),
  );
}
