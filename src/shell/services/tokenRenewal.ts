import { getSelectedEnvironment } from '@/platform/environment';
import { identity } from '@/platform/identity';
import { getUserNumber } from '@/shell/signOut';
import { demoSession } from './demoSession';

/** A request that failed without a valid token. It doesn't count as refused by the service. */
export class RenewalFailed extends Error {
  override name = 'RenewalFailed';
}

/**
 * Sends a request, and once more with a renewed token if the service refuses the first. If the
 * identity provider refuses the renewal, the user is logged out. `user` is who asked, if the request
 * has waited since.
 */
export async function withTokenRenewal<Answer>(
  authorization: string,
  send: (authorization: string) => Promise<Answer>,
  isTokenRefused: (error: unknown) => boolean,
  user = getUserNumber(),
): Promise<Answer> {
  const isRenewable =
    authorization && !demoSession.isActive && getSelectedEnvironment().USE_AWS_AUTH;
  try {
    return await send(authorization);
  } catch (error) {
    if (!isRenewable || !isTokenRefused(error)) throw error;
  }
  // What the last user asked for must not go out in the next one's name.
  if (user !== getUserNumber()) throw new RenewalFailed('The user has logged out');
  const token = await identity
    .renewAccessToken(authorization.replace(/^Bearer /, ''))
    .catch((error: Error) => Promise.reject(new RenewalFailed(error.message)));
  return send(`Bearer ${token}`);
}
