import { useState } from 'react';
import { SentryService } from '@/core/crashReports';
import { codeErrorText } from '@/legacy/components/forms/codeErrors';
import { useResendCode } from '@/legacy/components/forms/useResendCode';
import { isDebugEnv } from '@/platform/environment';
import { loginHapticResponse } from '@/platform/haptics';
import { useBusyAction } from '@/shell/hooks';
import { AuthService, type PoolUser, VALID_CHALLENGE_NAMES } from '@/shell/services/auth';
import { CodePushService } from '@/shell/services/updates';
import { useAuthContext } from './AuthContext';

export const CODE_LENGTH = 6;

/** Answers the second-factor challenge of the sign-in that waits in `AuthContext`. */
export function useMFA() {
  const { cognitoUser, setCognitoUser } = useAuthContext();
  const [otp, setOtp] = useState('');
  const [otpError, setOtpError] = useState('');

  const [verify, isLoading] = useBusyAction(
    async (user: PoolUser, email: string, selectedBuildingId?: string) => {
      setOtpError('');
      const { challengeName = '' } = user;
      // Without a name the challenge has been answered, and only the way into the app is left.
      if (challengeName && !VALID_CHALLENGE_NAMES.includes(challengeName)) return;
      try {
        await AuthService.confirmSignIn(otp, challengeName, user, email, selectedBuildingId);
        await CodePushService.installUpdateIfAvailableOrNavigateToApp();
        loginHapticResponse();
      } catch (error) {
        setOtpError(codeErrorText(error));
        setOtp('');
        SentryService.captureException(error);
        if (isDebugEnv) console.warn((error as Error).message);
      }
    },
  );

  async function onMFAVerification(email: string, selectedBuildingId?: string) {
    if (otp.length === CODE_LENGTH && cognitoUser)
      await verify(cognitoUser, email, selectedBuildingId);
  }

  const resend = useResendCode(async (email: string, password: string) =>
    setCognitoUser(await AuthService.signIn(email, password, email, { skipIdentification: true })),
  );

  return { otp, setOtp, isLoading, onMFAVerification, otpError, ...resend };
}
