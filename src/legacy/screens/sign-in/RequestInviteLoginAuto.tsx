import { useEffect, useRef } from 'react';
import { useOwnScreen } from '@/shell/hooks';
import type { RouteProps } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { AuthService } from '@/shell/services/auth';
import { NavigationService } from '@/shell/services/navigation';
import { isEmailAddress } from '@/shell/validation';
import { LoadingIndicator } from '@/ui-kit';
import { SignInPage } from './SignInPage';

/** Sends an expired invitation again at once. */
export function RequestInviteLoginAuto({
  route,
}: RouteProps<typeof Routes.REQUEST_INVITE_LOGIN_AUTO>) {
  const { hideBackButton, email = '' } = route.params ?? {};
  const { isInFront } = useOwnScreen();
  const isStarted = useRef(false);

  useEffect(() => {
    if (isStarted.current) return;
    isStarted.current = true;
    if (isEmailAddress(email)) {
      AuthService.resendInvite(email, { isInFront });
    } else {
      NavigationService.navigate(Routes.AUTH, {
        screen: Routes.REQUEST_INVITE_LOGIN,
        params: { hideBackButton: true },
      });
    }
  }, [email, isInFront]);

  return (
    <SignInPage hideBackButton={hideBackButton}>
      <LoadingIndicator size={48} />
    </SignInPage>
  );
}
