import { Platform } from 'react-native';
import type { KindraTrait_KindraBranchControlled_ControlledType } from '@/messages/io/wexo/traits/kindra/kindra';
import { currentEnv } from '@/platform/environment';

export { DriveMakers, DriveModels } from './vehicles';

/** An enumeration whose members have their own names as values. */
const named = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, name])) as { readonly [N in Name]: N };

/* Statistics */

/** The periods in the order in which they are always listed. */
export const TimePeriods = {
  TODAY: 'today',
  WEEK: 'week',
  MONTH: 'month',
  YEAR: 'year',
} as const;
export type TimePeriods = (typeof TimePeriods)[keyof typeof TimePeriods];

export const MeasurementUnit = named('WATT', 'KILO_WATT_HOUR', 'MILE', 'PERCENT', 'USD');
export type MeasurementUnit = keyof typeof MeasurementUnit;

/* Chargers */

export const EVSE_CHARGE_MODE = named(
  'SPEED_NORMAL',
  'SPEED_FAST',
  'SOURCE_SOLAR',
  'SOURCE_EXCESS_SOLAR',
  'SCHEDULE_OFF_PEAK',
  'SOLAR_CHARGING',
);
export type EVSE_CHARGE_MODE = keyof typeof EVSE_CHARGE_MODE;

export const EVSE_CHARGE_MODE_STATUS = named('UNPLUGGED', 'IDLE', 'FOLLOWED');
export type EVSE_CHARGE_MODE_STATUS = keyof typeof EVSE_CHARGE_MODE_STATUS;

export const DriveHardwareState = named('LOCK', 'UNLOCK', 'PAUSE', 'START');
export type DriveHardwareState = keyof typeof DriveHardwareState;

export const EVSE_VIRTUAL_PLUGGED_STATE = named('UNPLUGGED', 'PLUGGED_IN');
export type EVSE_VIRTUAL_PLUGGED_STATE = keyof typeof EVSE_VIRTUAL_PLUGGED_STATE;

export const WexoDriveInstantaneousMeasurementType = named('POWER', 'PERCENT', 'RANGE');
export type WexoDriveInstantaneousMeasurementType =
  keyof typeof WexoDriveInstantaneousMeasurementType;

/** The word for each kind of reading in the aliases of queries. */
export const WexoDriveInstantaneousMeasurementTypeCapitalized = {
  POWER: 'Power',
  PERCENT: 'Percent',
  RANGE: 'Range',
} as const satisfies Record<WexoDriveInstantaneousMeasurementType, string>;

export const WexoDriveSubTypes = named(
  'ALL',
  'CHARGE_BY_SCHEDULE',
  'CHARGE_BY_SOURCE',
  'CHARGE_BY_SPEED',
);
export type WexoDriveSubTypes = keyof typeof WexoDriveSubTypes;

export const DriveHwLed = named('AMBER', 'BLUE', 'GREEN', 'PURPLE', 'RED', 'WHITE');
export type DriveHwLed = keyof typeof DriveHwLed;

/* Appliance monitoring */

export const ApplianceMonitoringState = named(
  'UNKNOWN',
  'INELIGIBLE',
  'ELIGIBLE_NOT_STARTED',
  'ENROLLMENT_COMPLETE',
  'IN_PROGRESS',
);
export type ApplianceMonitoringState = keyof typeof ApplianceMonitoringState;

export const applianceMonitoringStatesEligibleForTheProgram: readonly ApplianceMonitoringState[] = [
  ApplianceMonitoringState.ELIGIBLE_NOT_STARTED,
  ApplianceMonitoringState.IN_PROGRESS,
  ApplianceMonitoringState.ENROLLMENT_COMPLETE,
];

/* Battery */

export const BatterySubtypes = named('ALL', 'DISCHARGING', 'CHARGING_GRID', 'CHARGING_SOLAR');
export type BatterySubtypes = keyof typeof BatterySubtypes;

/** The word for each direction of battery power in the aliases of queries. */
export const batterySubtypesCapitalizedObject = {
  ALL: 'All',
  DISCHARGING: 'Discharging',
  CHARGING_GRID: 'ChargingGrid',
  CHARGING_SOLAR: 'ChargingSolar',
} as const satisfies Record<BatterySubtypes, string>;

export const BatterySoeState = named(
  'SOE_ACTUAL',
  'SOE_ESTIMATE_UNCERTAIN',
  'SOE_ESTIMATE_CERTAIN',
  'SOE_UNKNOWN_SOURCE_DISCONNECTED',
  'SOE_UNKNOWN_CALIBRATING_ESTIMATE',
  'SOE_UNKNOWN_NO_STORAGE',
);
export type BatterySoeState = keyof typeof BatterySoeState;

/* Circuits */

/** How long a circuit is backed up in an outage, in the order of the backup board's columns. */
export const SpaceOffGridPriority = named('HIGH', 'LOW', 'NON_ESSENTIAL');
export type SpaceOffGridPriority = keyof typeof SpaceOffGridPriority;

export const SpaceState = named(
  'ACTIVE',
  'DISABLED',
  'STANDBY',
  'THROTTLED',
  'PAUSED',
  /** The circuit may have been switched since its state was last reported. */
  'UNHEARD',
);
export type SpaceState = keyof typeof SpaceState;

/** How load management controls a circuit at the moment. */
export const KindraControlState = named(
  'CONTROLLED_TYPE_UNSPECIFIED',
  'CONTROLLED_TYPE_OFF',
  'CONTROLLED_TYPE_THROTTLED',
);
export type KindraControlState = keyof typeof KindraControlState;

/** The states in which lists and panels show a circuit without its power. */
export const noPowerSpaceStates: readonly SpaceState[] = [
  SpaceState.DISABLED,
  SpaceState.PAUSED,
  SpaceState.UNHEARD,
];

/** The shown states of circuits that load management controls. */
const managedStates = {
  CONTROLLED_TYPE_OFF: SpaceState.PAUSED,
  CONTROLLED_TYPE_THROTTLED: SpaceState.THROTTLED,
};

/** A circuit's state as the screens show it: its own, unless load management controls it. */
export const getSpaceState = (
  state?: SpaceState | null,
  controlState?: KindraControlState | null,
): SpaceState =>
  controlState && controlState !== KindraControlState.CONTROLLED_TYPE_UNSPECIFIED
    ? managedStates[controlState]
    : state || SpaceState.DISABLED;

/** The shown states by the numbers that the messages of a load-management event use. */
export const managedSpaceStatesByBranchControlledType: Readonly<
  Record<KindraTrait_KindraBranchControlled_ControlledType, SpaceState>
> = {
  0: SpaceState.ACTIVE,
  1: SpaceState.PAUSED,
  2: SpaceState.THROTTLED,
};

/** What the circuit switch asks for. */
export const SpaceControlState = named('ENABLED', 'DISABLED');
export type SpaceControlState = keyof typeof SpaceControlState;

export const SpaceStateChangeDisabledReasons = named(
  'ALWAYS_ON_SET',
  'DISABLED_BY_PRIORITIES',
  'BOTTOM_FOUR_NO_CONTROL',
  'OUTSIDE_OF_PANEL',
  'IS_WEXO_DRIVE',
  'ACTIVE_KINDRA_EVENT',
);
export type SpaceStateChangeDisabledReasons = keyof typeof SpaceStateChangeDisabledReasons;

export const SpacePriorityChangeDisabledReasons = named(
  'ALWAYS_ON_SET',
  'NEVER_BACKUP_SET',
  'BOTTOM_FOUR_NO_CONTROL',
  'OUTSIDE_OF_PANEL',
  'WEXO_DRIVE_NO_OFF_GRID',
);
export type SpacePriorityChangeDisabledReasons = keyof typeof SpacePriorityChangeDisabledReasons;

export const BranchAlwaysOnChangeDisabledReason = named(
  'IS_SHEDDABLE_SET',
  'IS_NEVER_BACKUP_SET',
  'LOAD_MANAGED_APPLIANCE_TYPE',
);
export type BranchAlwaysOnChangeDisabledReason = keyof typeof BranchAlwaysOnChangeDisabledReason;

/* Breakers */

export const BreakerLocation = named('IN_PANEL', 'UPSTREAM', 'DOWNSTREAM', 'DC_TIED');
export type BreakerLocation = keyof typeof BreakerLocation;

export const BreakerType = named('SINGLE', 'DOUBLE', 'TANDEM', 'QUAD', 'TANDEM_QUAD');
export type BreakerType = keyof typeof BreakerType;

/* Panels and the grid */

export const PanelTypes = named(
  'DEVELOPMENT',
  'DEVELOPMENT_TEMP',
  'LIVE',
  'LIVE_TEMP',
  'PUBLIC_DEMO',
  'PSEUDO_LIVE_FOR_QA',
);
export type PanelTypes = keyof typeof PanelTypes;

export const FuelSources = named(
  'COAL',
  'HYDRO',
  'NATURAL_GAS',
  'NUCLEAR',
  'OTHER',
  'PETROLEUM',
  'SOLAR',
  'WIND',
);
export type FuelSources = keyof typeof FuelSources;

/* The app */

export const SimulatedHomeAccessLevels = named('DEFAULT', 'WEXO_SALES');
export type SimulatedHomeAccessLevels = keyof typeof SimulatedHomeAccessLevels;

export const SimulatedHomeFlags = named(
  'THE_WATTS_RESIDENCE',
  'THE_MILES_RESIDENCE',
  'THE_SECRET_MILES',
);
export type SimulatedHomeFlags = keyof typeof SimulatedHomeFlags;

export const ConnectionStatus = {
  CONNECTED: 'Connected',
  DISCONNECTED: 'Disconnected',
} as const;
export type ConnectionStatus = (typeof ConnectionStatus)[keyof typeof ConnectionStatus];

/** Whose logo the app shows. */
export const AvailableBrands = named('WEXO', 'DEMO', 'TOLVANE');
export type AvailableBrands = keyof typeof AvailableBrands;

/** From this release on, Android asks the user before an app may notify. */
export const isAndroid13OrHigher =
  Platform.OS === 'android' && Number.parseInt(Platform.constants.Release, 10) >= 13;

/** The maker's support phone. */
export const CONTACT_NUMBER = currentEnv.CONTACT_NUMBER ?? '';

/** The codes that unlock access levels. An empty code counts as none, so nothing unlocks its level. */
export const PrivateSimulatedHomeAccessCodes: Readonly<
  Record<typeof SimulatedHomeAccessLevels.WEXO_SALES, string | undefined>
> = {
  WEXO_SALES: currentEnv.SALES_ACCESS_CODE || undefined,
};
