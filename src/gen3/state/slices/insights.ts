/*
 * Keeps the list of insights, which an update replaces as a whole and a reset, registered with
 * those of the other slices, empties.
 */
import type { Dispatch } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import { stateResetFunctions, type Update } from './slice';

/**
 * One array for the start and for each reset, so resetting an empty list leaves its identity
 * unchanged.
 */
const NO_INSIGHTS: Dispatch[] = [];

export interface InsightsSlice {
  /** Of the current site. */
  insights: Dispatch[];
  updateInsightList(insights: Dispatch[]): void;
  resetAllInsights(): void;
}

export function createInsightsSlice(set: Update<{ insightsState: InsightsSlice }>): InsightsSlice {
  const updateInsightList = (insights: Dispatch[]) =>
    set(({ insightsState }) => {
      insightsState.insights = insights;
    });
  const resetAllInsights = () => updateInsightList(NO_INSIGHTS);
  stateResetFunctions.add(resetAllInsights);

  return { insights: NO_INSIGHTS, updateInsightList, resetAllInsights };
}
