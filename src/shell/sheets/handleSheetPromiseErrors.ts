import { SentryService } from '@/core/crashReports';
import { closeSheet, openSheet } from '.';

type Operation<Value> = {
  promise: Promise<Value>;
  /** The error messages which mean that the user has cancelled the operation. */
  expectedErrorsOnPromiseRejection?: readonly string[];
};

/** Awaits a sheet's operation. If the user cancels it, the sheet closes; a failure is reported and shown. */
export async function handleSheetPromiseErrors<Value>(
  { promise, expectedErrorsOnPromiseRejection = [] }: Operation<Value>,
  onError: () => void = () => openSheet('GenericError'),
): Promise<Value | undefined> {
  try {
    return await promise;
  } catch (error) {
    if (error instanceof Error && expectedErrorsOnPromiseRejection.includes(error.message)) {
      closeSheet();
    } else {
      console.error(error);
      SentryService.captureException(error);
      onError();
    }
    return undefined;
  }
}
