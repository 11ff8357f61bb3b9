/*
 * Ranks a panel's breakers by live power and keeps the first three for display. A pure function
 * does the ranking, a reader feeds it from the current store, and the hook decides when to read:
 * at mount, on focus, when the number of reported items changes, and then on a timer. The store is
 * read directly on each refresh, so new readings don't redraw the rows in between.
 */
import { useIsFocused } from '@react-navigation/native';
import isEqual from 'fast-deep-equal';
import { useEffect, useState } from 'react';
import { getBreakerCircuitData } from '@/gen3/state/breakerDisplay';
import { ownBreakersSelector } from '@/gen3/state/resources/ownBreakers';
import { circuitBreakersSelector, circuitsSelector } from '@/gen3/state/traits/deviceSelectors';
import {
  getLivePowerValueOfMeter,
  type PowerMetrics,
  powerMetricsSelector,
} from '@/gen3/state/traits/metricSelectors';
import type { Instances } from '@/gen3/state/traits/selectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import type {
  CircuitBreakerTrait,
  CircuitTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { dataStore } from '@/trait-client/gen3';

const REFRESH_INTERVAL = 5000;

export interface TopThreeBreakerEntry {
  breakerId: number;
  circuitCount: number;
  firstCircuitName: string;
  /** In milliwatts. */
  powerValue?: number;
}

/** Lower than every reading, even a negative one, so that breakers without a reading come last. */
const NO_READING = -Number.MAX_SAFE_INTEGER;

/**
 * Sorts from the highest power down. Readings of 500, none and -200 come out as 500, -200, none.
 * The sort works on the array that map creates, so the store's data keeps its order; fewer than
 * three breakers give a shorter list.
 */
export const getTopThreeBreaker = (
  breakers: Instances<CircuitBreakerTrait>,
  circuits: Instances<CircuitTrait>,
  powerMetrics: PowerMetrics | undefined,
): TopThreeBreakerEntry[] =>
  Object.values(breakers)
    .map((breaker) => {
      // A breaker without circuits still gets an entry, with a count of 0 and an empty name.
      const { circuitLabels } = getBreakerCircuitData(breaker, circuits);
      return {
        breakerId: breaker.traitInstanceId,
        circuitCount: circuitLabels.length,
        firstCircuitName: circuitLabels[0]?.circuitName ?? '',
        powerValue: getLivePowerValueOfMeter(breaker.state.meter, powerMetrics),
      };
    })
    .sort((a, b) => (b.powerValue ?? NO_READING) - (a.powerValue ?? NO_READING))
    .slice(0, 3);

function readTopThree(panelId: string) {
  const data = dataStore.getState();
  return getTopThreeBreaker(
    ownBreakersSelector(panelId)(data),
    circuitsSelector(panelId)(data),
    powerMetricsSelector(panelId)(data),
  );
}

/** Ranked every five seconds and not with every reading, so that the rows can be read. */
export function useTopThreeCircuitBreakersPower(panelId: string): TopThreeBreakerEntry[] {
  // The function form reads the store once at mount, so the first render already has rows.
  const [entries, setEntries] = useState(() => readTopThree(panelId));
  const isShown = useIsFocused();
  // Changes when the panel reports something for the first time, which is then shown at once.
  const arrived = useTraitData((data) =>
    [circuitBreakersSelector, circuitsSelector, powerMetricsSelector].reduce(
      (count, selector) => count + Object.keys(selector(panelId)(data) ?? {}).length,
      0,
    ),
  );

  useEffect(() => {
    // A screen out of focus runs no timer; coming back into focus reruns the effect and refreshes
    // at once.
    if (!isShown) return;
    const refresh = () => {
      // Returning the old array when nothing differs lets React skip the redraw.
      const latest = readTopThree(panelId);
      setEntries((shown) => (isEqual(shown, latest) ? shown : latest));
    };
    // Must come before the check of arrived, so that a change to a panel without data replaces the
    // rows of the former one.
    refresh();
    // With nothing reported there is nothing to rank; the first arrival changes the count and
    // starts the timer.
    if (!arrived) return;
    const timer = setInterval(refresh, REFRESH_INTERVAL);
    return () => clearInterval(timer);
  }, [panelId, isShown, arrived]);

  return entries;
}
