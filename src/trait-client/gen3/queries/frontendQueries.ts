/*
 * Wraps the calls of the mobile frontend service in React Query hooks, so that a component names
 * neither a method nor a query key. A read passes its key, its service method and a freshly built
 * request to useCallGrpcQuery; a write goes through useCallGrpcMutation, which gets its request
 * only when the mutation is run. The module-level keys tie the two sides together: both preference
 * mutations invalidate the key under which the preferences are read. Callers' options are spread
 * over the defaults, except where a hook puts its own value last.
 */
import type { PartialMessage } from '@protobuf-ts/runtime';
import { useQueryClient } from '@tanstack/react-query';
import {
  type DismissDispatchRequest,
  type DismissDispatchResponse,
  GetDispatchTypeDescriptionsAndPreferencesRequest,
  type GetDispatchTypeDescriptionsAndPreferencesResponse,
  GetSitesForUserRequest,
  type GetSitesForUserResponse,
  GetUsersForSiteRequest,
  type GetUsersForSiteResponse,
  ListDispatchesRequest,
  type ListDispatchesResponse,
  type ResetUserNotificationPreferenceRequest,
  type ResetUserNotificationPreferenceResponse,
  type UpdateUserNotificationPreferenceRequest,
  type UpdateUserNotificationPreferenceResponse,
} from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import { MobileFrontendServiceMethods as methods } from '../methods';
import {
  type GrpcMutationOptions,
  type GrpcQueryOptions,
  useCallGrpcMutation,
  useCallGrpcQuery,
  usePrefetchCallGrpcQuery,
} from './callGrpc';

const sitesQueryKey = ['user', 'sites'];
export const siteUsersQueryKey = ['site', 'users'];
/**
 * Shared by the preferences query and useRenewedPreferences; if the two used different keys, a
 * change would leave the old preferences on the screen.
 */
const preferencesQueryKey = ['dispatchType', 'descriptions', 'preferences'];
/** Invalidating this key renews the dispatches of every site. */
export const listDispatchesQueryKey = ['dispatches', 'onboardingInsights'];

/**
 * Partial, because each hook supplies its own queryKey. A queryKey in the options would win, as
 * they are spread after it.
 */
type QueryOptions<Response> = Partial<GrpcQueryOptions<Response>>;

export const useGetSitesForUser = (options?: QueryOptions<GetSitesForUserResponse>) =>
  useCallGrpcQuery({
    queryOptions: { queryKey: sitesQueryKey, ...options },
    method: methods.GetSitesForUser,
    request: GetSitesForUserRequest.create(),
  });

/**
 * This hook doesn't look at siteId itself; a caller that has none yet can hold the query back with
 * enabled in the options.
 */
export const useGetUsersForSite = (
  request: PartialMessage<GetUsersForSiteRequest>,
  options?: QueryOptions<GetUsersForSiteResponse>,
) =>
  useCallGrpcQuery({
    queryOptions: { queryKey: siteUsersQueryKey, ...options },
    method: methods.GetUsersForSite,
    request: GetUsersForSiteRequest.create(request),
  });

/**
 * Uses the same key, method and request shape as useGetUsersForSite, so that the later query can
 * find what was fetched here. The request may still be undefined: an empty one is then built, and
 * prefetchCondition is false, as it also is for an empty siteId.
 */
export const usePrefetchGetUsersForSite = (
  request?: PartialMessage<GetUsersForSiteRequest>,
  options?: QueryOptions<GetUsersForSiteResponse>,
) =>
  usePrefetchCallGrpcQuery({
    queryOptions: { queryKey: siteUsersQueryKey, ...options },
    method: methods.GetUsersForSite,
    request: GetUsersForSiteRequest.create(request ?? {}),
    prefetchCondition: Boolean(request?.siteId),
  });

/**
 * Waits until the request has a siteId. Since enabled stands after the spread, a caller's own
 * enabled has no effect here.
 */
export const useListDispatches = (
  request: PartialMessage<ListDispatchesRequest>,
  options?: QueryOptions<ListDispatchesResponse>,
) =>
  useCallGrpcQuery({
    queryOptions: {
      queryKey: listDispatchesQueryKey,
      ...options,
      enabled: Boolean(request.siteId),
    },
    method: methods.ListDispatches,
    request: ListDispatchesRequest.create(request),
  });

export const useGetDispatchTypeDescriptionsAndPreferences = (
  options?: QueryOptions<GetDispatchTypeDescriptionsAndPreferencesResponse>,
) =>
  useCallGrpcQuery({
    queryOptions: { queryKey: preferencesQueryKey, ...options },
    method: methods.GetDispatchTypeDescriptionsAndPreferences,
    request: GetDispatchTypeDescriptionsAndPreferencesRequest.create(),
  });

/** Loads the preferences again, so that the screen shows what the service holds even after a failure. */
function useRenewedPreferences() {
  const queryClient = useQueryClient();
  // The promise is returned because React Query awaits what onSettled returns, which keeps the
  // mutation pending until the active preferences queries have been fetched again.
  return () => queryClient.invalidateQueries({ queryKey: preferencesQueryKey });
}

/**
 * onSettled comes after the spread and so replaces a caller's own; onSuccess and onError are kept.
 * useRenewedPreferences is itself a hook and has to run on each render, not inside a callback.
 */
export const useUpdateUserNotificationPreference = (
  options?: GrpcMutationOptions<
    UpdateUserNotificationPreferenceResponse,
    UpdateUserNotificationPreferenceRequest
  >,
) =>
  useCallGrpcMutation({
    mutationOptions: { ...options, onSettled: useRenewedPreferences() },
    method: methods.UpdateUserNotificationPreference,
  });

export const useResetUserNotificationPreference = (
  options?: GrpcMutationOptions<
    ResetUserNotificationPreferenceResponse,
    ResetUserNotificationPreferenceRequest
  >,
) =>
  useCallGrpcMutation({
    mutationOptions: { ...options, onSettled: useRenewedPreferences() },
    method: methods.ResetUserNotificationPreference,
  });

/**
 * Renews no query by itself; a caller can invalidate listDispatchesQueryKey once the dismissal has
 * gone through.
 */
export const useDismissDispatch = (
  options?: GrpcMutationOptions<DismissDispatchResponse, DismissDispatchRequest>,
) => useCallGrpcMutation({ mutationOptions: options, method: methods.DismissDispatch });
