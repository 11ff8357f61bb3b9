import { randomBytes, randomInt } from 'node:crypto';
import type { Account } from '../world';

/** What the identity provider stores about a user. */
export interface Identity {
  account: Account;
  /** Where codes go; the account's own number may differ. */
  phoneNumber: string;
  phoneVerified: boolean;
  mustChangePassword: boolean;
  authenticatorKey: string | null;
  /** The key of an authenticator app that the user hasn't confirmed with a code yet. */
  pendingKey: string | null;
  secondFactor: 'SOFTWARE_TOKEN_MFA' | 'SMS_MFA' | null;
  wrongPasswords: number;
  /** The time until which even the right password is refused. */
  lockedUntil: number;
  /** Reset links asked for since one was last used. */
  resetRequests: number;
  /** The last code sent by text message or e-mail, until it is used. */
  code: string | null;
  wrongCodes: number;
}

export class IdentityError extends Error {
  constructor(
    readonly type: string,
    message: string,
  ) {
    super(message);
  }
}

const identities = new Map<string, Identity>();

export function identityOf(account: Account): Identity {
  const known = identities.get(account.id);
  if (known?.account === account) return known;
  const { authenticatorKey, textMessageCodes, temporaryPassword } = account.definition;
  const identity: Identity = {
    account,
    phoneNumber: account.phoneNumber,
    phoneVerified: true,
    mustChangePassword: Boolean(temporaryPassword),
    authenticatorKey: authenticatorKey ?? null,
    pendingKey: null,
    secondFactor: authenticatorKey ? 'SOFTWARE_TOKEN_MFA' : textMessageCodes ? 'SMS_MFA' : null,
    wrongPasswords: 0,
    lockedUntil: 0,
    resetRequests: 0,
    code: null,
    wrongCodes: 0,
  };
  identities.set(account.id, identity);
  return identity;
}

export const newAuthenticatorKey = (): string =>
  [...randomBytes(32)].map((byte) => 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567'[byte & 31]).join('');

/** Prints the code in the terminal, in place of a text message or e-mail. */
export function sendCode(identity: Identity, where: string): void {
  identity.code = String(randomInt(1_000_000)).padStart(6, '0');
  identity.wrongCodes = 0;
  console.log(`Code for ${where}: ${identity.code}`);
}

const limitExceeded = () =>
  new IdentityError(
    'LimitExceededException',
    'Attempt limit exceeded, please try after some time.',
  );

/** Prints the link to a new password in the terminal, in place of an e-mail. */
export function sendResetLink(identity: Identity): void {
  if (identity.resetRequests >= 5) throw limitExceeded();
  identity.resetRequests += 1;
  const { email } = identity.account;
  sendCode(identity, email);
  console.log(`Reset link: /reset_password?email=${email}&code=${identity.code}`);
}

const TEMPORARY_PASSWORD_LASTS = 7 * 24 * 3600_000;

/**
 * From the fifth wrong password in a row on, each locks the account for twice as long as the one
 * before, up to 15 minutes.
 */
export function checkPassword(identity: Identity, isRight: boolean, now: number): void {
  if (Date.now() < identity.lockedUntil) {
    throw new IdentityError('NotAuthorizedException', 'Password attempts exceeded');
  }
  if (!isRight) {
    identity.wrongPasswords += 1;
    const excess = identity.wrongPasswords - 5;
    if (excess >= 0) identity.lockedUntil = Date.now() + Math.min(2 ** excess, 900) * 1000;
    throw new IdentityError('NotAuthorizedException', 'Incorrect username or password.');
  }
  if (identity.mustChangePassword && now > identity.account.invitedAt + TEMPORARY_PASSWORD_LASTS) {
    throw new IdentityError(
      'NotAuthorizedException',
      'Temporary password has expired and must be reset by an administrator.',
    );
  }
}

export function checkCode(identity: Identity, code: string): void {
  if (identity.wrongCodes >= 5) throw limitExceeded();
  if (!identity.code) {
    throw new IdentityError(
      'ExpiredCodeException',
      'Invalid code provided, please request a code again.',
    );
  }
  if (identity.code !== code) {
    identity.wrongCodes += 1;
    throw new IdentityError(
      'CodeMismatchException',
      'Invalid verification code provided, please try again.',
    );
  }
  identity.code = null;
}
