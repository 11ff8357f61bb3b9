import { delay, put, takeLatest } from 'typed-redux-saga';
import { forgetCharge, setBuildingData } from '@/store/building';
import { STATISTICS_FRESH_FOR } from './statistics';
import type { Saga } from './worker';

const tellsCharge = (action: unknown) =>
  setBuildingData.match(action) && !!action.payload.battery?.latestMeasurementStateOfEnergy;

/** Homeowners plan an outage by the battery's charge, so one that is minutes old is forgotten. */
export function* oldChargeWatcher(): Saga {
  yield* takeLatest(tellsCharge, function* (): Saga {
    yield* delay(STATISTICS_FRESH_FOR);
    yield* put(forgetCharge());
  });
}
