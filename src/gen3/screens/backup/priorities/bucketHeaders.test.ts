/*
 * Checks the words above the first two buckets, and which grid states count as an outage. The
 * label functions are called directly with made-up metrics, so no hook or store is needed for
 * them. The rows cover both grid states, the 50% border and a missing time estimate.
 */
import { putTrait } from '@/gen3/state/traits/testing';
import {
  StateOfEnergyTrait_StateOfEnergyMetric,
  StateOfEnergyTrait_TimeRemainingEstimateMetric,
} from '@/messages/io/wexo/traits/backup/backup';
import { GridState } from '@/messages/io/wexo/traits/common/electrical/electrical';
import { SiteTrait } from '@/messages/io/wexo/traits/site/site';
import {
  getAvailableBucketHeaderLabels,
  getPartiallyAvailableBucketHeaderLabels,
} from './bucketHeaders';
import { isOffGrid } from './gridStatus';

/**
 * The four figures all differ, so the text shows which one was read: 125 minutes becomes 2 hrs 5
 * mins, and 61 becomes 1 hr 1 min.
 */
const timeRemaining = {
  metricsId: 2,
  metrics: StateOfEnergyTrait_TimeRemainingEstimateMetric.create({
    currentSoeEstimate: { totalTimeRemainingMinutes: 125, lowPriorityTimeRemainingMinutes: 59 },
    fullSoeEstimate: { totalTimeRemainingMinutes: 600, lowPriorityTimeRemainingMinutes: 61 },
  }),
};

const charged = (availableOnGridUsableEnergyDecipct: number) => ({
  metricsId: 1,
  metrics: StateOfEnergyTrait_StateOfEnergyMetric.create({
    soe: { availableOnGridUsableEnergyDecipct },
  }),
});

test.each([
  [false, '10 hrs 0 mins available if battery is fully charged'],
  [true, 'Breakers have 2 hrs 5 mins power remaining'],
])('the first bucket, off the grid %s: %s', (offGrid, description) => {
  expect(getAvailableBucketHeaderLabels(offGrid, timeRemaining).description).toBe(description);
  expect(getAvailableBucketHeaderLabels(offGrid, undefined).description).toBe('');
});

// On the grid the charge makes no difference, so 300 still reads as available. In an outage 501 is
// above the border, while exactly 500 already counts as below.
test.each([
  [false, 300, 'Available until 50% battery', '1 hr 1 min available if battery is fully charged'],
  [true, 501, 'Available until 50% battery', 'Breakers will turn off in 0 hrs 59 mins'],
  [true, 500, 'Unavailable now', 'Breakers turned off. Battery below 50%'],
])('the second bucket, off the grid %s at %s ‰', (offGrid, charge, title, description) => {
  const labels = (time?: typeof timeRemaining) =>
    getPartiallyAvailableBucketHeaderLabels(offGrid, time, charged(charge), false);
  expect(labels(timeRemaining)).toEqual({ title, description });
  // Without an estimate the title stays and only the description is empty.
  expect(labels()).toEqual({ title, description: '' });
});

test('a grid that isn’t known counts as an outage, a state newer than the app doesn’t', () => {
  const sites = [GridState.UP, GridState.DOWN, GridState.UNKNOWN, GridState.UNSPECIFIED, 9].map(
    (gridState) => putTrait('site', SiteTrait, { gridState }),
  );
  // The 9 stands for no known state and so counts as normal, while a missing site counts as an
  // outage.
  expect([...sites, undefined].map(isOffGrid)).toEqual([false, true, true, true, false, true]);
});
