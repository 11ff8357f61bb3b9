/*
 * Reads `mainBreakerA` of one panel with a plain promise request instead of a saga, and merges it
 * into that panel's stored data through the `dispatch` passed in.
 */
import type { Dispatch } from '@reduxjs/toolkit';
import { emptyCallback } from '@/core/utilities';
import { asDocument } from '@/shell/graphql/gql';
import { makeRequest } from '@/shell/graphql/request';
import { type MultiPanelData, updatePanelData } from '@/store/multiPanels';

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

/** If this fails, nothing is stored, and the request layer tells only about a refusal. */
export function getPanelBreakerFeeding(variables: { panelId: string }, dispatch: Dispatch): void {
  // Nothing is returned, so a caller can't wait for the answer; the `catch` keeps a failure from
  // surfacing as an unhandled rejection.
  makeRequest({
    document: GET_PANEL_BREAKER_FEEDING,
    variables,
    context: { alerts: 'ifRefused' },
    // A null panel is still dispatched, with `mainBreakerA` undefined.
    onComplete: (panel) =>
      dispatch(updatePanelData({ ...variables, mainBreakerA: panel?.mainBreakerA })),
  }).catch(emptyCallback);
}
