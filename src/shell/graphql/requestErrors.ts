import { isAnswerMissing } from '@/core/utilities/waiting';
import { showGenericErrorAlert, showUnknownErrorDropdown } from '@/shell/alerts';
import { ModalHandler } from '@/shell/modals';
import { store } from '@/store';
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

/** The error of a failed request, with the server's message if a homeowner may read it, else with none. */
export class RequestError extends Error {
  constructor(
    message?: string,
    display?: boolean,
    /** The server has answered with an error, or the app hasn't even sent the request. */
    readonly isRefusal = false,
  ) {
    super(display ? message : '');
    this.name = 'RequestError';
  }
}

/** The phone has no internet, and so has not even sent the change. */
export class OfflineError extends RequestError {
  constructor() {
    super(i18n.t('errors.offline'), true, true);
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

export const toRequestError = (error: unknown): RequestError => {
  if (error instanceof OfflineError) return error;
  const { errorStatusCode, errorMessage, display } = getErrorData(error);
  return new RequestError(errorMessage, display, Boolean(errorStatusCode));
};

/**
 * Which failures of a request show an alert. `never`: its sender shows a message of its own, or the
 * user needn't know. `ifRefused`: the app asks by itself, and without an answer the screen keeps
 * what it shows. `always`: the user has pressed a button for it.
 */
export type Alerts = 'never' | 'ifRefused' | 'always';

/** Whether a change may have been made although it failed. No error means that no answer was received. */
export const isUnanswered = (error?: unknown): boolean =>
  !error || isAnswerMissing(error) || (error instanceof RequestError && !error.isRefusal);

/** The text about a change that failed without a connection or an answer. Other failures have none. */
export function describeLostConnection(error?: unknown): string | undefined {
  if (error instanceof OfflineError) return error.message;
  return isUnanswered(error) ? i18n.t('errors.unanswered') : undefined;
}

/**
 * Shows an alert if a change failed without a connection or an answer, and returns whether it did.
 * The alert stays until it is closed: the user may have to check whether the change was made.
 */
export function tellLostConnection(error?: unknown): boolean {
  const text = describeLostConnection(error);
  if (text) showGenericErrorAlert(text, { text: i18n.t('common.buttons.okay') });
  return Boolean(text);
}

export const tellUnanswered = () => void tellLostConnection();

/** Tells the homeowner of a failure, as far as the request wants it told. */
export function tellFailure(
  error: unknown,
  { isChange, alerts }: { isChange: boolean; alerts: Alerts },
): void {
  if (alerts === 'never') return;
  // An alert replaces the open modal. A request that the user didn't ask for must not do that.
  if (alerts === 'ifRefused' && ModalHandler.isOpen()) return;
  const { errorStatusCode, errorMessage, display } = getErrorData(error);
  if (errorStatusCode) {
    showGenericErrorAlert(display ? errorMessage : undefined);
    if (alerts === 'ifRefused') ModalHandler.markAsUnasked();
  } else if (isChange) tellLostConnection(toRequestError(error));
  else if (alerts === 'always') showGenericErrorAlert();
}

/** Reports that a change wasn't saved, for a sender that has no message of its own. */
export function tellUnsaved(error?: unknown): void {
  if (!tellLostConnection(error)) store.dispatch(showUnknownErrorDropdown());
}

/** Like `tellUnsaved`, but always with an alert, which can give the reason for a refusal. */
export function tellInAlert(error: unknown, refusal?: string): void {
  if (!tellLostConnection(error)) showGenericErrorAlert(refusal);
}

/** What analytics may know about a failure: no message for developers, since it may quote the request. */
export const describeFailure = (error: unknown): string => {
  const { status, errors } = answerOf(error);
  const { message, extensions } = errors?.[0] ?? {};
  return JSON.stringify({
    status,
    code: extensions?.code,
    message: extensions?.display ? message : undefined,
  });
};
