import {
  type Appliance,
  ApplianceIcon,
  ApplianceType,
  SwitchLoadManagementConfig_Backup_Priority as BackupPriority,
  BranchControllerTrait,
  CircuitBreakerTrait_CircuitBreakerCommandRequests as BreakerCommands,
  CircuitBreakerTrait,
  CircuitTrait_CircuitCommandRequests as CircuitCommands,
  CircuitTrait,
  CircuitTrait_CircuitType as CircuitType,
  type SwitchLoadManagementTrait_DisconnectReason as DisconnectReason,
  CircuitTrait_HomeLocation as HomeLocation,
  type HomeownerUpdateCircuitBreakerRequest,
  SwitchLoadManagementConfig_ShedPolicy as ShedPolicy,
  SwitchLoadManagementTrait_SwitchCloseEvent as SwitchCloseEvent,
  SwitchLoadManagementTrait_SwitchLoadManagementCommandRequests as SwitchCommands,
  SwitchLoadManagementTrait,
} from '../../src/messages/io/wexo/traits/circuitry/circuitry';
import {
  SwitchState,
  VoltageRating,
} from '../../src/messages/io/wexo/traits/common/electrical/electrical';
import {
  ControlFunctionSource,
  ManualControlSource,
} from '../../src/messages/io/wexo/traits/common/load_management/load_management';
import { MeterTrait } from '../../src/messages/io/wexo/traits/metering/metering';
import type { Priority } from '../home/model';
import type { Circuit, Panel } from '../homes/build';
import { release } from './loadManagement';
import { breakerMeter, breakerMeterOf } from './meters';
import { happening, Refusal, reference, type Trait, time, trait, watch } from './trait';

/** A panel has room for so many poles. */
const TABS = 32;

/** A breaker, its circuit and its switch all bear the number of the tab that they sit at. */
export function breakerTraits(circuit: Circuit): Trait[] {
  return [breakerOf(circuit), circuitOf(circuit), switchOf(circuit), breakerMeterOf(circuit)];
}

export function positionsOf(panel: Panel): Trait[] {
  return Array.from({ length: TABS }, (_, index) => {
    const panelTabNumber = index + 1;
    const circuit = panel.circuits.find(
      ({ tabNumber, definition }) =>
        tabNumber === panelTabNumber || (definition.twoPole && tabNumber + 2 === panelTabNumber),
    );
    return trait(BranchControllerTrait, panelTabNumber, {
      panelTabNumber,
      circuitBreaker: circuit && reference(CircuitBreakerTrait, circuit.tabNumber),
      relayState: circuit && switchState(circuit),
    });
  });
}

const isClosed = ({ load, panel }: Circuit): boolean => panel.home.model.isPowered(load);

const switchState = (circuit: Circuit): SwitchState =>
  isClosed(circuit) ? SwitchState.CLOSED : SwitchState.OPEN;

function breakerOf(circuit: Circuit): Trait {
  const { tabNumber, definition } = circuit;
  const position = (tab: number) => reference(BranchControllerTrait, tab);
  const fed = { circuit: reference(CircuitTrait, tabNumber) };
  return trait(
    CircuitBreakerTrait,
    tabNumber,
    {
      breakerType: definition.twoPole
        ? {
            oneofKind: 'twoPStandard',
            twoPStandard: {
              topBranchController: position(tabNumber),
              bottomBranchController: position(tabNumber + 2),
              neutralType: { oneofKind: 'standard', standard: fed },
            },
          }
        : {
            oneofKind: 'onePStandard',
            onePStandard: { branchController: position(tabNumber), ...fed },
          },
      breakerLoadManagement: reference(SwitchLoadManagementTrait, tabNumber),
      switchState: switchState(circuit),
      meter: reference(MeterTrait, breakerMeter(circuit)),
    },
    { run: (command) => runBreakerCommand(circuit, BreakerCommands.fromBinary(command)) },
  );
}

function runBreakerCommand(circuit: Circuit, { request }: BreakerCommands): undefined {
  switch (request.oneofKind) {
    case 'homeownerUpdateCircuitBreakerRequest': {
      const name = newName(request.homeownerUpdateCircuitBreakerRequest);
      if (!name) throw new Refusal('responseBadRequest');
      circuit.name = name;
      return;
    }
    case 'setCircuitBreakerSwitchStateRequest': {
      const { switchRelay } = request.setCircuitBreakerSwitchStateRequest;
      if (switchRelay === SwitchState.CLOSED) return turnOn(circuit);
      if (switchRelay === SwitchState.OPEN) return turnOff(circuit);
      throw new Refusal('responseBadRequest');
    }
    case 'updateCircuitBreakerRequest':
      // Only installers may.
      throw new Refusal('responseForbidden');
    default:
      throw new Refusal('responseNotImplemented');
  }
}

/** The name for a breaker of the shapes that the homes have. */
function newName({
  updateBreakerType: breaker,
}: HomeownerUpdateCircuitBreakerRequest): string | undefined {
  if (breaker.oneofKind === 'onePStandard') return breaker.onePStandard.circuit?.name;
  if (breaker.oneofKind !== 'twoPStandard') return;
  const { neutralType } = breaker.twoPStandard;
  if (neutralType.oneofKind === 'standard') return neutralType.standard.circuit?.name;
}

function turnOn({ load }: Circuit): undefined {
  load.on = true;
}

function turnOff({ load }: Circuit): undefined {
  if (load.alwaysOn || load.charger) throw new Refusal('responseForbidden');
  load.on = false;
}

const ROOMS: Record<string, HomeLocation> = {
  Kitchen: HomeLocation.KITCHEN,
  'Living room': HomeLocation.LIVING_ROOM,
  Bedrooms: HomeLocation.BEDROOM,
  Garage: HomeLocation.GARAGE,
  'Guest house': HomeLocation.GUEST_ROOM,
};

/** The names of the GraphQL API are those of the messages. */
const member = (names: object, name: unknown): number =>
  (names as Record<string, number>)[String(name).toUpperCase()] ?? 0;

function appliancesOf({ appliances }: Circuit): Appliance[] {
  return appliances.map(({ name, icon, programEnrollmentData }, index) => ({
    applianceId: index + 1,
    name: name ?? '',
    type: member(ApplianceType, programEnrollmentData?.type),
    icon: member(ApplianceIcon, icon),
    applianceMonitoringState: 0,
    additionalInfo: { oneofKind: undefined },
  }));
}

function typeOf({ definition, appliances }: Circuit): CircuitType {
  if (definition.category === 'lighting_outlets') return CircuitType.LIGHTS_AND_OUTLETS;
  const isOutlets = definition.category === 'leisure' && !appliances.length;
  return isOutlets ? CircuitType.OUTLETS : CircuitType.APPLIANCES;
}

function circuitOf(circuit: Circuit): Trait {
  const { definition, load, panel } = circuit;
  const appliances = appliancesOf(circuit);
  const types = appliances.map(({ type }) => type).filter(Boolean);
  return trait(
    CircuitTrait,
    circuit.tabNumber,
    {
      type: typeOf(circuit),
      name: circuit.name,
      voltageRatingVolts: definition.twoPole
        ? VoltageRating.VOLTAGE_RATING_240V
        : VoltageRating.VOLTAGE_RATING_120V,
      ampereRatingAmps: definition.amps,
      homeLocations: panel.home.rooms
        .filter(({ circuits }) => circuits.includes(circuit.id))
        .map(({ name }) => ROOMS[name] ?? HomeLocation.OTHER_SPACE),
      applianceTypes: load.charger ? [ApplianceType.EV_DRIVE] : types,
      appliances,
    },
    {
      run(command) {
        const { request } = CircuitCommands.fromBinary(command);
        if (request.oneofKind !== 'updateApplianceRequest') {
          throw new Refusal('responseNotImplemented');
        }
        const change = request.updateApplianceRequest.appliance;
        const appliance = circuit.appliances[(change?.applianceId ?? 0) - 1];
        if (!change || !appliance) throw new Refusal('responseNotFound');
        appliance.name = change.name;
        appliance.icon = ApplianceIcon[change.icon]?.toLowerCase() ?? appliance.icon;
        return undefined;
      },
    },
  );
}

const PRIORITIES: Record<Priority, BackupPriority> = {
  NON_ESSENTIAL: BackupPriority.NOT_ESSENTIAL,
  LOW: BackupPriority.LOW,
  HIGH: BackupPriority.HIGH,
};

/** Load management starts with the lowest rank. */
const defaultRank = (circuit: Circuit): number => circuit.panel.circuits.indexOf(circuit) + 1;

/** The circuits whose rank is the homeowner's choice. */
const ranked = new WeakSet<Circuit>();

export function setRank(circuit: Circuit, rank: number): void {
  ranked.add(circuit);
  circuit.plmPriority = rank;
}

export function resetRank(circuit: Circuit): void {
  ranked.delete(circuit);
  circuit.plmPriority = circuit.definition.twoPole ? defaultRank(circuit) : null;
}

function disconnectReasons({ load, panel }: Circuit): DisconnectReason[] {
  const control = (controlFunctionSource: ControlFunctionSource): DisconnectReason => ({
    reason: { oneofKind: 'controlFunctionSource', controlFunctionSource },
  });
  const reasons: DisconnectReason[] = [];
  if (!load.on) {
    const manualControlSource = ManualControlSource.HOME_APP;
    reasons.push({ reason: { oneofKind: 'manualControlSource', manualControlSource } });
  }
  if (load.held) reasons.push(control(ControlFunctionSource.POWER_LOAD_MANAGER));
  const isShed = load.on && !load.held && !panel.home.model.isPowered(load);
  if (isShed) reasons.push(control(ControlFunctionSource.BACKUP));
  return reasons;
}

/** When a switch was last seen to open. */
const openings = new WeakMap<Circuit, { isOpen: boolean; at?: number }>();

function lastOpening(circuit: Circuit): number | undefined {
  const before = openings.get(circuit);
  const isOpen = !isClosed(circuit);
  const at = isOpen && !before?.isOpen ? circuit.panel.home.model.now : before?.at;
  openings.set(circuit, { isOpen, at });
  return at;
}

function switchOf(circuit: Circuit): Trait {
  const { load, tabNumber, panel } = circuit;
  const openedAt = lastOpening(circuit);
  const closed = isClosed(circuit);
  return trait(
    SwitchLoadManagementTrait,
    tabNumber,
    {
      target: reference(CircuitBreakerTrait, tabNumber),
      config: {
        shedPolicy: load.alwaysOn ? ShedPolicy.IS_ALWAYS_ON : ShedPolicy.IS_SHEDDABLE,
        backup: { priority: PRIORITIES[load.priority] },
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

function runSwitchCommand(circuit: Circuit, { request }: SwitchCommands): undefined {
  const { load } = circuit;
  switch (request.oneofKind) {
    case 'disconnectSwitchRequest':
      return turnOff(circuit);
    case 'releaseDisconnectSwitchRequest':
      return turnOn(circuit);
    case 'overrideDisconnectSwitchRequest':
      release(circuit);
      return turnOn(circuit);
    case 'setShedPolicyRequest': {
      const { shedPolicy } = request.setShedPolicyRequest;
      if (!shedPolicy) throw new Refusal('responseBadRequest');
      if (load.charger) throw new Refusal('responseForbidden');
      load.alwaysOn = shedPolicy === ShedPolicy.IS_ALWAYS_ON;
      if (load.alwaysOn) load.on = true;
      return;
    }
    case 'setBackupConfigRequest': {
      const wanted = request.setBackupConfigRequest.backupConfig?.priority;
      const priority = Object.entries(PRIORITIES).find(([, value]) => value === wanted)?.[0];
      if (!priority) throw new Refusal('responseBadRequest');
      load.priority = priority as Priority;
      return;
    }
    default:
      throw new Refusal('responseNotImplemented');
  }
}
