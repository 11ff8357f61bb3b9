import { useStore } from 'zustand';
import { useAppSelector } from '@/store/hooks';
import { isConnectedToNetworkSelector } from '@/store/selectors';
import { staleResources } from '@/trait-client';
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
 * Why what was told may be so no longer: which end has no internet, if one is known to have none, or
 * that the app hasn't been told, or not since a gap. Show no state as live meanwhile.
 *
 * Without an id this is about the home's own states, with a panel's or device's also about those.
 */
export function useConnectionLoss(panelId?: string): ConnectionLoss | undefined {
  const siteId = useAppState(currentSiteIdSelector);
  const isPhoneOnline = useAppSelector(isConnectedToNetworkSelector);
  const isHomeOnline = useIsHomeOnline();
  const isHomeHeard = useIsHeard(siteId ?? UNKNOWN_HOME);
  const isPanelHeard = useIsHeard(panelId ?? siteId ?? UNKNOWN_HOME);
  const isOverdue = useIsOverdue(panelId);
  if (!isPhoneOnline) return 'phone';
  // A home that isn't known yet has nothing to doubt.
  if (siteId ? !isHomeHeard : isOverdue) return 'unknown';
  if (!isHomeOnline) return 'home';
  return panelId === undefined || isPanelHeard ? undefined : 'unknown';
}

/** The same once it is worth a word: most questions are answered before anybody could read one. */
export function useLossToTell(panelId?: string): ConnectionLoss | undefined {
  const loss = useConnectionLoss(panelId);
  const isOverdue = useIsOverdue(panelId);
  return loss === 'unknown' && !isOverdue ? undefined : loss;
}

/**
 * Whether the home's figures count. They outlast a short doubt, or they would vanish and come back whenever
 * the app does. States don't.
 */
export function useAreFiguresLive(): boolean {
  const siteId = useAppState(currentSiteIdSelector) ?? UNKNOWN_HOME;
  const isStale = useStore(staleResources, (stale) => stale[siteId]);
  const isHomeOnline = useIsHomeOnline();
  const loss = useLossToTell();
  return isHomeOnline && !isStale && !loss;
}

/** As last told. */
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
