import {
  WexoDriveInstantaneousMeasurementType,
  WexoDriveInstantaneousMeasurementTypeCapitalized,
} from '@/legacy/store/enums';
import {
  type EvseChargeMode,
  MeasurementSubType,
  MeasurementUnit,
} from '@/legacy/store/schemaEnums';
import type { WexoDriveDevice } from '@/legacy/store/wexoDrive';
import { getAllQueries } from './measurementQueries';

type ChargeMode = `${EvseChargeMode}`;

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

const chargeModes = Object.keys(DriveChargeConfigurationsMapType) as ChargeMode[];

const aliasOf = (mode: ChargeMode) =>
  `${DriveChargeConfigurationsMapType[mode]}ChargeConfiguration` as const;

export const getDriveChargeConfiguration = (mode: ChargeMode): string => `
  ${aliasOf(mode)}: chargeConfiguration(chargeMode: ${mode}) {
    panelDriveChargeConfigurationId
    chargeMode
    gridChargeSchedule { fromHour toHour observeOnDays }
    fallbackOnGrid
  }`;

export const getAllDriveChargeConfigurationsQuery = (): string =>
  chargeModes.map(getDriveChargeConfiguration).join('\n');

/** The configuration that a charger has for a mode. */
export const getDriveChargeConfigurationByMode = (mode: ChargeMode, drive?: WexoDriveDevice) =>
  mode in DriveChargeConfigurationsMapType ? drive?.[aliasOf(mode)] : undefined;

export const getDriveLatestMeasurement = (type: WexoDriveInstantaneousMeasurementType): string => `
  latestMeasurement${WexoDriveInstantaneousMeasurementTypeCapitalized[type]}: latestMeasurement(type: ${type}) {
    measurementId value type unit startTime firstDataTime lastDataTime duration
  }`;

/** What the vehicle itself reports: its charge and its range. */
export const getSmartcarMeasurements = (): string =>
  Object.values(WexoDriveInstantaneousMeasurementType)
    .filter((type) => type !== WexoDriveInstantaneousMeasurementType.POWER)
    .map(getDriveLatestMeasurement)
    .join('\n');

/** The charger's energy by what made it charge, with the words for it in aliases. */
const byChargeMode = {
  [MeasurementSubType.ALL]: 'All',
  [MeasurementSubType.CHARGE_BY_SCHEDULE]: 'ChargeBySchedule',
  [MeasurementSubType.CHARGE_BY_SOURCE]: 'ChargeBySource',
  [MeasurementSubType.CHARGE_BY_SPEED]: 'ChargeBySpeed',
  [MeasurementSubType.CHARGE_DURING_OUTAGE]: 'ChargeDuringOutage',
};

const bySource = {
  [MeasurementSubType.SOLAR]: 'Solar',
  [MeasurementSubType.BATTERY]: 'Battery',
  [MeasurementSubType.GRID]: 'Grid',
};

const getDriveStats = (unit: MeasurementUnit, unitWord: string, subtypes: Record<string, string>) =>
  Object.entries(subtypes)
    .map(([subtype, word]) =>
      getAllQueries({
        measurementType: 'aggregation',
        subtype: subtype as MeasurementSubType,
        suffix: word + unitWord,
        windows: 4,
        unit,
      }),
    )
    .join('\n');

export const getDriveStatsMeasurementGroupKiloWattHour = (): string =>
  getDriveStats(MeasurementUnit.KILO_WATT_HOUR, 'KiloWatt', { ...byChargeMode, ...bySource });

export const getDriveStatsMeasurementGroupMile = (): string =>
  getDriveStats(MeasurementUnit.MILE, 'Mile', byChargeMode);

export const getDriveStatsMeasurementGroupGallonGas = (): string =>
  getDriveStats(MeasurementUnit.GALLON_GAS, 'GallonGas', byChargeMode);
