/*
 * Turns a panel's traits into one display entry for each branch controller. getBreakerData walks
 * the spaces by rising tab number and settles each as a second space, an empty one, a solar or
 * battery feeder or an ordinary breaker, testing in that order. The feeder maps decide which
 * breakers are feeders and getFeederLabels names what hangs on them, while an ordinary breaker
 * takes its status from its load management trait. The walk carries state from one space to later
 * ones, so the sorting must come first.
 */
import { isNotEmpty } from '@/core/utilities/collections';
import {
  type BreakerStatus,
  type CircuitLabelData,
  getBreakerCircuitData,
  getBreakerStatus,
} from '@/gen3/state/breakerDisplay';
import { type BatteryTitleKey, translateBatteryTitle } from '@/gen3/state/deviceTitles';
import type { DriveResource } from '@/gen3/state/resources/resourceModel';
import type { Instances } from '@/gen3/state/traits/selectors';
import { getTraitInstanceState } from '@/gen3/state/traits/traitInfo';
import type {
  BranchControllerTrait,
  CircuitBreakerTrait,
  CircuitTrait,
  SwitchLoadManagementTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { ControllableApplianceState } from '@/messages/io/wexo/traits/common/load_management/load_management';
import { type ApplianceLoads, getApplianceLoadState } from '../breakerLoad';
import {
  type BreakerFeederMap,
  getSolarBatteryCardVariantForBreaker,
  type SolarBatteryCardVariant,
} from './feeders';

const MAX_FEEDER_LABELS = 5;

export interface BreakerItem {
  breakerType: 'onePole' | 'twoPole';
  tabNumber: number;
  status: BreakerStatus;
  /**
   * Key of the meter reading that useBreakerLivePower looks up. It is never 0 here, since
   * getBreakerData makes such a breaker an empty space.
   */
  metricInstanceId: number;
  circuitLabels: CircuitLabelData[];
}

export interface FeederItem {
  breakerType: 'solarAndBattery';
  tabNumber: number;
  variant: SolarBatteryCardVariant;
  amperage?: number;
  metricInstanceId: number;
  batteryAndSolarLabels: string[];
}

/** Has no live power, since each tile reads its own meter. "skip" is a two-pole breaker's second space. */
export type PanelBreakerItem =
  | BreakerItem
  | FeederItem
  | { breakerType: 'empty'; tabNumber: number }
  | { breakerType: 'skip'; tabNumber: number };

export interface PanelTraits {
  branchControllers: Instances<BranchControllerTrait>;
  circuitBreakers: Instances<CircuitBreakerTrait>;
  circuits: Instances<CircuitTrait>;
  switchLoads: Instances<SwitchLoadManagementTrait>;
  applianceLoads: ApplianceLoads;
  batteryNames: Record<string, BatteryTitleKey | undefined>;
  solarNames: Record<string, string[]>;
}

interface Wiring {
  driveResources: Record<string, DriveResource>;
  batteryFeeders: BreakerFeederMap;
  solarFeeders: BreakerFeederMap;
}

/** One entry for each space of the panel, by rising tab number. */
export function getBreakerData(traits: PanelTraits, wiring: Wiring): PanelBreakerItem[] {
  const { driveResources, batteryFeeders, solarFeeders } = wiring;
  // Filled and read within the same walk: a two-pole breaker at tab 1 adds 3 before the walk gets
  // to 3.
  const secondSpaces = new Set<number>();
  const spaces = Object.values(traits.branchControllers)
    .map(({ state }) => state)
    .sort((a, b) => a.panelTabNumber - b.panelTabNumber);

  return spaces.map(({ panelTabNumber: tabNumber, circuitBreaker }): PanelBreakerItem => {
    // Comes before the breaker lookup, so a reserved space is skipped whatever it links to.
    if (secondSpaces.has(tabNumber)) return { breakerType: 'skip', tabNumber };
    const empty = { breakerType: 'empty', tabNumber } as const;
    const link = circuitBreaker?.traitInstanceId;
    const breaker = link && traits.circuitBreakers[link.id];
    if (!breaker) return empty;

    const { breakerType, circuitLabels, metricInstanceId } = getBreakerCircuitData(
      breaker,
      traits.circuits,
    );
    // A breaker that stops here has not reserved the space two tabs on, which is then judged by
    // itself.
    if (breakerType === 'empty' || !metricInstanceId) return empty;
    // Done before the checks below, so the reservation holds even if this breaker ends as a feeder
    // or as empty.
    if (breakerType === 'twoPole') secondSpaces.add(tabNumber + 2);

    // Must precede the load lookup, or a feeder without load management would come out as empty.
    const variant = getSolarBatteryCardVariantForBreaker(batteryFeeders, solarFeeders, link.id);
    if (variant) {
      return {
        breakerType: 'solarAndBattery',
        tabNumber,
        variant,
        amperage: circuitLabels[0]?.amperage,
        metricInstanceId,
        batteryAndSolarLabels: getFeederLabels(
          traits,
          batteryFeeders[link.id],
          solarFeeders[link.id],
        ),
      };
    }

    const load = getTraitInstanceState(breaker.state.breakerLoadManagement, traits.switchLoads);
    if (!load) return empty;
    const charger = getApplianceLoadState(link.id, driveResources, traits.applianceLoads);
    const isThrottled = charger === ControllableApplianceState.THROTTLED;
    const status = getBreakerStatus(load.switchState, load.disconnectReasons, isThrottled);
    return { breakerType, tabNumber, status, metricInstanceId, circuitLabels };
  });
}

function getFeederLabels(
  { batteryNames, solarNames }: PanelTraits,
  batteryIds: string[] = [],
  solarIds: string[] = [],
): string[] {
  // Batteries without a known name drop out, so there can be fewer labels than devices.
  const batteries = batteryIds
    .map((id) => batteryNames[id])
    .filter(isNotEmpty)
    .map((key) => translateBatteryTitle(key, ''));
  const makers = solarIds.flatMap((id) => solarNames[id] ?? []);
  // Batteries stand first, so the limit cuts solar names before them: two batteries and four
  // makers give two and three.
  return [...batteries, ...makers].slice(0, MAX_FEEDER_LABELS);
}
