import type { UnknownAction } from '@reduxjs/toolkit';

export const BATCH = 'BATCHING_REDUCER.BATCH';

export type BatchAction = {
  type: string;
  meta: { batch: true };
  payload: UnknownAction[];
};

/** One action that carries several; the store dispatches them one by one, in list order. */
export const batchActions = (actions: UnknownAction[], type: string = BATCH): BatchAction => ({
  type,
  meta: { batch: true },
  payload: actions,
});

export const isBatchAction = (action: unknown): action is BatchAction =>
  (action as Partial<BatchAction> | null)?.meta?.batch === true;
