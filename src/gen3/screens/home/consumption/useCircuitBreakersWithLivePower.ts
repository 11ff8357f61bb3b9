import { useEffect, useState } from 'react';
import { shallow } from 'zustand/shallow';
import { type CircuitLabelData, getBreakerCircuitData } from '@/gen3/state/breakerDisplay';
import { ownBreakersSelector } from '@/gen3/state/resources/ownBreakers';
import {
  getBranchControllers,
  getPanelTabNumberFromBranchControllerTrait,
} from '@/gen3/state/traits/breakers';
import { branchControllersSelector, circuitsSelector } from '@/gen3/state/traits/deviceSelectors';
import {
  getLivePowerValueOfMeter,
  powerMetricsSelector,
} from '@/gen3/state/traits/metricSelectors';
import { byResourceSelector } from '@/gen3/state/traits/selectors';
import { isValidTraitInfo } from '@/gen3/state/traits/traitInfo';
import { currentStates, dataStore, mergeSelectors } from '@/trait-client/gen3';

export interface CircuitBreakerWithLivePower {
  panelId: string;
  instanceId: number;
  circuits: CircuitLabelData[];
  /** In milliwatts; negative while the breaker feeds power into the panel. */
  powerValue: number;
  /** The space that opens the breaker's details. A breaker without a switch has no details. */
  tabNumber?: number;
}

const panelSelector = (panelId: string) =>
  mergeSelectors({
    breakers: ownBreakersSelector(panelId),
    circuits: circuitsSelector(panelId),
    branchControllers: branchControllersSelector(panelId),
    powerMetrics: powerMetricsSelector(panelId),
  });

type PanelInputs = ReturnType<ReturnType<typeof panelSelector>>;

/** By panel. */
type Inputs = Record<string, PanelInputs>;

const inputsSelector = (panelIds: string[]) => byResourceSelector(panelIds, panelSelector);

/** A breaker without a reading is left out. */
const getAndFormatData = (
  panelId: string,
  { breakers, circuits, branchControllers, powerMetrics }: PanelInputs,
) =>
  Object.values(breakers).flatMap((breaker): CircuitBreakerWithLivePower[] => {
    const { meter, breakerType, breakerLoadManagement } = breaker.state;
    const powerValue = getLivePowerValueOfMeter(meter, powerMetrics);
    if (powerValue === undefined) return [];
    return [
      {
        panelId,
        instanceId: breaker.traitInstanceId,
        circuits: getBreakerCircuitData(breaker, circuits).circuitLabels,
        powerValue,
        tabNumber: isValidTraitInfo(breakerLoadManagement)
          ? getPanelTabNumberFromBranchControllerTrait(
              getBranchControllers(branchControllers, breakerType),
            )
          : undefined,
      },
    ];
  });

/** In milliseconds. Within this time every meter reports once. */
const ROUND_OF_READINGS = 1000;

/** The panels' data, taken at intervals, so that what arrives in between doesn't redraw the screen. */
function useThrottledInputs(panelIds: string[], throttleTime: number): Inputs {
  const [inputs, setInputs] = useState(() => inputsSelector(panelIds)(dataStore.getState()));

  useEffect(() => {
    const select = inputsSelector(panelIds);
    let taken: Inputs | undefined;
    let pause: ReturnType<typeof setTimeout> | undefined;
    // The first data, also after a lost connection, may be old or incomplete, so the next are taken sooner.
    let isFirst = true;
    const take = () => {
      if (pause !== undefined) return;
      const latest = select(dataStore.getState());
      if (latest === taken) return;
      taken = latest;
      setInputs((shown) => (shallow(shown, latest) ? shown : latest));
      const end = () => {
        pause = undefined;
        take();
      };
      pause = setTimeout(end, isFirst ? ROUND_OF_READINGS : throttleTime);
      isFirst = false;
    };
    take();
    const stops = [
      dataStore.subscribe(take),
      currentStates.subscribe(({ isListening }, before) => {
        if (!isListening || before.isListening) return;
        clearTimeout(pause);
        pause = undefined;
        isFirst = true;
      }),
    ];
    return () => {
      for (const stop of stops) stop();
      clearTimeout(pause);
    };
  }, [panelIds, throttleTime]);

  return inputs;
}

interface Ranking {
  /** Pass the same array as long as the panels are the same: a new one starts the interval afresh. */
  panelIds: string[];
  options?: { quantity?: number; throttleTime?: number };
}

/** The panels' breakers by their power, the largest first, at a pace that can be read. */
export function useCircuitBreakersWithLivePower({ panelIds, options = {} }: Ranking) {
  const { quantity, throttleTime = 5000 } = options;
  const ranked = Object.entries(useThrottledInputs(panelIds, throttleTime))
    .flatMap(([panelId, inputs]) => getAndFormatData(panelId, inputs))
    .sort((one, other) => other.powerValue - one.powerValue || one.instanceId - other.instanceId);
  return {
    topCircuitBreakersData: quantity ? ranked.slice(0, quantity) : ranked,
    otherCircuitBreakersData: quantity ? ranked.slice(quantity) : undefined,
  };
}
