import { randomBytes } from 'node:crypto';
import type { Account, World } from './world';

interface Grant {
  accountId: string;
  expires: number;
}

const grants = new Map<string, Grant>();

/** An access token for an account. It looks like one that an identity provider signs. */
export function issueToken(account: Account, seconds = 3600, claims: object = {}): string {
  // The app judges a token by its own clock, which a test doesn't move.
  const now = Math.floor(Date.now() / 1000);
  const part = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
  const token = [
    part({ alg: 'none', typ: 'JWT' }),
    part({ sub: account.id, username: account.id, iat: now, exp: now + seconds, ...claims }),
    randomBytes(16).toString('base64url'),
  ].join('.');
  grants.set(token, { accountId: account.id, expires: Date.now() + seconds * 1000 });
  return token;
}

export function revokeToken(token: string): void {
  grants.delete(token);
}

/** Whose request it is; the header may carry the token with or without "Bearer". */
export function accountOfToken(world: World, authorization?: string): Account | undefined {
  const grant = grants.get((authorization ?? '').replace(/^Bearer /, ''));
  if (!grant || grant.expires < Date.now()) return undefined;
  return world.find(grant.accountId);
}
