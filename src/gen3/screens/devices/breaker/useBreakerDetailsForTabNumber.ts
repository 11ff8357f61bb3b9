/*
 * Finds the breaker that the details page shows. The app's state gives the panel, the tab number
 * and the drives; these decide which traits are read, and `getBreakerDetailsData` joins the traits
 * into one object. Meter traits aren't read, as the result holds just the meter's id.
 */
import { type AppState, useAppState } from '@/gen3/state/appState';
import { driveResourcesSelector, panelIdSelector } from '@/gen3/state/selectors';
import {
  applianceLoadsSelector,
  branchControllersSelector,
  circuitBreakersSelector,
  circuitsSelector,
  switchLoadsSelector,
} from '@/gen3/state/traits/deviceSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { mergeSelectors } from '@/trait-client/gen3/selectors';
import {
  type BreakerTabDetails,
  type BreakerTraits,
  getBreakerDetailsData,
} from './breakerTabDetails';

const breakerDriveSelector = (state: AppState) => ({
  panelResourceId: panelIdSelector(state),
  tabNumber: state.breakerDetailsState.tabNumber,
  driveResources: driveResourcesSelector(state),
});

/** The breaker at the chosen tab of the current panel. New meter readings don't change it. */
export function useBreakerDetailsForTabNumber(): BreakerTabDetails | undefined {
  const { panelResourceId, tabNumber, driveResources } = useAppState(breakerDriveSelector);
  // The drives are needed because a breaker may feed a charger, whose control state lies in the
  // drive's own traits, not in the panel's.
  const traits = useTraitData(
    mergeSelectors<BreakerTraits>({
      branchControllerTraits: branchControllersSelector(panelResourceId),
      circuitBreakerTraits: circuitBreakersSelector(panelResourceId),
      circuitTraits: circuitsSelector(panelResourceId),
      switchLoadManagementTraits: switchLoadsSelector(panelResourceId),
      applianceLoadTraitsForDrives: applianceLoadsSelector(Object.keys(driveResources)),
    }),
  );
  // Undefined while a needed trait, such as one of the circuits, is missing, so callers must
  // handle that.
  return getBreakerDetailsData(tabNumber, traits, driveResources);
}
