import { useQueryClient } from '@tanstack/react-query';
import { appState } from '@/gen3/state/appState';
import { insightListSelector, insightsStateActionsSelector } from '@/gen3/state/selectors';
import type { Dispatch } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { ARRIVAL_TIME } from '@/shell/services/navigation';
import { openSheet } from '@/shell/sheets';
import { getUserNumber } from '@/shell/signOut';
import { useDismissDispatch } from '@/trait-client';
import { renewInsights } from './renewInsights';

/** Outlasts a double tap, whose second half would dismiss the insight that comes next. */
const shortestWait = () => new Promise((resolve) => setTimeout(resolve, ARRIVAL_TIME));

/** Takes an insight away for good, and brings the next that the service holds. */
export function useDismissInsight() {
  const queryClient = useQueryClient();
  // Without a network it fails, and isn't kept for later.
  const { mutateAsync } = useDismissDispatch({ networkMode: 'always' });

  return useBusyAction(async ({ siteId, dispatchId }: Dispatch) => {
    const user = getUserNumber();
    const [isDismissed] = await Promise.all([
      mutateAsync({ siteId, dispatchId }).then(
        () => true,
        () => false,
      ),
      shortestWait(),
    ]);
    if (user !== getUserNumber()) return;
    if (!isDismissed) return openSheet('ErrorSheet');

    // The last one too: an answer without insights would leave it where it is.
    const state = appState.getState();
    insightsStateActionsSelector(state).updateInsightList(
      insightListSelector(state).filter((insight) => insight.dispatchId !== dispatchId),
    );
    void renewInsights(queryClient);
  });
}
