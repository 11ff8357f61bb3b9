import { SentryService } from '@/core/crashReports';

/** Sends the failure to the crash reporter, without the values that were to be saved. */
export function reportFailedSave(type: string, error: unknown): void {
  const { name, message } = (error ?? {}) as Partial<Error>;
  SentryService.captureExceptionWithScope(error, { type, errorName: name, errorMessage: message });
}
