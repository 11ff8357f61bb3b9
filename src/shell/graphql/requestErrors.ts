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

/** What the request layer raises: the server's message where a homeowner may read it, else none. */
export class RequestError extends Error {
  constructor(
    message?: string,
    display?: boolean,
    /** The server has answered. */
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
 * Who tells the homeowner of a failure. `never`: whoever sent the request does, in words of their own, or
 * nobody has to know. `ifRefused`: the app asks by itself, and without an answer the screen keeps what it
 * shows. `always`: somebody has pressed for it.
 */
export type Alerts = 'never' | 'ifRefused' | 'always';

/** Whether a change may have been made although it failed. A command without an answer has no error. */
export const isUnanswered = (error?: unknown): boolean =>
  !error || isAnswerMissing(error) || (error instanceof RequestError && !error.isRefusal);

/** What there is to say of a change that has failed for want of a connection or an answer. */
export function describeLostConnection(error?: unknown): string | undefined {
  if (error instanceof OfflineError) return error.message;
  return isUnanswered(error) ? i18n.t('errors.unanswered') : undefined;
}

/**
 * Tells of such a change, and whether it was one. Without an answer it may have been made: whoever looked away
 * has to find this on the screen, and checks before trying again.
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
  // What nobody has pressed for takes nobody's window away.
  if (alerts === 'ifRefused' && ModalHandler.isOpen()) return;
  const { errorStatusCode, errorMessage, display } = getErrorData(error);
  if (errorStatusCode) {
    showGenericErrorAlert(display ? errorMessage : undefined);
    if (alerts === 'ifRefused') ModalHandler.markAsUnasked();
  } else if (isChange) tellLostConnection(toRequestError(error));
  else if (alerts === 'always') showGenericErrorAlert();
}

/** For a change whose sender has no better words for its failure. */
export function tellUnsaved(error?: unknown): void {
  if (!tellLostConnection(error)) store.dispatch(showUnknownErrorDropdown());
}

/** The same in an alert, which after a refusal can say why. */
export function tellInAlert(error: unknown, refusal?: string): void {
  if (!tellLostConnection(error)) showGenericErrorAlert(refusal);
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
