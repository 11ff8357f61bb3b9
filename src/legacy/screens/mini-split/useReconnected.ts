/*
 * Sends the panel a new search and waits for the store, not the command's answer, to tell how it
 * went. Each change of the group or unit state passes through isConnected, and the first definite
 * outcome after a press ends the wait and leaves the screen. The ref isWatching ties the two
 * halves together.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { SentryService } from '@/core/crashReports';
import { setMiniSplitBrand, syncZones } from '@/legacy/components/mini-split/miniSplitCloud';
import { leaveTroubleshooting } from '@/legacy/components/mini-split/miniSplitNavigation';
import {
  getTheOneUnitFound,
  isVelmarGroupHandledErrorState,
  isVelmarTokenRefused,
} from '@/legacy/components/mini-split/velmarGroup';
import { showGenericErrorAlert } from '@/shell/alerts';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  ApiConnectionState,
  isApiConnectionLostState,
  type VelmarGroupInfo,
} from '@/store/miniSplits';
import {
  MiniSplitBrands,
  velmarGroupStateByPanelIdSelector,
  velmarUnitAPIConnectionStateSelector,
} from '@/store/selectors';

/** Whether the mini-split is connected; nothing while that is still open. */
export function isConnected(
  fromDiscoveryProcess: boolean,
  group?: VelmarGroupInfo,
  unitState?: ApiConnectionState,
): boolean | undefined {
  if (!group?.type || !(fromDiscoveryProcess || unitState)) return undefined;
  // Errors come before the search for a unit, so a failed group gives false even where no unit
  // state could.
  if (isVelmarGroupHandledErrorState(group) || isVelmarTokenRefused(group)) return false;
  const isFound = getTheOneUnitFound(group) !== undefined;
  // No unit yet means still open, not failed, hence undefined instead of false.
  if (fromDiscoveryProcess) return isFound || undefined;
  if (isApiConnectionLostState(unitState)) return false;
  return (isFound && unitState === ApiConnectionState.SUCCESSFUL_CONNECTION) || undefined;
}

/** Makes the panel look for its mini-split again, and leaves the screen once the outcome is known. */
export function useReconnected(
  fromDiscoveryProcess: boolean,
  { panelId = '', applianceId = '', spaceId = '' },
) {
  const dispatch = useAppDispatch();
  const group = useAppSelector(velmarGroupStateByPanelIdSelector(panelId));
  const unitState = useAppSelector(velmarUnitAPIConnectionStateSelector(applianceId, panelId));
  const [isLoading, setLoading] = useState(false);
  // A ref, because the catch block below must see the value of that moment and not the one from
  // its own render.
  const isWatching = useRef(false);

  const checkConnection = async () => {
    setLoading(true);
    // Set before the command is sent, so that an outcome reported while it is under way counts.
    isWatching.current = true;
    try {
      await syncZones(panelId);
    } catch {
      // The command's answer may get lost after the panel has reported the outcome.
      if (!isWatching.current) return;
      setLoading(false);
      showGenericErrorAlert();
      SentryService.captureException(
        new Error('[VELMAR command - Troubleshoot]: Sync zones command failed'),
      );
    }
  };

  const decide = useEffectEvent((...states: [VelmarGroupInfo?, ApiConnectionState?]) => {
    const outcome = isConnected(fromDiscoveryProcess, ...states);
    if (!isWatching.current || outcome === undefined) return;
    // Cleared first, so that further store changes while the screen closes can't decide a second
    // time.
    isWatching.current = false;
    setLoading(false);
    leaveTroubleshooting();
    // A failed outcome leaves the screen too, but the brand is stored only on success.
    if (outcome) dispatch(setMiniSplitBrand({ spaceId, applianceId }, MiniSplitBrands.MITSUBISHI));
  });
  useEffect(() => decide(group, unitState), [group, unitState]);

  return { checkConnection, onGoBack: leaveTroubleshooting, isLoading };
}
