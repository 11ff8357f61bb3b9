/*
 * Holds the code entry of a second factor and turns the factor on. A full code goes to the
 * factor's own `verify`, then the factor becomes the preferred one, and only then do the shared
 * MFA state, the banner and the navigation follow.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { SentryService } from '@/core/crashReports';
import { codeErrorText } from '@/legacy/components/forms/codeErrors';
import { isDebugEnv } from '@/platform/environment';
import { tellInAlert } from '@/shell/graphql/requestErrors';
import { useBusyAction, useOwnScreen } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { AuthService, type MfaTypes, type PoolUser } from '@/shell/services/auth';
import { untilSignOut } from '@/shell/signOut';
import { showDropdown } from '@/store/alert';
import { useMFAConfigContext } from './MFAConfig';

export const OTP_LENGTH = 6;

interface Factor {
  type: MfaTypes;
  /** Has the identity provider check the code. */
  verify: (user: PoolUser, code: string) => Promise<unknown>;
  successTexts: { title: string; message: string };
}

/** Turns a second factor on once its first code has proved right. */
export function useFactorVerification({ type, verify, successTexts }: Factor) {
  const { isInFront, navigate, tell } = useOwnScreen();
  const { currentUser, setMFAChallenge } = useMFAConfigContext();
  const [code, setCode] = useState('');
  const [error, setError] = useState('');

  const [turnOn, isLoading] = useBusyAction(async (user: PoolUser) => {
    Keyboard.dismiss();
    setError('');
    try {
      // The order matters: a refused code rejects before `setPreferredMFA` runs, so an unproven
      // factor never becomes the preferred one.
      await untilSignOut(verify(user, code).then(() => AuthService.setPreferredMFA(user, type)));
      setMFAChallenge(type);
      tell(showDropdown({ type: 'success', ...successTexts }));
      navigate(Routes.MFA_ENABLED, { MFAType: type });
    } catch (failure) {
      // Once the user has left the screen, a text under the field would go unseen, so an alert
      // tells the failure instead.
      if (isInFront()) setError(codeErrorText(failure));
      else tellInAlert(failure, codeErrorText(failure));
      // Empties the field, so that the next try starts from the first digit.
      setCode('');
      SentryService.captureException(failure);
      if (isDebugEnv) console.warn(failure);
    }
  });

  async function submit() {
    // A code of five digits, or a user who isn't loaded, makes this do nothing.
    if (code.length === OTP_LENGTH && currentUser.current) await turnOn(currentUser.current);
  }

  return { code, setCode, isLoading, error, submit };
}
