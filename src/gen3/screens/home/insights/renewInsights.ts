import type { QueryClient } from '@tanstack/react-query';
import { listDispatchesQueryKey } from '@/trait-client/gen3';

/** Cancels a fetch under way first: the new one would join it, and get an answer from before the change. */
export async function renewInsights(queryClient: QueryClient): Promise<void> {
  const lists = { queryKey: listDispatchesQueryKey };
  await queryClient.cancelQueries(lists);
  await queryClient.invalidateQueries(lists);
}
