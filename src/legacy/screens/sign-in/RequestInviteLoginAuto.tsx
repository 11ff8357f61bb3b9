import { useEffect, useEffectEvent } from 'react';
import { useOwnScreen } from '@/shell/hooks';
import type { RouteProps } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { AuthService } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { isEmailAddress } from '@/shell/validation';
import { LoadingIndicator } from '@/ui-kit';
import { SignInPage } from './SignInPage';

/** Sends an expired invitation again at once. Without an address, it opens the form for one. */
export function RequestInviteLoginAuto({
  route,
}: RouteProps<typeof Routes.REQUEST_INVITE_LOGIN_AUTO>) {
  const { params } = route;
  const { isInFront } = useOwnScreen();

  const resend = useEffectEvent((email = '') => {
    if (isEmailAddress(email)) {
      AuthService.resendInvite(email, { isInFront });
    } else {
      NavigationService.navigate(Routes.AUTH, {
        screen: Routes.REQUEST_INVITE_LOGIN,
        params: { hideBackButton: true },
      });
    }
  });
  // Another link may open this screen again with new parameters.
  useEffect(() => resend(params?.email), [params]);

  return (
    <SignInPage hideBackButton={params?.hideBackButton}>
      <LoadingIndicator size={48} />
    </SignInPage>
  );
}
