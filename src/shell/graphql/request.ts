import type { DocumentNode } from 'graphql';
import { useEffect, useEffectEvent, useState } from 'react';
import { call, type SagaGenerator } from 'typed-redux-saga';
import { REQUEST_TIME_LIMIT } from '@/core/constants';
import { sleep, TimeoutError, withTimeLimit } from '@/core/utilities/waiting';
import { deviceInformation } from '@/platform/deviceInformation';
import { getSelectedEnvironment, isDebugEnv } from '@/platform/environment';
import { requireConnection } from '@/shell/connection';
import { getAccessToken } from '@/shell/services/accessToken';
import { AnalyticsService } from '@/shell/services/analytics';
import { withTokenRenewal } from '@/shell/services/tokenRenewal';
import { getUserNumber, untilSignOut } from '@/shell/signOut';
import type { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { endOfStartPollingActionType } from './actionTypes';
import { type Document, isMutation, operationNameOf } from './gql';
import { inTurn } from './inTurn';
import {
  type Alerts,
  describeFailure,
  type FailedAnswer,
  FailedRequest,
  type RequestError,
  tellFailure,
  toRequestError,
} from './requestErrors';

export { type Alerts, type ErrorData, getErrorData, RequestError } from './requestErrors';

const CLIENT_NAME = 'io.wexo.homeowner';

type Effect = SagaGenerator<unknown> extends Generator<infer Yielded> ? Yielded : never;

/** A saga that ends with `Result`. Effects are run with `yield*`, which types what they hand back. */
export type Saga<Result = void> = Generator<Effect, Result, unknown>;

export type ApiRequestAction<Payload = unknown> = { type: string; payload: Payload };

export type RequestContext = {
  alerts: Alerts;
  /** The least time in milliseconds that a successful request takes. */
  minDelay?: number;
  /** What a save changes. Saves of one thing are sent in turn, so that the newest holds. */
  thing?: string;
  /** Milliseconds to wait for the answer, for a call that takes longer than the usual 20 seconds. */
  timeLimit?: number;
  /** Names the event that records how long the request took, or that it failed. */
  analyticsData?: {
    type: AnalyticsObject;
    action: AnalyticsAction;
    extraVariables?: Record<string, unknown>;
  };
};

/** Records the request as an event, with these properties beside its variables. */
export const recordedAs = (
  type: AnalyticsObject,
  action: AnalyticsAction,
  extraVariables?: Record<string, unknown>,
): Pick<RequestContext, 'analyticsData'> => ({ analyticsData: { type, action, extraVariables } });

/** What stands under the `data` alias of a document's root field. */
export type DataOf<Result> = Result extends { data: infer Data } ? Data : undefined;

type Request<Result, Variables> = {
  document: Document<Result, Variables>;
  variables?: Variables;
  context: RequestContext;
};

export type RequestOptions<Result, Variables> = Request<Result, Variables> & {
  onComplete?: (data: DataOf<Result>) => void;
  onError?: (error: RequestError) => void;
};

function readAnswer(text: string): Partial<FailedAnswer> {
  try {
    return JSON.parse(text) ?? {};
  } catch {
    // The answer isn't JSON if a proxy in front of the service sends an error page of its own.
    return {};
  }
}

/** A gateway's answers when the service gave it none. The service may have made a change all the same. */
const LOST_BY_GATEWAY = [502, 504];

const isTokenRefused = (error: unknown) =>
  error instanceof FailedRequest && error.response.status === 401;

/** Sends one operation and hands back the answer's `data`. A refused token is renewed once. */
export async function graphQLRequest<Result, Variables>(
  url: string,
  document: Document<Result, Variables> | DocumentNode,
  variables: Variables | undefined,
  headers: Record<string, string>,
  timeLimit = REQUEST_TIME_LIMIT,
  user = getUserNumber(),
): Promise<Result> {
  const query = typeof document === 'string' ? document : document.loc?.source.body;
  const body = JSON.stringify({ query, variables, operationName: operationNameOf(query ?? '') });
  const isChange = isMutation(query ?? '');
  const post = (authorization: string) =>
    withTimeLimit(timeLimit, async (signal) => {
      const signed = { ...headers, authorization };
      const response = await fetch(url, { method: 'POST', headers: signed, body, signal });
      if (isChange && LOST_BY_GATEWAY.includes(response.status)) throw new TimeoutError();
      const { data, errors } = readAnswer(await response.text());
      if (!response.ok || errors || !data) {
        throw new FailedRequest({ status: response.status, data, errors });
      }
      return data as Result;
    });
  return withTokenRenewal(headers.authorization ?? '', post, isTokenRefused, user);
}

export const getRequestHeaders = async (): Promise<Record<string, string>> => ({
  'Content-Type': 'application/json',
  Accept: 'application/json',
  authorization: (await getAccessToken()) ?? '',
  'apollographql-client-name': CLIENT_NAME,
  'apollographql-client-version': deviceInformation.appVersion,
});

function send<Result, Variables>(
  { document, variables, context }: Request<Result, Variables>,
  headers: Record<string, string>,
) {
  const url = getSelectedEnvironment().API_BASE_URL ?? '';
  const user = getUserNumber();
  const post = () => graphQLRequest(url, document, variables, headers, context.timeLimit, user);
  return context.thing ? inTurn(context.thing, post) : post();
}

/** Measures how long a request takes, from the moment that this object is made. */
export class RequestMeasurement {
  private readonly start = Date.now();

  sendRequestDuration(
    type: AnalyticsObject,
    action: AnalyticsAction,
    extra: Record<string, unknown> = {},
  ): void {
    const time = Date.now() - this.start;
    AnalyticsService.trackEvent(type, action, { time, success: true, ...extra });
  }
}

function recordSuccess(
  measurement: RequestMeasurement,
  { context, variables }: { context: RequestContext; variables?: unknown },
) {
  if (!context.analyticsData) return;
  const { type, action, extraVariables } = context.analyticsData;
  measurement.sendRequestDuration(type, action, { ...(variables as object), ...extraVariables });
}

function recordFailure(error: unknown, context: RequestContext) {
  if (isDebugEnv) console.debug(error);
  if (!context.analyticsData) return;
  const { type, action } = context.analyticsData;
  AnalyticsService.trackEvent(type, action, { error: describeFailure(error), success: false });
}

/**
 * The request step of a worker that serves an action of `actionType`. A poll's failure shows no
 * alert here, because the poll counts its failures and reports them itself.
 */
export function* makeRequestSaga<Result, Variables>({
  actionType,
  ...request
}: Request<Result, Variables> & { actionType: string }): Saga<DataOf<Result>> {
  const { document, context } = request;
  try {
    if (isMutation(document)) yield* call(requireConnection);
    const headers = yield* call(getRequestHeaders);
    const measurement = new RequestMeasurement();
    const [answer] = yield* call(() =>
      Promise.all([send(request, headers), sleep(context.minDelay ?? 0)]),
    );
    recordSuccess(measurement, request);
    return (answer as { data: DataOf<Result> }).data;
  } catch (error) {
    recordFailure(error, context);
    const isPoll = actionType.endsWith(endOfStartPollingActionType);
    if (!isPoll) tellFailure(error, { isChange: isMutation(document), ...context });
    throw toRequestError(error);
  }
}

async function ask<Result, Variables>(request: Request<Result, Variables>) {
  if (isMutation(request.document)) await requireConnection();
  const headers = await getRequestHeaders();
  const measurement = new RequestMeasurement();
  await sleep(request.context.minDelay ?? 0);
  const { data } = (await send(request, headers)) as { data: DataOf<Result> };
  return { data, measurement };
}

/**
 * For screens and services that ask the API themselves. A request belongs to the user who was
 * signed in: after a sign-out it calls no callback and shows no alert, and its promise stays open.
 */
export async function makeRequest<Result, Variables>({
  onComplete,
  onError,
  ...request
}: RequestOptions<Result, Variables>): Promise<DataOf<Result> | undefined> {
  const { document, context } = request;
  try {
    const { data, measurement } = await untilSignOut(ask(request));
    recordSuccess(measurement, request);
    onComplete?.(data);
    return data;
  } catch (error) {
    recordFailure(error, context);
    tellFailure(error, { isChange: isMutation(document), ...context });
    if (!onError) throw toRequestError(error);
    onError(toRequestError(error));
  }
}

/** Asks once when the screen shows, then every `interval` milliseconds between start and stop. */
export function usePolling<Result, Variables>(
  options: RequestOptions<Result, Variables>,
  interval: number,
): [data: DataOf<Result> | undefined, startPolling: () => void, stopPolling: () => void] {
  const [data, setData] = useState<DataOf<Result>>();
  const [isPolling, setPolling] = useState(false);

  const poll = useEffectEvent(() => {
    // `makeRequest` has shown an alert if one is needed. The screen keeps the last answer.
    makeRequest(options).then(
      (answer) => setData((shown) => (answer === undefined ? shown : answer)),
      () => {},
    );
  });

  useEffect(() => poll(), []);
  useEffect(() => {
    if (!isPolling) return;
    const timer = setInterval(() => poll(), interval);
    return () => clearInterval(timer);
  }, [isPolling, interval]);

  return [data, () => setPolling(true), () => setPolling(false)];
}
