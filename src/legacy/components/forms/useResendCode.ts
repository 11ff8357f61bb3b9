import { useEffect, useState } from 'react';
import { SentryService } from '@/core/crashReports';
import { tellInAlert } from '@/shell/graphql/requestErrors';
import { useBusyAction } from '@/shell/hooks';
import { showDropdown } from '@/store/alert';
import { useAppDispatch } from '@/store/hooks';
import { buildTranslate } from '@/texts/legacy';

const translate = buildTranslate('screens.Login.MFA.resendCodeDropdown');

/** A new code makes the one before invalid, so each has this long to arrive. */
const RESEND_PAUSE = 10_000;

/** Has a code sent again, and shows whether that worked. */
export function useResendCode<Args extends unknown[]>(send: (...args: Args) => Promise<unknown>) {
  const dispatch = useAppDispatch();
  const [isResendPaused, setPaused] = useState(false);

  useEffect(() => {
    if (!isResendPaused) return;
    const timer = setTimeout(() => setPaused(false), RESEND_PAUSE);
    return () => clearTimeout(timer);
  }, [isResendPaused]);

  const [onResendCode, isResendLoading] = useBusyAction(async (...args: Args) => {
    if (isResendPaused) return;
    try {
      await send(...args);
      setPaused(true);
      const texts = { title: translate('title'), message: translate('subtitle') };
      dispatch(showDropdown({ type: 'success', ...texts }));
    } catch (error) {
      console.warn(error);
      // Errors of the client library itself have this code or none. Their messages are for
      // developers, so the alert doesn't show them.
      const { code = 'NetworkError', message } = error as Error & { code?: string };
      tellInAlert(error, code === 'NetworkError' ? undefined : message);
      SentryService.captureExceptionWithScope(error, { action: 'Resend 2FA code' });
    }
  });

  return { onResendCode, isResendLoading, isResendPaused };
}
