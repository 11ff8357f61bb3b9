import { useState } from 'react';
import { SentryService } from '@/core/crashReports';
import { codeErrorText } from '@/legacy/components/forms/codeErrors';
import { isDebugEnv } from '@/platform/environment';
import { showGenericErrorAlert } from '@/shell/alerts';
import { useBusyAction } from '@/shell/hooks';
import { AuthService, type PoolUser, VALID_CHALLENGE_NAMES } from '@/shell/services/auth';
import { CodePushService } from '@/shell/services/updates';
import { showDropdown } from '@/store/alert';
import { useAppDispatch } from '@/store/hooks';
import { buildTranslate } from '@/texts/legacy';
import { useAuthContext } from './AuthContext';
import { loginHapticResponse } from './useSignIn';

const resentTexts = buildTranslate('screens.Login.MFA.resendCodeDropdown');

export const CODE_LENGTH = 6;

/** Answers the second-factor challenge of the sign-in that waits in `AuthContext`. */
export function useMFA() {
  const dispatch = useAppDispatch();
  const { cognitoUser, setCognitoUser } = useAuthContext();
  const [otp, setOtp] = useState('');
  const [otpError, setOtpError] = useState('');

  const [verify, isLoading] = useBusyAction(
    async (user: PoolUser, email: string, selectedBuildingId?: string) => {
      setOtpError('');
      const { challengeName = '' } = user;
      try {
        if (VALID_CHALLENGE_NAMES.includes(challengeName)) {
          await AuthService.confirmSignIn(otp, challengeName, user, email, selectedBuildingId);
          await CodePushService.installUpdateIfAvailableOrNavigateToApp();
          loginHapticResponse();
        }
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

  const [onResendCode, isResendLoading] = useBusyAction(async (email: string, password: string) => {
    if (!cognitoUser) return;
    try {
      setCognitoUser(
        await AuthService.signIn(email, password, email, { skipIdentification: true }),
      );
      const texts = { title: resentTexts('title'), message: resentTexts('subtitle') };
      dispatch(showDropdown({ type: 'success', ...texts }));
    } catch (error) {
      console.warn(error);
      showGenericErrorAlert((error as Error).message);
      SentryService.captureExceptionWithScope(error, { action: 'Resend 2FA code' });
    }
  });

  return {
    otp,
    setOtp,
    isLoading,
    onMFAVerification,
    onResendCode,
    otpError,
    isResendLoading,
  };
}
