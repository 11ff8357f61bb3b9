import { RpcError } from '@protobuf-ts/runtime-rpc';
import { TimeoutError } from '@/core/utilities/waiting';

export enum GrpcStatusCode {
  /** Of a call that is on its way. */
  PENDING_REQUEST = -1,
  OK = 0,
  CANCELLED = 1,
  UNKNOWN = 2,
  INVALID_ARGUMENT = 3,
  DEADLINE_EXCEEDED = 4,
  NOT_FOUND = 5,
  ALREADY_EXISTS = 6,
  PERMISSION_DENIED = 7,
  RESOURCE_EXHAUSTED = 8,
  FAILED_PRECONDITION = 9,
  ABORTED = 10,
  OUT_OF_RANGE = 11,
  UNIMPLEMENTED = 12,
  INTERNAL = 13,
  UNAVAILABLE = 14,
  DATA_LOSS = 15,
  UNAUTHENTICATED = 16,
}

export class GrpcError extends Error {
  override name = 'GrpcError';

  constructor(
    message: string,
    readonly code: GrpcStatusCode,
  ) {
    super(message);
  }
}

/** Whether a call failed for want of an answer, so that the service may have carried it out. */
export const isAnswerLost = (error: unknown): boolean =>
  error instanceof TimeoutError ||
  (error instanceof GrpcError && error.code === GrpcStatusCode.DEADLINE_EXCEEDED);

/** Details travel percent-encoded. */
function decodeDetail(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** The transport's error with its status as a number; any other error as it is. */
export const toGrpcError = (error: unknown): unknown =>
  error instanceof RpcError
    ? new GrpcError(
        decodeDetail(error.message),
        GrpcStatusCode[error.code as keyof typeof GrpcStatusCode] ?? GrpcStatusCode.UNKNOWN,
      )
    : error;
