import { useQueryClient } from '@tanstack/react-query';
import { emptyCallback } from '@/core/utilities';
import { appState } from '@/gen3/state/appState';
import { insightListSelector, insightsStateActionsSelector } from '@/gen3/state/selectors';
import type { Dispatch } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { ARRIVAL_TIME } from '@/shell/services/navigation';
import { useDismissDispatch } from '@/trait-client/gen3';
import { renewInsights } from './renewInsights';

/** Outlasts a double tap, whose second half would dismiss the insight that comes next. */
const shortestWait = () => new Promise((resolve) => setTimeout(resolve, ARRIVAL_TIME));

/** Takes an insight away for good, and brings the next that the service holds. */
export function useDismissInsight() {
  const queryClient = useQueryClient();
  const { mutateAsync } = useDismissDispatch({
    onSuccess(_answer, { dispatchId }) {
      // Removed here, since `InsightsProvider` ignores an empty answer and would keep the last one.
      const state = appState.getState();
      insightsStateActionsSelector(state).updateInsightList(
        insightListSelector(state).filter((insight) => insight.dispatchId !== dispatchId),
      );
      void renewInsights(queryClient);
    },
  });

  return useBusyAction(({ siteId, dispatchId }: Dispatch) =>
    Promise.all([mutateAsync({ siteId, dispatchId }).catch(emptyCallback), shortestWait()]),
  );
}
