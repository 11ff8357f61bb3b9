/*
 * Offers the mobile-frontend calls as methods of one shared object. Each method names its request
 * and picks a client method, and `call` loads the client, then runs that method through
 * `callGrpc`, which adds the token. The client module is imported on first use, and one client
 * serves the calls after that.
 */
import type {
  GenerateTokenAndSyncZonesRequest,
  GetKindraHistoryRequest,
  GetResourceRequest,
  GetSitesForUserRequest,
  MultiSubscribeRequest,
  MultiUnsubscribeRequest,
  SendBreakerMapRequest,
  SendMessagesRequest,
  SyncZonesRequest,
} from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import { requireConnection } from '@/shell/connection';
import type { CallLimits } from '../shared/sendCall';
import type { UnaryMethod } from '../shared/transport';
import type { GrpcFrontendClient } from './frontendClient';

/** The service answers only after the mini-split maker's cloud has. */
const ZONE_SYNC: CallLimits = { timeLimit: 60_000 };

/** The legacy screens' calls of the mobile-frontend service. To try again is up to the caller. */
class FrontendService {
  private client?: GrpcFrontendClient;

  async getClient(): Promise<GrpcFrontendClient> {
    const { createClient } = await import('./frontendClient');
    // Nothing is awaited between the check and the assignment, so calls that overlap during the
    // import still end up with the same client.
    this.client ??= createClient();
    return this.client;
  }

  /**
   * Takes a function rather than a method because the client doesn't exist until it is loaded. The
   * chosen method is unbound, and `callGrpc` binds it to that same client.
   */
  private async call<Request extends object, Response extends object>(
    request: Request,
    choose: (client: GrpcFrontendClient) => UnaryMethod<Request, Response>,
    limits?: CallLimits,
  ): Promise<Response> {
    const client = await this.getClient();
    return client.callGrpc(request, choose(client), limits);
  }

  getAblyToken(deviceId: string) {
    return this.call({ deviceId }, (client) => client.ablyToken);
  }

  multiSubscribe(request: MultiSubscribeRequest) {
    return this.call(request, (client) => client.multiSubscribe);
  }

  multiUnsubscribe(request: MultiUnsubscribeRequest) {
    return this.call(request, (client) => client.multiUnsubscribe);
  }

  sendTraitMessages(request: SendMessagesRequest, deadline?: AbortSignal) {
    return this.call(request, (client) => client.sendMessages, { deadline });
  }

  getResource(request: GetResourceRequest) {
    return this.call(request, (client) => client.getResource);
  }

  getKindraHistory(request: GetKindraHistoryRequest) {
    return this.call(request, (client) => client.getKindraHistory);
  }

  async sendVelmarAuthCode(request: GenerateTokenAndSyncZonesRequest) {
    // Comes before the call, so a rejection here means that nothing is sent.
    await requireConnection();
    return this.call(request, (client) => client.generateTokenAndSyncZones, ZONE_SYNC);
  }

  async syncZones(request: SyncZonesRequest) {
    await requireConnection();
    return this.call(request, (client) => client.syncZones, ZONE_SYNC);
  }

  sendBreakerMapToUser(request: SendBreakerMapRequest) {
    return this.call(request, (client) => client.sendBreakerMap);
  }

  getSitesForUser(request: GetSitesForUserRequest) {
    return this.call(request, (client) => client.getSitesForUser);
  }
}

export const GrpcFrontendService = new FrontendService();
