import type { IncomingHttpHeaders } from 'node:http';
import type { World } from './world';

/**
 * A service that the app talks to. The simulator finds and serves the `service` that each file in
 * services/ exports.
 */
export interface Service {
  /** The name by which a test sets its faults. */
  name: string;
  /** Handlers by "METHOD /path". A path that ends in /* stands for every path below it. */
  routes: Record<string, Handler>;
  /** How long an answer takes, in milliseconds. */
  delay?: number;
  /** The names by which a test can make a single call fail, and not the whole service. */
  operationsOf?: (call: Call) => string[];
  /** Clears the service's own state when the simulated world starts anew. */
  reset?: () => void;
  /** Web sockets by path. */
  sockets?: Record<string, (socket: Socket, query: URLSearchParams) => void>;
  /** Breaks off open connections. With `lose`, the service also forgets what phones have missed. */
  drop?: (fault?: { lose?: boolean }) => void;
}

/** The part of a web socket's interface that services use. */
export interface Socket {
  on: (event: 'message' | 'close', hear: (data: unknown) => void) => unknown;
  send: (text: string) => void;
  close: (code?: number) => void;
  terminate: () => void;
}

export type Handler = (request: Call, world: World) => Reply | Promise<Reply>;

export interface Call {
  method: string;
  path: string;
  /** The part of the path that the route's * stands for. */
  rest: string;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  body: Buffer;
  json: () => Record<string, unknown>;
}

export interface Reply {
  status?: number;
  headers?: Record<string, string>;
  /** Sent as JSON unless it is a text or bytes. */
  body?: unknown;
}

/** Thrown for a faulty request. The server answers with status 400 and this message. */
export class BadRequest extends Error {}
