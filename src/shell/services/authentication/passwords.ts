/*
 * Sets, resets, changes and checks passwords at the identity provider. A reset takes two calls:
 * one requests a code, the other submits it with the new password, then ends a session that is
 * still open and leads to sign-in.
 */
import type { PhoneNumber } from 'libphonenumber-js';
import { SentryService } from '@/core/crashReports';
import { clearLastDeepLink } from '@/platform/deepLinks';
import { identity, type PoolUser } from '@/platform/identity';
import { requireConnection } from '@/shell/connection';
import { untilSignOut } from '@/shell/signOut';
import { showDropdown } from '@/store/alert';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { i18n } from '@/texts/legacy';
import { AnalyticsService } from '../analytics';
import { NavigationService } from '../navigation';
import { appStore } from './appStore';
import { logOut } from './logout';
import { PHONE_NUMBER } from './secondFactor';
import { getUserId } from './session';

export const resetPasswordSuccessDropdownParams = {
  type: 'success',
  title: i18n.t('screens.ResetPassword.successBannerTitle'),
  message: i18n.t('screens.ResetPassword.successBannerSubtitle'),
} as const;

export function completeNewPassword(
  user: PoolUser,
  password: string,
  phoneNumber: Pick<PhoneNumber, 'number'>,
): Promise<PoolUser> {
  // `number` is the international form without spaces, such as +12133734253, stored under the
  // attribute name that the second-factor functions read.
  return identity.completeNewPassword(user, password, { [PHONE_NUMBER]: phoneNumber.number });
}

export async function forgotPassword(email: string): Promise<void> {
  await identity.forgotPassword(email.toLowerCase());
  const { PASSWORD_CHANGE } = AnalyticsObject;
  AnalyticsService.trackEvent(PASSWORD_CHANGE, AnalyticsAction.REQUESTED, { email });
}

async function replacePassword(email: string, code: string, password: string): Promise<void> {
  await requireConnection();
  await identity.forgotPasswordSubmit(email, code, password);
  const { PASSWORD } = AnalyticsObject;
  AnalyticsService.trackEvent(PASSWORD, AnalyticsAction.UPDATED, { user: email });
  // Not awaited: the password is already replaced, so a failure to clear the link is reported
  // without making the reset look failed.
  clearLastDeepLink().catch((error) => SentryService.captureException(error));
}

export async function forgotPasswordSubmit(
  email: string,
  code: string,
  password: string,
  /** Whether the screen that asks is still in front. If not, the user is neither logged out nor led away. */
  isInFront = () => true,
): Promise<void> {
  // A rejection here, as for a wrong code, skips all that follows: no log-out, no navigation and
  // no success message.
  await untilSignOut(replacePassword(email, code, password));
  if (isInFront()) {
    // A reset link signs the user out only here, after its code has proved right.
    if (appStore.getState()?.app.isDemoMode || (await getUserId())) await logOut();
    // Comes after the awaited log-out, which resets the navigation itself.
    NavigationService.navigateToAuth();
  }
  // Shown even if the user has left the screen, since the password has changed either way.
  appStore.dispatch(showDropdown(resetPasswordSuccessDropdownParams));
}

export async function changePassword(currentPassword: string, newPassword: string): Promise<void> {
  await identity.changePassword(await identity.getCurrentUser(), currentPassword, newPassword);
}

export async function checkPassword(password: string): Promise<boolean> {
  const user = await identity.getCurrentUser();
  // Any rejection of the attempt counts as false, whatever its reason. Without a signed-in user
  // the line above rejects instead.
  return identity.tryPassword(user.getUsername(), password).then(
    () => true,
    () => false,
  );
}
