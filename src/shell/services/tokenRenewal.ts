import { getSelectedEnvironment } from '@/platform/environment';
import { identity } from '@/platform/identity';
import { getUserNumber } from '@/shell/signOut';
import { demoSession } from './demoSession';

/** A request that ended for want of a token. It is no answer of a service, so it gets no alert. */
export class RenewalFailed extends Error {
  override name = 'RenewalFailed';
}

/**
 * Sends a request, and once more with a renewed token if the service refuses this one. A renewal that
 * the identity provider refuses logs the user out.
 */
export async function withTokenRenewal<Answer>(
  authorization: string,
  send: (authorization: string) => Promise<Answer>,
  isTokenRefused: (error: unknown) => boolean,
): Promise<Answer> {
  const user = getUserNumber();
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
