/*
 * Provides the GraphQL selections that documents share for users, measurements, batteries and
 * spaces. Most are fixed text, put together once as the module loads. The measurement selection
 * with costs and shares is built anew at each call, since its fields depend on the caller's flags.
 * Queries such as those of `getDataQuery` refer to a fragment by name alone, so its definition has
 * to be in the same document.
 */
import { asDocument, gql } from '@/shell/graphql/gql';
import { getAllDriveChargeConfigurationsQuery } from './chargerQueries';

/**
 * Differs from `HomeUserFragment` in one field: this one reads `alexaEnabled`, the other
 * `cognitoUserStatus`.
 */
export const UserFragment = gql`
  fragment UserFragment on User {
    userId
    fullName
    email
    phoneNumber
    shortName
    alexaEnabled
  }
`;

export const HomeUserFragment = gql`
  fragment HomeUserFragment on User {
    userId
    fullName
    email
    phoneNumber
    shortName
    cognitoUserStatus
  }
`;

/**
 * `getDataQuery` spreads this name for aggregations, so renaming it here alone leaves those
 * queries pointing at a fragment that isn't defined.
 */
export const MeasurementFragment = gql`
  fragment MeasurementFragment on Measurement {
    measurementId
    value
    type
    unit
    startTime
    firstDataTime
    lastDataTime
    duration
  }
`;

/** `MeasurementFragment` with costs and sources. A document can hold only one of that name. */
export const MeasurementWithCostAndPercentFragment = ({
  withCost,
  withShares,
}: {
  /**
   * When false or absent, a blank line takes the place of the selection, which GraphQL ignores.
   * With just this flag set, the text gains `costBreakdown` and no `percentConsumption`.
   */
  withCost?: boolean;
  withShares?: boolean;
}) =>
  asDocument(`
  fragment MeasurementFragment on Measurement {
    measurementId
    value
    type
    unit
    startTime
    firstDataTime
    lastDataTime
    duration
    ${withCost ? 'costBreakdown { periods { cost rate } }' : ''}
    ${withShares ? 'percentConsumption { battery grid solar }' : ''}
  }
`);

export const MeasurementValueUnitFragment = gql`
  fragment MeasurementValueUnitFragment on Measurement {
    value
    unit
  }
`;

/**
 * `getDataQuery` spreads this name whenever its `measurementType` isn't 'aggregation', which
 * includes leaving it out.
 */
export const MeasurementHistoryFragment = gql`
  fragment MeasurementHistoryFragment on MeasurementHistory {
    minValue
    maxValue
    minTime
    maxTime
    firstDataTime
    lastDataTime
    measurements {
      value
      unit
      startTime
      duration
      firstDataTime
      lastDataTime
    }
  }
`;

export const BatteryPredictionsFragment = gql`
  fragment BatteryPredictionsFragment on BatteryPredictions {
    totalTime
    totalTimeRemaining
    lowPriorityTime
    highPriorityTime
    lowPriorityTimeRemaining
    highPriorityTimeRemaining
  }
`;

export const BatterySunriseSunsetFragment = gql`
  fragment BatterySunriseSunsetFragment on SunriseSunsetSummary {
    sunset {
      startTime
      value
    }
    sunrise {
      startTime
      value
    }
  }
`;

/**
 * Has to stay above `SpaceFragment`, whose template reads this constant as the module loads;
 * further down, it would have no value yet.
 */
export const SpaceApplianceFragment = gql`
  fragment SpaceApplianceFragment on Appliance {
    applianceId
    name
    icon
    programEnrollmentData {
      type
      brand
      applianceMonitoringState
    }
  }
`;

/** Includes `SpaceApplianceFragment`, so a document needn't add it. */
export const SpaceFragment = gql`
  fragment SpaceFragment on Space {
    spaceId
    name
    appliances {
      ...SpaceApplianceFragment
    }
    branch {
      branchId
      tabNumber
      dipole
      location
      breakerRatingKey
      breakerRatingA
      breakerType
    }
    state
    kizControlState
    offGridPriority
    alwaysOn
    isSheddable
    isNeverBackup
    capabilities {
      branchStateChange {
        enabled
        disabledReason
      }
      branchPriorityChange {
        enabled
        disabledReason
      }
    }
    latestMeasurement(type: POWER) {
      value
      unit
    }
    hasWexoDrive
    hardware {
      hardwareId
      type
      brand
      model
      location
      branches {
        tabNumber
        dipole
        location
        breakerRatingKey
      }
      additionalInfo {
        serialNumber
      }
      wexoDrive {
        ${getAllDriveChargeConfigurationsQuery()}
        solarChargeModeAvailability: chargeModeAvailability(chargeMode: SOLAR_CHARGING) {
          enabled
        }
        selectedChargeMode
        chargeModeStatus
        hardwareState
        personalization {
          drivePersonalizationId
          make
          model
          year
          version
        }
        driveHwLed
        softwareVersion
        advertisedCurrentA
        hasSmartcarConnection
      }
    }
  }
  ${SpaceApplianceFragment}
`;
