/*
 * Wraps replies in gRPC-Web frames and unwraps the message of a call. A failure is carried by the
 * trailer frame at the end of the body, which holds the gRPC status.
 */
import type { Reply } from '../service';

/** The status codes of gRPC that the services end with. */
export const STATUS = {
  OK: 0,
  INVALID_ARGUMENT: 3,
  NOT_FOUND: 5,
  ALREADY_EXISTS: 6,
  PERMISSION_DENIED: 7,
  FAILED_PRECONDITION: 9,
  UNIMPLEMENTED: 12,
  UNAUTHENTICATED: 16,
} as const;

export class GrpcFailure extends Error {
  constructor(
    readonly status: keyof typeof STATUS,
    message: string,
  ) {
    super(message);
  }
}

const TRAILER = 0x80;
/**
 * One byte of flags and four bytes of big-endian length.
 */
const HEAD = 5;

function frame(flags: number, data: Uint8Array): Buffer {
  const head = Buffer.alloc(HEAD);
  head.writeUInt8(flags);
  head.writeUInt32BE(data.length, 1);
  return Buffer.concat([head, data]);
}

/** The message in a unary call's body. */
export function readMessage(body: Buffer): Buffer {
  if (body.length < HEAD) throw new GrpcFailure('INVALID_ARGUMENT', 'The call has no message');
  // Bytes after the first message are ignored, and the result shares memory with `body`.
  return body.subarray(HEAD, HEAD + body.readUInt32BE(1));
}

const reply = (frames: Buffer[], status: keyof typeof STATUS, message = ''): Reply => {
  // Encoding keeps a line break in the message from starting another trailer line.
  const trailer = `grpc-status:${STATUS[status]}\r\ngrpc-message:${encodeURIComponent(message)}\r\n`;
  return {
    headers: { 'content-type': 'application/grpc-web+proto' },
    body: Buffer.concat([...frames, frame(TRAILER, Buffer.from(trailer))]),
  };
};

export const succeed = (message: Uint8Array): Reply => reply([frame(0, message)], 'OK');
export const fail = ({ status, message }: GrpcFailure): Reply => reply([], status, message);
