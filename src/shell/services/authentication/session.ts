/*
 * Configures the identity provider and answers who is signed in, turning a failed lookup into an
 * empty answer instead of a rejection. It also switches the shared demo session that log-out
 * reads.
 */
import { getSelectedEnvironment } from '@/platform/environment';
import { configureIdentity, getUserName, identity } from '@/platform/identity';
import { changeUser } from '@/shell/signOut';
import { demoSession } from '../demoSession';

/** Called once at the start of the app, before anybody signs in. */
export function setupAmplify(): void {
  const environment = getSelectedEnvironment();
  const { AWS_COGNITO_USER_POOL_ID, AWS_COGNITO_CLIENT_ID, AWS_COGNITO_ENDPOINT } = environment;
  if (!AWS_COGNITO_USER_POOL_ID || !AWS_COGNITO_CLIENT_ID) return;
  configureIdentity({
    userPoolId: AWS_COGNITO_USER_POOL_ID,
    clientId: AWS_COGNITO_CLIENT_ID,
    endpoint: AWS_COGNITO_ENDPOINT,
  });
}

/** The signed-in user's name at the identity provider, or the empty text. */
export const getUserId = (): Promise<string> => getUserName().catch(() => '');

export function setDemoModeState(isDemoMode: boolean, token?: string): void {
  changeUser();
  // Changes the shared object in place, so its importers see the new state. A call without `token`
  // overwrites the earlier one with undefined.
  Object.assign(demoSession, { isActive: isDemoMode, token });
}

export async function getCurrentUserInfo(): Promise<{
  currentUsername?: string;
  currentEmail?: string;
}> {
  try {
    const user = await identity.getCurrentUser();
    const currentEmail = user.attributes?.email;
    // Without an email the username is left out too, so callers get both or neither.
    return currentEmail ? { currentUsername: user.getUsername(), currentEmail } : {};
  } catch {
    return {};
  }
}
