import { SentryService } from '@/core/crashReports';
import { getSelectedEnvironment, isProductionOrPrereleaseEnv } from '@/platform/environment';
import { identity, type PoolUser } from '@/platform/identity';
import { changeUser } from '@/shell/signOut';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { AnalyticsService } from '../analytics';
import { AppStorage, StorageKeys } from '../storage';
import { identifyUser, prepareUserData } from './identification';
import { logOut, logOutsToEnd } from './logout';
import { VALID_CHALLENGE_NAMES } from './secondFactor';
import { getUserId } from './session';

interface SignInOptions {
  selectedBuildingId?: string;
  /** For a caller that reads the answer's challenge and identifies the user itself. */
  skipIdentification?: boolean;
}

/** Ends the last user's session before a new sign-in. Waits for log-outs to end, and for nothing else. */
async function makeRoom(): Promise<void> {
  await logOutsToEnd();
  if (await getUserId()) await logOut({ resetNavigation: false });
  changeUser();
}

/** Returns the pool user if a second factor is needed, otherwise null. */
export async function logIn(
  email: string,
  password: string,
  selectedBuildingId?: string,
): Promise<PoolUser | null> {
  await makeRoom();
  if (getSelectedEnvironment().USE_AWS_AUTH) {
    const user = await identity.signIn(email, password);
    // The sign-in screen knows this message and lets the user choose a password.
    if (user.challengeName === 'NEW_PASSWORD_REQUIRED') throw new Error('newUserFlow');
    if (VALID_CHALLENGE_NAMES.includes(user.challengeName ?? '')) return user;
  } else if (isProductionOrPrereleaseEnv) {
    throw new Error('Nobody can sign in without a password: USE_AWS_AUTH is off');
  } else {
    await AppStorage.set(StorageKeys.TOKEN, email);
  }
  await prepareUserData(email, selectedBuildingId).catch(async (error) => {
    // The provider's session exists by now. If it stayed, the app's next start would open the home.
    await identity.signOut();
    throw error;
  });
  return null;
}

export async function signIn(
  userName: string,
  password: string,
  email: string,
  { selectedBuildingId, skipIdentification = false }: SignInOptions = {},
): Promise<PoolUser> {
  await makeRoom();
  const user = await identity.signIn(userName, password);
  if (!skipIdentification) await identifyUser(email, { selectedBuildingId });
  return user;
}

/** A code is accepted only once. If this fails afterwards, the caller tries only `prepareUserData` again. */
export async function confirmSignIn(
  code: string,
  mfaType: string,
  user: PoolUser,
  email: string,
  selectedBuildingId?: string,
): Promise<void> {
  try {
    await identity.confirmSignIn(user, code, mfaType);
    const id = await getUserId();
    SentryService.setUser({ id });
    AnalyticsService.identifyUser(id);
    AnalyticsService.trackEvent(AnalyticsObject.USER, AnalyticsAction.LOGGED_IN);
    await prepareUserData(email, selectedBuildingId);
  } catch (error) {
    SentryService.captureExceptionWithScope(error, { mfaType, email, selectedBuildingId });
    throw error;
  }
}
