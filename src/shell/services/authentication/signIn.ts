import { SentryService } from '@/core/crashReports';
import { getSelectedEnvironment, isProductionOrPrereleaseEnv } from '@/platform/environment';
import { identity, type PoolUser } from '@/platform/identity';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { AnalyticsService } from '../analytics';
import { AppStorage, StorageKeys } from '../storage';
import { identifyUser, prepareUserData } from './identification';
import { logOutsToEnd } from './logout';
import { VALID_CHALLENGE_NAMES } from './secondFactor';
import { getUserId } from './session';

interface SignInOptions {
  selectedBuildingId?: string;
  /** For a caller that reads the answer's challenge and identifies the user itself. */
  skipIdentification?: boolean;
}

/** Ends a sign-in. If that fails no session stays, with which the next start would open the home. */
async function enter(email: string, selectedBuildingId?: string): Promise<void> {
  await prepareUserData(email, selectedBuildingId).catch(async (error) => {
    await identity.suspend();
    throw error;
  });
}

/** Answers with the pool user when a second factor is due. */
export async function logIn(
  email: string,
  password: string,
  selectedBuildingId?: string,
): Promise<PoolUser | null> {
  await logOutsToEnd();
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
  await enter(email, selectedBuildingId);
  return null;
}

export async function signIn(
  userName: string,
  password: string,
  email: string,
  { selectedBuildingId, skipIdentification = false }: SignInOptions = {},
): Promise<PoolUser> {
  await logOutsToEnd();
  const user = await identity.signIn(userName, password);
  if (!skipIdentification) await identifyUser(email, { selectedBuildingId });
  return user;
}

export async function confirmSignIn(
  code: string,
  mfaType: string,
  user: PoolUser,
  email: string,
  selectedBuildingId?: string,
): Promise<void> {
  try {
    // A code counts once. If it was right and only the home out of reach, the next one goes on there.
    if (user.challengeName) {
      await identity.confirmSignIn(user, code, mfaType);
      const id = await getUserId();
      SentryService.setUser({ id });
      AnalyticsService.identifyUser(id);
      AnalyticsService.trackEvent(AnalyticsObject.USER, AnalyticsAction.LOGGED_IN);
    } else {
      identity.resume(user);
    }
    await enter(email, selectedBuildingId);
  } catch (error) {
    SentryService.captureExceptionWithScope(error, { mfaType, email, selectedBuildingId });
    throw error;
  }
}
