import { emptyCallback } from '@/core/utilities';
import { type ChartPoint, parseMeasurementToGraphs } from '@/legacy/components/charts';
import { makeRequest } from '@/shell/graphql/request';
import { TimePeriods } from '@/store/enums';
import type { Measurement } from '@/store/measurements';
import { GET_SPACE, GET_WEXO_DRIVE_STATS, type WexoDriveStatsData } from './spaceStatistics';

export interface WexoDriveGraphData {
  aggregationData: Record<TimePeriods, Measurement | null | undefined>;
  graphData: Record<TimePeriods, ChartPoint[]>;
}

/** Passes on what the circuit's charger has charged. A failure shows no alert: it only goes to `onError`. */
export async function getWexoDriveStatsData(
  panelId: string,
  spaceId: string,
  onData: (stats: WexoDriveStatsData) => void,
  onError: (error: unknown) => void = emptyCallback,
): Promise<void> {
  const space = await makeRequest({
    document: GET_WEXO_DRIVE_STATS,
    variables: { panelId, spaceId },
    context: { alerts: 'never' },
    onError,
  });
  if (space === undefined) return;
  // The answer lists all chargers of the panel.
  const own = space?.hardware.map(({ hardwareId }) => hardwareId);
  const charger = space?.panel?.hardware?.find(
    ({ hardwareId, wexoDrive }) => wexoDrive && own?.includes(hardwareId),
  );
  // A new charger has no record yet.
  onData(charger ?? {});
}

const byPeriod = <Value>(of: (period: TimePeriods) => Value) =>
  Object.fromEntries(Object.values(TimePeriods).map((period) => [period, of(period)])) as Record<
    TimePeriods,
    Value
  >;

/** Passes on a circuit's totals and bars. A failure shows no alert: it only goes to `onError`. */
export async function getWexoDriveGraphData(
  panelId: string,
  spaceId: string,
  onData: (graphs: WexoDriveGraphData) => void,
  onError: (error: unknown) => void = emptyCallback,
): Promise<void> {
  const space = await makeRequest({
    document: GET_SPACE,
    variables: { panelId, spaceId },
    context: { alerts: 'never' },
    onError,
  });
  if (space === undefined) return;
  onData({
    aggregationData: byPeriod((period) => space?.[`${period}Aggregation`]),
    graphData: byPeriod((period) =>
      parseMeasurementToGraphs(space?.[`${period}Historic`]?.measurements),
    ),
  });
}
