/*
 * Counts the critical breakers of each panel, joining those that the traits report with those
 * whose command is still under way, and returns the ids of the panels that have reached the limit.
 */
import { useAppState } from '@/gen3/state/appState';
import { panelIdsSelector } from '@/gen3/state/selectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { SwitchLoadManagementConfig_ShedPolicy as ShedPolicy } from '@/messages/io/wexo/traits/circuitry/circuitry';
import { criticalBreakersSelector } from './criticalBreakerLists';
import { usePendingSwitchLoads } from './useShedPolicy';

const CRITICAL_BREAKER_MAX_LIMIT = 5;

/** The panels at the limit of critical breakers. A breaker that is still being added counts too. */
export function useFullPanels(): string[] {
  const panelIds = useAppState(panelIdsSelector);
  const critical = useTraitData(criticalBreakersSelector(panelIds));
  const chosen = [...critical, ...usePendingSwitchLoads(ShedPolicy.IS_ALWAYS_ON)];
  return panelIds.filter((panelId) => {
    const own = chosen.filter((breaker) => breaker.panelId === panelId);
    // For a moment a breaker can be both critical in the traits and pending; the set counts its
    // load id once, so four breakers stay four.
    const loadIds = new Set(own.map(({ switchLoadInstanceId }) => switchLoadInstanceId));
    return loadIds.size >= CRITICAL_BREAKER_MAX_LIMIT;
  });
}
