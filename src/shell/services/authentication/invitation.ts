import { SentryService } from '@/core/crashReports';
import { getSelectedEnvironment } from '@/platform/environment';
import { showGenericErrorAlert } from '@/shell/alerts';
import { requireConnection } from '@/shell/connection';
import { describeLostConnection } from '@/shell/graphql/requestErrors';
import { Routes } from '@/shell/routes';
import { untilSignOut } from '@/shell/signOut';
import { i18n } from '@/texts/legacy';
import { NavigationService } from '../navigation';
import { postWithKey } from '../postWithKey';

interface ResendInviteOptions {
  /** The user has typed the address, and reads a refusal on that screen. */
  fromManual?: boolean;
  onResult?: (text: string) => void;
  /** Whether the screen that asks is still in front. If the user has left it, the answer opens no screen. */
  isInFront?: () => boolean;
}

/** Asks for another invitation. Returns the reason if this is refused. */
async function requestInvitation(email: string): Promise<string | undefined> {
  await requireConnection();
  const { RESEND_INVITATION_KEY = '', RESEND_INVITATION_URL = '' } = getSelectedEnvironment();
  const { ok, status, answer } = await postWithKey(RESEND_INVITATION_URL, RESEND_INVITATION_KEY, {
    email,
    source: 'HOMEOWNER',
  });
  const { resendInvite } = answer;
  if (!ok && !resendInvite) throw new Error(`The invitation was not sent: status ${status}`);
  return resendInvite || undefined;
}

export async function resendInvite(
  email: string,
  { fromManual = false, onResult, isInFront = () => true }: ResendInviteOptions = {},
): Promise<void> {
  const refuse = (reason: string) => {
    if (!isInFront()) return showGenericErrorAlert(reason, { text: i18n.t('common.buttons.okay') });
    if (fromManual && onResult) return onResult(reason);
    const params = { hideBackButton: true };
    NavigationService.navigate(Routes.AUTH, { screen: Routes.REQUEST_INVITE_LOGIN, params });
  };

  try {
    const refusal = await untilSignOut(requestInvitation(email));
    if (refusal) refuse(refusal);
    else if (isInFront())
      NavigationService.navigate(Routes.REQUEST_INVITE, { _email: email, fromManual });
  } catch (error) {
    SentryService.captureException(error);
    refuse(describeLostConnection(error) ?? i18n.t('errors.general'));
  }
}
