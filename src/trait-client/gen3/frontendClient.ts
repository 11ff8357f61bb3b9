import {
  type MethodInfo,
  type NextUnaryFn,
  type RpcInterceptor,
  type RpcOptions,
  type RpcTransport,
  stackIntercept,
  UnaryCall,
} from '@protobuf-ts/runtime-rpc';
import { TimeoutError, withTimeLimit } from '@/core/utilities/waiting';
import { MobileFrontendServiceClient } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend.client';
import { RenewalFailed } from '@/shell/services/tokenRenewal';
import { getUserNumber } from '@/shell/signOut';
import { GrpcError, GrpcStatusCode, isAnswerLost } from '../shared/grpcStatus';
import { retry } from '../shared/retry';
import { sendCall } from '../shared/sendCall';
import { NO_TOKEN, type TokenSource, type UnaryMethod } from '../shared/transport';
import { LoggingService } from './loggingService';

export const RETRYABLE_GRPC_STATUS_CODE: readonly GrpcStatusCode[] = [
  GrpcStatusCode.DEADLINE_EXCEEDED,
  GrpcStatusCode.UNAVAILABLE,
];

export const GRPC_RETRY_OPTIONS = { retriesMax: 10, maxBackoff: 5000 };

const mayPass = (error: unknown): boolean =>
  error instanceof GrpcError
    ? RETRYABLE_GRPC_STATUS_CODE.includes(error.code)
    : error instanceof RenewalFailed || (error instanceof Error && error.message === NO_TOKEN);

function leaveBreadcrumb(name: string, status: GrpcStatusCode, details: object): void {
  const message = `mobilefrontend/${name}`;
  const data = { url: message, status_code: status, ...details };
  LoggingService.addBreadcrumb('http', 'grpc', String(status), message, data);
}

const withoutToken = (response: object) =>
  'token' in response ? { ...response, token: '<REDACTED>' } : response;

/** A message to a device may hold a secret, such as a Wi-Fi password: only its address and kind are kept. */
const withoutContents = (request: object) =>
  'msgs' in request && Array.isArray(request.msgs)
    ? { msgs: request.msgs.map((message) => ({ ...message, msg: message.msg?.oneofKind })) }
    : request;

/** Adds the user's token to each call, and leaves breadcrumbs of the call for crash reports. */
export class GrpcBreadcrumbInterceptor implements RpcInterceptor {
  /** Without a token source the calls are anonymous. */
  constructor(private readonly getToken?: TokenSource) {}

  interceptUnary(
    next: NextUnaryFn,
    method: MethodInfo,
    request: object,
    options: RpcOptions,
  ): UnaryCall {
    const outcome = this.run(next, method, request, options);
    return new UnaryCall(
      method,
      options.meta ?? {},
      request,
      outcome.then(({ headers }) => headers),
      outcome.then(({ response }) => response),
      outcome.then(({ status }) => status),
      outcome.then(({ trailers }) => trailers),
    );
  }

  private async run(next: NextUnaryFn, method: MethodInfo, request: object, options: RpcOptions) {
    leaveBreadcrumb(method.name, GrpcStatusCode.PENDING_REQUEST, {
      request: withoutContents(request),
    });
    const token = await this.getToken?.().catch(() => null);
    if (this.getToken && !token) throw new Error(NO_TOKEN);
    try {
      const outcome = await sendCall(
        token ?? '',
        (meta, abort) =>
          next(method, request, { ...options, meta: { ...options.meta, ...meta }, abort }),
        { deadline: options.abort },
      );
      const response = withoutToken(outcome.response);
      leaveBreadcrumb(method.name, GrpcStatusCode.OK, { response });
      return outcome;
    } catch (error) {
      const code = error instanceof GrpcError ? error.code : GrpcStatusCode.UNKNOWN;
      leaveBreadcrumb(method.name, code, { error });
      const message = error instanceof Error ? error.message : String(error);
      LoggingService.logError({ error, message, shouldRaiseError: true });
      throw error;
    }
  }
}

/** For how long and how often a change is tried. */
export interface ChangeLimits {
  /** In milliseconds. */
  timeLimit?: number;
  /** Asked before each further try, with whether an earlier one may have been carried out. */
  mayRepeat?: (isInDoubt: boolean) => boolean;
}

export interface CallOptions {
  anonymous?: boolean;
  /** For a call that changes something. */
  change?: ChangeLimits;
}

/**
 * Fails with a `TimeoutError` if the change may have been made all the same. If every try was refused, or
 * never went out, it fails with the reason of the last.
 */
async function tryChange<Response>(
  send: (abort?: AbortSignal) => Promise<Response>,
  { timeLimit, mayRepeat = () => true }: ChangeLimits,
  isWorthRetrying: (error: unknown) => boolean,
): Promise<Response> {
  let isInDoubt = false;
  let refusal: unknown;
  async function attempt(abort?: AbortSignal) {
    const wasInDoubt = isInDoubt;
    isInDoubt = true;
    try {
      return await send(abort);
    } catch (error) {
      if (!isAnswerLost(error)) {
        isInDoubt = wasInDoubt;
        refusal = error;
      }
      throw error;
    }
  }

  // The clock counts as well: on a phone that slept, the time is over before any timer has run.
  const end = Date.now() + (timeLimit ?? Infinity);
  const retriesMax = timeLimit === undefined ? GRPC_RETRY_OPTIONS.retriesMax : Infinity;
  const tryAll = (abort?: AbortSignal) =>
    retry(
      () => attempt(abort),
      { ...GRPC_RETRY_OPTIONS, retriesMax },
      (error) => Date.now() < end && mayRepeat(isInDoubt) && isWorthRetrying(error),
    );
  try {
    return await (timeLimit === undefined ? tryAll() : withTimeLimit(timeLimit, tryAll));
  } catch {
    throw isInDoubt ? new TimeoutError('Timed out') : refusal;
  }
}

export class GrpcFrontendClient extends MobileFrontendServiceClient {
  private readonly authenticated: RpcOptions;
  private readonly anonymous: RpcOptions = { interceptors: [new GrpcBreadcrumbInterceptor()] };

  constructor(
    private readonly transport: RpcTransport,
    getToken: TokenSource,
  ) {
    super(transport);
    this.authenticated = { interceptors: [new GrpcBreadcrumbInterceptor(getToken)] };
  }

  /** Calls one of this client's own methods, again if need be. */
  callGrpc<Request extends object, Response extends object>(
    request: Request,
    method: UnaryMethod<Request, Response>,
    { anonymous = false, change }: CallOptions = {},
  ): Promise<Response> {
    const options = anonymous ? this.anonymous : this.authenticated;
    const send = async (abort?: AbortSignal) =>
      (await method.call(this, request, { ...options, abort })).response;
    const user = getUserNumber();
    const isWorthRetrying = (error: unknown) => user === getUserNumber() && mayPass(error);
    return change
      ? tryChange(send, change, isWorthRetrying)
      : retry(send, GRPC_RETRY_OPTIONS, isWorthRetrying);
  }

  callGrpcByMethod<Request extends object, Response extends object>(
    methodInfo: MethodInfo<Request, Response>,
    request: Request,
    callOptions?: CallOptions,
  ): Promise<Response> {
    const method: UnaryMethod<Request, Response> = (input, options) =>
      stackIntercept(
        'unary',
        this.transport,
        methodInfo,
        this.transport.mergeOptions(options),
        input,
      );
    return this.callGrpc(request, method, callOptions);
  }
}
