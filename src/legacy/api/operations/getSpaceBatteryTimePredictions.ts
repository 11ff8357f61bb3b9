/*
 * Fetches battery time predictions for the spaces of one panel and stores them all with one bulk
 * update.
 */
import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import { recordedAs } from '@/shell/graphql/request';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { bulkUpdateSpacesData } from '@/store/spaces';
import { GET_SPACE_BATTERY_TIME_PREDICTIONS } from '../documents';
import { type Callbacks, homeWorker, watchLatest } from '../worker';

type Payload = { variables: { panelId: string } } & Callbacks;

export const getSpaceBatteryTimePredictions = createAction<Payload>(
  apiActionsTypes.getSpaceBatteryTimePredictions,
);

export const getSpaceBatteryTimePredictionsWorker = homeWorker<Payload>(function* (
  { variables },
  { query },
) {
  const { panelId } = variables;
  const { spaces } = yield* query(GET_SPACE_BATTERY_TIME_PREDICTIONS, variables, {
    alerts: 'ifRefused',
    ...recordedAs(AnalyticsObject.SPACE, AnalyticsAction.GET),
  });
  // Each space is tagged with the panel that was asked: two spaces fetched for panel `p1` become
  // two updates, both with `panelId: 'p1'`. It is spread last, so it wins over a `panelId` in the
  // answer.
  yield* put(bulkUpdateSpacesData(spaces.map((space) => ({ ...space, panelId }))));
});

export const getSpaceBatteryTimePredictionsWatcher = watchLatest(
  apiActionsTypes.getSpaceBatteryTimePredictions,
  getSpaceBatteryTimePredictionsWorker,
);
