import { useRef, useState } from 'react';
import { BUTTON_PRESS_THROTTLE_INTERVAL } from '@/core/constants';
import { connectOrDisconnectGrid } from '@/legacy/components/gridConnection';
import { homePoller } from '@/legacy/components/homePoller';
import { useCloseOwnModal } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { PanelState } from '@/store/onboarding';
import {
  buildingHasWexoDriveSelector,
  buildingIdSelector,
  isMostUpstreamPanelOffGridSelector,
  mostUpstreamPanelIdSelector,
} from '@/store/selectors';

/** Starts or ends an outage of the simulated home, which its home screen then shows. */
export function useOutageToggle() {
  const dispatch = useAppDispatch();
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const buildingId = useAppSelector(buildingIdSelector);
  const hasWexoDrive = useAppSelector(buildingHasWexoDriveSelector);
  const [isToggling, setToggling] = useState(false);
  const lastPress = useRef(Number.NEGATIVE_INFINITY);

  // Closes only this menu: by the time of the answer another modal may be open in its place.
  const closeMenu = useCloseOwnModal();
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
    const panelState = isOffGrid ? PanelState.ISLANDED : PanelState.ON_GRID;
    connectOrDisconnectGrid(dispatch, {
      variables: { panelId, buildingId, panelState, hasWexoDrive },
      onComplete: finish,
      onError: finish,
    });
    NavigationService.navigate(Routes.FLOW, { from: Routes.MORE_MODAL });
  };
  return { isOffGrid, isToggling, toggle };
}
