import { asDocument, gql } from '@/shell/graphql/gql';
import type { BuildingState, GridFuelShare } from '@/store/building';
import { TimePeriods } from '@/store/enums';
import type { Measurement } from '@/store/measurements';
import type { MultiPanelData } from '@/store/multiPanels';
import {
  AllMeasurementType,
  DensityResolutionLevel,
  MeasurementSubType,
} from '@/store/schemaEnums';
import {
  BatterySunriseSunsetFragment,
  MeasurementFragment,
  MeasurementHistoryFragment,
  MeasurementValueUnitFragment,
  MeasurementWithCostAndPercentFragment,
} from './fragments';
import {
  getAllQueries,
  getDollarQuery,
  type MeasurementQueryOptions,
  TimePeriodDurationMap,
} from './measurementQueries';

export const GridFuelMixFragment = gql`
  fragment GridFuelMixFragment on GridFuelMix {
    balancingAuthority
    timestamp
    valueMegawattHours
    valueFractionOfTotal
    fuelSource
  }
`;

export const getAllFuelQueries = (): string =>
  Object.values(TimePeriods)
    .map(
      (period) =>
        `${period}Fuel: gridFuelMix(duration: ${TimePeriodDurationMap[period]}) { ...GridFuelMixFragment }`,
    )
    .join('\n');

type FuelFields = Partial<Record<`${TimePeriods}Fuel`, GridFuelShare[] | null>>;

type QuantifiedData = {
  data: {
    userId: string;
    building: (Partial<BuildingState> & FuelFields & { multiPanels: MultiPanelData[] }) | null;
  };
};

/** Energy by where it came from or went, one total for each period. */
const energy = (subtype: MeasurementSubType, suffix: string): MeasurementQueryOptions => ({
  measurementType: 'aggregation',
  subtype,
  suffix,
});

/** Like `energy`, for the previous period, up to the point that the running one has reached. */
const comparison = (subtype: MeasurementSubType, suffix: string): MeasurementQueryOptions => ({
  ...energy(subtype, suffix),
  windows: 1,
  partialComparison: true,
});

export function getQuantifiedDataQuery(
  leftOut: readonly TimePeriods[],
  {
    hasBuildingUtilityRatePlan = false,
    dollarsInTheAppEnabled = false,
    energyInTheAppEnabled = false,
  },
) {
  const select = (...groups: MeasurementQueryOptions[]) =>
    groups.map((group) => getAllQueries(group, leftOut)).join('\n');

  return asDocument<QuantifiedData, { buildingId: string; isFlowScreen: boolean }>(`
  ${MeasurementValueUnitFragment}
  ${MeasurementWithCostAndPercentFragment({ withCost: dollarsInTheAppEnabled, withShares: energyInTheAppEnabled })}
  ${GridFuelMixFragment}
  ${BatterySunriseSunsetFragment}
  query getQuantifiedData($buildingId: String!, $isFlowScreen: Boolean!) {
    data: currentUser {
      userId
      building: specificBuilding(buildingId: $buildingId) {
        buildingId
        utilityRatePlan
        zipcode
        ${getAllFuelQueries()}
        solar {
          ${select(
            energy(MeasurementSubType.ALL, 'Total'),
            energy(MeasurementSubType.BATTERY, 'Battery'),
            energy(MeasurementSubType.GRID, 'Grid'),
            energy(MeasurementSubType.BUILDING_CONNECTION, 'Home'),
            comparison(MeasurementSubType.ALL, 'Comparative'),
          )}
        }
        battery {
          ${select(
            energy(MeasurementSubType.CHARGING, 'In'),
            energy(MeasurementSubType.DISCHARGING, 'Out'),
          )}
          capacity
          predictions @skip(if: $isFlowScreen) {
            totalTime
            totalTimeRemaining
            lowPriorityTimeRemaining
          }
          latestMeasurementPower: latestMeasurement(type: POWER) @skip(if: $isFlowScreen) {
            ...MeasurementValueUnitFragment
          }
          latestMeasurementStateOfEnergy: latestMeasurement(type: STATE_OF_ENERGY) @skip(if: $isFlowScreen) {
            ...MeasurementValueUnitFragment
          }
          chargeAtSunriseSunset @skip(if: $isFlowScreen) {
            ...BatterySunriseSunsetFragment
          }
        }
        grid {
          ${select(
            energy(MeasurementSubType.CONSUMING, 'In'),
            energy(MeasurementSubType.RETURNING, 'Out'),
            comparison(MeasurementSubType.CONSUMING, 'ComparativeConsuming'),
          )}
        }
        buildingConnection {
          ${select({
            ...energy(MeasurementSubType.ALL, 'Total'),
            resolution: energyInTheAppEnabled
              ? DensityResolutionLevel.HOURLY
              : DensityResolutionLevel.CALENDAR,
          })}
          ${getDollarQuery(
            hasBuildingUtilityRatePlan,
            {
              ...energy(MeasurementSubType.ALL, 'DOLLARS'),
              type: AllMeasurementType.DOLLARS,
              resolution: DensityResolutionLevel.HOURLY,
            },
            leftOut,
          )}
          ${select(
            energy(MeasurementSubType.BATTERY, 'Battery'),
            energy(MeasurementSubType.GRID, 'Grid'),
            energy(MeasurementSubType.SOLAR, 'Solar'),
            comparison(MeasurementSubType.ALL, 'Comparative'),
          )}
        }
        multiPanels {
          panelId
          hardware {
            hardwareId
            brand
            model
            type
          }
        }
      }
    }
  }
`);
}

const history = (subtype: MeasurementSubType, suffix?: string) =>
  getAllQueries({ measurementType: 'historic', subtype, suffix });

type History = { lastDataTime?: string | null; measurements?: Measurement[] | null };

/** One series for each period, under the period's name and a suffix. */
export type PeriodHistories<Suffix extends string = ''> = {
  [Field in `${TimePeriods}${Suffix}`]?: History | null;
};

export interface QuantifiedChartsData {
  panelId: string;
  solar?: PeriodHistories | null;
  /** `historic` is the energy that the battery held through the day. */
  battery?: (PeriodHistories<'In' | 'Out'> & { historic?: History | null }) | null;
  buildingConnection?: PeriodHistories | null;
  grid?: PeriodHistories<'In' | 'Out'> | null;
}

/** The series behind the charts of the home statistics. */
export const GET_QUANTIFIED_CHARTS = asDocument<
  { data: QuantifiedChartsData | null },
  { panelId: string }
>(`
  ${MeasurementHistoryFragment}
  query getQuantifiedData($panelId: ID!) {
    data: getPanel(panelId: $panelId) {
      panelId
      solar {
        ${history(MeasurementSubType.ALL)}
      }
      battery {
        historic: measurementHistory(
          type: STATE_OF_ENERGY
          window: { duration: DAY, windowsBack: 0, resolution: CALENDAR }
        ) {
          ...MeasurementHistoryFragment
        }
        ${history(MeasurementSubType.CHARGING, 'In')}
        ${history(MeasurementSubType.DISCHARGING, 'Out')}
      }
      buildingConnection {
        ${history(MeasurementSubType.ALL)}
      }
      grid {
        ${history(MeasurementSubType.CONSUMING, 'In')}
        ${history(MeasurementSubType.RETURNING, 'Out')}
      }
    }
  }
`);

const batteryEnergy = [
  getAllQueries(energy(MeasurementSubType.CHARGING, 'In')),
  getAllQueries(energy(MeasurementSubType.DISCHARGING, 'Out')),
].join('\n');

export const GET_BATTERY_DATA = gql<
  { data: { building: Pick<BuildingState, 'battery' | 'buildingId'> | null } },
  { buildingId: string }
>`
  query getBatteryData($buildingId: String!) {
    data: currentUser {
      userId
      building: specificBuilding(buildingId: $buildingId) {
        buildingId
        battery {
          ${batteryEnergy}
          capacity
          predictions {
            totalTime
            totalTimeRemaining
            lowPriorityTimeRemaining
          }
          latestMeasurementPower: latestMeasurement(type: POWER) {
            ...MeasurementValueUnitFragment
          }
          latestMeasurementStateOfEnergy: latestMeasurement(type: STATE_OF_ENERGY) {
            ...MeasurementValueUnitFragment
          }
          chargeAtSunriseSunset {
            ...BatterySunriseSunsetFragment
          }
        }
      }
    }
  }
  ${MeasurementFragment}
  ${MeasurementValueUnitFragment}
  ${BatterySunriseSunsetFragment}
`;
