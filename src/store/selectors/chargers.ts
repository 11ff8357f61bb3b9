/*
 * Answers questions about the chargers, from single fields to the finished texts of a charge
 * option. Nearly every selector for one charger takes a ChargerKey, finds the charger with
 * findDrive and falls back to a default when there is none. The last selector gathers many of
 * these, together with the main panel's state, the solar share and the local time, and passes them
 * to the text functions. Selectors that build objects go through createSelector, and those made
 * from a key should be kept between renders.
 */
import { getDriveChargeConfigurationByMode } from '@/store/chargeConfigurations';
import { MeasurementUnitSign } from '@/store/measurements';
import {
  type ChargeType,
  ChargeTypeByChargeMode,
  getLocalTime,
  getNoLockedOptionSubtitle,
  getNoLockedOptionTitle,
  getOffPeakSelectedTimeIfChargeTypeMatch,
  isChargeTypeSelected,
  observeEveryday,
} from '../chargeOptions';
import {
  EVSE_CHARGE_MODE,
  EVSE_CHARGE_MODE_STATUS,
  MeasurementUnit,
  SpaceOffGridPriority,
  SpacePriorityChangeDisabledReasons,
} from '../enums';
import type { RootState } from '../rootReducer';
import type { ChargeSchedule, WexoDriveData } from '../wexoDrive';
import { buildingHasStorageSelector } from './building';
import { createSelector } from './createSelector';
import { isMostUpstreamPanelOffGridSelector, mostUpstreamPanelTimezoneSelector } from './panels';

/** Names a charger: by its own id, else by its circuit's. */
export type ChargerKey = { hardwareId?: string | null; spaceId?: string | null };

/**
 * With a hardwareId the spaceId isn't looked at, even if they belong to different chargers.
 * Without either, the spaceId is compared with undefined, so no charger that has a circuit
 * matches.
 */
export const matchWexoDriveById =
  ({ hardwareId, spaceId }: ChargerKey = {}) =>
  (drive: WexoDriveData): boolean =>
    hardwareId ? drive.hardwareId === hardwareId : drive.spaceId === spaceId;

/**
 * Gives undefined both before the chargers are loaded and when none matches; the selectors built
 * on it can't tell these cases apart.
 */
const findDrive = (state: RootState, key?: ChargerKey) =>
  state.wexoDrive.wexoDrives?.find(matchWexoDriveById(key));

export const wexoDriveSelector = (state: RootState) => state.wexoDrive;
export const availableWexoDrivesSelector = (state: RootState) => state.wexoDrive.wexoDrives;
export const newWexoDriveBannerBlacklistSelector = (state: RootState) =>
  state.wexoDrive.newWexoDriveBannerBlacklist;
export const utilityRatePlanSelector = (state: RootState) => state.wexoDrive.utilityRatePlan;
export const lockAnimationsSelector = (state: RootState) => state.wexoDrive.lockAnimations;

/* All chargers */

export const availableWexoDrivesSpaceIdSelector = createSelector(
  [availableWexoDrivesSelector],
  (drives) => drives?.map((drive) => drive.spaceId),
);
/**
 * Keeps the order of the stored chargers, so a position here is the same charger in the lists of
 * circuits and serial numbers.
 */
export const availableWexoDrivesHardwareIdSelector = createSelector(
  [availableWexoDrivesSelector],
  (drives) => drives?.map((drive) => drive.hardwareId),
);
export const wexoDriveSerialNumbersSelector = createSelector(
  [availableWexoDrivesSelector],
  (drives) => drives?.map((drive) => drive.serialNumber),
);

/**
 * First means first in the stored order; the next two selectors read the same charger.
 */
export const firstWexoDriveSpaceIdSelector = (state: RootState) =>
  availableWexoDrivesSelector(state)?.[0]?.spaceId;
export const firstWexoDriveHardwareIdSelector = (state: RootState) =>
  availableWexoDrivesSelector(state)?.[0]?.hardwareId;
export const wexoDriveSoftwareVersionSelector = (state: RootState) =>
  availableWexoDrivesSelector(state)?.[0]?.softwareVersion || '';

/**
 * True as soon as one charger has this reason, whichever charger is being shown. It is undefined
 * until the list is there, which is why the charge option below turns it into a boolean.
 */
export const wexoDrivesNoOffGridDisabledSelector = (state: RootState) =>
  availableWexoDrivesSelector(state)?.some(
    (drive) =>
      drive.priorityCapability?.disabledReason ===
      SpacePriorityChangeDisabledReasons.WEXO_DRIVE_NO_OFF_GRID,
  );
export const isSmartcarConnectedSelector = (state: RootState) =>
  availableWexoDrivesSelector(state)?.some((drive) => Boolean(drive.hasSmartcarConnection));

/** The chargers' backup priorities by circuit. */
export const wexoDrivesBackupInformationSelector = createSelector(
  [availableWexoDrivesSelector],
  (drives = []): Record<string, Pick<WexoDriveData, 'offGridPriority'>> =>
    Object.fromEntries(
      drives.map(({ spaceId, offGridPriority }) => [spaceId, { offGridPriority }]),
    ),
);

/** The first charger that has no vehicle yet and whose banner wasn't dismissed. */
export const newWexoDriveBannerDataSelector = createSelector(
  [availableWexoDrivesSelector, newWexoDriveBannerBlacklistSelector],
  (drives, dismissed) =>
    drives
      ?.map(({ hardwareId, spaceId, personalization }, index) => ({
        banner: { hardwareId, spaceId, index },
        isNew: !personalization && !dismissed.includes(hardwareId),
      }))
      .find(({ isNew }) => isNew)?.banner,
);

/* One charger */

export const wexoDriveByIdSelector = (key?: ChargerKey) => (state: RootState) =>
  findDrive(state, key);

export const wexoDriveIndexByIdSelector = (key?: ChargerKey) => (state: RootState) => {
  // A missing list and a failed search both become -1. The test is for a negative number, since 0
  // is a valid position.
  const index = state.wexoDrive.wexoDrives?.findIndex(matchWexoDriveById(key)) ?? -1;
  return index < 0 ? undefined : index;
};

export const wexoDriveSpaceIdByHardwareIdSelector = (key?: ChargerKey) => (state: RootState) =>
  findDrive(state, key)?.spaceId;
export const wexoDrivePersonalizationByIdSelector = (key?: ChargerKey) => (state: RootState) =>
  findDrive(state, key)?.personalization;
export const wexoDriveOffGridPriorityByIdSelector = (key?: ChargerKey) => (state: RootState) =>
  findDrive(state, key)?.offGridPriority;
export const avatarWexoDriveHwLedByIdSelector = (key?: ChargerKey) => (state: RootState) =>
  findDrive(state, key)?.driveHwLed;
export const wexoDriveHardwareStateSelector = (key?: ChargerKey) => (state: RootState) =>
  findDrive(state, key)?.hardwareState;
export const smartcarSelector = (key?: ChargerKey) => (state: RootState) =>
  findDrive(state, key)?.smartcar;
export const smartcarErrorSelector = (key?: ChargerKey) => (state: RootState) =>
  findDrive(state, key)?.smartcar?.error;
/**
 * Returns the charger's hasSmartcarConnection as stored, the value that
 * isSmartcarConnectedSelector turns into a boolean.
 */
export const smartcarIdSelector = (key?: ChargerKey) => (state: RootState) =>
  findDrive(state, key)?.hasSmartcarConnection;

export const wexoDriveIsSolarChargingModeEnabledSelector =
  (key?: ChargerKey) => (state: RootState) =>
    findDrive(state, key)?.solarChargeModeAvailability?.enabled === true;

/**
 * An unknown charger, or one without a selected mode, is treated as charging at normal speed.
 */
export const wexoDriveCurrentChargeModeByIdSelector = (key?: ChargerKey) => (state: RootState) =>
  findDrive(state, key)?.selectedChargeMode || EVSE_CHARGE_MODE.SPEED_NORMAL;
/**
 * The fallback reaches further than this selector: without a status a charger counts as FOLLOWED,
 * so wexoDriveIsChargingSelector is true for it as well.
 */
export const wexoDriveChargeStatusByIdSelector = (key?: ChargerKey) => (state: RootState) =>
  findDrive(state, key)?.chargeModeStatus || EVSE_CHARGE_MODE_STATUS.FOLLOWED;
export const wexoDriveIsChargingSelector = (key?: ChargerKey) => (state: RootState) =>
  wexoDriveChargeStatusByIdSelector(key)(state) === EVSE_CHARGE_MODE_STATUS.FOLLOWED;
export const wexoDriveIsUnpluggedSelector = (key?: ChargerKey) => (state: RootState) =>
  wexoDriveChargeStatusByIdSelector(key)(state) === EVSE_CHARGE_MODE_STATUS.UNPLUGGED;

export const wexoDriveAdvertisedCurrentAByIdSelector = (key?: ChargerKey) => (state: RootState) =>
  findDrive(state, key)?.advertisedCurrentA || 0;

/** The breaker's amps, which its rating's text begins with. */
export const wexoDriveBreakerRatingKeyByIdSelector = (key?: ChargerKey) => (state: RootState) =>
  Number.parseInt(findDrive(state, key)?.breakerRatingKey ?? '', 10) || 0;

/**
 * Without a measurement the result is 0 in watts. The sign is looked up from the stored unit, and
 * the object is built anew only when the stored measurement changes.
 */
export const wexoDrivePowerMeasurementByIdSelector = (key?: ChargerKey) =>
  createSelector(
    [(state: RootState) => findDrive(state, key)?.latestMeasurementPower],
    (power) => ({
      value: power?.value || 0,
      unit: MeasurementUnitSign[(power?.unit || MeasurementUnit.WATT) as MeasurementUnit],
    }),
  );

type ChargeMode = Parameters<typeof getDriveChargeConfigurationByMode>[0];

/**
 * Passes undefined on as the charger when the key matches none.
 */
export const wexoDriveChargeConfigurationByIdSelector =
  (key: ChargerKey | undefined, chargeMode: ChargeMode) => (state: RootState) =>
    getDriveChargeConfigurationByMode(chargeMode, findDrive(state, key));

/**
 * Takes its arguments in three steps: mode and fallback when the selector is defined, the key from
 * a component, then the state. The fallback is created once per mode, so its reference stays the
 * same between calls.
 */
const scheduleSelector =
  (chargeMode: ChargeMode, fallback: ChargeSchedule) => (key?: ChargerKey) => (state: RootState) =>
    wexoDriveChargeConfigurationByIdSelector(key, chargeMode)(state)?.gridChargeSchedule ??
    fallback;

/**
 * The default window runs past midnight: from 20 to 4 is eight hours, with toHour smaller than
 * fromHour.
 */
export const wexoDriveGridScheduleByIdSelector = scheduleSelector(
  EVSE_CHARGE_MODE.SCHEDULE_OFF_PEAK,
  { fromHour: 20, toHour: 4, observeOnDays: observeEveryday },
);
/**
 * Reads gridChargeSchedule as well, but from the configuration of the solar mode, so the two
 * schedules are independent of each other.
 */
export const wexoDriveSolarScheduleByIdSelector = scheduleSelector(
  EVSE_CHARGE_MODE.SOLAR_CHARGING,
  { fromHour: 0, toHour: 0, observeOnDays: observeEveryday },
);

/** The charger's power in percent of the solar power; infinite when it charges without any sun. */
export const solarPercentageUsedToChargeVehicleSelector =
  (key?: ChargerKey, _panelId?: string) =>
  (state: RootState): number => {
    // No solar measurement at all gives 0, whereas a measurement whose value is null counts as a
    // power of 0 and reaches the division below.
    const solarPower = state.building.solar?.latestMeasurement;
    if (!solarPower) return 0;
    // An unknown charger counts as drawing nothing. A charger at 3600 with solar power at 4800
    // gives 75; at 7200 it gives 150, so the share isn't limited to 100. The sign of either power
    // is dropped.
    const power = findDrive(state, key)?.latestMeasurementPower?.value || 0;
    // NaN when there is neither sun nor charging: the charge option then names no share.
    return Math.round(Math.abs((power * 100) / (solarPower.value ?? 0)));
  };

/**
 * Undefined when the charger has no entry in lockAnimations.
 */
export const lockUnlockAnimationStateSelector = (hardwareId?: string) => (state: RootState) =>
  state.wexoDrive.lockAnimations.find((entry) => entry.hardwareId === hardwareId)?.animationState;

/**
 * sunshineEnabled influences the off-peak times and the texts. panelId is only handed to the solar
 * share, which doesn't use it.
 */
interface FeedbackOptions {
  sunshineEnabled?: boolean;
  givenSelection?: boolean;
  panelId?: string;
}

/** Title, subtitle and selection of a charge option; without a type, of the charger's current one. */
export const wexoDriveChargingOptionFeedbackSelector = (
  key?: ChargerKey,
  givenType?: ChargeType,
  { sunshineEnabled = false, givenSelection, panelId }: FeedbackOptions = {},
) =>
  createSelector(
    [
      isMostUpstreamPanelOffGridSelector,
      buildingHasStorageSelector,
      wexoDriveOffGridPriorityByIdSelector(key),
      wexoDriveCurrentChargeModeByIdSelector(key),
      wexoDriveChargeStatusByIdSelector(key),
      wexoDriveGridScheduleByIdSelector(key),
      wexoDriveSolarScheduleByIdSelector(key),
      solarPercentageUsedToChargeVehicleSelector(key, panelId),
      // The hour is an input, because the texts change with it.
      (state: RootState) => getLocalTime(mostUpstreamPanelTimezoneSelector(state)),
      wexoDrivesNoOffGridDisabledSelector,
      wexoDriveAdvertisedCurrentAByIdSelector(key),
      wexoDriveBreakerRatingKeyByIdSelector(key),
      wexoDrivePowerMeasurementByIdSelector(key),
    ],
    (
      isOffGrid,
      hasStorage,
      priority,
      chargeMode,
      status,
      gridSchedule,
      solarSchedule,
      solarShare,
      now,
      offGridUnsupported,
      advertisedCurrentA,
      breakerRatingA,
      power,
    ): [title: string, subtitle: string, isSelected: boolean] => {
      // The given type describes an option that may differ from what the charger is doing; the
      // status, power and schedules below still come from the charger itself.
      const chargeType = givenType ?? ChargeTypeByChargeMode[chargeMode];
      // Set before the selection is worked out, because isChargeTypeSelected and the texts have to
      // judge by the same priority.
      const offGridPriority = priority || SpaceOffGridPriority.NON_ESSENTIAL;
      // A givenSelection of false is respected as well; only null or undefined lets the charger's
      // mode and priority decide.
      const isSelected =
        givenSelection ?? isChargeTypeSelected(chargeType, chargeMode, offGridPriority);
      // Title and subtitle are made from this one object, so they can't disagree about the hour or
      // the status. The off-peak fields are spread first, so a field named below them wins over
      // one of the same name.
      const option = {
        ...getOffPeakSelectedTimeIfChargeTypeMatch(
          chargeType,
          gridSchedule,
          solarSchedule,
          sunshineEnabled,
        ),
        chargeType,
        isSelected,
        status,
        isOffGrid,
        hasStorage,
        offGridPriority,
        offGridUnsupported: Boolean(offGridUnsupported),
        advertisedCurrentA,
        breakerRatingA,
        powerW: power.value,
        solarShare,
        sunshineEnabled,
        now,
      };
      // The values arrive by position, so a new input selector above needs its parameter at the
      // same place in the list. The array is new each time it is built, which is why the selector
      // that builds it has to be remembered.
      return [getNoLockedOptionTitle(option), getNoLockedOptionSubtitle(option), isSelected];
    },
  );
