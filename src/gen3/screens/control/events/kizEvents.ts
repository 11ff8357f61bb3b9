/*
 * Works out from the traits which loads Kindra is holding back, and what to call them.
 * getLatestKizEventContextState gathers paused switch loads and throttled chargers into one list
 * of HeldLoad, orders it by time, and returns the newest with the total count. The label functions
 * are shared with the reducer, so a load has the same name when it is held and when it is
 * released. They return undefined while the breaker or circuit can't be found, and callers have to
 * allow for that.
 */
import type { DriveResource } from '@/gen3/state/resources/resourceModel';
import { getCircuitsData, getMatchingCircuitTraits } from '@/gen3/state/traits/breakers';
import {
  isApplianceLoadThrottledByKindra,
  isDisconnectedByKindra,
} from '@/gen3/state/traits/kindraControl';
import {
  isValidApplianceLoadManagementTrait,
  isValidSwitchLoadManagementTrait,
} from '@/gen3/state/traits/loadManagement';
import type { Instances } from '@/gen3/state/traits/selectors';
import { getTraitInstanceState, parseUtcTimeIntoMs } from '@/gen3/state/traits/traitInfo';
import type {
  CircuitBreakerTrait,
  CircuitTrait,
  SwitchLoadManagementTrait,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import type { ApplianceLoadManagementTrait } from '@/messages/io/wexo/traits/load_management/load_management';
import type { TraitInstance } from '@/trait-client/gen3/dataStore';

/**
 * 'paused' and 'throttled' describe a load that is held now and appear in latestActiveEvent. The
 * other three appear in transientEvent.
 */
export type KizEventType = 'paused' | 'throttled' | 'available' | 'unpaused' | 'unthrottled';

export interface KizEvent {
  eventType: KizEventType;
  eventLabel: string;
  /** The panel of the load that the event is about. */
  panelId?: string;
}

/**
 * Looked up by panel id first, then by trait instance id, since instance ids can repeat between
 * panels.
 */
type ByPanel<State extends object> = Record<string, Instances<State>>;

export interface KizTraitsData {
  allSwitchLoads: ByPanel<SwitchLoadManagementTrait>;
  allCircuitBreakers: ByPanel<CircuitBreakerTrait>;
  allCircuits: ByPanel<CircuitTrait>;
  /** By the charger's resource id. */
  allApplianceLoads: Record<string, TraitInstance<ApplianceLoadManagementTrait> | undefined>;
}

export interface KizEventContextState {
  /** How many loads Kindra has paused or throttled. 0 while there is no `latestActiveEvent`. */
  activeEventsCount: number;
  /** The load that Kindra has paused or throttled last. */
  latestActiveEvent?: KizEvent;
  /** The load that Kindra has just released, until a banner has said so. */
  transientEvent?: KizEvent;
}

export const INITIAL_KIZ_EVENT_CONTEXT_STATE: KizEventContextState = { activeEventsCount: 0 };

/** "Kitchen +1" for a breaker with two circuits. */
export function getSwitchLoadEventLabel(
  load: SwitchLoadManagementTrait,
  panelId: string,
  { allCircuitBreakers, allCircuits }: KizTraitsData,
): string | undefined {
  // The load names its breaker through its target, and the breaker in turn leads to the circuits,
  // both within the same panel.
  const breaker = getTraitInstanceState(load.target, allCircuitBreakers[panelId] ?? {});
  const circuits = allCircuits[panelId] ?? {};
  const [first, ...others] =
    (breaker && getCircuitsData(breaker, circuits, getMatchingCircuitTraits)) ?? [];
  // Three circuits give the first name and "+2", one gives the name alone, and none gives
  // undefined.
  return first && others.length ? `${first.name} +${others.length}` : first?.name;
}

/**
 * Gives an empty string when the drive or its resource id is unknown, so the result can be used as
 * a key without a check.
 */
export const panelIdOf = (drive: DriveResource | undefined): string =>
  drive?.circuit.resourceId?.id ?? '';

export const getThrottledLoadEventLabel = (
  drive: DriveResource | undefined,
  { allCircuits }: KizTraitsData,
): string | undefined =>
  getTraitInstanceState(drive?.circuit.traitInfo, allCircuits[panelIdOf(drive)] ?? {})?.name;

/**
 * The time serves only to find the latest load and is left out of the resulting KizEvent.
 */
interface HeldLoad {
  eventType: 'paused' | 'throttled';
  eventLabel: string | undefined;
  panelId: string;
  since: number;
}

export function getLatestKizEventContextState(
  traitsData: KizTraitsData,
  driveResources: Record<string, DriveResource>,
): KizEventContextState {
  // Validity is checked before the question of who disconnected the load, and both must hold for
  // it to be counted.
  const paused = Object.entries(traitsData.allSwitchLoads).flatMap(([panelId, loads]) =>
    Object.values(loads)
      .filter(
        ({ state }) => isValidSwitchLoadManagementTrait(state) && isDisconnectedByKindra(state),
      )
      .map<HeldLoad>(({ state }) => ({
        eventType: 'paused',
        eventLabel: getSwitchLoadEventLabel(state, panelId, traitsData),
        panelId,
        since: parseUtcTimeIntoMs(state.lastDisconnectMsec),
      })),
  );
  const throttled = Object.entries(traitsData.allApplianceLoads).flatMap<HeldLoad>(
    ([driveId, instance]) => {
      // The instance may be undefined, for a charger whose trait is not there.
      const load = instance?.state;
      if (!isValidApplianceLoadManagementTrait(load)) return [];
      if (!isApplianceLoadThrottledByKindra(load)) return [];
      return {
        eventType: 'throttled',
        eventLabel: getThrottledLoadEventLabel(driveResources[driveId], traitsData),
        panelId: panelIdOf(driveResources[driveId]),
        since: parseUtcTimeIntoMs(load.lastThrottleMsec),
      };
    },
  );

  // The sort is stable, so a tie goes to a paused breaker. A throttling without a time is never the latest.
  const [latest] = [...paused, ...throttled.filter(({ since }) => since > 0)].sort(
    (a, b) => b.since - a.since,
  );
  // If the newest load has no name, the whole initial state is returned, not the next load in
  // line. That keeps the count at 0 whenever there is no latest event.
  if (!latest?.eventLabel) return INITIAL_KIZ_EVENT_CONTEXT_STATE;
  const { eventType, eventLabel, panelId } = latest;
  // Throttled chargers without a time are left out of the sort but still counted here. Two paused
  // breakers and one such charger give 3.
  return {
    activeEventsCount: paused.length + throttled.length,
    latestActiveEvent: { eventType, eventLabel, panelId },
  };
}
