import type { Dispatch } from '@reduxjs/toolkit';
import { cleanThrottleTimeStamps } from '@/shell/graphql/throttling';
import { ModalHandler } from '@/shell/modals';
import { NavigationService } from '@/shell/services/navigation';
import type { Destination } from '@/store/app';
import { batchActions } from '@/store/batchActions';
import { clearAfterBuildingChange } from '@/store/building';
import { TraitService } from '@/trait-client/legacy/traitService';

/**
 * Selects another home and, if the tabs are open, returns to the home screen, which loads it.
 * Nothing of the previous home stays: no subscription, data, screen or modal.
 */
export function switchHome(
  buildingId: string,
  dispatch: Dispatch,
  destination?: Destination,
): void {
  NavigationService.resetStateToLoggedInitialState();
  TraitService.unsubscribeFromPanels();
  dispatch(
    batchActions([
      clearAfterBuildingChange({ building: { buildingId }, app: { destination } }),
      cleanThrottleTimeStamps(),
    ]),
  );
  ModalHandler.close();
}
