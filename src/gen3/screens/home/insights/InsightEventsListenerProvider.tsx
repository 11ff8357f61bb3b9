import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { appState } from '@/gen3/state/appState';
import { currentSiteIdSelector } from '@/gen3/state/selectors';
import { InsightDispatchType } from '@/messages/io/wexo/services/common_dispatch/common_dispatch';
import { listenToForegroundPush, type PushMessage } from '@/platform/push';
import { renewInsights } from './renewInsights';

/** The kinds of insight, by the names that a push message has for them. */
const INSIGHT_DISPATCH_TYPE_MAP = new Map<unknown, InsightDispatchType>(
  Object.entries(InsightDispatchType).flatMap(([name, type]) =>
    typeof type === 'number' ? [[`INSIGHT_DISPATCH_TYPE_${name}`, type] as const] : [],
  ),
);

/** Has the insights fetched again when a push message announces a new one for the current home. */
export function InsightEventsListenerProvider() {
  const queryClient = useQueryClient();

  useEffect(() => {
    /** A message that comes before the home is known waits here until it is. */
    let pending: PushMessage['data'];
    const judge = () => {
      const siteId = currentSiteIdSelector(appState.getState());
      if (!pending || !siteId) return;
      if (pending.siteId === siteId && INSIGHT_DISPATCH_TYPE_MAP.has(pending.dispatchType)) {
        void renewInsights(queryClient);
      }
      pending = undefined;
    };
    const stops = [
      appState.subscribe(judge),
      listenToForegroundPush(({ data }) => {
        pending = data ?? pending;
        judge();
      }),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  }, [queryClient]);

  return null;
}
