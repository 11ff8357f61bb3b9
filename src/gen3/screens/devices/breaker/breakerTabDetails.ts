import { isNotEmpty } from '@/core/utilities/collections';
import { BreakerType } from '@/gen3/state/breakerType';
import type { DriveResource } from '@/gen3/state/resources/resourceModel';
import type { BreakerDetailsData } from '@/gen3/state/slices/breakerDetails';
import { getBreakerLinks } from '@/gen3/state/traits/breakers';
import type { Instances } from '@/gen3/state/traits/selectors';
import { getTraitInstanceState } from '@/gen3/state/traits/traitInfo';
import type {
  BranchControllerTrait,
  CircuitBreakerTrait,
  CircuitTrait,
  SwitchLoadManagementTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import type { TraitInfo } from '@/messages/io/wexo/traits/common/common';
import type { ControllableApplianceState } from '@/messages/io/wexo/traits/common/load_management/load_management';
import { type ApplianceLoads, getApplianceLoadState } from '../breakerLoad';

export interface CircuitData {
  name: string;
  circuitType: CircuitTrait['type'];
  applianceType: CircuitTrait['applianceTypes'];
  homeLocation: CircuitTrait['homeLocations'];
  ampRating: number;
}

export interface BreakerTabDetails
  extends Pick<SwitchLoadManagementTrait, 'switchState' | 'disconnectReasons'> {
  tabNumber: number;
  breakerType: BreakerType;
  /** In the order in which they stand on the breaker. */
  circuitDataList: CircuitData[];
  /** The control state of the charger that the breaker feeds. */
  applianceLoadState?: ControllableApplianceState;
  /** The meter that measures this breaker's power. */
  metricInstanceId?: number;
  /** The trait to which new names are sent. */
  circuitBreakerTraitInfo: TraitInfo;
  /** The trait to which on and off commands are sent. */
  switchLoadManagementTraitInfo: TraitInfo;
}

export interface BreakerTraits {
  branchControllerTraits: Instances<BranchControllerTrait>;
  circuitBreakerTraits: Instances<CircuitBreakerTrait>;
  circuitTraits: Instances<CircuitTrait>;
  switchLoadManagementTraits: Instances<SwitchLoadManagementTrait>;
  applianceLoadTraitsForDrives: ApplianceLoads;
}

const SHAPES: Record<string, BreakerType | undefined> = Object.fromEntries(
  Object.values(BreakerType).map((shape) => [shape, shape]),
);

/** Undefined for a space without a switchable breaker, and until all of the breaker's traits have arrived. */
export function getBreakerDetailsData(
  tabNumber: number,
  traits: BreakerTraits,
  driveResources: Record<string, DriveResource>,
): BreakerTabDetails | undefined {
  const link = Object.values(traits.branchControllerTraits).find(
    ({ state }) => state.panelTabNumber === tabNumber,
  )?.state.circuitBreaker;
  const breaker = getTraitInstanceState(link, traits.circuitBreakerTraits);
  if (!link?.traitInstanceId || !breaker?.breakerLoadManagement) return undefined;

  const load = getTraitInstanceState(
    breaker.breakerLoadManagement,
    traits.switchLoadManagementTraits,
  );
  const circuitDataList = getCircuitDataList(breaker, traits.circuitTraits);
  if (!load || !circuitDataList) return undefined;

  return {
    tabNumber,
    breakerType: SHAPES[breaker.breakerType.oneofKind ?? ''] ?? BreakerType.None,
    circuitDataList,
    switchState: load.switchState,
    disconnectReasons: load.disconnectReasons,
    applianceLoadState: getApplianceLoadState(
      link.traitInstanceId.id,
      driveResources,
      traits.applianceLoadTraitsForDrives,
    ),
    metricInstanceId: breaker.meter?.traitInstanceId?.id,
    circuitBreakerTraitInfo: link,
    switchLoadManagementTraitInfo: breaker.breakerLoadManagement,
  };
}

/** All circuits of the breaker, or undefined if one is missing: a rename goes by their positions. */
function getCircuitDataList(
  { breakerType }: CircuitBreakerTrait,
  circuitTraits: Instances<CircuitTrait>,
): CircuitData[] | undefined {
  const circuits = getBreakerLinks(breakerType)?.circuits.map((link) =>
    getTraitInstanceState(link, circuitTraits),
  );
  return circuits?.length && circuits.every(isNotEmpty) ? circuits.map(getCircuitData) : undefined;
}

const getCircuitData = (circuit: CircuitTrait): CircuitData => ({
  name: circuit.name,
  circuitType: circuit.type,
  applianceType: circuit.applianceTypes,
  homeLocation: circuit.homeLocations,
  ampRating: circuit.ampereRatingAmps,
});

/** What the sheet for the circuits' names reads. */
export const getBreakerDetailsStateData = ({
  breakerType,
  circuitBreakerTraitInfo,
  circuitDataList,
}: BreakerTabDetails): BreakerDetailsData => ({
  breakerType,
  circuitBreakerTraitInfo,
  circuitsData: circuitDataList.map(({ name, circuitType, applianceType, homeLocation }) => ({
    name,
    circuitType,
    applianceTypes: applianceType,
    homeLocations: homeLocation,
  })),
});
