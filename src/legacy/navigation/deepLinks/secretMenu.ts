import type { Dispatch } from '@reduxjs/toolkit';
import { SentryService } from '@/core/crashReports';
import { sleep } from '@/core/utilities';
import { REVOKED_SECRET_MENU_ACCESS_LEVELS } from '@/platform/environment';
import type { Nested, SimulatedWexoHomeParamList } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { AuthService } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { PrivateSimulatedHomeAccessCodes, SimulatedHomeAccessLevels } from '@/store/enums';
import { i18n } from '@/texts/legacy';
import { verifyPrivateSimulatedHomeCode } from '../accessCodes';
import { redirectUser } from '../redirectUser';

/** In milliseconds. By then the screen beneath has settled, and the code screen can show the error. */
const ERROR_DELAY = 1000;

const openSimulatedHomes = (target: Nested<SimulatedWexoHomeParamList>): void =>
  NavigationService.navigate(Routes.AUTH, {
    screen: Routes.SIMULATED_WEXO_HOME_STACK,
    // Puts the sign-in screen beneath, so that the user can go back to it.
    initial: false,
    params: target,
  });

const isRevoked = (code: string): boolean =>
  REVOKED_SECRET_MENU_ACCESS_LEVELS.some(
    (level) =>
      PrivateSimulatedHomeAccessCodes[level as keyof typeof PrivateSimulatedHomeAccessCodes] ===
      code,
  );

/**
 * Follows a link to the simulated homes, whose code opens an access level. Only a right code signs
 * the current user out, or closes the simulated home that is open.
 */
export async function simulatedWexoHomeEntryPoint(
  dispatch: Dispatch,
  code: string,
  isDemoMode: boolean,
): Promise<void> {
  try {
    const { currentUsername } = await AuthService.getCurrentUserInfo();
    const isSomebodyIn = Boolean(currentUsername || isDemoMode);

    const refuse = async (reason: string) => {
      if (isSomebodyIn) return redirectUser(dispatch, { deepLinkError: new Error(reason) });
      await sleep(ERROR_DELAY);
      openSimulatedHomes({
        screen: Routes.SIMULATED_WEXO_HOME_INPUT_CODE,
        params: { error: reason },
      });
    };
    if (isRevoked(code)) return await refuse(i18n.t('errors.invalidSimulatedHomeLink'));
    const level = verifyPrivateSimulatedHomeCode(dispatch, code.toUpperCase());
    if (level === SimulatedHomeAccessLevels.DEFAULT) {
      return await refuse(i18n.t('errors.invalidSimulatedHomeLinkCode'));
    }

    if (isSomebodyIn) await AuthService.logOut();
    openSimulatedHomes({ screen: Routes.SIMULATED_WEXO_HOME_ENTRY_POINT });
  } catch (error) {
    const extras = { deep_linking: 'SimulatedHome', codeLength: code.length };
    SentryService.captureExceptionWithScope(error, extras);
  }
}
