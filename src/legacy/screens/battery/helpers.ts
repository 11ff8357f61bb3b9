import { SentryService } from '@/core/crashReports';

/** Tells the crash reporter, without what was to be saved. */
export function reportFailedSave(type: string, error: unknown): void {
  const { name, message } = (error ?? {}) as Partial<Error>;
  SentryService.captureExceptionWithScope(error, { type, errorName: name, errorMessage: message });
}
