/*
 * Holds the two GraphQL queries behind the statistics, with the types of their results and
 * variables. One asks for a circuit's energy as history and totals, the other for what its charger
 * recorded. Both are built from shared query parts and alias getSpace to `data`, the key that the
 * result types expect.
 */
import {
  getDriveStatsMeasurementGroupGallonGas,
  getDriveStatsMeasurementGroupKiloWattHour,
  getDriveStatsMeasurementGroupMile,
} from '@/legacy/api/chargerQueries';
import { MeasurementFragment, MeasurementHistoryFragment } from '@/legacy/api/fragments';
import { getAllQueries } from '@/legacy/api/measurementQueries';
import type { PeriodHistories } from '@/legacy/api/quantifiedDocuments';
import { asDocument } from '@/shell/graphql/gql';
import type { PeriodMeasurements } from '@/store/measurements';

/**
 * The variables of both queries; the names have to match $panelId and $spaceId.
 */
type OfSpace = { panelId: string; spaceId: string };

/** A circuit's energy in each period, as a series and as a total. */
export type SpaceStatistics = PeriodHistories<'Historic'> & PeriodMeasurements<'Aggregation'>;

/**
 * The suffixes Historic and Aggregation end up in the field names and must agree with those in
 * SpaceStatistics, since the compiler cannot compare the query's text with the type.
 */
export const GET_SPACE = asDocument<{ data: SpaceStatistics | null }, OfSpace>(`
  ${MeasurementFragment}
  ${MeasurementHistoryFragment}
  query GetSpace($panelId: ID!, $spaceId: ID!) {
    data: getSpace(panelId: $panelId, spaceId: $spaceId) {
      ${getAllQueries({ measurementType: 'historic', subtype: null, suffix: 'Historic' })}
      ${getAllQueries({ measurementType: 'aggregation', subtype: null, suffix: 'Aggregation' })}
    }
  }
`);

/**
 * Five names. DriveStats combines them with three units into 15, such as ChargeBySpeedKiloWatt,
 * and adds three for the sources.
 */
type Charging = 'All' | `ChargeBy${'Schedule' | 'Source' | 'Speed'}` | 'ChargeDuringOutage';

/** What a charger charged in each period: by mode in three units, and by source. */
export type DriveStats = PeriodMeasurements<
  `${Charging}${'Mile' | 'KiloWatt' | 'GallonGas'}` | `${'Solar' | 'Battery' | 'Grid'}KiloWatt`
>;

/** Without a record the charger has charged nothing yet. */
export interface WexoDriveStatsData {
  wexoDrive?: DriveStats | null;
}

type Hardware = { hardwareId: string };
/**
 * The circuit's own hardware list carries ids alone, while the charger's record sits in the
 * panel's list. Finding the record therefore takes a match on hardwareId.
 */
type ChargerCircuit = {
  hardware: Hardware[];
  panel?: { panelId: string; hardware?: (Hardware & WexoDriveStatsData)[] | null } | null;
};

export const GET_WEXO_DRIVE_STATS = asDocument<{ data: ChargerCircuit | null }, OfSpace>(`
  ${MeasurementFragment}
  query getWexoDriveStats($panelId: ID!, $spaceId: ID!) {
    data: getSpace(panelId: $panelId, spaceId: $spaceId) {
      hardware {
        hardwareId
      }
      panel {
        panelId
        hardware {
          hardwareId
          wexoDrive {
            ${getDriveStatsMeasurementGroupMile()}
            ${getDriveStatsMeasurementGroupKiloWattHour()}
            ${getDriveStatsMeasurementGroupGallonGas()}
          }
        }
      }
    }
  }
`);
