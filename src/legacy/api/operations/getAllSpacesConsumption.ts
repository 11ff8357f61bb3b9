/*
 * Fetches the consumption of all spaces in a home, split by time period. The dispatch function
 * turns its options into one or two actions; each action type has its own watcher and a worker
 * that differs only in the periods it leaves out. All the workers write to the same spaces data.
 */
import { createAction, type Dispatch } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { getMultiPanelSpaces } from '@/core/utilities';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type { TimePeriods } from '@/store/enums';
import { bulkUpdateSpacesData } from '@/store/spaces';
import { allSpacesConsumptionQuery } from '../documents';
import { longPeriods, shortPeriods, TimePeriodsToFetch } from '../statistics';
import { type Callbacks, homeWorker, type Saga, watchLatest } from '../worker';

type Variables = { buildingId: string; hasBuildingUtilityRatePlan?: boolean };

type Payload = {
  variables: Variables;
  dollarInTheAppEnabled?: boolean;
  energyInTheAppEnabled?: boolean;
} & Callbacks;

export const getAllSpacesConsumption = createAction<Payload>(
  apiActionsTypes.getAllSpacesConsumption,
);
export const getAllSpacesConsumptionWithYear = createAction<Payload>(
  apiActionsTypes.getAllSpacesConsumptionWithYear,
);
export const getAllSpacesConsumptionWithoutYear = createAction<Payload>(
  apiActionsTypes.getAllSpacesConsumptionWithoutYear,
);

/**
 * Builds a worker that asks for everything but the given periods. The document is put together on
 * each run, because the flags that shape it arrive with the payload.
 */
const workerWithout = (excludedPeriods: readonly TimePeriods[]) =>
  homeWorker<Payload>(function* (payload, { query }) {
    const document = allSpacesConsumptionQuery(excludedPeriods, {
      hasBuildingUtilityRatePlan: payload.variables.hasBuildingUtilityRatePlan,
      dollarInTheAppEnabled: payload.dollarInTheAppEnabled,
      energyInTheAppEnabled: payload.energyInTheAppEnabled,
    });
    const { building } = yield* query(document, payload.variables, { alerts: 'ifRefused' });
    const [, spaces] = getMultiPanelSpaces(building.multiPanels);
    yield* put(bulkUpdateSpacesData(spaces));
  });

export const getAllSpacesConsumptionWorker = workerWithout([]);
/**
 * The lists name what is left out: the worker with the year skips the short periods, and the one
 * without it skips the long ones. Swapping them would swap the two requests.
 */
export const getAllSpacesConsumptionWithYearWorker = workerWithout(shortPeriods);
export const getAllSpacesConsumptionWithoutYearWorker = workerWithout(longPeriods);

/**
 * watchLatest returns a function, hence the extra call. The watchers are started in turn, so each
 * must return once it is set up, or the next would never start.
 */
export function* getAllSpacesConsumptionWatcher(): Saga {
  yield* watchLatest(apiActionsTypes.getAllSpacesConsumption, getAllSpacesConsumptionWorker)();
  yield* watchLatest(
    apiActionsTypes.getAllSpacesConsumptionWithYear,
    getAllSpacesConsumptionWithYearWorker,
  )();
  yield* watchLatest(
    apiActionsTypes.getAllSpacesConsumptionWithoutYear,
    getAllSpacesConsumptionWithoutYearWorker,
  )();
}

/** Fetches what every circuit used. */
export function dispatchGetAllSpacesConsumption(
  variables: Variables,
  {
    dollarInTheAppEnabled = false,
    energyInTheAppEnabled = false,
    alerts,
    onEnd,
  }: Omit<Payload, 'variables'>,
  dispatch: Dispatch,
  periods: TimePeriodsToFetch = TimePeriodsToFetch.TODAY_WEEK_MONTH_ONLY,
  onComplete?: Payload['onComplete'],
  onError?: Payload['onError'],
): void {
  const payload: Payload = {
    variables: { ...variables },
    energyInTheAppEnabled,
    dollarInTheAppEnabled,
    onComplete,
    onError,
    onEnd,
    alerts,
  };
  // With neither dollars nor energy enabled, one action covers the request and the periods
  // argument is ignored.
  if (!dollarInTheAppEnabled && !energyInTheAppEnabled) {
    dispatch(getAllSpacesConsumption(payload));
    return;
  }
  // YEAR_ONLY passes this test and fails the next, so one action goes out; the default does the
  // reverse. A value other than these two passes both, and then the callbacks travel with both
  // actions.
  if (periods !== TimePeriodsToFetch.TODAY_WEEK_MONTH_ONLY) {
    dispatch(getAllSpacesConsumptionWithYear(payload));
  }
  if (periods !== TimePeriodsToFetch.YEAR_ONLY) {
    dispatch(getAllSpacesConsumptionWithoutYear(payload));
  }
}
