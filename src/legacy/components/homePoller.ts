import type { Dispatch } from '@reduxjs/toolkit';
import { MINUTE_TO_MILLISECONDS } from '@/core/constants';
import { FocusPoller } from '@/legacy/api/FocusPoller';
import { currentUser } from '@/legacy/api/operations/currentUser';
import { buildingList } from '@/legacy/api/operations/getBuildingList';
import { currentEnv } from '@/platform/environment';

type Home = Parameters<typeof currentUser.currentUserStartPolling>[0];

/** Polls the home with its live figures until the home screen loses the focus. */
export const homePoller = new FocusPoller(
  (home: Home) => currentUser.currentUserStartPolling(home, currentEnv.POLL_INTERVAL),
  currentUser.currentUserStopPolling,
);

/**
 * Called when the app's tabs open, and when the home screen gets the focus. Also polls the list of
 * the user's homes from then on.
 */
export function watchHome(dispatch: Dispatch, home: Home): () => void {
  const { buildingId } = home.variables;
  dispatch(buildingList.getBuildingListStartPolling({ buildingId }, MINUTE_TO_MILLISECONDS));
  return homePoller.watch(dispatch, home);
}
