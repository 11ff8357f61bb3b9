import { useEffect, useEffectEvent, useRef } from 'react';
import { LaunchDarklyService, LDFlags } from '@/core/featureFlags';
import { useAppSelector } from '@/store/hooks';
import { type VelmarGroupInfo, VelmarGroupState } from '@/store/miniSplits';
import { velmarGroupStateByPanelIdSelector } from '@/store/selectors';
import {
  getDiscoveryError,
  isVelmarTokenRefused,
  type VelmarGroupHandleErrors,
} from './velmarGroup';

interface Discovery {
  panelId: string;
  /** The circuits listed on the screen. A change before they have loaded is reported afterwards. */
  spacesPlmData: readonly unknown[];
  onStart: () => void;
  /** Called without an error when the maker's cloud refuses the panel's token. */
  onError: (error?: VelmarGroupHandleErrors) => void;
}

/** Reports when the panel begins to look for its mini-split, and when that fails. */
export function useAutoDiscovery({ panelId, spacesPlmData, onStart, onError }: Discovery): void {
  const group = useAppSelector(velmarGroupStateByPanelIdSelector(panelId));
  const seen = useRef({ panelId, type: group?.type });
  const isListed = spacesPlmData.length > 0;

  const tell = useEffectEvent((current: VelmarGroupInfo) => {
    const error = getDiscoveryError(current);
    if (current.type === VelmarGroupState.AUTO_DISCOVERY_IN_PROGRESS) onStart();
    else if (error || isVelmarTokenRefused(current)) onError(error);
  });

  useEffect(() => {
    if (!LaunchDarklyService.getFlagValue(LDFlags.ENABLE_VELMAR_UI)) return;
    // When another panel is shown, the state that it already has isn't reported.
    if (seen.current.panelId !== panelId) seen.current = { panelId, type: group?.type };
    if (!group || group.type === seen.current.type || !isListed) return;
    seen.current = { panelId, type: group.type };
    tell(group);
  }, [group, isListed, panelId]);
}
