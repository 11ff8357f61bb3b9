import { GrpcWebFetchTransport } from '@protobuf-ts/grpcweb-transport';
import {
  RpcError,
  type RpcOptions,
  type RpcTransport,
  type UnaryCall,
} from '@protobuf-ts/runtime-rpc';
import { fetch as streamingFetch } from 'expo/fetch';
import { hostAddress } from '@/platform/environment';

/** One of the service client's own methods. */
export type UnaryMethod<Request extends object, Response extends object> = (
  request: Request,
  options?: RpcOptions,
) => UnaryCall<Request, Response>;

/** Answers with what goes into the `authorization` metadata. */
export type TokenSource = () => Promise<string | null | undefined>;

export const NO_TOKEN = 'No token';

// Without this the transport would report a lost connection as an internal error, which isn't tried
// again. "Unavailable" would say that the service took no request, but this one may have been
// carried out.
const fetchOrTimeOut: typeof fetch = async (address, init) => {
  try {
    return (await (streamingFetch as unknown as typeof fetch)(address, init)) as Response;
  } catch (error) {
    throw new RpcError(error instanceof Error ? error.message : String(error), 'DEADLINE_EXCEEDED');
  }
};

export const createTransport = (host?: string): RpcTransport =>
  new GrpcWebFetchTransport({
    baseUrl: hostAddress(host),
    format: 'binary',
    fetch: fetchOrTimeOut,
  });
