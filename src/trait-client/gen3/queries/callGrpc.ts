import type { MethodInfo } from '@protobuf-ts/runtime-rpc';
import {
  type QueryKey,
  type UseMutationOptions,
  type UseQueryOptions,
  useMutation,
  useQuery,
  useQueryClient,
} from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import { REQUEST_TIME_LIMIT } from '@/core/constants';
import { useFeatureFlagContext } from '@/core/featureFlags';
import { untilSignOut } from '@/shell/signOut';
import type { CallOptions } from '../frontendClient';
import { GrpcFrontendService } from '../frontendService';
import { getNextQuestionDelay, isRefusal } from '../nextQuestion';
import { useTraitServiceContext } from '../provider';

/** One call of the mobile-frontend service, by its entry in `MobileFrontendServiceMethods`. */
export async function callGrpc<Request extends object, Response extends object>(
  methodInfo: MethodInfo<Request, Response>,
  request: Request,
  options?: CallOptions,
): Promise<Response> {
  if (GrpcFrontendService.isInitialized()) {
    return GrpcFrontendService.getClient().callGrpcByMethod(methodInfo, request, options);
  }
  throw new Error('[GrpcFrontendService] Tried to call gRPC with not initialized service');
}

/**
 * A call that changes something. It is tried only for as long as a user waits to learn of a
 * failure, and its outcome is dropped once that user has signed out.
 */
export const callGrpcForChange = <Request extends object, Response extends object>(
  methodInfo: MethodInfo<Request, Response>,
  request: Request,
): Promise<Response> =>
  untilSignOut(callGrpc(methodInfo, request, { change: { timeLimit: REQUEST_TIME_LIMIT } }));

/**
 * A call that sends an e-mail. It is tried again only if no e-mail can have gone out, or the
 * recipient might get two.
 */
export const callGrpcOnce = <Request extends object, Response extends object>(
  methodInfo: MethodInfo<Request, Response>,
  request: Request,
): Promise<Response> =>
  untilSignOut(callGrpc(methodInfo, request, { change: { mayRepeat: (isInDoubt) => !isInDoubt } }));

function useIsServiceAvailable(): boolean {
  const { GEN3_ACCESS_ENABLED } = useFeatureFlagContext();
  const { isGrpcFrontendServiceInitialized } = useTraitServiceContext();
  return GEN3_ACCESS_ENABLED && isGrpcFrontendServiceInitialized;
}

export type GrpcQueryOptions<Response> = Omit<
  UseQueryOptions<Response, Error, Response>,
  'queryFn'
>;

interface GrpcQuery<Request extends object, Response extends object> {
  queryOptions: GrpcQueryOptions<Response>;
  method: MethodInfo<Request, Response>;
  request: Request;
}

const createQuery = <Request extends object, Response extends object>({
  queryOptions,
  method,
  request,
}: GrpcQuery<Request, Response>) => ({
  ...queryOptions,
  queryKey: [...queryOptions.queryKey, { request }] as QueryKey,
  queryFn: () => callGrpc(method, request),
});

const QUICK_RETRIES = 3;

/**
 * Equal requests under one key share an entry of the query cache. A request that fails is repeated
 * until there is an answer to show: on a phone nothing else repeats it while the app is in front.
 */
export function useCallGrpcQuery<Request extends object, Response extends object>(
  query: GrpcQuery<Request, Response>,
) {
  const isAvailable = useIsServiceAvailable();
  const enabled = isAvailable && query.queryOptions.enabled !== false;
  return useQuery({
    refetchInterval: ({ state: { status, data, error, errorUpdateCount } }) =>
      status === 'error' && !data && getNextQuestionDelay(error, errorUpdateCount),
    retry: (failures, error) => failures < QUICK_RETRIES && !isRefusal(error),
    ...createQuery(query),
    enabled,
  });
}

/** Fills the cache entry that the matching query will read. */
export function usePrefetchCallGrpcQuery<Request extends object, Response extends object>({
  prefetchCondition = true,
  ...query
}: GrpcQuery<Request, Response> & { prefetchCondition?: boolean }): void {
  const queryClient = useQueryClient();
  const canPrefetch = useIsServiceAvailable() && prefetchCondition;
  const prefetch = useEffectEvent(() => {
    const { enabled: _, ...options } = createQuery(query);
    queryClient.prefetchQuery(options);
  });
  useEffect(() => {
    if (canPrefetch) prefetch();
  }, [canPrefetch]);
}

export type GrpcMutationOptions<Response, Variables> = Omit<
  UseMutationOptions<Response, Error, Variables>,
  'mutationFn'
>;

export const useCallGrpcMutation = <Request extends object, Response extends object>({
  mutationOptions,
  method,
}: {
  mutationOptions?: GrpcMutationOptions<Response, Request>;
  method: MethodInfo<Request, Response>;
}) =>
  useMutation({
    ...mutationOptions,
    mutationFn: (request: Request) => callGrpcForChange(method, request),
  });
