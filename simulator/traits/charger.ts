/*
 * Describes an EV charger as three traits: the drive, its load management and its connection to
 * the panel. Their states are worked out from the charger's record and the home's model at each
 * build, and drive commands write back to the charger, so the next build shows the change. Whether
 * the panel can reach a charger is kept apart from the record, in a set shared by the whole
 * module, and shapes both the drive's mode and the connectivity trait. Load management reads the
 * hold on the circuit and reports a change of it as an event.
 */
import { ApiConnectivityTrait } from '../../src/messages/io/wexo/traits/api_connectivity/api_connectivity';
import {
  ControllableApplianceState as ApplianceState,
  ControlFunctionSource,
} from '../../src/messages/io/wexo/traits/common/load_management/load_management';
import {
  CommissioningState_State as CommissioningState,
  DeviceMode,
  DiscoveryState_State as DiscoveryState,
  DriveTrait_DriveCommandResponses as DriveAnswers,
  DriveTrait_DriveCommandRequests as DriveCommands,
  DriveTrait,
  LedState_Color as LedColor,
  LockState,
  RotarySwitch,
  UserChargeMode,
} from '../../src/messages/io/wexo/traits/drive/drive';
import {
  ApplianceLoadManagementTrait,
  ApplianceLoadManagementTrait_ApplianceStateChangeEvent as StateChange,
} from '../../src/messages/io/wexo/traits/load_management/load_management';
import { MeterTrait } from '../../src/messages/io/wexo/traits/metering/metering';
import type { ChargerRecord } from '../homes/build';
import { heldSince, isPausedCharger, isThrottled } from './loadManagement';
import { breakerMeter } from './meters';
import {
  happening,
  Refusal,
  reference,
  remoteReference,
  type Trait,
  time,
  trait,
  watch,
} from './trait';

/**
 * Chargers count as reachable unless listed here. The set goes by the record's identity, so a
 * record that is built anew starts out reachable.
 */
const outOfReach = new WeakSet<ChargerRecord>();

/** A charger that the panel can't reach goes on charging. */
export function setReachable(record: ChargerRecord, isReachable: boolean): void {
  if (isReachable) outOfReach.delete(record);
  else outOfReach.add(record);
}

export const chargerTraits = (record: ChargerRecord): Trait[] => [
  driveOf(record),
  loadManagementOf(record),
  trait(ApiConnectivityTrait, 1, {
    connectivityState: outOfReach.has(record)
      ? { oneofKind: 'notConnected', notConnected: {} }
      : { oneofKind: 'running', running: {} },
  }),
];

function driveOf(record: ChargerRecord): Trait {
  const { charger } = record;
  const mode = deviceMode(record);
  return trait(
    DriveTrait,
    1,
    {
      deviceMode: mode,
      rotarySwitch: RotarySwitch.FOLLOWER,
      ledState: { color: LED[mode] ?? LedColor.BLUE },
      discoveryState: { state: DiscoveryState.SUCCESSFUL },
      commissioningState: { state: CommissioningState.COMMISSIONED },
      chargeMode:
        charger.mode === 'DYNAMIC_CHARGING' ? UserChargeMode.DYNAMIC : UserChargeMode.FIXED,
      lockState: charger.locked ? LockState.LOCKED : LockState.UNLOCKED,
    },
    { run: (command) => runDriveCommand(record, DriveCommands.fromBinary(command)) },
  );
}

/**
 * Modes without an entry, such as the idle ones, fall back to blue in driveOf.
 */
const LED: Partial<Record<DeviceMode, LedColor>> = {
  [DeviceMode.CHARGING]: LedColor.GREEN,
  [DeviceMode.LOCKED]: LedColor.WHITE,
};

/**
 * The order of the checks matters. A charger out of reach shows as disconnected even while it
 * draws power, and a locked one shows as locked. Whether a car is plugged in counts only when no
 * power flows.
 */
function deviceMode(record: ChargerRecord): DeviceMode {
  const { charger, circuit } = record;
  const { model } = circuit.panel.home;
  if (outOfReach.has(record)) return DeviceMode.COMMS_DISCONNECTED;
  if (charger.locked) return DeviceMode.LOCKED;
  if (model.power(circuit.load) > 0) return DeviceMode.CHARGING;
  return charger.isPluggedIn(...model.hourAndWeekend())
    ? DeviceMode.CONNECTED_IDLE
    : DeviceMode.DISCONNECTED_IDLE;
}

/**
 * Returns the encoded answer, unlike breaker commands, which return nothing and so get the plain
 * standard response.
 */
function runDriveCommand({ charger }: ChargerRecord, { request }: DriveCommands): Uint8Array {
  switch (request.oneofKind) {
    case 'lockDriveRequest': {
      const { state } = request.lockDriveRequest;
      // An enum field that is missing from a protobuf message reads as 0, so this refuses a
      // request without a lock state.
      if (!state) throw new Refusal('responseBadRequest');
      charger.locked = state === LockState.LOCKED;
      const lockDriveResponse = { state };
      return DriveAnswers.toBinary({
        response: { oneofKind: 'lockDriveResponse', lockDriveResponse },
      });
    }
    case 'homeownerConfigRequest': {
      const { chargeMode } = request.homeownerConfigRequest;
      if (!chargeMode) throw new Refusal('responseBadRequest');
      charger.mode = chargeMode === UserChargeMode.DYNAMIC ? 'DYNAMIC_CHARGING' : 'SPEED_NORMAL';
      return DriveAnswers.toBinary({
        response: { oneofKind: 'homeownerConfigResponse', homeownerConfigResponse: {} },
      });
    }
    default:
      throw new Refusal('responseNotImplemented');
  }
}

/** Load management slows a charger down, but switches other circuits off. */
function loadManagementOf({ charger, circuit }: ChargerRecord): Trait {
  const { panel } = circuit;
  const heldAt = heldSince(circuit);
  const isHeld = isThrottled(circuit);
  // This tells which kind of hold it would be; it takes effect only if isHeld is true.
  const hold = isPausedCharger(circuit) ? ApplianceState.PAUSED : ApplianceState.THROTTLED;
  const state = isHeld ? hold : ApplianceState.UNCONTROLLED;
  // A hold is reported as one control request. The limit is turned into milliamps at 240 volts:
  // 7200 / 240 * 1000 gives 30000. A charger without a limit reports 0.
  const controlRequests = isHeld
    ? [
        {
          source: ControlFunctionSource.POWER_LOAD_MANAGER,
          controlType: hold,
          throttleCurrentMilliamps: Math.round(((charger.limit ?? 0) / 240) * 1000),
        },
      ]
    : [];
  // The meter belongs to the panel and not to the charger, hence the remote reference with the
  // panel's id; the target is the charger's own drive.
  return trait(
    ApplianceLoadManagementTrait,
    1,
    {
      target: reference(DriveTrait),
      feedbackMeter: {
        traitInfo: {
          oneofKind: 'external',
          external: remoteReference(panel.id, MeterTrait, breakerMeter(circuit)),
        },
      },
      config: { isEnabled: true },
      applianceState: state,
      controlRequests,
      lastThrottleMsec: heldAt === undefined ? undefined : time(heldAt),
    },
    {
      watch: watch(state, (previous) => {
        const { now } = panel.home.model;
        const change = {
          controlRequests,
          previousApplianceState: previous,
          newApplianceState: state,
          newStateChangeMsec: time(now),
        };
        // Going from throttled to paused is a change as well, just as the start or end of a hold.
        // An unchanged state gives no event.
        return state === previous ? [] : [happening(StateChange, change, now)];
      }),
    },
  );
}
