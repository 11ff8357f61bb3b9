import type {
  CurrentUserQuery,
  CurrentUserQueryVariables,
  GetAccountInformationQuery,
  GetAccountInformationQueryVariables,
  UserBranchesQuery,
  UserBranchesQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { asDocument, gql } from '@/shell/graphql/gql';
import { BatterySubtypes, batterySubtypesCapitalizedObject, type TimePeriods } from '@/store/enums';
import { AllMeasurementType, DensityResolutionLevel } from '@/store/schemaEnums';
import type { SpaceUpdate } from '@/store/spaces';
import {
  BatteryPredictionsFragment,
  BatterySunriseSunsetFragment,
  MeasurementFragment,
  MeasurementValueUnitFragment,
  MeasurementWithCostAndPercentFragment,
  SpaceFragment,
  UserFragment,
} from './fragments';
import { getAllQueries, getDollarQuery, type MeasurementQueryOptions } from './measurementQueries';

export const getSingleLatestMeasurement = (subtype: BatterySubtypes): string =>
  `latestMeasurement${batterySubtypesCapitalizedObject[subtype]}: latestMeasurement(type: POWER, subtype: ${subtype}) { value unit }`;

export const getBatteryLatestMeasurementsPower = (): string =>
  Object.values(BatterySubtypes).map(getSingleLatestMeasurement).join('\n');

/** The home with its live figures. Some of what changes seldom comes with the first load only. */
export const CURRENT_USER = gql<CurrentUserQuery, CurrentUserQueryVariables>`
  query CurrentUser($buildingId: String!, $finishedFirstDataLoad: Boolean!) {
    data: currentUser {
      userId
      building: specificBuilding(buildingId: $buildingId) {
        buildingId
        utilityRatePlan @skip(if: $finishedFirstDataLoad)
        buildingUtilityRatePlan @skip(if: $finishedFirstDataLoad) {
          flatRatePlan {
            type
            flatRate
          }
          timeOfUsePlan {
            type
            periods {
              fromDay
              toDay
              fromHour
              toHour
              rate
            }
          }
        }
        assistantLink @skip(if: $finishedFirstDataLoad)
        hasWexoDrive
        name
        hasSolar
        hasStorage
        applianceMonitoringState
        streetLine
        buildingConnection {
          latestMeasurement(type: POWER) {
            ...MeasurementFragment
          }
          gridLatestMeasurement: latestMeasurement(type: POWER, subtype: GRID) {
            ...MeasurementFragment
          }
          batteryLatestMeasurement: latestMeasurement(type: POWER, subtype: BATTERY) {
            ...MeasurementFragment
          }
          solarLatestMeasurement: latestMeasurement(type: POWER, subtype: SOLAR) {
            ...MeasurementFragment
          }
        }
        solar {
          latestMeasurement(type: POWER) {
            ...MeasurementFragment
          }
        }
        battery {
          name
          capacity
          reserveCapacity
          predictions {
            ...BatteryPredictionsFragment
          }
          chargeAtSunriseSunset {
            ...BatterySunriseSunsetFragment
          }
          latestMeasurementPower: latestMeasurement(type: POWER) {
            ...MeasurementValueUnitFragment
          }
          latestMeasurementStateOfEnergy: latestMeasurement(type: STATE_OF_ENERGY) {
            ...MeasurementValueUnitFragment
          }
          ${getBatteryLatestMeasurementsPower()}
        }
        grid {
          latestMeasurement(type: POWER) {
            ...MeasurementFragment
          }
          returningSolarLatestMeasurement: latestMeasurement(type: POWER, subtype: RETURNING_SOLAR) {
            ...MeasurementFragment
          }
          returningBatteryLatestMeasurement: latestMeasurement(type: POWER, subtype: RETURNING_BATTERY) {
            ...MeasurementFragment
          }
          consumingLatestMeasurement: latestMeasurement(type: POWER, subtype: CONSUMING) {
            ...MeasurementFragment
          }
        }
        multiPanels {
          panelId
          name
          serialNumber
          state
          type
          timezone
          outstandingOnboarding
          firmwareVersion
          hardware {
            hardwareId
            brand
            model
            type
          }
          spaces {
            ...SpaceFragment
          }
          capabilities {
            manualGridTransition {
              enabled
              disabledReason
            }
          }
          upstreamPanel @skip(if: $finishedFirstDataLoad) {
            panelId
          }
          downstreamPanels @skip(if: $finishedFirstDataLoad) {
            panelId
          }
        }
      }
    }
  }
  ${MeasurementValueUnitFragment}
  ${MeasurementFragment}
  ${BatteryPredictionsFragment}
  ${BatterySunriseSunsetFragment}
  ${SpaceFragment}
`;

export const GET_ACCOUNT_INFORMATION = gql<
  GetAccountInformationQuery,
  GetAccountInformationQueryVariables
>`
  query GetAccountInformation($buildingId: String!) {
    data: currentUser {
      ...UserFragment
      building: specificBuilding(buildingId: $buildingId) {
        buildingId
        name
        streetLine
      }
    }
  }
  ${UserFragment}
`;

/** The circuits of a home and the rooms they are in. */
export const USER_SPACES = gql<UserBranchesQuery, UserBranchesQueryVariables>`
  query UserBranches($buildingId: String!) {
    data: currentUser {
      building: specificBuilding(buildingId: $buildingId) {
        rooms {
          roomId
          name
          spaces {
            spaceId
          }
        }
        multiPanels {
          panelId
          spaces {
            ...SpaceFragment
          }
        }
      }
    }
  }
  ${SpaceFragment}
`;

/** Circuits with their battery time for each backup priority. */
export const GET_SPACE_BATTERY_TIME_PREDICTIONS = asDocument<
  { data: { spaces: SpaceUpdate[] } | null },
  { panelId: string }
>(`
  query GetSpacesPriority($panelId: ID!) {
    data: getPanel(panelId: $panelId) {
      spaces {
        spaceId
        batteryTimeRemainingPossibilities {
          NON_ESSENTIAL { ...BatteryPredictionsFragment }
          LOW { ...BatteryPredictionsFragment }
          HIGH { ...BatteryPredictionsFragment }
        }
      }
    }
  }
  ${BatteryPredictionsFragment}
`);

/**
 * The energy that a circuit used: a total for each period. The service takes long to count it, and
 * the circuit may be switched or renamed meanwhile, so the queries below leave out its state and name.
 */
const consumption: MeasurementQueryOptions = {
  measurementType: 'aggregation',
  type: AllMeasurementType.ENERGY_OVER_TIME,
  subtype: null,
};

export type HomeConsumption = {
  userId: string;
  building: {
    buildingId: string;
    multiPanels: { panelId: string; spaces?: SpaceUpdate[] }[];
  } | null;
};

export const allSpacesConsumptionQuery = (
  excludedPeriods: readonly TimePeriods[],
  {
    hasBuildingUtilityRatePlan = false,
    dollarInTheAppEnabled = false,
    energyInTheAppEnabled = false,
  },
) =>
  asDocument<{ data: HomeConsumption }, { buildingId: string }>(`
  ${MeasurementWithCostAndPercentFragment({ withCost: dollarInTheAppEnabled, withShares: energyInTheAppEnabled })}
  query AllSpacesConsumption($buildingId: String!) {
    data: currentUser {
      userId
      building: specificBuilding(buildingId: $buildingId) {
        buildingId
        multiPanels {
          panelId
          spaces {
            spaceId
            category
            ${getAllQueries(
              {
                ...consumption,
                resolution: energyInTheAppEnabled
                  ? DensityResolutionLevel.HOURLY
                  : DensityResolutionLevel.CALENDAR,
              },
              excludedPeriods,
            )}
            ${getDollarQuery(
              hasBuildingUtilityRatePlan,
              {
                ...consumption,
                type: AllMeasurementType.DOLLARS,
                suffix: 'DOLLARS',
                resolution: DensityResolutionLevel.HOURLY,
              },
              excludedPeriods,
            )}
          }
        }
      }
    }
  }
`);

export const consumptionOfAllPeriods = getAllQueries(consumption);

export const SINGLE_SPACE_CONSUMPTION = gql<
  { data: SpaceUpdate | null },
  { panelId: string; spaceId: string }
>`
  ${MeasurementFragment}
  query singleSpaceConsumption($panelId: ID!, $spaceId: ID!) {
    data: getSpace(panelId: $panelId, spaceId: $spaceId) {
      spaceId
      category
      ${consumptionOfAllPeriods}
    }
  }
`;

/** What every circuit of the home used, to compare one circuit with the others. */
export const ALL_SPACES_CONSUMPTION_CIRCUIT_DASHBOARD = gql<
  { data: { building: { multiPanels: { panelId: string; spaces: SpaceUpdate[] }[] } | null } },
  { buildingId: string }
>`
  ${MeasurementFragment}
  query AllSpacesConsumptionCircuitDashboard($buildingId: String!) {
    data: currentUser {
      building: specificBuilding(buildingId: $buildingId) {
        multiPanels {
          panelId
          spaces {
            spaceId
            ${consumptionOfAllPeriods}
          }
        }
      }
    }
  }
`;
