/*
 * Chooses between a circuit's dashboard and the vehicle screen, from the store's state at the
 * moment of the call.
 */
import type { Dispatch } from '@reduxjs/toolkit';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { store } from '@/store';
import { setPeriodCircuits } from '@/store/app';
import { TimePeriods } from '@/store/enums';
import { showWexoDriveWelcomeSelector, wexoDriveByIdSelector } from '@/store/selectors';
import { navigateToVehicleAccount } from './vehicleNavigation';

/** Opens a circuit's screen. For a new charger, the screen that asks for its vehicle comes first. */
export function navigateToCircuit(
  dispatch: Dispatch,
  spaceId: string,
  { checkCharger = false } = {},
): void {
  const state = store.getState();
  const charger = wexoDriveByIdSelector({ spaceId })(state);
  // All three conditions must hold. A space without a known charger counts as not personalised,
  // and then passes an empty `hardwareId`.
  if (checkCharger && showWexoDriveWelcomeSelector(state) && !charger?.personalization) {
    navigateToVehicleAccount({
      targetScreen: Routes.CIRCUIT_DASHBOARD,
      hardwareId: charger?.hardwareId ?? '',
    });
    return;
  }
  // Resets the period first, so the dashboard opens on today and not on the period viewed last.
  dispatch(setPeriodCircuits(TimePeriods.TODAY));
  NavigationService.navigate(Routes.CIRCUIT_DASHBOARD, { spaceId });
}
