/*
 * Sends the app's unary gRPC calls, signs them, records their course and repeats those whose
 * failure may pass. `callGrpc` picks the signed or the anonymous options and hands an attempt to
 * `retry`. Each attempt goes through the interceptor anew, so it asks for a token again and leaves
 * its own breadcrumbs. A failure is rethrown unchanged by the interceptor, because `mayPass`
 * decides by its class, code or message whether another try makes sense.
 */
import {
  type MethodInfo,
  type NextUnaryFn,
  type RpcInterceptor,
  type RpcOptions,
  type RpcTransport,
  stackIntercept,
  UnaryCall,
} from '@protobuf-ts/runtime-rpc';
import { MobileFrontendServiceClient } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend.client';
import { RenewalFailed } from '@/shell/services/tokenRenewal';
import { getUserNumber } from '@/shell/signOut';
import { LoggingService } from './loggingService';
import { GrpcError, GrpcStatusCode } from './shared/grpcStatus';
import { retry } from './shared/retry';
import { sendCall } from './shared/sendCall';
import { NO_TOKEN, type TokenSource, type UnaryMethod } from './shared/transport';

/**
 * A `GrpcError` with any other code, `UNKNOWN` for instance, ends the call at once.
 */
export const RETRYABLE_GRPC_STATUS_CODE: readonly GrpcStatusCode[] = [
  GrpcStatusCode.DEADLINE_EXCEEDED,
  GrpcStatusCode.UNAVAILABLE,
];

/**
 * Limits for a call without a deadline. With one, `callGrpc` lifts `retriesMax` but keeps
 * `maxBackoff`.
 */
export const GRPC_RETRY_OPTIONS = { retriesMax: 10, maxBackoff: 5000 };

/**
 * A `GrpcError` is judged by its code alone. The missing token is a plain `Error`, recognised by
 * its text, so whoever throws it must use the `NO_TOKEN` constant itself.
 */
const mayPass = (error: unknown): boolean =>
  error instanceof GrpcError
    ? RETRYABLE_GRPC_STATUS_CODE.includes(error.code)
    : error instanceof RenewalFailed || (error instanceof Error && error.message === NO_TOKEN);

function leaveBreadcrumb(name: string, status: GrpcStatusCode, details: object): void {
  const message = `mobilefrontend/${name}`;
  // `details` comes last, so a `url` or `status_code` in it would replace the one set here.
  const data = { url: message, status_code: status, ...details };
  LoggingService.addBreadcrumb('http', 'grpc', String(status), message, data);
}

/**
 * Makes a copy, since the caller still needs the real token from the same response.
 */
const withoutToken = (response: object) =>
  'token' in response ? { ...response, token: '<REDACTED>' } : response;

/** What a message tells a device may be a secret, such as a Wi-Fi password: only its address is kept. */
const withoutContents = (request: object) =>
  'msgs' in request && Array.isArray(request.msgs)
    ? { msgs: request.msgs.map((message) => ({ ...message, msg: message.msg?.oneofKind })) }
    : request;

/** Signs each call, and leaves a trail of it. */
export class GrpcBreadcrumbInterceptor implements RpcInterceptor {
  /** Without a token source the calls are anonymous. */
  constructor(private readonly getToken?: TokenSource) {}

  /**
   * An interceptor must return its call at once, while the token takes time. So the call is built
   * from promises that settle when `run` does; if it fails, all four reject with the same error.
   */
  interceptUnary(
    next: NextUnaryFn,
    method: MethodInfo,
    request: object,
    options: RpcOptions,
  ): UnaryCall {
    // Started once and shared: the four `then` below read one outcome and send nothing again.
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
    // Left before the token is asked for, so even a call that fails for want of one leaves a
    // trace.
    leaveBreadcrumb(method.name, GrpcStatusCode.PENDING_REQUEST, {
      request: withoutContents(request),
    });
    // Without a source this is `undefined`; a source that rejects gives `null`, and its own error
    // is dropped in favour of `NO_TOKEN`.
    const token = await this.getToken?.().catch(() => null);
    // Thrown outside the `try`, so it isn't logged as an error here, and `mayPass` lets the call
    // be tried again.
    if (this.getToken && !token) throw new Error(NO_TOKEN);
    try {
      // The caller's signal goes to `sendCall` as the deadline, and the request gets the signal
      // that `sendCall` passes back. Its metadata wins over the caller's entries of the same name.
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
      // `UNKNOWN` is for the breadcrumb only: the error thrown below keeps its class, so a
      // `RenewalFailed` can still be retried.
      const code = error instanceof GrpcError ? error.code : GrpcStatusCode.UNKNOWN;
      leaveBreadcrumb(method.name, code, { error });
      const message = error instanceof Error ? error.message : String(error);
      LoggingService.logError({ error, message, shouldRaiseError: true });
      throw error;
    }
  }
}

export interface CallOptions {
  anonymous?: boolean;
  /** The call is tried until it is aborted, and no longer. */
  deadline?: AbortSignal;
  /** Asked before each further try. */
  mayRepeat?: () => boolean;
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
    { anonymous = false, deadline, mayRepeat = () => true }: CallOptions = {},
  ): Promise<Response> {
    // Spread into a new object, so that the deadline of one call doesn't end up in the options
    // shared by all. It covers all tries together, not each one.
    const options = { ...(anonymous ? this.anonymous : this.authenticated), abort: deadline };
    // Generated client methods read their transport from `this`, which is lost when a method is
    // passed as a value.
    const attempt = async () => (await method.call(this, request, options)).response;
    // Remembered before the first try: if the user changes meanwhile, the request isn't repeated
    // under the next one's name.
    const user = getUserNumber();
    const isWorthRetrying = (error: unknown) =>
      user === getUserNumber() && !deadline?.aborted && mayRepeat() && mayPass(error);
    // With a deadline, time is the limit instead of the count: 10 retries become `Infinity`, and
    // the wait between them stays capped at 5000.
    const limits = deadline ? { ...GRPC_RETRY_OPTIONS, retriesMax: Infinity } : GRPC_RETRY_OPTIONS;
    return retry(attempt, limits, isWorthRetrying);
  }

  /**
   * For a method known only by its description. `stackIntercept` runs the interceptors found in
   * the options, so such a call is signed, recorded and retried like the client's own.
   */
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
