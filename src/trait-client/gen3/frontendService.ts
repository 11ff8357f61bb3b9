/*
 * Gives the rest of the app one shared client of the mobile-frontend service. Setup has to come
 * first; after that each request method passes its request, and a function that picks the client's
 * method, to one private helper, which fetches the client and leaves the sending and retrying to
 * callGrpc.
 */
import type {
  AblyTokenResponse,
  GetKindraHistoryRequest,
  GetResourceRequest,
  MultiResourceSubscribeRequest,
  MultiResourceUnsubscribeRequest,
  SendMessagesRequest,
  SubscribeAndGetTraitsRequest,
} from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import { createTransport, type TokenSource, type UnaryMethod } from '../shared/transport';
import { type CallOptions, GrpcFrontendClient } from './frontendClient';
import { LoggingService } from './loggingService';

/** Holds the client of the mobile-frontend service, one for the process. */
class FrontendService {
  private client?: GrpcFrontendClient;

  /** The first host and token source stay. */
  setup(host: string | undefined, getToken: TokenSource): void {
    // The right side runs only while there is no client, so a later setup creates no second
    // transport.
    this.client ??= new GrpcFrontendClient(createTransport(host), getToken);
  }

  isInitialized(): boolean {
    return Boolean(this.client);
  }

  getClient(): GrpcFrontendClient {
    if (this.client) return this.client;
    // A call before setup is reported as well as thrown, so it can be noticed even where the
    // caller swallows the error.
    const message = 'GrpcFrontendService: getClient called before init';
    const error = new Error(message);
    LoggingService.logError({ error, message, shouldRaiseError: true });
    throw error;
  }

  private async call<Request extends object, Response extends object>(
    request: Request,
    choose: (client: GrpcFrontendClient) => UnaryMethod<Request, Response>,
    options?: CallOptions,
  ): Promise<Response> {
    // Inside an async method a throw from getClient becomes a rejected promise, so callers have
    // one kind of failure to handle. The picked method comes unbound; callGrpc binds it to the
    // client again.
    const client = this.getClient();
    return client.callGrpc(request, choose(client), options);
  }

  getAblyToken(deviceId: string): Promise<AblyTokenResponse> {
    return this.call({ deviceId }, (client) => client.ablyToken);
  }

  multiSubscribe(request: MultiResourceSubscribeRequest) {
    return this.call(request, (client) => client.multiResourceSubscribe);
  }

  subscribeAndGetTraits(request: SubscribeAndGetTraitsRequest) {
    return this.call(request, (client) => client.subscribeAndGetTraits);
  }

  multiUnsubscribe(request: MultiResourceUnsubscribeRequest) {
    return this.call(request, (client) => client.multiResourceUnsubscribe);
  }

  sendTraitMessages(request: SendMessagesRequest, options?: CallOptions) {
    return this.call(request, (client) => client.sendMessages, options);
  }

  getResource(request: GetResourceRequest) {
    return this.call(request, (client) => client.getResource);
  }

  getKindraHistory(request: GetKindraHistoryRequest) {
    return this.call(request, (client) => client.getKindraHistory);
  }
}

export const GrpcFrontendService = new FrontendService();
