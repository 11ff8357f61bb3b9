import { useStore } from 'zustand';
import { useAppSelector } from '@/store/hooks';
import { isConnectedToNetworkSelector } from '@/store/selectors';
import { staleResources } from '@/trait-client/gen3';
import { useAppState } from './appState';
import { overdueResources, UNKNOWN_HOME, useIsHeard } from './resources/overdueResources';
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
 * Why the states on the screen may be out of date: the phone or the home has no internet, or the
 * states haven't arrived yet, or not since the connection was lost. Show no state as live
 * meanwhile.
 *
 * Without an id this is about the home's own states; with the id of a panel or device, about its
 * states too.
 */
export function useConnectionLoss(panelId?: string): ConnectionLoss | undefined {
  const siteId = useAppState(currentSiteIdSelector);
  const isPhoneOnline = useAppSelector(isConnectedToNetworkSelector);
  const isHomeOnline = useIsHomeOnline();
  const isHomeHeard = useIsHeard(siteId ?? UNKNOWN_HOME);
  const isPanelHeard = useIsHeard(panelId ?? siteId ?? UNKNOWN_HOME);
  const isOverdue = useIsOverdue(panelId);
  if (!isPhoneOnline) return 'phone';
  // Until the home is known, no state is shown that could be out of date. Only a long wait counts.
  if (siteId ? !isHomeHeard : isOverdue) return 'unknown';
  if (!isHomeOnline) return 'home';
  return panelId === undefined || isPanelHeard ? undefined : 'unknown';
}

/**
 * Like `useConnectionLoss`, but `unknown` only once the states are overdue: most arrive before
 * anybody could read a notice.
 */
export function useLossToTell(panelId?: string): ConnectionLoss | undefined {
  const loss = useConnectionLoss(panelId);
  const isOverdue = useIsOverdue(panelId);
  return loss === 'unknown' && !isOverdue ? undefined : loss;
}

/**
 * Whether the home's figures count as live. Unlike states, they stay for a moment while they are
 * being confirmed, or they would blink whenever the app comes back.
 */
export function useAreFiguresLive(): boolean {
  const siteId = useAppState(currentSiteIdSelector) ?? UNKNOWN_HOME;
  const isStale = useStore(staleResources, (stale) => stale[siteId]);
  const isHomeOnline = useIsHomeOnline();
  const loss = useLossToTell();
  return isHomeOnline && !isStale && !loss;
}

/** As the home has last reported. */
function useIsHomeOnline(): boolean {
  const siteId = useAppState(currentSiteIdSelector);
  return useTraitData(
    (data) => connectivityInstanceSelector(siteId)(data)?.state.isConnected ?? true,
  );
}

function useIsOverdue(panelId: string | undefined): boolean {
  const siteId = useAppState(currentSiteIdSelector) ?? UNKNOWN_HOME;
  return useStore(overdueResources, (overdue) =>
    [siteId, panelId ?? siteId].some((id) => overdue[id]),
  );
}
