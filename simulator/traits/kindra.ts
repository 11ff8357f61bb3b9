/*
 * Presents a panel's load management as traits, runs the app's commands on it and reports its
 * events and history. The events and held circuits come from loadManagement.ts; the state kept
 * here is just two sets of panels, which the commands change and `kindraOf` reads. For watching,
 * `kindraOf` hands over a snapshot of the event's start and the held branch ids, and `eventsSince`
 * compares that with the present state to find what to announce. `controlPointsOf` covers the home
 * as a whole and uses the same set points as the panels.
 */
import type { PartialMessage } from '@protobuf-ts/runtime';
import type { GetKindraHistoryResponse } from '../../src/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import { CircuitBreakerTrait } from '../../src/messages/io/wexo/traits/circuitry/circuitry';
import { ControlPointObjective } from '../../src/messages/io/wexo/traits/common/load_management/load_management';
import {
  KindraOfferingTrait_ControlPointStatus_ConfigurationStatus as ConfigurationStatus,
  KindraTrait_KindraBranchControlled_ControlledType as ControlledType,
  KindraTrait_ConfigurableServiceLimit_EnablementStatus as EnablementStatus,
  KindraTrait_KindraEventEnd as EventEnd,
  KindraTrait_KindraEventModify as EventModify,
  KindraTrait_KindraEventStart as EventStart,
  KindraTrait_KindraCommandResponses as KindraAnswers,
  KindraTrait_KindraCommandRequests as KindraCommands,
  KindraOfferingTrait,
  KindraTrait,
  KindraTrait_ConfigurableServiceLimit_Source as LimitSource,
} from '../../src/messages/io/wexo/traits/kindra/kindra';
import { MeterTrait } from '../../src/messages/io/wexo/traits/metering/metering';
import {
  ControlPointTrait_ControlPointState as ControlPointState,
  ControlPointTrait,
} from '../../src/messages/io/wexo/traits/power_load_manager/power_load_manager';
import { branchOf } from '../graphql/circuits';
import type { Circuit, Home, Panel } from '../homes/build';
import { eventsOf, heldCircuits, isThrottled, runningEvent } from './loadManagement';
import { PANEL_METER } from './meters';
import {
  happening,
  Refusal,
  reference,
  remoteReference,
  standardResponse,
  type Trait,
  time,
  trait,
  watch,
} from './trait';

/**
 * Turns the battery's power into the current of the backup limit: 9600 W gives 40,000 mA, and a
 * home without a battery gets 0.
 */
const VOLTS = 240;

/** The current that load management keeps a panel within, in milliamps. */
const setPoint = ({ mainBreaker, definition }: Panel): number =>
  definition.setPoint ? definition.setPoint * 1000 : mainBreaker * 800;

/** Panels whose owner has gone through the first set-up, and those without overload protection. */
const configured = new WeakSet<Panel>();
/**
 * Holds the exceptions only, so a panel starts out protected without being entered anywhere.
 */
const unprotected = new WeakSet<Panel>();

export const isProtected = (panel: Panel): boolean => !unprotected.has(panel);
export const isSetUp = (panel: Panel): boolean => configured.has(panel);

/**
 * `accepted` must be explicitly false; a definition that leaves it out doesn't make the home new.
 */
const isNew = ({ definition }: Home): boolean =>
  definition.accepted === false || definition.loadManagementIsNew === true;

/** Of the second generation only homes with a battery have load management. */
const isEnabled = ({ home, definition }: Panel): boolean =>
  (home.definition.generation === 3 || Boolean(home.definition.battery)) &&
  !definition.withoutLoadManagement;

/**
 * `since` comes from the caller: the event's start for circuits held from the beginning, the
 * present time for those added later. A charger paused at a limit of 0 still counts as throttled,
 * because `isThrottled` only asks whether a limit is set.
 */
const controlled = (circuit: Circuit, since: number) => ({
  branchId: branchOf(circuit).branchId,
  circuitBreaker: remoteReference(circuit.panel.id, CircuitBreakerTrait, circuit.tabNumber),
  controlledType: isThrottled(circuit) ? ControlledType.THROTTLED : ControlledType.OFF,
  controlledStartTimeMs: time(since),
});

const restored = (branchId: string) => ({ branchId });

export function kindraOf(panel: Panel): Trait {
  const { home } = panel;
  const { battery } = home.definition;
  // Read once, so that the active flags and the start time in the state describe the same event.
  const event = runningEvent(panel);
  const isOffGrid = home.model.islanded;
  return trait(
    KindraTrait,
    1,
    {
      isEnabled: isEnabled(panel),
      isActive: Boolean(event),
      maxAllowedCurrentAmps: panel.mainBreaker,
      ongoingEventStartMs: event && time(event.start),
      requestHomeownerConfig: isEnabled(panel) && isNew(home) && !configured.has(panel),
      isCommissioningComplete: isEnabled(panel),
      configurableServiceLimits: isEnabled(panel)
        ? {
            1: {
              source: LimitSource.MAIN_BREAKER,
              enablementStatus: EnablementStatus.ENABLED,
              isActive: Boolean(event) && !isOffGrid,
              currentLimitMilliamps: setPoint(panel),
            },
            2: {
              source: LimitSource.BACKUP,
              enablementStatus: isProtected(panel)
                ? EnablementStatus.ENABLED
                : EnablementStatus.DISABLED,
              isActive: Boolean(event) && isOffGrid,
              currentLimitMilliamps: Math.round(((battery?.maxPower ?? 0) / VOLTS) * 1000),
            },
          }
        : {},
    },
    {
      // The command arrives as bytes and is decoded here, so `runKindraCommand` works on the typed
      // request.
      run: (command) => runKindraCommand(panel, KindraCommands.fromBinary(command)),
      watch: watch(
        { start: event?.start, held: heldCircuits(panel).map((one) => branchOf(one).branchId) },
        (before) => eventsSince(panel, before),
      ),
    },
  );
}

/** A load-management event as it starts, changes and ends. */
function eventsSince(panel: Panel, before: { start?: number; held: string[] }) {
  const event = runningEvent(panel);
  const held = heldCircuits(panel);
  const now = panel.home.model.now;
  // An event that wasn't running before is announced once, with the circuits held by now, and they
  // take the event's start as their time.
  if (event && before.start === undefined) {
    const controlledBranches = held.map((circuit) => controlled(circuit, event.start));
    return [happening(EventStart, { controlledBranches }, event.start)];
  }
  // Branches held in the snapshot but no longer. Ids are compared, since the snapshot holds no
  // circuits.
  const freed = before.held.filter((id) => !held.some((one) => branchOf(one).branchId === id));
  // The fallback to `now` never reaches a message: without an earlier start there is either a new
  // event, handled above, or no event at all, which returns an empty list below.
  const changes = {
    eventStartMs: time(before.start ?? now),
    restoredBranches: freed.map(restored),
  };
  // The end message names the branches that were freed since the snapshot.
  if (!event) return before.start === undefined ? [] : [happening(EventEnd, changes, now)];
  const controlledBranches = held
    .filter((circuit) => !before.held.includes(branchOf(circuit).branchId))
    .map((circuit) => controlled(circuit, now));
  // One event message lists either restored or held circuits, not both.
  const holding = { eventStartMs: changes.eventStartMs, controlledBranches };
  // If a and b were held and now b and c are, two messages go out: first a as restored, then c as
  // controlled. If nothing changed, the list is empty.
  return [
    ...(freed.length ? [happening(EventModify, changes, now)] : []),
    ...(controlledBranches.length ? [happening(EventModify, holding, now)] : []),
  ];
}

function runKindraCommand(panel: Panel, { request }: KindraCommands): Uint8Array | undefined {
  // Comes before the switch, so a panel without load management refuses whatever is asked.
  if (!isEnabled(panel)) throw new Refusal('responseNotFound');
  switch (request.oneofKind) {
    case 'finishHomeownerConfigRequest':
      // From now on `isSetUp` is true and the state no longer asks for the homeowner's set-up.
      // Repeating the command changes nothing.
      configured.add(panel);
      return;
    case 'enableConfigurableServiceLimitRequest':
      return protect(panel, true, request.enableConfigurableServiceLimitRequest.source);
    case 'disableConfigurableServiceLimitRequest':
      return protect(panel, false, request.disableConfigurableServiceLimitRequest.source);
    case undefined:
      // A request that the message type doesn't know decodes to undefined as well.
      throw new Refusal('responseNotImplemented');
    default:
      // Only installers may send the other requests.
      throw new Refusal('responseForbidden');
  }
}

/**
 * The panel accepts the command in any case, and says inside its response whether the app may
 * switch this limit.
 */
function protect(panel: Panel, isOn: boolean, source: LimitSource): Uint8Array {
  // Only the backup limit can be switched. For another source the set stays as it is and the
  // response inside says forbidden, whereas a thrown Refusal would reject the command itself.
  const may = source === LimitSource.BACKUP;
  if (may && isOn) unprotected.delete(panel);
  if (may && !isOn) unprotected.add(panel);
  return KindraAnswers.toBinary({
    response: {
      oneofKind: 'configurableServiceLimitCommandResponse',
      configurableServiceLimitCommandResponse: {
        standardResponse: standardResponse(may ? 'responseOk' : 'responseForbidden'),
      },
    },
  });
}

export function historyOf(
  panel: Panel,
  from: number,
  to: number,
): PartialMessage<GetKindraHistoryResponse> {
  const running = runningEvent(panel);
  // An event belongs to the range by its start, with both bounds included. One that began before
  // `from` is left out even if it ended later, and a running one is reported separately, whatever
  // the range.
  const past = eventsOf(panel).filter(
    ({ start, end }) => end !== undefined && start >= from && start <= to,
  );
  // For past events these are the circuits ever held, so the history lists a circuit that was
  // released before the end as well.
  const branches = (circuits: Circuit[]) => circuits.map((one) => branchOf(one).branchId);
  return {
    resourceId: panel.id,
    traitInstanceIds: [{ id: 1 }],
    events: Object.fromEntries(
      past.map(({ start, circuits }) => [
        start,
        { eventStartMs: time(start), restoredBranches: branches(circuits).map(restored) },
      ]),
    ),
    currentOngoingEvent: running && {
      start: {
        controlledBranches: heldCircuits(panel).map((one) => controlled(one, running.start)),
      },
    },
    eventRecaps: Object.fromEntries(
      past.map(({ start, end = start, circuits }) => [
        start,
        {
          statistics: { branchesManaged: branches(circuits), durationMsec: String(end - start) },
        },
      ]),
    ),
  };
}

/** The control points of a home: the limit at each panel's feeder. */
export function controlPointsOf({ panels }: Home): Trait[] {
  // Ids follow the position among the managed panels, not among all panels: if the second of three
  // isn't enabled, the third gets id 2. Both uses below must go through this same list, or the
  // offering would refer to the wrong control point.
  const managed = panels.filter(isEnabled);
  return [
    trait(KindraOfferingTrait, 1, {
      controlPoints: managed.map((_, index) => ({
        controlPoint: reference(ControlPointTrait, index + 1),
        status: ConfigurationStatus.CONFIGURED,
      })),
    }),
    ...managed.map((panel, index) =>
      trait(ControlPointTrait, index + 1, {
        controlPoint: {
          traitInfo: {
            oneofKind: 'external',
            external: remoteReference(panel.id, MeterTrait, PANEL_METER),
          },
        },
        setPointMilliamps: { setpoint: { oneofKind: 'fixed', fixed: setPoint(panel) } },
        isEnabled: true,
        controlPointObjective: ControlPointObjective.KINDRA_PANEL_FEEDER_PROTECTION,
        controlPointState: runningEvent(panel) ? ControlPointState.HOT : ControlPointState.IDLE,
      }),
    ),
  ];
}
