import { CHARGER_METERS, type ChargeMode, type ChargerMeter } from '../home/charger';
import type { Load, Priority } from '../home/model';
import type { ChargerRecord, Circuit, Home, Panel } from '../homes/build';
import { predictions } from './battery';
import { measurementFields } from './measurements';
import { panelOf } from './panels';

export function circuitOf(circuit: Circuit) {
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
    hardware: () => (charger ? [chargerOf(charger)] : []),
    circuits: [{ circuitId: `${circuit.id}:1`, name: circuit.name }],
    panel: () => panelOf(panel),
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

export function chargerOf(record: ChargerRecord) {
  const { charger, circuit, personalization, smartcarId } = record;
  const { home } = circuit.panel;
  const power = home.model.power(circuit.load);
  return {
    hardwareId: charger.id,
    type: 'EV_CHARGER',
    brand: 'Wexo',
    model: 'Drive',
    location: 'IN_PANEL',
    branches: [branchOf(circuit)],
    panel: () => panelOf(circuit.panel),
    additionalInfo: { serialNumber: record.serialNumber },
    wexoDrive: {
      selectedChargeMode: charger.mode,
      chargeModeStatus: statusOf(home, record, power),
      hardwareState: charger.locked ? 'LOCK' : charger.paused ? 'PAUSE' : 'UNLOCK',
      driveHwLed: power > 0 ? 'GREEN' : charger.locked ? 'WHITE' : 'BLUE',
      softwareVersion: '2.1.0',
      advertisedCurrentA: Math.round((power / 240) * 10) / 10,
      chargeConfiguration: ({ chargeMode }: { chargeMode: ChargeMode }) => ({
        panelDriveChargeConfigurationId: `${charger.id}:${chargeMode}`,
        chargeMode,
        gridChargeSchedule: chargeMode.startsWith('SCHEDULE') ? charger.schedule : null,
        fallbackOnGrid: charger.fallbackOnGrid,
      }),
      chargeModeAvailability: ({ chargeMode }: { chargeMode: ChargeMode }) => ({
        enabled: chargeMode !== 'SOLAR_CHARGING' || Boolean(home.definition.solar),
      }),
      personalization,
      hasSmartcarConnection: smartcarId,
      smartcar: { smartcarId, status: smartcarId ? 'CONNECTED' : 'NOT_CONNECTED', error: null },
      ...chargerMeasurements(home, record, power),
    },
  };
}

function statusOf({ model }: Home, { charger }: ChargerRecord, power: number) {
  if (power > 0) return 'FOLLOWED';
  return charger.isPluggedIn(...model.hourAndWeekend()) ? 'IDLE' : 'UNPLUGGED';
}

function chargerMeasurements(home: Home, { charger, smartcarId }: ChargerRecord, power: number) {
  const meters = (subtype: string) =>
    subtype === 'ALL'
      ? (['SOLAR', 'BATTERY', 'GRID'] satisfies ChargerMeter[])
      : CHARGER_METERS.filter((meter) => meter === subtype);
  const fields = measurementFields({
    home,
    id: charger.id,
    power: () => power,
    energy: (subtype, from, to) =>
      meters(subtype).reduce(
        (sum, meter) => sum + home.model.energy(charger.meter(meter), from, to),
        0,
      ),
    readings: {
      PERCENT: () => (smartcarId ? { value: charger.percent, unit: 'PERCENT' } : null),
      RANGE: () => (smartcarId ? { value: charger.rangeMiles, unit: 'MILE' } : null),
    },
  });
  return {
    ...fields,
    // A charger's statistics name their running window 4.
    measurementAggregation: (args: Parameters<typeof fields.measurementAggregation>[0]) =>
      fields.measurementAggregation({
        ...args,
        window: args.window && {
          ...args.window,
          windowsBack: Math.max(0, (args.window.windowsBack ?? 0) - 4),
        },
      }),
  };
}

export function circuitsOf(panel: Panel, { sortByPlmSettings }: { sortByPlmSettings?: boolean }) {
  const circuits = sortByPlmSettings
    ? [...panel.circuits].sort(
        (a, b) => (a.plmPriority ?? Infinity) - (b.plmPriority ?? Infinity) || 0,
      )
    : panel.circuits;
  return circuits.map(circuitOf);
}
