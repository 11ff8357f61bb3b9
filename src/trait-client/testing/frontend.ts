import { type RpcOptions, type RpcTransport, UnaryCall } from '@protobuf-ts/runtime-rpc';
import type { TraitMessage } from '@/messages/io/wexo/traits/common/common';

// biome-ignore lint/suspicious/noExplicitAny: each method has its own request
type Handler = (request: any) => object | Promise<object>;

interface SentCall {
  name: string;
  // biome-ignore lint/suspicious/noExplicitAny: each method has its own request
  request: any;
  authorization?: unknown;
}

/** A mobile-frontend service in memory, in place of the transport. */
export const frontend = {
  calls: [] as SentCall[],
  /** Answers by method; a method without one answers with its empty response. */
  answers: {} as Record<string, Handler | undefined>,

  callsOf: (name: string) => frontend.calls.filter((call) => call.name === name),

  /** The trait messages that were sent, in order. */
  sentMessages: (): TraitMessage[] =>
    frontend.callsOf('SendMessages').flatMap(({ request }) => request.msgs),

  reset(): void {
    frontend.calls = [];
    frontend.answers = {
      AblyToken: () => ({ token: '{"issued":1}', channelName: 'phone-1' }),
    };
  },
};

const unary: RpcTransport['unary'] = (method, request, options) => {
  const answer = async () => {
    const { name } = method;
    frontend.calls.push({ name, request, authorization: options.meta?.authorization });
    return method.O.create((await frontend.answers[name]?.(request)) ?? {});
  };
  const response = answer();
  const end = response.then(() => ({}));
  const status = response.then(() => ({ code: 'OK', detail: '' }));
  return new UnaryCall(method, options.meta ?? {}, request, end, response, status, end);
};

const unsupported = () => {
  throw new Error('The app only makes unary calls');
};

export const createTransport = (): RpcTransport => ({
  unary,
  mergeOptions: (options) => ({ ...options }) as RpcOptions,
  serverStreaming: unsupported,
  clientStreaming: unsupported,
  duplex: unsupported,
});
