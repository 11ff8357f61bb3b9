import { useStore } from 'zustand';
import { useAppSelector } from '@/store/hooks';
import { isConnectedToNetworkSelector } from '@/store/selectors';
import { isChannelLost } from '@/trait-client';
import { useAppState } from './appState';
import { isHomeOverdue } from './resources/overdueHome';
import { currentSiteIdSelector } from './selectors';
import { connectivityInstanceSelector } from './traits/networkSelectors';
import { useTraitData } from './traits/useTraitData';

type ConnectionLoss = keyof typeof CONNECTION_LOSS_TEXTS;

export const CONNECTION_LOSS_TEXTS = {
  phone: 'panelConnectivity.phoneOffline',
  home: 'panelConnectivity.title',
  unknown: 'home.homeState.overdue',
} as const;

/**
 * Which end has no internet, if one is known to have none, or that the home hasn't told anything yet.
 * What it has told before is then a thing of the past: show none of it as live.
 */
export function useConnectionLoss(): ConnectionLoss | undefined {
  const siteId = useAppState(currentSiteIdSelector);
  const hasNetwork = useAppSelector(isConnectedToNetworkSelector);
  // A phone that is back in its network hasn't heard yet what has happened at home.
  const isPhoneOnline = !useStore(isChannelLost) && hasNetwork;
  const isHomeOnline = useTraitData(
    (data) => connectivityInstanceSelector(siteId)(data)?.state.isConnected ?? true,
  );
  const isOverdue = useStore(isHomeOverdue);
  if (!isPhoneOnline) return 'phone';
  if (isOverdue) return 'unknown';
  return isHomeOnline ? undefined : 'home';
}
