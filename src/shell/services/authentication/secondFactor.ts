import { identity, type PoolUser } from '@/platform/identity';

export enum MfaTypes {
  NOMFA = 'NOMFA',
  TOTP = 'SOFTWARE_TOKEN_MFA',
  SMS = 'SMS_MFA',
}

/** The challenges of a sign-in that a second-factor code answers. */
export const VALID_CHALLENGE_NAMES: readonly string[] = [MfaTypes.SMS, MfaTypes.TOTP];

/** The identity provider's exceptions that the second-factor screens tell apart. */
export enum MfaErrorCodes {
  CODE_MISMATCH = 'CodeMismatchException',
  SETUP_CODE_MISMATCH = 'EnableSoftwareTokenMFAException',
  EXPIRED = 'ExpiredCodeException',
  INVALID_SESSION = 'NotAuthorizedException',
}

export const PHONE_NUMBER = 'phone_number';

/** The number to which the identity provider sends its codes. */
export const getUserPhoneNumber = (user: PoolUser): Promise<string | undefined> =>
  identity.getAttribute(user, PHONE_NUMBER);

export const updateUserPhoneNumber = (user: PoolUser, phoneNumber: string): Promise<string> =>
  identity.updateAttribute(user, PHONE_NUMBER, phoneNumber);

export const initiateUserPhoneNumberVerification = (): Promise<void> =>
  identity.sendAttributeCode(PHONE_NUMBER);

export const verifyUserPhoneNumber = (code: string): Promise<string> =>
  identity.submitAttributeCode(PHONE_NUMBER, code);

export const generateTOTPLinkForAuthenticatorApp = (
  userName: string,
  secret: string,
  issuerSuffix: string,
): string => `otpauth://totp/AWSCognito:${userName}?secret=${secret}&issuer=WEXO+${issuerSuffix}`;
