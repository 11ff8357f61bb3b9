import type { Dispatch } from '@reduxjs/toolkit';
import { cleanThrottleTimeStamps } from '@/shell/graphql/throttling';
import { ModalHandler } from '@/shell/modals';
import { NavigationService } from '@/shell/services/navigation';
import type { Destination } from '@/store/app';
import { batchActions } from '@/store/batchActions';
import { clearAfterBuildingChange } from '@/store/building';
import { TraitService } from '@/trait-client/legacy/traitService';

/** Selects another home. No subscription and no data of the one before stays. */
export function selectHome(
  buildingId: string,
  dispatch: Dispatch,
  destination?: Destination,
): void {
  TraitService.unsubscribeFromPanels();
  dispatch(
    batchActions([
      clearAfterBuildingChange({ building: { buildingId }, app: { destination } }),
      cleanThrottleTimeStamps(),
    ]),
  );
}

/** The same, and back to the home screen. No screen and no modal of the home before stays. */
export function switchHome(buildingId: string, dispatch: Dispatch): void {
  NavigationService.resetStateToLoggedInitialState();
  selectHome(buildingId, dispatch);
  ModalHandler.close();
}
