import type { Dispatch } from '@reduxjs/toolkit';
import { cleanThrottleTimeStamps } from '@/shell/graphql/throttling';
import { NavigationService } from '@/shell/services/navigation';
import { batchActions } from '@/store/batchActions';
import { clearAfterBuildingChange } from '@/store/building';
import { TraitService } from '@/trait-client/legacy/traitService';

/** Selects another home. Nothing of the one before stays: no screen, no subscription, no data. */
export function switchHome(buildingId: string, dispatch: Dispatch): void {
  NavigationService.resetStateToLoggedInitialState();
  TraitService.unsubscribeFromPanels();
  dispatch(
    batchActions([
      clearAfterBuildingChange({ building: { buildingId } }),
      cleanThrottleTimeStamps(),
    ]),
  );
}
