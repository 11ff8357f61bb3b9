/*
 * Adds access tokens and error logging to the generated client of the mobile-frontend service. A
 * call first gets its token, then goes through `sendCall`, and the caller receives only the
 * response message.
 */
import { MobileFrontendServiceClient } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend.client';
import { currentEnv } from '@/platform/environment';
import { getAccessToken } from '@/shell/services/accessToken';
import { GrpcError } from '../shared/grpcStatus';
import { type CallLimits, sendCall } from '../shared/sendCall';
import { createTransport, NO_TOKEN, type UnaryMethod } from '../shared/transport';

export class GrpcFrontendClient extends MobileFrontendServiceClient {
  async getAuthenticatedRpcOptions() {
    const authorization = await getAccessToken();
    if (!authorization) throw new Error(NO_TOKEN);
    return { meta: { authorization } };
  }

  /** Calls one of this client's own methods, and again only if the token was refused. */
  async callGrpc<Request extends object, Response extends object>(
    request: Request,
    method: UnaryMethod<Request, Response>,
    limits?: CallLimits,
  ): Promise<Response> {
    const options = await this.getAuthenticatedRpcOptions();
    try {
      // The function can run a second time with other metadata, so it uses its own `meta` and not
      // `options`. The method arrives detached from its client, hence `method.call(this, ...)`.
      const { response } = await sendCall(
        options.meta.authorization,
        (meta, abort) => method.call(this, request, { meta, abort }),
        limits,
      );
      return response;
    } catch (error) {
      // Logging doesn't swallow the error: the caller still has to handle it.
      if (error instanceof GrpcError) console.error('GRPC status code', error.code);
      throw error;
    }
  }
}

export const createClient = () =>
  new GrpcFrontendClient(createTransport(currentEnv.MOBILE_FRONTEND_HOST));
