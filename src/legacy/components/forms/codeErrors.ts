/*
 * Translates a refused code into a text for the user. Several reasons can share one text, and
 * whatever has no entry of its own gets the generic one.
 */
import { MfaErrorCodes } from '@/shell/services/auth';
import { buildTranslate } from '@/texts/legacy';

const translate = buildTranslate('screens.securityStack.errors');

/** What the screens say when the identity provider refuses a code, by its reason. */
export const errors: Record<MfaErrorCodes | 'default', string> = {
  [MfaErrorCodes.CODE_MISMATCH]: translate('codeMismatch'),
  [MfaErrorCodes.SETUP_CODE_MISMATCH]: translate('codeMismatch'),
  [MfaErrorCodes.EXPIRED]: translate('expiredCode'),
  [MfaErrorCodes.INVALID_SESSION]: translate('expiredCode'),
  default: translate('generic'),
};

/**
 * The code goes before the name. A plain Error has no code and the name "Error", which isn't in
 * the table, so it ends at errors.default.
 */
export const codeErrorText = (error: unknown): string => {
  const { code, name } = error as { code?: string; name?: string };
  return errors[(code ?? name) as MfaErrorCodes] ?? errors.default;
};
