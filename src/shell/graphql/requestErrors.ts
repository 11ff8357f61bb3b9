import { showGenericErrorAlert, showUnknownErrorDropdown } from '@/shell/alerts';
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
  const { errorStatusCode, errorMessage, display } = getErrorData(error);
  return new RequestError(errorMessage, display, Boolean(errorStatusCode));
};

type Asked = { isChange: boolean; isSwitch?: boolean; isAwaited?: boolean };

/** Tells the homeowner of a refusal, and of a missing answer to what they asked for themselves. */
export function tellFailure(error: unknown, { isChange, isSwitch, isAwaited }: Asked): void {
  const { errorStatusCode, errorMessage, display } = getErrorData(error);
  if (errorStatusCode) {
    showGenericErrorAlert(display ? errorMessage : undefined);
  } else if (isSwitch) {
    // Only the answer may have got lost, and whoever looked away has to find this on the screen.
    showGenericErrorAlert(i18n.t('errors.switchUnanswered'));
  } else if (isChange) {
    store.dispatch(showUnknownErrorDropdown());
  } else if (isAwaited) {
    showGenericErrorAlert();
  }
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
