import type { IncomingHttpHeaders } from 'node:http';
import type { World } from './world';

/**
 * One service that the app talks to. Every file in services/ exports one as `service`, and is served
 * from then on.
 */
export interface Service {
  /** The name by which a test sets its faults. */
  name: string;
  /** Handlers by "METHOD /path"; a path that ends in /* holds everything below it. */
  routes: Record<string, Handler>;
  /** How long an answer takes, in milliseconds. */
  delay?: number;
  /** The names by which a test can make this one call fail, and not the whole service. */
  operationsOf?: (call: Call) => string[];
  /** Forgets what it holds, for a fresh start of the world. */
  reset?: () => void;
  /** Web sockets by path. */
  sockets?: Record<string, (socket: Socket, query: URLSearchParams) => void>;
  /** Ends what a test wants to see broken off, such as open channels, and if asked their memory. */
  drop?: (fault?: { lose?: boolean }) => void;
}

/** What a service needs of a web socket. */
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
  /** What stands for the * of the route. */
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

/** The caller's mistake: answered with status 400 and this message. */
export class BadRequest extends Error {}
