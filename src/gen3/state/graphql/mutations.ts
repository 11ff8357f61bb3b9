/*
 * Sends GraphQL mutations through React Query, with `appApiFetcher` as the transport. The plain
 * hook adds only the sending. The optimistic one writes the expected data to the cache before the
 * request, passes a rollback function on to the error handler, and invalidates the related queries
 * once the outcome is known.
 */
import {
  type QueryKey,
  type Updater,
  type UseMutationOptions,
  useMutation,
  useQueryClient,
} from '@tanstack/react-query';
import type { Document } from '@/shell/graphql/gql';
import { appApiFetcher } from './appApiFetcher';

export type GraphQLMutationOptions<Result, Variables> = Omit<
  UseMutationOptions<Result, Error, Variables>,
  'mutationFn'
>;

interface GraphQLMutation<Result, Variables> {
  document: Document<Result, Variables>;
  mutationOptions?: GraphQLMutationOptions<Result, Variables>;
}

export const useGraphQLMutation = <Result, Variables>({
  document,
  mutationOptions,
}: GraphQLMutation<Result, Variables>) =>
  useMutation({
    ...mutationOptions,
    mutationFn: (variables: Variables) => appApiFetcher(document, variables),
  });

/** Shows the expected data at once, and takes it back when the mutation fails. */
export function useOptimisticGraphQLMutation<Result, Variables, Data>({
  document,
  mutationOptions,
  optimisticQueryKey: queryKey,
  optimisticUpdate,
  queriesToRefreshKey,
}: GraphQLMutation<Result, Variables> & {
  /** The query's whole key, its document and variables included. */
  optimisticQueryKey: QueryKey;
  optimisticUpdate: Updater<Data | undefined, Data | undefined>;
  queriesToRefreshKey: QueryKey;
}) {
  const queryClient = useQueryClient();
  return useMutation<Result, Error, Variables, () => void>({
    ...mutationOptions,
    mutationFn: (variables) => appApiFetcher(document, variables),
    // Stands after the spread, as do `onError` and `onSettled`, so handlers of these names in
    // `mutationOptions` are replaced and don't run.
    onMutate: async () => {
      // Must come first: a fetch already under way could otherwise finish later and overwrite the
      // optimistic data with the old.
      await queryClient.cancelQueries({ queryKey });
      const before = queryClient.getQueryData<Data>(queryKey);
      queryClient.setQueryData<Data>(queryKey, optimisticUpdate);
      // `setQueryData` ignores `undefined`, so an entry that had no data is reset.
      return before === undefined
        ? () => queryClient.resetQueries({ queryKey, exact: true })
        : () => queryClient.setQueryData<Data>(queryKey, before);
    },
    onError: (error, _variables, rollBack) => {
      console.error('Rolling back to previous state per error:', error);
      // There is no rollback function if `onMutate` itself failed before returning one.
      rollBack?.();
    },
    // Returning the promise keeps the mutation pending until the active queries under this key
    // prefix have been fetched again.
    onSettled: () => queryClient.invalidateQueries({ queryKey: queriesToRefreshKey }),
  });
}
