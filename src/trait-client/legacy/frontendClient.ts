import { MobileFrontendServiceClient } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend.client';
import { currentEnv } from '@/platform/environment';
import { getAccessToken } from '@/shell/services/accessToken';
import { GrpcError, toGrpcError } from '../shared/grpcStatus';
import { createTransport, NO_TOKEN, type UnaryMethod } from '../shared/transport';

export class GrpcFrontendClient extends MobileFrontendServiceClient {
  async getAuthenticatedRpcOptions() {
    const authorization = await getAccessToken();
    if (!authorization) throw new Error(NO_TOKEN);
    return { meta: { authorization } };
  }

  /** Calls one of this client's own methods, once. */
  async callGrpc<Request extends object, Response extends object>(
    request: Request,
    method: UnaryMethod<Request, Response>,
  ): Promise<Response> {
    const options = await this.getAuthenticatedRpcOptions();
    try {
      return (await method.call(this, request, options)).response;
    } catch (reason) {
      const error = toGrpcError(reason);
      if (error instanceof GrpcError) console.error('GRPC status code', error.code);
      throw error;
    }
  }
}

export const createClient = () =>
  new GrpcFrontendClient(createTransport(currentEnv.MOBILE_FRONTEND_HOST));
