import type { QueryClient } from '@tanstack/react-query';
import { listDispatchesQueryKey } from '@/trait-client/gen3';

/**
 * Cancels a fetch that is under way, since its answer may be from before the change. By itself,
 * `invalidateQueries` does so only if the query already has data; otherwise it joins the fetch.
 */
export async function renewInsights(queryClient: QueryClient): Promise<void> {
  const lists = { queryKey: listDispatchesQueryKey };
  await queryClient.cancelQueries(lists);
  await queryClient.invalidateQueries(lists);
}
