/*
 * Selects what the electricity flow card shows for one panel: the setpoint, the three largest
 * currents, the sum of the others, and the paused breakers. electricityFlowPropsSelector merges
 * site and panel traits into FlowSources and hands them to getElectricityFlowProps. That function
 * first finds a control point with a fixed setpoint, then measures the breakers through their
 * meters. If the setpoint, the panel's name or the readings are missing, the whole result is
 * undefined, so a caller gets complete props or none.
 */
import { isNotEmpty } from '@/core/utilities/collections';
import { getBreakerCircuitData } from '@/gen3/state/breakerDisplay';
import {
  circuitBreakersSelector,
  circuitsSelector,
  controlPointsSelector,
  kindraOfferingSelector,
  panelInstanceSelector,
} from '@/gen3/state/traits/deviceSelectors';
import type { PausedLoad } from '@/gen3/state/traits/loadManagement';
import {
  getLivePowerValueOfMeter,
  type PowerMetrics,
  powerMetricsSelector,
} from '@/gen3/state/traits/metricSelectors';
import type { Instances, TraitSelector } from '@/gen3/state/traits/selectors';
import { getTraitInstanceState } from '@/gen3/state/traits/traitInfo';
import { milliAmperageToAmperage, milliWattsToWatts, validPowerRange } from '@/gen3/state/units';
import type {
  CircuitBreakerTrait,
  CircuitTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import type { KindraOfferingTrait } from '@/messages/io/wexo/traits/kindra/kindra';
import type { PanelTrait } from '@/messages/io/wexo/traits/panel/panel';
import type { ControlPointTrait } from '@/messages/io/wexo/traits/power_load_manager/power_load_manager';
import { extendSelector, mergeSelectors } from '@/trait-client/gen3/selectors';
import { type ElectricityFlowData, largestFirst, sumAmperage } from '../electricity-flow/flowData';
import { pausedLoadsSelector } from './pausedLoads';

/**
 * Must not exceed the number of ranking colours in flowData. rankBreakers would leave out a fourth
 * top breaker, and its current would be missing from remainingAmperage as well.
 */
const UPPER_LIMIT_OF_TOP_BREAKERS_COUNT = 3;

export interface ElectricityFlowProps {
  data: ElectricityFlowData;
  panelName: string;
}

/**
 * Undefined powerMetrics or pausedLoads means there is no result, whereas an empty pausedLoads
 * list is a valid answer.
 */
interface Currents {
  circuitBreakers: Instances<CircuitBreakerTrait>;
  circuits: Instances<CircuitTrait>;
  powerMetrics: PowerMetrics | undefined;
  pausedLoads: PausedLoad[] | undefined;
}

/**
 * The offering and the control points are selected by site, everything else by panel.
 */
interface FlowSources extends Currents {
  panel: { state: PanelTrait } | undefined;
  offering: { state: KindraOfferingTrait } | undefined;
  controlPoints: Instances<ControlPointTrait>;
}

/** The resource whose meter the control point watches, or undefined if that is the site's own meter. */
function meterOwnerOf({ controlPoint }: ControlPointTrait): string | undefined {
  // Only an external reference names a resource. One without a resource id gives undefined as
  // well, and so counts as the site's own meter.
  const meter = controlPoint?.traitInfo;
  return meter?.oneofKind === 'external' ? meter.external.resourceId?.id : undefined;
}

/** The panel's own control point, or else one that watches the whole site; never another panel's. */
function findControlPoint({ offering, controlPoints }: FlowSources, panelId: string) {
  // The offering only refers to control points. References that can't be resolved are removed, so
  // the searches below see real points only.
  const offered = (offering?.state.controlPoints ?? [])
    .map(({ controlPoint }) => getTraitInstanceState(controlPoint, controlPoints))
    .filter(isNotEmpty);
  return (
    offered.find((point) => meterOwnerOf(point) === panelId) ??
    offered.find((point) => !meterOwnerOf(point))
  );
}

/** In whole amps. Undefined for a dynamic setpoint, which gives the bar no scale. */
function getKindraSetPoint(controlPoint: ControlPointTrait | undefined): number | undefined {
  // Only a fixed setpoint is used: 80000 milliamps give 80. The final || turns both a false
  // comparison and a setpoint of 0 into undefined.
  const setpoint = controlPoint?.setPointMilliamps?.setpoint;
  return (setpoint?.oneofKind === 'fixed' && milliAmperageToAmperage(setpoint.fixed)) || undefined;
}

function getMilliamps({ meter }: CircuitBreakerTrait, powerMetrics: PowerMetrics) {
  // The meter's instance id is the key into the power metrics. A breaker without a meter or
  // without measurements ends up as undefined, which is different from a measured 0.
  const reading =
    meter?.traitInstanceId && powerMetrics[meter.traitInstanceId.id]?.metrics?.measurements;
  if (reading?.oneofKind === 'single') return reading.single.current?.currentRmsMilliamps;
  // A double reading is taken from its combined value, so the breaker still counts once.
  if (reading?.oneofKind === 'double') return reading.double.combined?.current?.currentRmsMilliamps;
  return undefined;
}

/** A current has no sign, so only its power tells a breaker of solar or a battery from a load. */
function isFeedingIn({ meter }: CircuitBreakerTrait, powerMetrics: PowerMetrics): boolean {
  // Without a power reading the breaker is taken for a load. Whether it appears then depends on
  // its current alone.
  const milliwatts = getLivePowerValueOfMeter(meter, powerMetrics) ?? 0;
  return validPowerRange(milliWattsToWatts(milliwatts)) < 0;
}

function getBarChartLiveCurrentMetric({
  circuitBreakers,
  circuits,
  powerMetrics,
  pausedLoads,
}: Currents): Omit<ElectricityFlowData, 'setpoint'> | undefined {
  if (!powerMetrics || !pausedLoads) return undefined;
  // Returns a list of one entry or none, so flatMap drops breakers without a reading. A measured
  // current of 0 is kept, and a missing name becomes an empty label.
  const measure = (breaker: CircuitBreakerTrait, label = '') => {
    const milliamps = getMilliamps(breaker, powerMetrics);
    return milliamps === undefined ? [] : [{ label, amperage: milliAmperageToAmperage(milliamps) }];
  };

  // Feeding breakers are removed before the sort, so they enter neither the top three nor the
  // remainder. The order matters below: 30, 20, 15, 5 and 4 amps give a top of 30, 20 and 15 and a
  // remainder of 9.
  const measured = largestFirst(
    Object.values(circuitBreakers)
      .filter(({ state }) => !isFeedingIn(state, powerMetrics))
      .flatMap((breaker) =>
        measure(
          breaker.state,
          getBreakerCircuitData(breaker, circuits).circuitLabels[0]?.circuitName,
        ),
      ),
  );
  // Without a single measured load there is nothing to draw, even if some breakers are paused.
  if (!measured.length) return undefined;
  // With three or fewer measured breakers the second slice is empty and the remainder is 0. Paused
  // breakers keep the order of pausedLoads and are labelled by their first circuit.
  return {
    topBreakers: measured.slice(0, UPPER_LIMIT_OF_TOP_BREAKERS_COUNT),
    remainingAmperage: sumAmperage(measured.slice(UPPER_LIMIT_OF_TOP_BREAKERS_COUNT)),
    pausedBreakers: pausedLoads.flatMap((load) => measure(load.breaker, load.circuits[0]?.name)),
  };
}

function getElectricityFlowProps(
  sources: FlowSources,
  panelId: string,
): ElectricityFlowProps | undefined {
  const setpoint = getKindraSetPoint(findControlPoint(sources, panelId));
  const panelName = sources.panel?.state.name;
  // An empty panel name counts as missing. This check comes first, so the breakers are not
  // measured when the card could not be shown anyway.
  if (!setpoint || !panelName) return undefined;
  const currents = getBarChartLiveCurrentMetric(sources);
  // Passes on undefined when the currents are missing, and otherwise adds the setpoint that
  // getBarChartLiveCurrentMetric leaves out of its result.
  return currents && { data: { setpoint, ...currents }, panelName };
}

/** Goes through all breakers at each call: read it at intervals, not with every new reading. */
export const electricityFlowPropsSelector = (
  siteId: string | undefined,
  panelId: string,
): TraitSelector<ElectricityFlowProps | undefined> =>
  extendSelector(
    mergeSelectors<FlowSources>({
      offering: kindraOfferingSelector(siteId),
      controlPoints: controlPointsSelector(siteId),
      panel: panelInstanceSelector(panelId),
      circuitBreakers: circuitBreakersSelector(panelId),
      circuits: circuitsSelector(panelId),
      powerMetrics: powerMetricsSelector(panelId),
      pausedLoads: pausedLoadsSelector(panelId),
    }),
    (sources) => getElectricityFlowProps(sources, panelId),
  );
