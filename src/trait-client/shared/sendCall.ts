import { REQUEST_TIME_LIMIT } from '@/core/constants';
import { TimeoutError, withTimeLimit } from '@/core/utilities/waiting';
import { withTokenRenewal } from '@/shell/services/tokenRenewal';
import { GrpcError, GrpcStatusCode, toGrpcError } from './grpcStatus';

export interface CallLimits {
  /** Milliseconds to wait for the answer, for a call that takes longer than the usual 20 seconds. */
  timeLimit?: number;
  /** Once it is aborted, nothing more goes out. */
  deadline?: AbortSignal;
}

const isTokenRefused = (error: unknown) =>
  error instanceof GrpcError && error.code === GrpcStatusCode.UNAUTHENTICATED;

/** One call within its limits. A refused token is renewed once; an anonymous call has the empty one. */
export function sendCall<Outcome>(
  authorization: string,
  call: (meta: { authorization?: string }, abort: AbortSignal) => PromiseLike<Outcome>,
  { timeLimit = REQUEST_TIME_LIMIT, deadline }: CallLimits = {},
): Promise<Outcome> {
  const send = async (token: string) => {
    const signed = (abort: AbortSignal) => call(token ? { authorization: token } : {}, abort);
    try {
      return await withTimeLimit(timeLimit, signed, deadline);
    } catch (error) {
      if (!(error instanceof TimeoutError)) throw toGrpcError(error);
      throw new GrpcError(error.message, GrpcStatusCode.DEADLINE_EXCEEDED);
    }
  };
  return withTokenRenewal(authorization, send, isTokenRefused);
}
