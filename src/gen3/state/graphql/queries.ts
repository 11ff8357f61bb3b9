/*
 * Reads GraphQL documents through React Query and tells of each failure once. Both hooks build
 * their options with the same function, so a prefetch and a later query with equal input meet in
 * one cache entry. A failed result reaches an effect, which reports it and opens a sheet unless
 * the error object is already in the sets that the screens share.
 */
import {
  type QueryKey,
  type UseQueryOptions,
  useQuery,
  useQueryClient,
} from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import { SentryService } from '@/core/crashReports';
import type { Document } from '@/shell/graphql/gql';
import { openSheet } from '@/shell/sheets';
import { appApiFetcher } from './appApiFetcher';

export type GraphQLQueryOptions<Result> = Omit<UseQueryOptions<Result>, 'queryFn'>;

interface GraphQLQuery<Result, Variables> {
  document: Document<Result, Variables>;
  queryOptions: GraphQLQueryOptions<Result>;
  variables?: Variables;
}

/**
 * The document and variables end the key, so other variables get another entry, while the caller's
 * shorter key still matches them all as a prefix.
 */
const createQuery = <Result, Variables>({
  document,
  queryOptions,
  variables,
}: GraphQLQuery<Result, Variables>) => ({
  ...queryOptions,
  queryKey: [...queryOptions.queryKey, { document, ...variables }] as QueryKey,
  queryFn: () => appApiFetcher(document, variables),
});

/** Failures already reported or shown. Screens that share a query share its failure. */
const reported = new WeakSet<Error>();
/**
 * Separate from `reported`, so that a screen without the sheet can report an error first and
 * another screen can still show it.
 */
const shown = new WeakSet<Error>();

export function useGraphQLQuery<Result, Variables>({
  showGenericErrorSheetOnError = true,
  ...query
}: GraphQLQuery<Result, Variables> & { showGenericErrorSheetOnError?: boolean }) {
  const queryClient = useQueryClient();
  const options = createQuery(query);
  const result = useQuery(options);

  // As an effect event it sees the latest key and sheet setting, yet a change of these doesn't run
  // the effect again. Only another error object does.
  const tell = useEffectEvent((error: Error) => {
    if (!reported.has(error)) {
      reported.add(error);
      const state = queryClient.getQueryState(options.queryKey);
      SentryService.captureExceptionWithScope(new Error(error.message), { ...state });
    }
    if (showGenericErrorSheetOnError && !shown.has(error)) {
      shown.add(error);
      openSheet('GenericError');
    }
  });
  // A failure from before the screen was mounted, such as a prefetch's, isn't reported: the request
  // is sent again.
  const failure = result.isFetchedAfterMount ? result.error : null;
  useEffect(() => {
    if (failure) tell(failure);
  }, [failure]);

  return result;
}

/** Fills the cache entry that the matching query will read. */
export function usePrefetchGraphQLQuery<Result, Variables>({
  prefetchCondition = true,
  ...query
}: GraphQLQuery<Result, Variables> & { prefetchCondition?: boolean }): void {
  const queryClient = useQueryClient();
  const prefetch = useEffectEvent(() => void queryClient.prefetchQuery(createQuery(query)));
  // Runs on mounting and when the condition changes, but not when only the variables do.
  useEffect(() => {
    if (prefetchCondition) prefetch();
  }, [prefetchCondition]);
}
