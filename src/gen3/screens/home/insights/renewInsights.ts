import type { QueryClient } from '@tanstack/react-query';
import { listDispatchesQueryKey } from '@/trait-client';

/** A fetch that is under way would be joined, and was asked before the insights changed. */
export async function renewInsights(queryClient: QueryClient): Promise<void> {
  const lists = { queryKey: listDispatchesQueryKey };
  await queryClient.cancelQueries(lists);
  await queryClient.invalidateQueries(lists);
}
