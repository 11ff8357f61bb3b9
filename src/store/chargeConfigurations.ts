import type { EvseChargeMode } from './schemaEnums';
import type { ChargeConfiguration, WexoDriveData, WexoDriveDevice } from './wexoDrive';

export type ChargeMode = `${EvseChargeMode}`;

/** The word for each charge mode in the aliases of queries. */
export const DriveChargeConfigurationsMapType = {
  SPEED_NORMAL: 'SpeedNormal',
  SPEED_FAST: 'SpeedFast',
  DYNAMIC_CHARGING: 'DynamicCharging',
  OFF_GRID: 'OffGrid',
  SCHEDULED_CHARGING: 'ScheduledCharging',
  SPEED_SUPERFAST: 'SpeedSuperfast',
  SOURCE_SOLAR: 'SourceSolar',
  SOURCE_EXCESS_SOLAR: 'SourceExcessSolar',
  SCHEDULE_OFF_PEAK: 'ScheduleOffPick',
  SCHEDULE_DAILY_DEPARTURE: 'ScheduleDailyDeparture',
  SOLAR_CHARGING: 'SolarCharging',
} as const satisfies Record<ChargeMode, string>;

export const chargeConfigurationAlias = (mode: ChargeMode) =>
  `${DriveChargeConfigurationsMapType[mode]}ChargeConfiguration` as const;

/** The configuration that a charger has for a mode. */
export const getDriveChargeConfigurationByMode = (mode: ChargeMode, drive?: WexoDriveDevice) =>
  mode in DriveChargeConfigurationsMapType ? drive?.[chargeConfigurationAlias(mode)] : undefined;

/** The home's chargers as they are once the configuration was sent: it holds for all of them. */
export const configuredDrives = (
  drives: readonly WexoDriveData[] | undefined,
  configuration: ChargeConfiguration & { chargeMode: ChargeMode },
): WexoDriveData[] => {
  const { chargeMode } = configuration;
  const alias = chargeConfigurationAlias(chargeMode);
  return (drives ?? []).map(({ hardwareId, [alias]: before }) => ({
    hardwareId,
    selectedChargeMode: chargeMode,
    [alias]: { ...before, ...configuration },
  }));
};
