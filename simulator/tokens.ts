import { randomBytes, randomUUID } from 'node:crypto';
import type { Account, World } from './world';

interface Grant {
  accountId: string;
  expires: number;
  /** The sign-in that the token belongs to. */
  origin?: string;
}

const grants = new Map<string, Grant>();

/** An access token for an account, in the form of an identity provider's signed token. */
export function issueToken(
  account: Account,
  seconds = 3600,
  claims: Record<string, unknown> = {},
): string {
  // The real time: the app checks a token by its own clock, and not by the simulator's.
  const now = Math.floor(Date.now() / 1000);
  const part = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
  const token = [
    part({ alg: 'none', typ: 'JWT' }),
    part({ sub: account.id, username: account.id, iat: now, exp: now + seconds, ...claims }),
    randomBytes(16).toString('base64url'),
  ].join('.');
  grants.set(token, {
    accountId: account.id,
    expires: Date.now() + seconds * 1000,
    origin: claims.origin_jti as string | undefined,
  });
  return token;
}

export function revokeToken(token: string): void {
  grants.delete(token);
}

/** From now on the services refuse all tokens that the account has. Renewed tokens work. */
export function expireTokens({ id }: Account): void {
  for (const grant of grants.values()) if (grant.accountId === id) grant.expires = 0;
}

export interface SignIn {
  accountId: string;
  /** The id that all tokens of this sign-in contain as `origin_jti`. */
  origin: string;
  refreshToken: string;
  renewals: number;
}

/** The sign-ins that can still be renewed, by their refresh token. */
export const signIns = new Map<string, SignIn>();

export function beginSignIn({ id }: Account): SignIn {
  const signIn = { accountId: id, origin: randomUUID(), refreshToken: randomUUID(), renewals: 0 };
  signIns.set(signIn.refreshToken, signIn);
  return signIn;
}

export const signInsOf = ({ id }: Account): SignIn[] =>
  [...signIns.values()].filter(({ accountId }) => accountId === id);

/** Ends a sign-in, and with it all its tokens. */
export function revokeSignIn({ refreshToken, origin }: SignIn): void {
  signIns.delete(refreshToken);
  for (const [token, grant] of grants) if (grant.origin === origin) revokeToken(token);
}

/** The account whose token the header contains, with or without "Bearer". */
export function accountOfToken(world: World, authorization?: string): Account | undefined {
  const grant = grants.get((authorization ?? '').replace(/^Bearer /, ''));
  if (!grant || grant.expires < Date.now()) return undefined;
  return world.find(grant.accountId);
}
