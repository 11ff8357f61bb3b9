/*
 * Keeps the count of held loads, the latest of them, and the release that is waiting for its
 * banner. 'traitsUpdated' recomputes the summary, and the two event actions look up the released
 * load in the stored traits and leave the choice of message to announce. The count and the traits
 * are replaced together, so whether a released load is still counted is judged on the same data
 * that the count came from. 'transientEventShown' ends the cycle by clearing the release.
 */
import isEqual from 'fast-deep-equal';
import type { DriveResource } from '@/gen3/state/resources/resourceModel';
import {
  isApplianceLoadThrottledByKindra,
  isDisconnectedByKindra,
} from '@/gen3/state/traits/kindraControl';
import {
  isValidApplianceLoadManagementTrait,
  isValidSwitchLoadManagementTrait,
} from '@/gen3/state/traits/loadManagement';
import { ControllableApplianceState } from '@/messages/io/wexo/traits/common/load_management/load_management';
import {
  getLatestKizEventContextState,
  getSwitchLoadEventLabel,
  getThrottledLoadEventLabel,
  INITIAL_KIZ_EVENT_CONTEXT_STATE,
  type KizEventContextState,
  type KizTraitsData,
  panelIdOf,
} from './kizEvents';

export interface KizEventProviderState extends KizEventContextState {
  /** The states behind `activeEventsCount`. A load's event may come before or after its new state. */
  traitsData: KizTraitsData;
}

/**
 * With these empty maps, an event that comes before any load has been held finds no load to
 * announce.
 */
export const INITIAL_KIZ_EVENT_PROVIDER_STATE: KizEventProviderState = {
  ...INITIAL_KIZ_EVENT_CONTEXT_STATE,
  traitsData: {
    allSwitchLoads: {},
    allCircuitBreakers: {},
    allCircuits: {},
    allApplianceLoads: {},
  },
};

/**
 * The charger's event brings its drive along, because the state keeps traits but no drive
 * resources.
 */
type Action =
  | {
      type: 'traitsUpdated';
      traitsData: KizTraitsData;
      driveResources: Record<string, DriveResource>;
    }
  | { type: 'switchCloseEventReceived'; panelId: string; switchLoadId: number }
  | {
      type: 'applianceStateChangeEventReceived';
      resourceId: string;
      newState: ControllableApplianceState;
      driveData: DriveResource | undefined;
    }
  | { type: 'transientEventShown' };

const { THROTTLED, PAUSED } = ControllableApplianceState;

const MISSING_TRAITS_WARNINGS = {
  unpaused: 'Got switch close event but traits are not available yet',
  unthrottled: 'Got appliance unthrottled event but traits are not available yet',
};

/**
 * What both kinds of event are reduced to, so that announce needs no knowledge of switches or
 * chargers.
 */
interface Release {
  eventType: 'unpaused' | 'unthrottled';
  eventLabel: string | undefined;
  panelId: string;
  /** The load's new state hasn't arrived yet, so `activeEventsCount` still includes the load. */
  isStillCounted: boolean;
}

function announce(
  state: KizEventProviderState,
  { eventType, eventLabel, panelId, isStillCounted }: Release,
): KizEventProviderState {
  // Asks whether another load is still held. With a count of 2 and the released load still in it,
  // 2 <= 1 fails and one other remains; with a count of 1 the released load was the last.
  if (state.activeEventsCount <= (isStillCounted ? 1 : 0)) {
    // Comes before the label check, so the last release is announced even if the load's name can't
    // be found.
    return { ...state, transientEvent: { eventType: 'available', eventLabel: '' } };
  }
  if (eventLabel) return { ...state, transientEvent: { eventType, eventLabel, panelId } };
  console.warn(MISSING_TRAITS_WARNINGS[eventType]);
  return state;
}

export function kizEventProviderStateReducer(
  state: KizEventProviderState,
  action: Action,
): KizEventProviderState {
  switch (action.type) {
    case 'traitsUpdated': {
      const { traitsData, driveResources } = action;
      const summary = getLatestKizEventContextState(traitsData, driveResources);
      // The count is compared too, because a second load can be held or released while the latest
      // one stays the same.
      const isUnchanged =
        summary.activeEventsCount === state.activeEventsCount &&
        isEqual(summary.latestActiveEvent, state.latestActiveEvent);
      // Returning the same object lets React skip the update. A changed summary brings its own
      // traits along, which become the basis for the next events.
      return isUnchanged ? state : { ...summary, traitsData };
    }
    case 'switchCloseEventReceived': {
      const { panelId, switchLoadId } = action;
      // An unknown panel or load gives undefined here instead of throwing.
      const load = state.traitsData.allSwitchLoads[panelId]?.[switchLoadId]?.state;
      if (!isValidSwitchLoadManagementTrait(load)) return state;
      return announce(state, {
        eventType: 'unpaused',
        eventLabel: getSwitchLoadEventLabel(load, panelId, state.traitsData),
        panelId,
        isStillCounted: isDisconnectedByKindra(load),
      });
    }
    case 'applianceStateChangeEventReceived': {
      const load = state.traitsData.allApplianceLoads[action.resourceId]?.state;
      // A charger that goes from throttled to paused, or back, is still held, so neither state
      // counts as a release.
      const isHeldBack = action.newState === THROTTLED || action.newState === PAUSED;
      // Any other new state counts as a release, provided the charger has a valid load in the
      // stored traits.
      if (isHeldBack || !isValidApplianceLoadManagementTrait(load)) return state;
      return announce(state, {
        eventType: 'unthrottled',
        eventLabel: getThrottledLoadEventLabel(action.driveData, state.traitsData),
        panelId: panelIdOf(action.driveData),
        isStillCounted: isApplianceLoadThrottledByKindra(load),
      });
    }
    case 'transientEventShown':
      return { ...state, transientEvent: undefined };
  }
}
