/*
 * Turns a charge type and the stored charger into an editable state, applies the homeowner's
 * changes to it and builds the configuration to send. The state starts in getInitialChargeConfig,
 * passes through the reducer with each action, and ends in getConfigurationToSend, which reads it
 * together with the charger. While edited, the days are a single isEveryday flag, and they become
 * a list of days only on sending. No state is kept here: whoever runs the reducer holds it.
 */
import { type ChargeMode, getDriveChargeConfigurationByMode } from '@/store/chargeConfigurations';
import {
  ChargeType,
  checkScheduleIsEveryday,
  observeEveryday,
  parseToggleToObserveOnDays,
} from '@/store/chargeOptions';
import { EVSE_CHARGE_MODE } from '@/store/enums';
import type { WexoDriveDevice } from '@/store/wexoDrive';

// The configuration that the homeowner edits in the modal, from its opening to what is sent.

export const ChargeBySunshineSteps = {
  PRIORITIZATION_STEP: 'PRIORITIZATION_STEP',
  GRID_USAGE_STEP: 'GRID_USAGE_STEP',
} as const;
export type ChargeConfigStep = keyof typeof ChargeBySunshineSteps;

/**
 * Partial, because a type such as OFF_GRID has no entry. Its charge mode then starts undefined,
 * and getConfigurationToSend returns undefined until a change sets one.
 */
export const defaultChargeModeByChargeType: Partial<Record<ChargeType, ChargeMode>> = {
  [ChargeType.DYNAMICALLY]: EVSE_CHARGE_MODE.SPEED_FAST,
  [ChargeType.BY_SCHEDULE]: EVSE_CHARGE_MODE.SCHEDULE_OFF_PEAK,
  [ChargeType.BY_SOLAR]: EVSE_CHARGE_MODE.SOLAR_CHARGING,
};

export const firstStepByChargeType: Partial<Record<ChargeType, ChargeConfigStep>> = {
  [ChargeType.BY_SOLAR]: ChargeBySunshineSteps.PRIORITIZATION_STEP,
};

export const stepsWithoutWideButton: readonly (ChargeConfigStep | undefined)[] = [
  ChargeBySunshineSteps.PRIORITIZATION_STEP,
];

/** The hours of a schedule, or of the overnight top-up. */
export type EditedSchedule = { fromHour: number; toHour: number; isEveryday: boolean };

export interface EditedConfiguration {
  chargeMode?: ChargeMode;
  gridChargeSchedule: EditedSchedule;
  /** Null until the homeowner has chosen. */
  fallbackOnGrid: boolean | null;
}

export interface ChargeConfigState {
  chargeConfiguration: EditedConfiguration;
  chargeConfigStep?: ChargeConfigStep;
}

/**
 * A window may run over midnight: from 20 to 4 is eight hours. Types other than BY_SCHEDULE start
 * from these hours as well.
 */
const usualSchedule: EditedSchedule = { fromHour: 20, toHour: 4, isEveryday: true };

/**
 * Each hour falls back on its own, and ?? keeps a stored hour of 0: stored hours of 0 to 6 stay 0
 * to 6, where || would turn the start into 20. Without a stored schedule the hours are 20 to 4,
 * but isEveryday still comes from checkScheduleIsEveryday, not from usualSchedule.
 */
function storedSchedule(drive?: WexoDriveDevice): EditedSchedule {
  const configuration = getDriveChargeConfigurationByMode('SCHEDULE_OFF_PEAK', drive);
  const { fromHour, toHour, observeOnDays } = configuration?.gridChargeSchedule ?? {};
  return {
    fromHour: fromHour ?? usualSchedule.fromHour,
    toHour: toHour ?? usualSchedule.toHour,
    isEveryday: checkScheduleIsEveryday(observeOnDays),
  };
}

export const getInitialChargeConfig = (
  chargeType: ChargeType,
  drive?: WexoDriveDevice,
): ChargeConfigState => ({
  chargeConfigStep: firstStepByChargeType[chargeType],
  chargeConfiguration: {
    chargeMode: defaultChargeModeByChargeType[chargeType],
    gridChargeSchedule:
      chargeType === ChargeType.BY_SCHEDULE ? storedSchedule(drive) : usualSchedule,
    fallbackOnGrid: null,
  },
});

/* Changes */

export const WexoDriveChargeConfigActions = {
  SET_CHARGE_CONFIG_STEP: 'SET_CHARGE_CONFIG_STEP',
  UPDATE_CHARGE_CONFIGURATION: 'UPDATE_CHARGE_CONFIGURATION',
  UPDATE_CHARGE_ON_SCHEDULE_CONFIGURATION: 'UPDATE_CHARGE_ON_SCHEDULE_CONFIGURATION',
} as const;

/** The fields to change, and the step to which this change leads. */
export type Change<Fields> = Partial<Fields> & { chargeConfigStep?: ChargeConfigStep };

export const setChargeConfigStepAction = (chargeConfigStep?: ChargeConfigStep) => ({
  type: WexoDriveChargeConfigActions.SET_CHARGE_CONFIG_STEP,
  payload: { chargeConfigStep },
});

export const updateChargeConfigurationAction = (payload: Change<EditedConfiguration>) => ({
  type: WexoDriveChargeConfigActions.UPDATE_CHARGE_CONFIGURATION,
  payload,
});

export const updateChargeOnScheduleConfigurationAction = (payload: Change<EditedSchedule>) => ({
  type: WexoDriveChargeConfigActions.UPDATE_CHARGE_ON_SCHEDULE_CONFIGURATION,
  payload,
});

type Action = ReturnType<
  | typeof setChargeConfigStepAction
  | typeof updateChargeConfigurationAction
  | typeof updateChargeOnScheduleConfigurationAction
>;

export function wexoDriveChargeConfigReducer(
  state: ChargeConfigState,
  { type, payload }: Action,
): ChargeConfigState {
  // The default keeps the current step when a change names none. Taking the step out of the
  // payload also keeps it from being spread into the configuration or the schedule.
  const { chargeConfigStep = state.chargeConfigStep, ...fields } = payload;
  const edited = state.chargeConfiguration;
  switch (type) {
    case WexoDriveChargeConfigActions.SET_CHARGE_CONFIG_STEP:
      // Reads the payload and not the defaulted variable, so that an undefined step clears the
      // current one. With the default it would stay.
      return { ...state, chargeConfigStep: payload.chargeConfigStep };
    case WexoDriveChargeConfigActions.UPDATE_CHARGE_CONFIGURATION:
      return { chargeConfigStep, chargeConfiguration: { ...edited, ...fields } };
    case WexoDriveChargeConfigActions.UPDATE_CHARGE_ON_SCHEDULE_CONFIGURATION: {
      // These fields belong one level deeper than those of the case above. Changing toHour to 7 in
      // a schedule of 20 to 4 gives 20 to 7 with isEveryday untouched; a merge at the upper level
      // would put toHour beside the schedule instead of inside it.
      const gridChargeSchedule = { ...edited.gridChargeSchedule, ...fields };
      return { chargeConfigStep, chargeConfiguration: { ...edited, gridChargeSchedule } };
    }
    default:
      return state;
  }
}

/* Sending */

function scheduleToSend(chargeType: ChargeType, { fromHour, toHour, isEveryday }: EditedSchedule) {
  if (chargeType === ChargeType.BY_SCHEDULE) {
    return { fromHour, toHour, observeOnDays: parseToggleToObserveOnDays(isEveryday) };
  }
  // The top-up always begins at midnight.
  if (chargeType === ChargeType.BY_SOLAR) {
    // The edited start and isEveryday are ignored here: hours of 20 to 4 are sent as 0 to 4 on
    // every day. Types that match neither case get undefined, and their configuration then has no
    // schedule at all.
    return { fromHour: 0, toHour, observeOnDays: observeEveryday };
  }
}

/** The configuration that is sent to the charger. Undefined without a charge mode. */
export function getConfigurationToSend(
  chargeType: ChargeType,
  { chargeMode, gridChargeSchedule, fallbackOnGrid }: EditedConfiguration,
  drive?: WexoDriveDevice,
) {
  if (!chargeMode) return undefined;
  // Looked up by the mode at the time of sending, because the mode may have changed since the
  // modal opened. A charger with nothing stored for that mode gives no id, and the key is then
  // left out.
  const id = getDriveChargeConfigurationByMode(chargeMode, drive)?.panelDriveChargeConfigurationId;
  const schedule = scheduleToSend(chargeType, gridChargeSchedule);
  // Fields without a value are omitted, not sent as null or undefined. The grid answer is compared
  // with null because false is a real answer and has to be sent.
  return {
    chargeMode,
    ...(id && { panelDriveChargeConfigurationId: id }),
    ...(schedule && { gridChargeSchedule: schedule }),
    ...(fallbackOnGrid !== null && { fallbackOnGrid }),
  };
}
