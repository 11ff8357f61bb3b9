import { SentryService } from '@/core/crashReports';
import { closeSheet, openSheet } from '.';

type Operation<Value> = {
  promise: Promise<Value>;
  /** The messages that mean that the user called it off. */
  expectedErrorsOnPromiseRejection?: readonly string[];
};

/** Awaits what a sheet began. Called off, it closes the sheet; a failure is reported and shown. */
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
