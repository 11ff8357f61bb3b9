import type { Dispatch } from '@reduxjs/toolkit';
import { useEffect, useEffectEvent } from 'react';
import { emptyCallback } from '@/core/utilities';
import { asDocument } from '@/shell/graphql/gql';
import { makeRequest } from '@/shell/graphql/request';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { addOrUpdatePanelData, type MultiPanelData } from '@/store/multiPanels';
import { specificPanelMainBreakerFeedingSelector, specificPanelSelector } from '@/store/selectors';

export const GET_PANEL_BREAKER_FEEDING = asDocument<
  { data: Pick<MultiPanelData, 'mainBreakerA'> | null },
  { panelId: string }
>(`
  query getPanel($panelId: ID!) {
    data: getPanel(panelId: $panelId) {
      mainBreakerA
    }
  }
`);

/** The request layer tells about a failure, and the figures keep their placeholders. */
export function getPanelBreakerFeeding(variables: { panelId: string }, dispatch: Dispatch): void {
  makeRequest({
    document: GET_PANEL_BREAKER_FEEDING,
    variables,
    onComplete: (panel) =>
      dispatch(addOrUpdatePanelData({ ...variables, mainBreakerA: panel?.mainBreakerA })),
  }).catch(emptyCallback);
}

/** The rating of the panel's main breaker in amps, asked for once when the store lacks it. */
export function useBreakerFeeding(panelId: string): number | undefined {
  const dispatch = useAppDispatch();
  const amps = useAppSelector(specificPanelMainBreakerFeedingSelector(panelId)) ?? undefined;
  // A link can name a panel of another home, which the answer would add to this one.
  const isOfThisHome = useAppSelector((state) => Boolean(specificPanelSelector(panelId)(state)));

  const askIfMissing = useEffectEvent((id: string) => {
    if (amps === undefined) getPanelBreakerFeeding({ panelId: id }, dispatch);
  });
  useEffect(() => {
    if (isOfThisHome) askIfMissing(panelId);
  }, [panelId, isOfThisHome]);

  return amps;
}
