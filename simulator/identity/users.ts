import { randomBytes, randomInt } from 'node:crypto';
import type { Account } from '../world';

/** What the identity provider keeps of one user. */
export interface Identity {
  account: Account;
  phoneVerified: boolean;
  mustChangePassword: boolean;
  authenticatorKey: string | null;
  /** A key that was handed out and has not been proven yet. */
  pendingKey: string | null;
  secondFactor: 'SOFTWARE_TOKEN_MFA' | 'SMS_MFA' | null;
  wrongPasswords: number;
  /** The last code sent by text message or e-mail, and how often it was missed. */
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
  const { authenticatorKey, temporaryPassword } = account.definition;
  const identity: Identity = {
    account,
    phoneVerified: true,
    mustChangePassword: Boolean(temporaryPassword),
    authenticatorKey: authenticatorKey ?? null,
    pendingKey: null,
    secondFactor: authenticatorKey ? 'SOFTWARE_TOKEN_MFA' : null,
    wrongPasswords: 0,
    code: null,
    wrongCodes: 0,
  };
  identities.set(account.id, identity);
  return identity;
}

export const newAuthenticatorKey = (): string =>
  [...randomBytes(32)].map((byte) => 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567'[byte & 31]).join('');

/** "Sends" a code: who runs the simulator reads it in the terminal. */
export function sendCode(identity: Identity, where: string): void {
  identity.code = String(randomInt(1_000_000)).padStart(6, '0');
  identity.wrongCodes = 0;
  console.log(`Code for ${where}: ${identity.code}`);
}

export function checkCode(identity: Identity, code: string): void {
  if (identity.wrongCodes >= 5) {
    throw new IdentityError(
      'LimitExceededException',
      'Attempt limit exceeded, please try after some time.',
    );
  }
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
