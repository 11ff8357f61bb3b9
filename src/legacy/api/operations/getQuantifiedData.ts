/*
 * Fetches a building's statistics for a chosen set of periods and stores them.
 * `dispatchGetQuantifiedData` turns the caller's options into one or two actions, and the watcher
 * hands each action type to its own worker. The workers share one body and differ only in the
 * periods they leave out of the query. Each answer is split into panel data and building data,
 * which reach the store in a single batch.
 */
import type { Dispatch } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { MINUTE_TO_MILLISECONDS } from '@/core/constants';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import { generateThrottledActionFunction } from '@/shell/graphql/throttling';
import { batchActions } from '@/store/batchActions';
import { setBuildingData } from '@/store/building';
import type { TimePeriods } from '@/store/enums';
import { bulkUpdateMultiPanelsData } from '@/store/multiPanels';
import { getQuantifiedDataQuery } from '../quantifiedDocuments';
import { longPeriods, shortPeriods, TimePeriodsToFetch } from '../statistics';
import { type Callbacks, homeWorker, type Saga, watchLatest } from '../worker';

type Variables = {
  buildingId: string;
  hasBuildingUtilityRatePlan?: boolean;
  /** Leaves out the battery's live figures and forecasts, which the home screen polls. */
  isFlowScreen?: boolean;
};

type Payload = {
  variables: Variables;
  dollarsInTheAppEnabled?: boolean;
  energyInTheAppEnabled?: boolean;
} & Callbacks;

/**
 * The throttled function is made once per action type and kept in the closure, so the types don't
 * share one. Throttling is opt-in: without `isThrottled`, a call gives a plain action.
 */
const creator = (type: string) => {
  const throttled = generateThrottledActionFunction<Payload>(type, MINUTE_TO_MILLISECONDS);
  return (payload: Payload, isThrottled = false) =>
    isThrottled ? throttled(payload) : { type, payload };
};

export const getQuantifiedData = creator(apiActionsTypes.getQuantifiedData);
export const getQuantifiedDataWithYear = creator(apiActionsTypes.getQuantifiedDataWithYear);
export const getQuantifiedDataWithoutYear = creator(apiActionsTypes.getQuantifiedDataWithoutYear);

const workerWithout = (excludedPeriods: readonly TimePeriods[]) =>
  homeWorker<Payload>(function* (payload, { query }) {
    const { buildingId, isFlowScreen = false, hasBuildingUtilityRatePlan } = payload.variables;
    const document = getQuantifiedDataQuery(excludedPeriods, {
      hasBuildingUtilityRatePlan,
      dollarsInTheAppEnabled: payload.dollarsInTheAppEnabled,
      energyInTheAppEnabled: payload.energyInTheAppEnabled,
    });
    const { building } = yield* query(
      document,
      { buildingId, isFlowScreen },
      { alerts: 'ifRefused' },
    );
    // The four fuel lists are taken out of `home`, so they are stored only under `gridFuelMix`. A
    // list that is null or absent from the answer becomes an empty one.
    const { multiPanels, todayFuel, weekFuel, monthFuel, yearFuel, ...home } = building;
    yield* put(
      batchActions([
        bulkUpdateMultiPanelsData({ multipanelData: multiPanels, buildingId }),
        setBuildingData({
          ...home,
          gridFuelMix: {
            todayFuel: todayFuel ?? [],
            weekFuel: weekFuel ?? [],
            monthFuel: monthFuel ?? [],
            yearFuel: yearFuel ?? [],
          },
        }),
      ]),
    );
  });

export const getQuantifiedDataWorker = workerWithout([]);
/**
 * The argument names what is left out, hence the short periods for the worker that fetches the
 * year.
 */
export const getQuantifiedDataWithYearWorker = workerWithout(shortPeriods);
export const getQuantifiedDataWithoutYearWorker = workerWithout(longPeriods);

/**
 * `watchLatest` returns a function, which the trailing `()` calls. The types are watched
 * separately because the requests with and without the year may be dispatched back to back.
 */
export function* getQuantifiedDataWatcher(): Saga {
  yield* watchLatest(apiActionsTypes.getQuantifiedData, getQuantifiedDataWorker)();
  yield* watchLatest(apiActionsTypes.getQuantifiedDataWithYear, getQuantifiedDataWithYearWorker)();
  yield* watchLatest(
    apiActionsTypes.getQuantifiedDataWithoutYear,
    getQuantifiedDataWithoutYearWorker,
  )();
}

/**
 * Fetches the home's statistics. With costs or sources, the year has a request of its own, so that
 * it delays no other period.
 */
export function dispatchGetQuantifiedData(
  variables: Variables,
  {
    dollarsInTheAppEnabled = false,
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
    dollarsInTheAppEnabled,
    energyInTheAppEnabled,
    onComplete,
    onError,
    onEnd,
    alerts,
  };
  // Without costs and sources, `periods` is ignored and one request leaves out no period.
  if (!dollarsInTheAppEnabled && !energyInTheAppEnabled) {
    dispatch(getQuantifiedData(payload));
  } else if (periods === TimePeriodsToFetch.TODAY_WEEK_MONTH_ONLY) {
    dispatch(getQuantifiedDataWithoutYear(payload));
  } else {
    // `ALL_DATA` sends two requests, but only the one for the year carries `onComplete` and
    // `onEnd`, so the caller isn't told twice. Both keep `onError`, so either can report a
    // failure. Any other value that gets here sends the year's request alone.
    if (periods === TimePeriodsToFetch.ALL_DATA) {
      dispatch(
        getQuantifiedDataWithoutYear({ ...payload, onComplete: undefined, onEnd: undefined }),
      );
    }
    dispatch(getQuantifiedDataWithYear(payload));
  }
}
