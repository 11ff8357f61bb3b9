/*
 * Shows each circuit's switch as a trait and carries out the commands that turn it on or off or
 * change how it is backed up. Whether the switch is closed comes from the home's model, while
 * commands write to the circuit's load and rank, so the effect shows when `switchOf` next builds
 * the trait. What the circuit itself does not hold is kept beside it in weak collections keyed by
 * the circuit object: who turned it off, whether its rank was chosen, and when it was seen to
 * open. These entries last only as long as that object.
 */
import {
  SwitchLoadManagementConfig_Backup_Priority as BackupPriority,
  CircuitBreakerTrait,
  type SwitchLoadManagementTrait_DisconnectReason as DisconnectReason,
  SwitchLoadManagementConfig_ShedPolicy as ShedPolicy,
  SwitchLoadManagementTrait_SwitchCloseEvent as SwitchCloseEvent,
  SwitchLoadManagementTrait_SwitchLoadManagementCommandRequests as SwitchCommands,
  SwitchLoadManagementTrait,
} from '../../src/messages/io/wexo/traits/circuitry/circuitry';
import { SwitchState } from '../../src/messages/io/wexo/traits/common/electrical/electrical';
import {
  ControlFunctionSource,
  ManualControlSource,
} from '../../src/messages/io/wexo/traits/common/load_management/load_management';
import type { Priority } from '../home/model';
import type { Circuit } from '../homes/build';
import type { Feeder } from './feeders';
import { defaultRank, heldSince, release } from './loadManagement';
import { happening, Refusal, reference, type Trait, time, trait, watch } from './trait';

/**
 * Asks the model for power instead of reading `load.on`, since a load that is on can still be held
 * by load management or shed during an outage.
 */
const isClosed = ({ load, panel }: Circuit): boolean => panel.home.model.isPowered(load);

export const switchState = (circuit: Circuit): SwitchState =>
  isClosed(circuit) ? SwitchState.CLOSED : SwitchState.OPEN;

const manual = (manualControlSource: ManualControlSource): DisconnectReason => ({
  reason: { oneofKind: 'manualControlSource', manualControlSource },
});
const control = (controlFunctionSource: ControlFunctionSource): DisconnectReason => ({
  reason: { oneofKind: 'controlFunctionSource', controlFunctionSource },
});

/** What can turn a breaker off. It then stays off until it is turned on again, no matter by what. */
const SWITCHERS = {
  HOME_APP: manual(ManualControlSource.HOME_APP),
  ZELT: manual(ManualControlSource.ZELT),
  GPIO: manual(ManualControlSource.GPIO),
  CIRCUIT_SCHEDULER: control(ControlFunctionSource.CIRCUIT_SCHEDULER),
};
export type Switcher = keyof typeof SWITCHERS;

/**
 * Turning a circuit on leaves its entry here. That does no harm, because the entry is read only
 * while the load is off and `turnOff` overwrites it.
 */
const lastSwitchers = new WeakMap<Circuit, Switcher>();

export function turnOn({ load }: Circuit): undefined {
  load.on = true;
}

export function turnOff(circuit: Circuit, by: Switcher = 'HOME_APP'): undefined {
  // The refusal comes before any change, so an always-on circuit keeps both its state and its last
  // switcher.
  if (circuit.load.alwaysOn) throw new Refusal('responseForbidden');
  circuit.load.on = false;
  lastSwitchers.set(circuit, by);
}

const PRIORITIES: Record<Priority, BackupPriority> = {
  NON_ESSENTIAL: BackupPriority.NOT_ESSENTIAL,
  LOW: BackupPriority.LOW,
  HIGH: BackupPriority.HIGH,
};

/** The circuits whose rank is the homeowner's choice. */
const ranked = new WeakSet<Circuit>();

/**
 * Marks the rank as chosen, so that `switchOf` reports it as preferred. After rank 3 is set, the
 * preferred rank is 3; after a reset it is 0, whatever `plmPriority` then holds.
 */
export function setRank(circuit: Circuit, rank: number): void {
  ranked.add(circuit);
  circuit.plmPriority = rank;
}

/**
 * Only two-pole circuits fall back to a default rank; the others get null.
 */
export function resetRank(circuit: Circuit): void {
  ranked.delete(circuit);
  circuit.plmPriority = circuit.definition.twoPole ? defaultRank(circuit) : null;
}

/**
 * The reasons are independent and can add up: a load that is turned off and also held gives two. A
 * load that is off without a recorded switcher counts as turned off in the home app.
 */
function disconnectReasons(circuit: Circuit): DisconnectReason[] {
  const { load, panel } = circuit;
  const reasons: DisconnectReason[] = [];
  if (!load.on) reasons.push(SWITCHERS[lastSwitchers.get(circuit) ?? 'HOME_APP']);
  if (load.held) reasons.push(control(ControlFunctionSource.POWER_LOAD_MANAGER));
  if (panel.home.model.isShed(load)) reasons.push(control(ControlFunctionSource.BACKUP));
  return reasons;
}

/** When a switch was last seen to open. */
const openings = new WeakMap<Circuit, { isOpen: boolean; at?: number }>();

/**
 * Remembers the opening between calls, so the time is when the open switch was first seen, not
 * when it opened. If it is seen closed at 1000, open at 5000 and open again at 9000, the result
 * stays 5000. It also stays after the switch closes, until the next opening. For a held load, the
 * start of the hold counts instead.
 */
function lastOpening(circuit: Circuit): number | undefined {
  const before = openings.get(circuit);
  const isOpen = !isClosed(circuit);
  const seenAt = isOpen && !before?.isOpen ? circuit.panel.home.model.now : before?.at;
  const at = circuit.load.held ? heldSince(circuit) : seenAt;
  openings.set(circuit, { isOpen, at });
  return at;
}

export function switchOf(circuit: Circuit): Trait {
  const { load, tabNumber, panel, definition } = circuit;
  const openedAt = lastOpening(circuit);
  // Also the value that the watch compares: going from open to closed gives a close event, while
  // opening gives none and shows only in the state and the reasons.
  const closed = isClosed(circuit);
  return trait(
    SwitchLoadManagementTrait,
    tabNumber,
    {
      target: reference(CircuitBreakerTrait, tabNumber),
      config: {
        shedPolicy: load.alwaysOn ? ShedPolicy.IS_ALWAYS_ON : ShedPolicy.IS_SHEDDABLE,
        backup: {
          priority: definition.isNeverBackup
            ? BackupPriority.NEVER_BACKUP
            : PRIORITIES[load.priority],
        },
        defaultDisconnectRank: defaultRank(circuit),
        preferredDisconnectRank: ranked.has(circuit) ? (circuit.plmPriority ?? 0) : 0,
      },
      switchState: switchState(circuit),
      disconnectReasons: disconnectReasons(circuit),
      lastDisconnectMsec: openedAt === undefined ? undefined : time(openedAt),
    },
    {
      run: (command) => runSwitchCommand(circuit, SwitchCommands.fromBinary(command)),
      watch: watch(closed, (wasClosed) =>
        closed && !wasClosed ? [happening(SwitchCloseEvent, {}, panel.home.model.now)] : [],
      ),
    },
  );
}

/** The breaker of a fed panel is always on: no outage sheds a whole panel, and nobody can switch it off. */
export const feederSwitch = ({ tabNumber }: Feeder): Trait =>
  trait(SwitchLoadManagementTrait, tabNumber, {
    target: reference(CircuitBreakerTrait, tabNumber),
    config: { shedPolicy: ShedPolicy.IS_ALWAYS_ON },
    switchState: SwitchState.CLOSED,
  });

function runSwitchCommand(circuit: Circuit, { request }: SwitchCommands): undefined {
  const { load } = circuit;
  switch (request.oneofKind) {
    case 'disconnectSwitchRequest':
      return turnOff(circuit);
    case 'releaseDisconnectSwitchRequest':
      return turnOn(circuit);
    // A plain release only turns the load on and leaves a hold by load management in place. The
    // override ends the hold as well.
    case 'overrideDisconnectSwitchRequest':
      release(circuit);
      return turnOn(circuit);
    case 'setShedPolicyRequest': {
      const { shedPolicy } = request.setShedPolicyRequest;
      // Zero, the value of a policy that was left out, is refused here. Otherwise it would pass
      // for sheddable below and clear `alwaysOn`.
      if (!shedPolicy) throw new Refusal('responseBadRequest');
      if (load.charger) throw new Refusal('responseForbidden');
      load.alwaysOn = shedPolicy === ShedPolicy.IS_ALWAYS_ON;
      // Load management no longer holds an always-on circuit. If the homeowner has turned it off,
      // it stays off.
      if (load.alwaysOn) release(circuit);
      return;
    }
    case 'setBackupConfigRequest': {
      const wanted = request.setBackupConfigRequest.backupConfig?.priority;
      // Looks the table up backwards, from message value to model priority. `NEVER_BACKUP` is not
      // in the table, so asking for it is a bad request, as is leaving the priority out.
      const priority = Object.entries(PRIORITIES).find(([, value]) => value === wanted)?.[0];
      if (!priority) throw new Refusal('responseBadRequest');
      // Such a circuit always reports `NEVER_BACKUP`, so a stored priority would not show in its
      // trait.
      if (circuit.definition.isNeverBackup) throw new Refusal('responseForbidden');
      load.priority = priority as Priority;
      return;
    }
    default:
      throw new Refusal('responseNotImplemented');
  }
}
