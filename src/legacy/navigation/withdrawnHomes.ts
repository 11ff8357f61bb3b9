import type { Dispatch } from '@reduxjs/toolkit';
import { REVOKED_SECRET_MENU_ACCESS_LEVELS } from '@/platform/environment';
import { AuthService } from '@/shell/services/auth';
import type { RootState } from '@/store';
import { setSimulatedWexoHomeConfig } from '@/store/app';
import { SimulatedHomeAccessLevels, SimulatedHomeFlags } from '@/store/enums';
import { isSWHOptionRevoked } from './simulatedHomes';

/** Ends the visit to a simulated home that this version of the app no longer offers. */
export async function leaveWithdrawnHome(
  dispatch: Dispatch,
  { app, auth }: RootState,
): Promise<void> {
  const { accessLevel, activeFlag } = app.simulatedWexoHome;
  const isLevelRevoked = REVOKED_SECRET_MENU_ACCESS_LEVELS.includes(accessLevel);
  if (!isLevelRevoked && !isSWHOptionRevoked(activeFlag)) return;

  // After a start only the store has the visit's token, which the log-out needs.
  AuthService.setDemoModeState(app.isDemoMode, auth.demoModeToken);
  await AuthService.logoutOnRevokeSWHCodeOrFlag();
  dispatch(
    setSimulatedWexoHomeConfig({
      activeFlag: SimulatedHomeFlags.THE_WATTS_RESIDENCE,
      ...(isLevelRevoked && { accessLevel: SimulatedHomeAccessLevels.DEFAULT }),
    }),
  );
}
