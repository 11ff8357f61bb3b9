/*
 * Checks a typed code for a simulated home, stores the level it opens and leads to the entry
 * screen.
 */
import type { Dispatch } from '@reduxjs/toolkit';
import { REVOKED_SECRET_MENU_ACCESS_LEVELS } from '@/platform/environment';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { setSimulatedWexoHomeConfig } from '@/store/app';
import { PrivateSimulatedHomeAccessCodes, SimulatedHomeAccessLevels } from '@/store/enums';

const { DEFAULT, WEXO_SALES } = SimulatedHomeAccessLevels;

/** Stores and returns the access level that a code opens. Returns DEFAULT for a wrong code. */
export function verifyPrivateSimulatedHomeCode(
  dispatch: Dispatch,
  code: string,
  onInvalid?: () => void,
): SimulatedHomeAccessLevels {
  const isRight = code === PrivateSimulatedHomeAccessCodes.WEXO_SALES;
  // A revoked level is handled like a wrong code, even if the code matches. Either way nothing is
  // dispatched, so a level stored earlier stays.
  if (!isRight || REVOKED_SECRET_MENU_ACCESS_LEVELS.includes(WEXO_SALES)) {
    onInvalid?.();
    return DEFAULT;
  }
  dispatch(setSimulatedWexoHomeConfig({ accessLevel: WEXO_SALES }));
  return WEXO_SALES;
}

/**
 * A separate step: checking a code doesn't navigate by itself.
 */
export const navigateToSimulatedWexoHomeEntryPoint = (): void =>
  NavigationService.navigate(Routes.SIMULATED_WEXO_HOME_ENTRY_POINT, undefined, {
    inverseAnimation: true,
  });
