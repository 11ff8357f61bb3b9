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
  /** The listed circuits: what happens while there are none is told once they have loaded. */
  spacesPlmData: readonly unknown[];
  onStart: () => void;
  /** Without a kind when the maker's cloud refuses the panel's token. */
  onError: (error?: VelmarGroupHandleErrors) => void;
}

/** Tells when the panel begins to look for its mini-split, and when that fails. */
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
    // Another panel's state is no news.
    if (seen.current.panelId !== panelId) seen.current = { panelId, type: group?.type };
    if (!group || group.type === seen.current.type || !isListed) return;
    seen.current = { panelId, type: group.type };
    tell(group);
  }, [group, isListed, panelId]);
}
