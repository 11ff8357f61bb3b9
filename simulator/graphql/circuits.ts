import type { Load, Priority } from '../home/model';
import type { Circuit } from '../homes/build';
import { predictions } from './battery';
import { measurementFields } from './measurements';

export function circuitFields(circuit: Circuit) {
  const { load, panel, definition } = circuit;
  const { home } = panel;
  const charger = home.chargers.find((one) => one.circuit === circuit);
  const possibility = (priority: Priority) => predictions(home, { load, priority });
  return {
    spaceId: circuit.id,
    name: circuit.name,
    category: definition.category,
    state: home.model.isPowered(load) || load.held ? 'ACTIVE' : 'DISABLED',
    kizControlState: controlOf(load),
    offGridPriority: load.priority,
    alwaysOn: load.alwaysOn,
    isSheddable: false,
    isNeverBackup: false,
    hasWexoDrive: Boolean(charger),
    capabilities: capabilitiesOf(circuit),
    plmPriority: circuit.plmPriority,
    appliances: circuit.appliances,
    branch: branchOf(circuit),
    circuits: [{ circuitId: `${circuit.id}:1`, name: circuit.name }],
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

function controlOf({ held, charger }: Load) {
  if (held) return 'CONTROLLED_TYPE_OFF';
  return charger?.limit === undefined ? null : 'CONTROLLED_TYPE_THROTTLED';
}

export function branchOf({ id, tabNumber, definition }: Circuit) {
  return {
    branchId: `${id}:branch`,
    tabNumber,
    dipole: definition.twoPole ?? false,
    location: 'IN_PANEL',
    breakerRatingKey: String(definition.amps),
    breakerRatingA: definition.amps,
    breakerType: definition.twoPole ? 'DOUBLE' : 'SINGLE',
  };
}

function capabilitiesOf({ load, panel }: Circuit) {
  const { model } = panel.home;
  const refuse = (disabledReason: string | false | undefined) =>
    disabledReason ? { enabled: false, disabledReason } : { enabled: true, disabledReason: null };
  return {
    branchStateChange: refuse(
      (load.alwaysOn && 'ALWAYS_ON_SET') ||
        (load.charger && 'IS_WEXO_DRIVE') ||
        (load.held && 'ACTIVE_KINDRA_EVENT') ||
        (load.on && !model.isPowered(load) && 'DISABLED_BY_PRIORITIES'),
    ),
    branchPriorityChange: refuse(load.alwaysOn && 'ALWAYS_ON_SET'),
    branchAlwaysOnChange: refuse(load.charger && 'LOAD_MANAGED_APPLIANCE_TYPE'),
  };
}
