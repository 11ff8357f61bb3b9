import { type IconName, WEXO_ICONS } from '@/ui-kit/icons/iconNames';
import { EnergyFlowState, getEnergyFlowState } from './units';

export enum BackupSystemFlowState {
  UNKNOWN = 0,
  IDLE = 1,
  CHARGING = 2,
  DISCHARGING = 3,
}

const BATTERY_STATES: Record<EnergyFlowState, BackupSystemFlowState> = {
  [EnergyFlowState.UNKNOWN]: BackupSystemFlowState.UNKNOWN,
  [EnergyFlowState.IDLE]: BackupSystemFlowState.IDLE,
  [EnergyFlowState.IMPORT]: BackupSystemFlowState.CHARGING,
  [EnergyFlowState.EXPORT]: BackupSystemFlowState.DISCHARGING,
};

const ICONS: Partial<Record<BackupSystemFlowState, IconName>> = {
  [BackupSystemFlowState.CHARGING]: WEXO_ICONS.CHARGE_BATTERY_FULL,
  [BackupSystemFlowState.DISCHARGING]: WEXO_ICONS.ARROW_DOWNWARD_FULL,
};

const LABELS = {
  [BackupSystemFlowState.UNKNOWN]: '',
  [BackupSystemFlowState.IDLE]: 'deviceList.backupSystemOverview.state.idle',
  [BackupSystemFlowState.CHARGING]: 'deviceList.backupSystemOverview.state.charging',
  [BackupSystemFlowState.DISCHARGING]: 'deviceList.backupSystemOverview.state.discharging',
} as const;

/** The power is positive while the battery delivers. Without a reading the battery counts as idle. */
export const getBatteryEnergyFlowState = (powerMilliwatts = 0): BackupSystemFlowState =>
  BATTERY_STATES[getEnergyFlowState(powerMilliwatts)];

export const getBatteryIcon = (state: BackupSystemFlowState): IconName | undefined => ICONS[state];

/** A text key, or the empty text where there is nothing to say. */
export const getBatteryStateLabel = (state: BackupSystemFlowState) => LABELS[state];
