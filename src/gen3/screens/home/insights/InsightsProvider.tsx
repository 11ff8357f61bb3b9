/*
 * Renders nothing and is mounted for its two effects, which copy the query's answer for the
 * current site into the app state. A change of site empties the stored list and invalidates the
 * dispatch queries; an answer with at least one dispatch then fills it.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useAppState } from '@/gen3/state/appState';
import { currentSiteIdSelector, insightsStateActionsSelector } from '@/gen3/state/selectors';
import { listDispatchesQueryKey, useListDispatches } from '@/trait-client/gen3';

const MOST_INSIGHTS = 5;

/** Keeps the current home's newest insights in the app state. */
export function InsightsProvider() {
  const queryClient = useQueryClient();
  const siteId = useAppState(currentSiteIdSelector);
  const { updateInsightList, resetAllInsights } = useAppState(insightsStateActionsSelector);
  const { data } = useListDispatches({
    siteId,
    limit: MOST_INSIGHTS,
    filter: { includeInsights: true, includeDismissed: false },
    order: { order: { oneofKind: 'timeDesc', timeDesc: true } },
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: another home must not show this one's insights.
  useEffect(() => {
    // Effects run in the order they are declared, so data that is already cached for the new site
    // is stored after this reset and survives it.
    resetAllInsights();
    void queryClient.invalidateQueries({ queryKey: listDispatchesQueryKey });
  }, [siteId, queryClient, resetAllInsights]);

  useEffect(() => {
    if (data?.dispatches.length) updateInsightList(data.dispatches);
  }, [data, updateInsightList]);

  return null;
}
