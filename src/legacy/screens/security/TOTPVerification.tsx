/*
 * Checks the first code of an authenticator app. It only supplies the factor's type, check and
 * texts; `useFactorVerification` runs the process and `VerificationPage` draws it.
 */
import { AuthService, MfaTypes } from '@/shell/services/auth';
import { buildTranslate } from '@/texts/legacy';
import { useFactorVerification } from './useFactorVerification';
import { VerificationPage } from './VerificationPage';

const translate = buildTranslate('screens.securityStack.verifyTOTP');

const authenticatorApp = {
  type: MfaTypes.TOTP,
  verify: AuthService.verifyTotpToken,
  successTexts: {
    title: translate('successBannerTitle'),
    message: translate('successBannerSubtitle'),
  },
};

export const TOTPVerification = () => (
  <VerificationPage
    {...useFactorVerification(authenticatorApp)}
    title={translate('expandedTitle')}
    description={translate('description')}
  />
);
