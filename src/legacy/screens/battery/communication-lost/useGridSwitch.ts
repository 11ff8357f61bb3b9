/*
 * Runs the manual switch between grid and backup from the press to the notice. It sends the last
 * known state with the request and, once that completes, schedules the notice, opens the home flow
 * and records the event. The result is the press handler and its busy flag, as a pair.
 */
import { connectOrDisconnectGrid } from '@/legacy/components/gridConnection';
import { useBusyAction, useOwnScreen } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { AnalyticsService } from '@/shell/services/analytics';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  buildingHasWexoDriveSelector,
  buildingIdSelector,
  mostUpstreamPanelIdSelector,
  mostUpstreamPanelStateSelector,
} from '@/store/selectors';
import { displayPanelStateDropdown } from './helpers';

/** Switches the panel to the opposite of its last known state: off the grid, or back onto it. */
export function useGridSwitch() {
  const dispatch = useAppDispatch();
  const { navigate, tell } = useOwnScreen();
  const buildingId = useAppSelector(buildingIdSelector);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  // The press handler keeps the value of its own render, so the event below still reports the old
  // state even if the store has changed by then.
  const panelState = useAppSelector(mostUpstreamPanelStateSelector);
  const hasWexoDrive = useAppSelector(buildingHasWexoDriveSelector);

  return useBusyAction(async () => {
    // The request is built on the last known state, so without one nothing is sent.
    if (!panelState) return;
    await connectOrDisconnectGrid(dispatch, {
      variables: { panelId, buildingId, panelState, hasWexoDrive },
      onComplete: (newState) => {
        // Not awaited on purpose of order: the navigation starts at once, and the delayed notice
        // appears after it.
        displayPanelStateDropdown(tell, newState);
        navigate(Routes.FLOW_STACK, { screen: Routes.FLOW });
        AnalyticsService.trackEvent(AnalyticsObject.PANEL_STATE, AnalyticsAction.MANUAL_UPDATE, {
          // Despite its name, analytics expects the state before the switch here.
          toState: panelState,
          success: true,
        });
      },
    });
  });
}
