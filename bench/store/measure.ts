/*
 * Times how long the store and the home screen's selectors take to absorb a poll, then finds the
 * selectors that one circuit's new reading affects. The polls go through the one shared store,
 * each on top of the state the last one left. A subscriber reads the selectors during the timed
 * part and is removed before the second measurement.
 */
import { store } from '@/store';
import { changedSelectors, homeAnswer, homeScreenSelectors, storeAnswer } from '@/store/testing';

const POLLS = 300;

/** An answer for 5 panels in which each circuit draws something else than before. */
function receivePoll(poll: number) {
  const answer = homeAnswer(5);
  for (const [index, space] of answer.spaces.entries()) {
    // Circuit 3 gets 3 W in poll 0 and 10 W in poll 1, so no reading repeats from one poll to the
    // next.
    space.latestMeasurement = { value: poll * 7 + index, unit: 'WATT' };
  }
  return answer;
}

function timePoll(poll: number): number {
  // Built before the clock starts, so that making the answer isn't timed.
  const answer = receivePoll(poll);
  const start = performance.now();
  store.dispatch(storeAnswer(answer));
  return performance.now() - start;
}

/** The home screen's part: it reads everything again whenever the store has changed. */
function readHomeScreen() {
  const state = store.getState();
  for (const select of Object.values(homeScreenSelectors)) select(state);
}

function changedByOneCircuit(): string[] {
  const answer = receivePoll(POLLS);
  store.dispatch(storeAnswer(answer));
  const before = store.getState();
  // Made with the same poll number, so its readings equal those just stored, until the first
  // circuit goes from 2100 W to 9000 W.
  const next = receivePoll(POLLS);
  const [circuit] = next.spaces;
  if (circuit) circuit.latestMeasurement = { value: 9000, unit: 'WATT' };
  store.dispatch(storeAnswer(next));
  return changedSelectors(before, store.getState());
}

export function measure() {
  const stopReading = store.subscribe(readHomeScreen);
  const times = Array.from({ length: POLLS }, (_, poll) => timePoll(poll)).sort((a, b) => a - b);
  stopReading();
  // The times are sorted upwards, so of 300 the median is at index 150 and the 95 % mark at index
  // 285.
  const at = (share: number) => `${times[Math.floor(share * POLLS)]?.toFixed(1)} ms`;
  const changed = changedByOneCircuit();
  const all = Object.keys(homeScreenSelectors).length;
  return [
    {
      name: 'Answer for 200 circuits, through the store and the home screen’s selectors',
      value: `${at(0.5)}, 95 % within ${at(0.95)} (limit 16 ms)`,
    },
    {
      name: 'Selectors whose result one circuit’s power changes',
      value: `${changed.length} of ${all}: ${changed.join(', ')}`,
    },
  ];
}
