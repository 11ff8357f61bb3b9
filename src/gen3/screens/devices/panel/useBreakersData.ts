/*
 * Joins the panel's wiring from app state with its live traits and yields the list of spaces. The
 * wiring is worked out once for each selector, while getBreakerData runs on the merged traits.
 * Each new list is then matched against the last one, so unchanged parts keep their identity.
 */
import { replaceEqualDeep } from '@tanstack/react-query';
import { useAppState } from '@/gen3/state/appState';
import {
  applianceLoadsSelector,
  backupSystemNameSelector,
  branchControllersSelector,
  circuitBreakersSelector,
  circuitsSelector,
  solarSystemNameSelector,
  switchLoadsSelector,
} from '@/gen3/state/traits/deviceSelectors';
import type { TraitSelector } from '@/gen3/state/traits/selectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { extendSelector, mergeSelectors } from '@/trait-client/gen3/selectors';
import { getBreakerData, type PanelBreakerItem, type PanelTraits } from './breakerItems';
import {
  getBackupSystemsForEachCircuitBreaker,
  getSolarSystemsForEachCircuitBreaker,
} from './feeders';
import { panelViewSelector } from './selectors';

/** The spaces of the current panel. An entry stays the same object as long as its content is the same. */
export const useBreakersData = (): PanelBreakerItem[] =>
  useTraitData(breakerDataSelector(useAppState(panelViewSelector)));

export function breakerDataSelector({
  panelResourceId,
  driveResources,
  batteryResources,
  solarResources,
}: ReturnType<typeof panelViewSelector>): TraitSelector<PanelBreakerItem[]> {
  const wiring = {
    driveResources,
    batteryFeeders: getBackupSystemsForEachCircuitBreaker(batteryResources),
    solarFeeders: getSolarSystemsForEachCircuitBreaker(solarResources),
  };
  const traitsSelector = mergeSelectors<PanelTraits>({
    branchControllers: branchControllersSelector(panelResourceId),
    circuitBreakers: circuitBreakersSelector(panelResourceId),
    circuits: circuitsSelector(panelResourceId),
    switchLoads: switchLoadsSelector(panelResourceId),
    applianceLoads: applianceLoadsSelector(Object.keys(driveResources)),
    batteryNames: backupSystemNameSelector(Object.keys(batteryResources)),
    solarNames: solarSystemNameSelector(Object.keys(solarResources)),
  });

  // Lives in the closure, so entries are reused only between calls of the same selector. A newly
  // made one starts from an empty list.
  let entries: PanelBreakerItem[] = [];
  return extendSelector(traitsSelector, (traits) => {
    // Takes over old objects wherever the content is deeply equal. If only the second breaker
    // opens, the first entry stays the same object, and if nothing differs the old array itself
    // returns.
    entries = replaceEqualDeep(entries, getBreakerData(traits, wiring));
    return entries;
  });
}
