/*
 * Builds the parts of GraphQL queries that concern the car charger: its charge settings, its
 * latest measurements and its usage totals. The results are selections, not whole documents, so
 * the caller puts them inside a query. Each part asks for the same field several times with other
 * arguments, which GraphQL allows only under different aliases.
 */
import {
  type ChargeMode,
  chargeConfigurationAlias,
  DriveChargeConfigurationsMapType,
} from '@/store/chargeConfigurations';
import {
  WexoDriveInstantaneousMeasurementType,
  WexoDriveInstantaneousMeasurementTypeCapitalized,
} from '@/store/enums';
import { MeasurementSubType, MeasurementUnit } from '@/store/schemaEnums';
import { getAllQueries } from './measurementQueries';

const chargeModes = Object.keys(DriveChargeConfigurationsMapType) as ChargeMode[];

/**
 * The mode goes into the text without quotes, as GraphQL writes enum values. The alias is made
 * from the mode, so all modes fit into one selection.
 */
export const getDriveChargeConfiguration = (mode: ChargeMode): string => `
  ${chargeConfigurationAlias(mode)}: chargeConfiguration(chargeMode: ${mode}) {
    panelDriveChargeConfigurationId
    chargeMode
    gridChargeSchedule { fromHour toHour observeOnDays }
    fallbackOnGrid
  }`;

export const getAllDriveChargeConfigurationsQuery = (): string =>
  chargeModes.map(getDriveChargeConfiguration).join('\n');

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

/** The word for each kind of charging in the aliases of queries. */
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

/**
 * Word and unit together form the suffix that keeps the totals apart: `ChargeBySpeed` and `Mile`
 * give `ChargeBySpeedMile`. Without the unit, the groups for energy, miles and gas would clash in
 * one query.
 */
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

/**
 * Only energy is also split by source, so this group has 5 + 3 = 8 subtypes, and the other two
 * have 5 each.
 */
export const getDriveStatsMeasurementGroupKiloWattHour = (): string =>
  getDriveStats(MeasurementUnit.KILO_WATT_HOUR, 'KiloWatt', { ...byChargeMode, ...bySource });

export const getDriveStatsMeasurementGroupMile = (): string =>
  getDriveStats(MeasurementUnit.MILE, 'Mile', byChargeMode);

export const getDriveStatsMeasurementGroupGallonGas = (): string =>
  getDriveStats(MeasurementUnit.GALLON_GAS, 'GallonGas', byChargeMode);
