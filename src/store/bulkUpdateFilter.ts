import type { Middleware } from '@reduxjs/toolkit';
import { LaunchDarklyService, LDFlags } from '@/core/featureFlags';
import { BATCH, type BatchAction } from './batchActions';
import { bulkUpdateMultiPanelsData } from './multiPanels';
import type { RootState } from './rootReducer';

export const bulkUpdateMultiPanelsDataActionType = bulkUpdateMultiPanelsData.type;
export const batchActionType = BATCH;

/** The update of panels: the action itself, or one of its batch. */
function findBulkUpdate(action: unknown) {
  const { type, payload } = action as BatchAction;
  const candidates: unknown[] = type === BATCH && Array.isArray(payload) ? payload : [action];
  return candidates.find(bulkUpdateMultiPanelsData.match);
}

/** Drops an update of panels that arrives after the homeowner has opened another home. */
export const bulkUpdateMultiPanelsDataMiddleware: Middleware<object, RootState> =
  ({ getState }) =>
  (next) =>
  (action) => {
    if (!action) return;
    if (!LaunchDarklyService.getFlagValue(LDFlags.ENABLE_MULTIPANEL_BULK_UPDATE_REDUX_MIDDLEWARE)) {
      return next(action);
    }
    const update = findBulkUpdate(action);
    if (update && update.payload.buildingId !== getState().building.buildingId) return;
    return next(action);
  };
