import type { Action, Dispatch } from '@reduxjs/toolkit';
import { showGenericErrorAlert, showUnknownErrorDropdown } from '@/shell/alerts';
import { i18n } from '@/texts/legacy';

type ServerError = {
  message?: string;
  extensions?: { code?: string; display?: boolean };
};

export type FailedAnswer = { status: number; data?: unknown; errors?: ServerError[] };

/** An answer that reports a failure. It never holds the request, whose variables may be secrets. */
export class FailedRequest extends Error {
  constructor(readonly response: FailedAnswer) {
    super(`The server refused the request with status ${response.status}`);
    this.name = 'FailedRequest';
  }
}

/** What the request layer raises: the server's message where a homeowner may read it, else none. */
export class RequestError extends Error {
  constructor(
    message?: string,
    display?: boolean,
    /** An alert has told the homeowner. */
    readonly isTold = false,
  ) {
    super(display ? message : '');
    this.name = 'RequestError';
  }
}

export type ErrorData = {
  errorStatusCode?: number;
  errorMessage: string;
  errorType?: string;
  responseData?: unknown;
  display?: boolean;
};

const answerOf = (error: unknown): Partial<FailedAnswer> =>
  (error as Partial<FailedRequest> | undefined)?.response ?? {};

export function getErrorData(error: unknown): ErrorData {
  const { status, data, errors } = answerOf(error);
  const first = errors?.[0];
  return {
    errorStatusCode: status,
    errorMessage: first?.message || i18n.t('errors.unknownSubtitle'),
    errorType: first?.extensions?.code,
    responseData: data,
    display: first?.extensions?.display,
  };
}

export const toRequestError = (error: unknown, isTold = false): RequestError => {
  const { errorMessage, display } = getErrorData(error);
  return new RequestError(errorMessage, display, isTold);
};

/** Tells the homeowner that the server refused, and raises the failure to the caller. */
export function requestErrorHandler(error: unknown, retry?: Action): never {
  const { errorStatusCode, errorMessage, display } = getErrorData(error);
  if (errorStatusCode) {
    showGenericErrorAlert(display ? errorMessage : undefined, retry && { action: retry });
  }
  throw toRequestError(error, Boolean(errorStatusCode));
}

/** Tells of a change that wasn't saved, unless an alert has done so. */
export function tellUnsaved(dispatch: Dispatch, error: unknown): void {
  if (error instanceof RequestError && error.isTold) return;
  dispatch(showUnknownErrorDropdown());
}

/** What an analytics event may say about a failure. A message for developers may quote the request. */
export const describeFailure = (error: unknown): string => {
  const { status, errors } = answerOf(error);
  const { message, extensions } = errors?.[0] ?? {};
  return JSON.stringify({
    status,
    code: extensions?.code,
    message: extensions?.display ? message : undefined,
  });
};
