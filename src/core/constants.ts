export const SECOND_TO_MILLISECONDS = 1000;
export const MINUTE_TO_MILLISECONDS = 60_000;
export const BUTTON_PRESS_THROTTLE_INTERVAL = 2000;
export const POLLING_ERRORS_LIMIT_TO_STOP_POLLING = 5;
/** Milliseconds after which a request without an answer counts as lost. */
export const REQUEST_TIME_LIMIT = 20_000;

/** The feature flags' user while nobody is signed in. */
export const ANON_USER_ID = 'anonymous-user-id';

export const OTHER_OPTION = 'Other';
export const YES_OPTION = 'Yes';
export const NO_OPTION = 'No';
export const NONE_OF_THESE = 'None of these';
export const I_DO_NOT_KNOW_OPTION = "I Don't Know";

export const MessageCode = {
  PT_BATTERY_CONNECTION_LOST: 'PT_BATTERY_CONNECTION_LOST',
  PT_BATTERY_CONNECTION_LOST_V2: 'PT_BATTERY_CONNECTION_LOST_V2',
  PT_BATTERY_TESLA_AUTH_ERROR_V2_RESET: 'PT_BATTERY_TESLA_AUTH_ERROR_V2_RESET',
} as const;

/** The faults that mean that a panel has lost its battery connection. */
export const NO_BATTERY_CONNECTION_MESSAGE_CODES: readonly string[] = Object.values(MessageCode);

export const HardwareType = {
  SOLAR_INVERTER: 'SOLAR_INVERTER',
  STORAGE_HARDWARE: 'STORAGE_HARDWARE',
  EV_CHARGER: 'EV_CHARGER',
  REMOTE_METER: 'REMOTE_METER',
} as const;

export const BatteryOperatingMode = {
  TIME_OF_USE: 'TIME_OF_USE',
  SELF_CONSUMPTION: 'SELF_CONSUMPTION',
  BACKUP: 'BACKUP',
  UNKNOWN: 'UNKNOWN',
} as const;
export type BatteryOperatingMode = keyof typeof BatteryOperatingMode;

/** Battery makers and models as a panel reports them, compared letter by letter. */
export const BRANDS = { ENPHASE: 'Enphase', TESLA: 'Tesla' } as const;
export const MODELS = { POWERWALL_3: 'Powerwall 3' } as const;
