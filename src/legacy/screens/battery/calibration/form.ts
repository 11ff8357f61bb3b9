/*
 * Holds the state of the calibration form and the pure functions that change or judge it. The
 * `with…` functions return only the fields to change, which the caller merges into the state, so a
 * value and its error flag always move together. Percentages stay text while they are edited, and
 * `isComplete` and `hasNews` decide from that text whether there is something to save.
 */
import type { BatteryOperatingMode } from '@/store/schemaEnums';
import { buildTranslate } from '@/texts/legacy';

export const translate = buildTranslate('screens.CalibrateBattery');

export type OperatingMode = `${BatteryOperatingMode}`;

export interface CalibrationState {
  isLoading: boolean;
  hasFailed: boolean;
  isSaving: boolean;
  currentChargeLevelOpen: boolean;
  operatingModeOpen: boolean;
  backupReserveOpen: boolean;
  newCurrentChargeLevel: string;
  currentChargeLevelError: boolean;
  newOperatingMode?: OperatingMode;
  /** The reserve to restore when the user leaves the full-backup mode, which sets it to 100. */
  originalNewBackupReserve: string;
  newBackupReserve: string;
  backupReserveError: boolean;
  exitScreen: boolean;
  /** The user was asked about unsaved changes, and has chosen to save them. */
  saveData: boolean;
}

export type Changes = Partial<CalibrationState>;

export const initialState: CalibrationState = {
  isLoading: true,
  hasFailed: false,
  isSaving: false,
  currentChargeLevelOpen: false,
  operatingModeOpen: false,
  backupReserveOpen: false,
  newCurrentChargeLevel: '',
  currentChargeLevelError: false,
  originalNewBackupReserve: '',
  newBackupReserve: '',
  backupReserveError: false,
  exitScreen: false,
  saveData: false,
};

/**
 * The empty text needs its own test, as Number('') is 0 and would pass. There is no lower bound
 * because `digitsOf` leaves no minus sign.
 */
export const isValidPercentage = (text: string): boolean => text !== '' && Number(text) <= 100;

/**
 * A decimal point is dropped as well: '12.5' becomes '125', which then fails the check for 100.
 */
export const digitsOf = (text: string): string => text.replace(/\D/g, '');

export const withCharge = (digits: string): Changes => ({
  newCurrentChargeLevel: digits,
  currentChargeLevelError: !isValidPercentage(digits),
});

/**
 * A typed reserve is also the one to restore, so both fields are set. `withMode` sets only
 * `newBackupReserve` to 100 and so keeps the typed one.
 */
export const withReserve = (digits: string): Changes => ({
  newBackupReserve: digits,
  originalNewBackupReserve: digits,
  backupReserveError: !isValidPercentage(digits),
});

export function withMode(form: CalibrationState, mode: OperatingMode): Changes {
  const chosen = { newOperatingMode: mode, operatingModeOpen: false };
  // The reserve row closes because its value is now fixed by the mode. `backupReserveError` is
  // left as it was.
  if (mode === 'BACKUP') return { ...chosen, backupReserveOpen: false, newBackupReserve: '100' };
  // Only a move away from the backup restores the reserve. Between two other modes, the reserve is
  // left alone.
  if (form.newOperatingMode !== 'BACKUP') return chosen;
  return { ...chosen, newBackupReserve: form.originalNewBackupReserve };
}

interface StoredValues {
  charge: number;
  mode?: OperatingMode | null;
  /**
   * Without a stored reserve, `hasNews` compares with the text 'null' or 'undefined'. No digits
   * equal that, so a complete form then counts as changed.
   */
  reserve?: number | null;
}

export const isComplete = (form: CalibrationState): boolean =>
  !!form.newOperatingMode &&
  isValidPercentage(form.newCurrentChargeLevel) &&
  isValidPercentage(form.newBackupReserve);

/** Whether the form is complete and differs from what the panel has reported. */
export const hasNews = (form: CalibrationState, stored: StoredValues): boolean =>
  isComplete(form) &&
  (form.newCurrentChargeLevel !== `${stored.charge}` ||
    form.newOperatingMode !== stored.mode ||
    form.newBackupReserve !== `${stored.reserve}`);
