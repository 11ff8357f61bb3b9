import type { QueryClient } from '@tanstack/react-query';
import { listDispatchesQueryKey } from '@/trait-client/gen3';

/**
 * Cancels a fetch that is under way, since its answer may be from before the change.
 * `invalidateQueries` does so only if the query already has data: it would join the first fetch.
 */
export async function renewInsights(queryClient: QueryClient): Promise<void> {
  const lists = { queryKey: listDispatchesQueryKey };
  await queryClient.cancelQueries(lists);
  await queryClient.invalidateQueries(lists);
}
