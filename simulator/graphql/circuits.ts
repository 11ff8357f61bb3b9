/*
 * Describes one circuit: its state, what may be changed about it, its breaker and its
 * measurements. `lockOf` and `priorityLockOf` return the reason for a refusal or undefined, and
 * `capabilitiesOf` turns either result into an enabled flag with a reason. Battery forecasts come
 * from `predictions`, run once for each priority the circuit could have.
 */
import type {
  BranchPriorityChangeDisabledReason,
  BranchStateChangeDisabledReason,
} from '../../src/shell/graphql/generated/graphql';
import type { Load, Priority } from '../home/model';
import type { Circuit } from '../homes/build';
import { predictions } from './battery';
import { measurementFields } from './measurements';

export function circuitFields(circuit: Circuit) {
  const { load, panel, definition } = circuit;
  const { home } = panel;
  // Compares objects, not ids, so the charger's record must refer to this very circuit object.
  const charger = home.chargers.find((one) => one.circuit === circuit);
  // Tries the priority in the forecast only; `load.priority` stays as it is.
  const possibility = (priority: Priority) => predictions(home, { load, priority });
  return {
    spaceId: circuit.id,
    name: circuit.name,
    category: definition.category,
    state: stateOf(circuit),
    kizControlState: controlOf(load),
    offGridPriority: load.priority,
    alwaysOn: load.alwaysOn,
    isSheddable: false,
    isNeverBackup: definition.isNeverBackup ?? false,
    hasWexoDrive: Boolean(charger),
    capabilities: capabilitiesOf(circuit),
    plmPriority: circuit.plmPriority,
    appliances: circuit.appliances,
    branch: branchOf(circuit),
    circuits: [{ circuitId: `${circuit.id}:1`, name: circuit.name }],
    // Without a battery the whole field is empty, instead of an object with three null forecasts.
    batteryTimeRemainingPossibilities: () =>
      home.definition.battery && {
        NON_ESSENTIAL: possibility('NON_ESSENTIAL'),
        LOW: possibility('LOW'),
        HIGH: possibility('HIGH'),
      },
    ...measurementFields({
      home,
      id: circuit.id,
      priced: true,
      power: () => home.model.power(load),
      energy: (_, from, to) => home.model.energy(load.id, from, to),
    }),
  };
}

function stateOf({ load, panel, definition }: Circuit) {
  const { model } = panel.home;
  // Comes before the power check, so a held circuit is ACTIVE even when it gets no power. The hold
  // itself shows in `kizControlState`.
  if (load.held) return 'ACTIVE';
  if (!model.isPowered(load)) return 'DISABLED';
  const { standbyBelow } = definition;
  // With a threshold of 10, a power of 6 is STANDBY and 10 is ACTIVE. Without a threshold, or with
  // one of 0, a powered circuit is never in STANDBY.
  return standbyBelow && model.power(load) < standbyBelow ? 'STANDBY' : 'ACTIVE';
}

/** Why the circuit can't be switched at the moment. */
export function lockOf({
  load,
  panel,
  definition,
}: Circuit): BranchStateChangeDisabledReason | undefined {
  // The first match wins, so the order decides which reason is reported when several apply.
  // Running past the last test returns undefined, which means the circuit can be switched.
  if (load.alwaysOn) return 'ALWAYS_ON_SET';
  if (load.charger) return 'IS_WEXO_DRIVE';
  if (definition.location) return 'OUTSIDE_OF_PANEL';
  if (definition.isOnBottomTabs) return 'BOTTOM_FOUR_NO_CONTROL';
  if (load.held) return 'ACTIVE_KINDRA_EVENT';
  // Applies only to a circuit that is switched on yet gets no power. One that is simply off isn't
  // locked, or it could never be switched on again.
  if (load.on && !panel.home.model.isPowered(load)) return 'DISABLED_BY_PRIORITIES';
}

/** Why its backup priority can't be changed. */
export function priorityLockOf({
  load,
  definition,
}: Circuit): BranchPriorityChangeDisabledReason | undefined {
  if (load.alwaysOn) return 'ALWAYS_ON_SET';
  // Both reasons rest on `isNeverBackup`; the charger only changes the wording. A charger without
  // that flag isn't refused here.
  if (definition.isNeverBackup) return load.charger ? 'WEXO_DRIVE_NO_OFF_GRID' : 'NEVER_BACKUP_SET';
  if (definition.location) return 'OUTSIDE_OF_PANEL';
}

function controlOf({ held, charger }: Load) {
  if (held) return 'CONTROLLED_TYPE_OFF';
  // A circuit without a charger and a charger without a limit both give null. The test is for
  // undefined, so a limit of 0 still counts as throttled.
  return charger?.limit === undefined ? null : 'CONTROLLED_TYPE_THROTTLED';
}

/**
 * A circuit with a `location` of its own sits outside the panel and so gets no tab number.
 */
export function branchOf({ id, tabNumber, definition }: Circuit) {
  return {
    branchId: `${id}:branch`,
    tabNumber: definition.location ? null : tabNumber,
    dipole: definition.twoPole ?? false,
    location: definition.location ?? 'IN_PANEL',
    breakerRatingKey: `${definition.amps} A`,
    breakerRatingA: definition.amps,
    breakerType: definition.twoPole ? 'DOUBLE' : 'SINGLE',
  };
}

function capabilitiesOf(circuit: Circuit) {
  const { load } = circuit;
  // Takes false as well as undefined for "no objection", because the `&&` below yields false when
  // `isNeverBackup` is false.
  const refuse = (disabledReason: string | false | undefined) =>
    disabledReason ? { enabled: false, disabledReason } : { enabled: true, disabledReason: null };
  return {
    branchStateChange: refuse(lockOf(circuit)),
    branchPriorityChange: refuse(priorityLockOf(circuit)),
    branchAlwaysOnChange: refuse(
      load.charger
        ? 'LOAD_MANAGED_APPLIANCE_TYPE'
        : circuit.definition.isNeverBackup && 'IS_NEVER_BACKUP_SET',
    ),
  };
}
