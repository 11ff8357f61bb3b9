import { SentryService } from '@/core/crashReports';
import { showUnknownErrorDropdown } from '@/shell/alerts';
import type { AppDispatch } from '@/store';

/** Tells the homeowner and the crash reporter. What was to be saved stays out of the report. */
export function reportFailedSave(dispatch: AppDispatch, type: string, error: unknown): void {
  const { name, message } = (error ?? {}) as Partial<Error>;
  dispatch(showUnknownErrorDropdown());
  SentryService.captureExceptionWithScope(error, { type, errorName: name, errorMessage: message });
}
