import { useEffect, useEffectEvent, useState } from 'react';
import { SentryService } from '@/core/crashReports';
import { codeErrorText } from '@/legacy/components/forms/codeErrors';
import { useResendCode } from '@/legacy/components/forms/useResendCode';
import { isDebugEnv } from '@/platform/environment';
import { loginHapticResponse } from '@/platform/haptics';
import { useBusyAction } from '@/shell/hooks';
import { AuthService, type PoolUser, VALID_CHALLENGE_NAMES } from '@/shell/services/auth';
import { hasNoHome } from '@/shell/services/authentication/signInFailure';
import { CodePushService } from '@/shell/services/updates';
import { buildTranslate, i18n } from '@/texts/legacy';
import { useAuthContext } from './AuthContext';

const texts = buildTranslate('screens.Login.MFA');

export const CODE_LENGTH = 6;

/** Answers the second-factor challenge of the sign-in that waits in `AuthContext`. */
export function useMFA(email: string, selectedBuildingId?: string) {
  const { cognitoUser, setCognitoUser } = useAuthContext();
  const [otp, setOtp] = useState('');
  const [otpError, setOtpError] = useState('');
  /** Why the home hasn't opened although the code was right. */
  const [homeError, setHomeError] = useState('');

  const [enter, isLoading] = useBusyAction(async (user: PoolUser) => {
    setOtpError('');
    const { challengeName = '' } = user;
    try {
      if (VALID_CHALLENGE_NAMES.includes(challengeName)) {
        await AuthService.confirmSignIn(otp, challengeName, user, email, selectedBuildingId);
      } else if (challengeName) {
        return;
      } else {
        await AuthService.prepareUserData(email, selectedBuildingId);
      }
      await CodePushService.installUpdateIfAvailableOrNavigateToApp();
      loginHapticResponse();
    } catch (error) {
      // A right code clears `challengeName`: what fails after that is the loading of the home.
      if (user.challengeName) setOtpError(codeErrorText(error));
      else setHomeError(hasNoHome(error) ? i18n.t('errors.noHome') : texts('homeNotLoaded'));
      setOtp('');
      SentryService.captureException(error);
      if (isDebugEnv) console.warn((error as Error).message);
    }
  });

  const tryAgain = () => cognitoUser && enter(cognitoUser);

  const resend = useResendCode(async (password: string) =>
    setCognitoUser(await AuthService.signIn(email, password, email, { skipIdentification: true })),
  );

  // A check and a resend wait for each other: only the newest step of a sign-in gets an answer.
  const isDue = otp.length === CODE_LENGTH && !resend.isResendLoading;
  const verify = useEffectEvent(tryAgain);
  useEffect(() => {
    if (isDue) verify();
  }, [isDue]);
  const isResendPaused = resend.isResendPaused || isLoading;

  return { otp, setOtp, isLoading, otpError, homeError, tryAgain, ...resend, isResendPaused };
}
