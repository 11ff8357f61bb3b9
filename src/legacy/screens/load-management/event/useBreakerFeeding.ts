import { useEffect, useEffectEvent } from 'react';
import { getPanelBreakerFeeding } from '@/legacy/api/operations/getPanelBreakerFeeding';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { specificPanelMainBreakerFeedingSelector, specificPanelSelector } from '@/store/selectors';

/** The rating of the panel's main breaker in amps, asked for once when the store lacks it. */
export function useBreakerFeeding(panelId: string): number | undefined {
  const dispatch = useAppDispatch();
  const amps = useAppSelector(specificPanelMainBreakerFeedingSelector(panelId)) ?? undefined;
  // The store drops an answer about a panel that it doesn't know: before the home has loaded, or if
  // the panel belongs to another home.
  const isOfThisHome = useAppSelector((state) => Boolean(specificPanelSelector(panelId)(state)));

  const askIfMissing = useEffectEvent((id: string) => {
    if (amps === undefined) getPanelBreakerFeeding({ panelId: id }, dispatch);
  });
  useEffect(() => {
    if (isOfThisHome) askIfMissing(panelId);
  }, [panelId, isOfThisHome]);

  return amps;
}
