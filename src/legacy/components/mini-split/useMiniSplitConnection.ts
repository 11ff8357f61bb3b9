import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { SentryService } from '@/core/crashReports';
import { showGenericErrorAlert } from '@/shell/alerts';
import { tellInAlert, tellUnanswered } from '@/shell/graphql/requestErrors';
import { useLatestCallback } from '@/shell/hooks';
import type { RootState } from '@/store';
import { useAppSelector } from '@/store/hooks';
import { ApiConnectionState } from '@/store/miniSplits';
import {
  MiniSplitBrands,
  selectedCircuitAppliancesSelector,
  velmarGroupStateByPanelIdSelector,
  velmarUnitsSelector,
} from '@/store/selectors';
import { setMiniSplitBrand, syncZones } from './miniSplitCloud';
import { showMiniSplitModal } from './miniSplitModal';
import type { MiniSplitInfo, SelectedMiniSplitInfo } from './selectedMiniSplit';
import { useAutoDiscovery } from './useAutoDiscovery';
import { useMiniSplitConnected } from './useMiniSplitConnected';
import { useOnVelmarCodeRead } from './useOnVelmarCodeRead';
import { getTheOneUnitFound, VelmarGroupHandleErrors } from './velmarGroup';

/**
 * How long the screen waits at most, since the homeowner can't leave it meanwhile. The time starts
 * afresh when the panel begins to look for its mini-split.
 */
export const CONNECTION_TIME_LIMIT = 90_000;

interface Screen {
  panelId: string;
  spacesPlmData: readonly unknown[];
  /** Makes the screen busy. */
  onStart: () => void;
  onStop: () => void;
  /** Called instead of `onStop`: the screen stays busy until it has put the circuit into its list. */
  onConnected: (spaceId: string) => void;
}

const isFoundUnitConnectedSelector = (panelId: string) => (state: RootState) => {
  const id = getTheOneUnitFound(velmarGroupStateByPanelIdSelector(panelId)(state));
  const unit = id === undefined ? undefined : velmarUnitsSelector(panelId)(state)?.[id];
  return unit?.apiConnectionState === ApiConnectionState.SUCCESSFUL_CONNECTION;
};

/**
 * Follows the connection of a mini-split from the code of the sign-in until it succeeds, fails or
 * takes too long. Returns the value for the cards' `SelectedMiniSplitInfoContext`.
 */
export function useMiniSplitConnection({
  panelId,
  spacesPlmData,
  onStart,
  onStop,
  onConnected,
}: Screen): SelectedMiniSplitInfo {
  const { dispatch, getState } = useStore<RootState>();
  const [selected, select] = useState<MiniSplitInfo>({ spaceId: '', applianceId: '' });
  const isInProgress = useRef(false);
  const timeLimit = useRef<ReturnType<typeof setTimeout>>(undefined);

  const end = () => {
    isInProgress.current = false;
    clearTimeout(timeLimit.current);
  };
  const stop = () => {
    end();
    onStop();
  };
  const fail = useLatestCallback((tell: () => void = showGenericErrorAlert) => {
    if (!isInProgress.current) return;
    stop();
    tell();
  });
  const start = () => {
    if (!isInProgress.current) onStart();
    isInProgress.current = true;
    clearTimeout(timeLimit.current);
    timeLimit.current = setTimeout(() => fail(tellUnanswered), CONNECTION_TIME_LIMIT);
  };
  const retry = () => {
    start();
    syncZones(panelId).catch((error) => {
      fail(() => tellInAlert(error));
      SentryService.captureException(error);
    });
  };
  const explain = (error?: VelmarGroupHandleErrors) =>
    fail(error && (() => showMiniSplitModal(error, panelId, selected, retry)));

  useOnVelmarCodeRead(panelId, selected, { onSend: start, onError: stop });

  useMiniSplitConnected(
    panelId,
    (spaceId) => {
      end();
      const appliance = selectedCircuitAppliancesSelector(spaceId)(getState())?.[0];
      // Saves the brand if that has failed after the sign-in.
      if (appliance && appliance.programEnrollmentData?.brand !== MiniSplitBrands.MITSUBISHI) {
        const miniSplit = { spaceId, applianceId: appliance.applianceId };
        dispatch(setMiniSplitBrand(miniSplit, MiniSplitBrands.MITSUBISHI));
      }
      onConnected(spaceId);
    },
    ({ apiConnectionState }) => {
      const isSilent = apiConnectionState === ApiConnectionState.TIMEOUT_NO_RESPONSE;
      explain(isSilent ? VelmarGroupHandleErrors.AD_ERROR : undefined);
    },
  );

  useAutoDiscovery({ panelId, spacesPlmData, onStart: start, onError: explain });

  // A unit that was connected all along isn't reported above, but the waiting is over.
  const isFoundUnitConnected = useAppSelector(isFoundUnitConnectedSelector(panelId));
  const stopWaiting = useEffectEvent(() => isInProgress.current && stop());
  useEffect(() => {
    if (isFoundUnitConnected) stopWaiting();
  }, [isFoundUnitConnected]);

  const forget = useEffectEvent(end);
  useEffect(() => () => forget(), []);

  return { ...selected, setSelectedMiniSplitInfo: select };
}
