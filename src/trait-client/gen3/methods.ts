/*
 * Builds a lookup of the service's method descriptions by method name, and types each entry with
 * the request and response of the matching client method.
 */
import type { MethodInfo, UnaryCall } from '@protobuf-ts/runtime-rpc';
import { MobileFrontendService } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import type { IMobileFrontendServiceClient as Client } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend.client';

type Methods = {
  /**
   * Capitalize turns a client name such as getSitesForUser into the key GetSitesForUser.
   */
  [Name in keyof Client as Capitalize<Name>]: Client[Name] extends (
    input: infer Request extends object,
    ...rest: never[]
  ) => UnaryCall<infer _, infer Response>
    ? MethodInfo<Request, Response>
    : never;
};

export const MobileFrontendServiceMethods = Object.fromEntries(
  MobileFrontendService.methods.map((method) => [method.name, method]),
) as Methods;
