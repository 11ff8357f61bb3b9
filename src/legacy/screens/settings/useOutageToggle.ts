import { useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { BUTTON_PRESS_THROTTLE_INTERVAL } from '@/core/constants';
import { SET_PANEL_STATE } from '@/legacy/api/gridConnection';
import { wexoDriveInformation } from '@/legacy/api/operations/getWexoDriveInformation';
import { homePoller } from '@/legacy/components/homePoller';
import { makeRequest } from '@/shell/graphql/request';
import { useCloseOwnModal } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import type { RootState } from '@/store';
import { batchActions } from '@/store/batchActions';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { addOrUpdatePanelData } from '@/store/multiPanels';
import { PanelState } from '@/store/onboarding';
import {
  buildingHasWexoDriveSelector,
  buildingIdSelector,
  isMostUpstreamPanelOffGridSelector,
  mostUpstreamPanelIdSelector,
} from '@/store/selectors';

/** Starts or ends an outage of the simulated home, which its home screen then shows. */
export function useOutageToggle() {
  const { getState } = useStore<RootState>();
  const dispatch = useAppDispatch();
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const buildingId = useAppSelector(buildingIdSelector);
  const hasWexoDrive = useAppSelector(buildingHasWexoDriveSelector);
  const [isToggling, setToggling] = useState(false);
  const lastPress = useRef(Number.NEGATIVE_INFINITY);

  // Before the answer comes, the menu may have been closed and the home left.
  const closeMenu = useCloseOwnModal();
  const isHomeSelected = () => buildingIdSelector(getState()) === buildingId;

  const finish = () => {
    closeMenu();
    homePoller.resume(dispatch);
  };

  const toggle = () => {
    if (Date.now() - lastPress.current < BUTTON_PRESS_THROTTLE_INTERVAL) return;
    lastPress.current = Date.now();
    setToggling(true);
    // A poll that is on its way would bring back the old state.
    homePoller.pause(dispatch);
    makeRequest({
      document: SET_PANEL_STATE,
      variables: { panelId, state: isOffGrid ? PanelState.ON_GRID : PanelState.ISLANDED },
      context: { isSwitch: true },
      onComplete: (panel) => {
        if (!isHomeSelected()) return;
        dispatch(
          batchActions([
            ...(hasWexoDrive
              ? [wexoDriveInformation.getWexoDriveInformationOnce({ variables: { buildingId } })]
              : []),
            addOrUpdatePanelData({ panelId, state: panel?.state }),
          ]),
        );
        finish();
      },
      onError: () => {
        if (isHomeSelected()) finish();
      },
    });
    NavigationService.navigate(Routes.FLOW, { from: Routes.MORE_MODAL });
  };
  return { isOffGrid, isToggling, toggle };
}
