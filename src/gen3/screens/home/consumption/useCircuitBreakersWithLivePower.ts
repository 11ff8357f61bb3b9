import { useEffect, useState } from 'react';
import { shallow } from 'zustand/shallow';
import { type CircuitLabelData, getBreakerCircuitData } from '@/gen3/state/breakerDisplay';
import {
  getBranchControllers,
  getPanelTabNumberFromBranchControllerTrait,
} from '@/gen3/state/traits/breakers';
import {
  branchControllersSelector,
  circuitBreakersSelector,
  circuitsSelector,
} from '@/gen3/state/traits/deviceSelectors';
import {
  getLivePowerValueOfMeter,
  powerMetricsSelector,
} from '@/gen3/state/traits/metricSelectors';
import { isValidTraitInfo } from '@/gen3/state/traits/traitInfo';
import { dataStore, mergeSelectors } from '@/trait-client';

export interface CircuitBreakerWithLivePower {
  instanceId: number;
  circuits: CircuitLabelData[];
  /** In milliwatts; negative while it feeds in. */
  powerValue: number;
  /** By which its details are opened. A feeder has no switch, and so no details. */
  tabNumber?: number;
}

const inputsSelector = (panelId: string) =>
  mergeSelectors({
    breakers: circuitBreakersSelector(panelId),
    circuits: circuitsSelector(panelId),
    branchControllers: branchControllersSelector(panelId),
    powerMetrics: powerMetricsSelector(panelId),
  });

type Inputs = ReturnType<ReturnType<typeof inputsSelector>>;

/** A breaker without a reading is left out. */
const getAndFormatData = ({ breakers, circuits, branchControllers, powerMetrics }: Inputs) =>
  Object.values(breakers).flatMap((breaker): CircuitBreakerWithLivePower[] => {
    const { meter, breakerType, breakerLoadManagement } = breaker.state;
    const powerValue = getLivePowerValueOfMeter(meter, powerMetrics);
    if (powerValue === undefined) return [];
    return [
      {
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

/** Between two of its turns, nothing that arrives redraws the screen. */
function useThrottledInputs(panelId: string, throttleTime: number): Inputs {
  const [inputs, setInputs] = useState(() => inputsSelector(panelId)(dataStore.getState()));

  useEffect(() => {
    const select = inputsSelector(panelId);
    let taken: Inputs | undefined;
    let pause: ReturnType<typeof setTimeout> | undefined;
    const take = () => {
      if (pause !== undefined) return;
      const latest = select(dataStore.getState());
      if (latest === taken) return;
      taken = latest;
      setInputs((shown) => (shallow(shown, latest) ? shown : latest));
      pause = setTimeout(() => {
        pause = undefined;
        take();
      }, throttleTime);
    };
    take();
    const stop = dataStore.subscribe(take);
    return () => {
      stop();
      clearTimeout(pause);
    };
  }, [panelId, throttleTime]);

  return inputs;
}

interface Ranking {
  panelResourceId: string;
  options?: { quantity?: number; throttleTime?: number };
}

/** The panel's breakers by their power, the largest first, at a pace that can be read. */
export function useCircuitBreakersWithLivePower({ panelResourceId, options = {} }: Ranking) {
  const { quantity, throttleTime = 5000 } = options;
  const ranked = getAndFormatData(useThrottledInputs(panelResourceId, throttleTime)).sort(
    (one, other) => other.powerValue - one.powerValue || one.instanceId - other.instanceId,
  );
  return {
    topCircuitBreakersData: quantity ? ranked.slice(0, quantity) : ranked,
    otherCircuitBreakersData: quantity ? ranked.slice(quantity) : undefined,
  };
}
