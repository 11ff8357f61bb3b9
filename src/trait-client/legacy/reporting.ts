/*
 * Reports a caught error to both the console and Sentry, and holds one ready-made error with a
 * translated message.
 */
import { SentryService } from '@/core/crashReports';
import { i18n } from '@/texts/legacy';

export function logError(error: unknown, scope: Record<string, unknown> = {}): void {
  console.error('TraitService error', error);
  SentryService.captureExceptionWithScope(error, scope);
}

export const KizEventStartedWithoutStartTimeError = new Error(
  i18n.t('errors.kizEventStartedWithoutStartTime'),
);
