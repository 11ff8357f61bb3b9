/*
 * Provides the signed-in user's email and the update of user details as hooks with their documents
 * filled in. Fetching and prefetching the email share one query builder, so by default they use
 * the same cache entry.
 */
import type {
  GetUserEmailQuery,
  UpdateUserMutation,
  UpdateUserMutationVariables,
} from '@/shell/graphql/generated/gen3';
import { GetUserEmailDocument, UpdateUserDocument } from './documents';
import { type GraphQLMutationOptions, useGraphQLMutation } from './mutations';
import { type GraphQLQueryOptions, useGraphQLQuery, usePrefetchGraphQLQuery } from './queries';

/**
 * The address doesn't become stale with time. After a change, the entry has to be invalidated or
 * rewritten for screens to show the new one.
 */
export const getUserEmailQueryOptions = { queryKey: ['user', 'email'], staleTime: Infinity };

type EmailOptions = Partial<GraphQLQueryOptions<GetUserEmailQuery>>;

/**
 * The caller's options come last and win, so a different `queryKey` leads to a separate cache
 * entry.
 */
const emailQuery = (options?: EmailOptions) => ({
  document: GetUserEmailDocument,
  queryOptions: { ...getUserEmailQueryOptions, ...options },
});

export const useGetUserEmail = (options?: EmailOptions) => useGraphQLQuery(emailQuery(options));

export const usePrefetchGetUserEmail = (options?: EmailOptions) =>
  usePrefetchGraphQLQuery(emailQuery(options));

export const useUpdateUser = (
  mutationOptions?: GraphQLMutationOptions<UpdateUserMutation, UpdateUserMutationVariables>,
) => useGraphQLMutation({ document: UpdateUserDocument, mutationOptions });
