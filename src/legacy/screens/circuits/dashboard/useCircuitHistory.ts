import { DateTime } from 'luxon';
import { useEffect, useEffectEvent, useState } from 'react';
import { SentryService } from '@/core/crashReports';
import { ALL_SPACES_CONSUMPTION_CIRCUIT_DASHBOARD } from '@/legacy/api/documents';
import { STATISTICS_FRESH_FOR } from '@/legacy/api/statistics';
import {
  getWexoDriveGraphData,
  getWexoDriveStatsData,
  type WexoDriveGraphData,
} from '@/legacy/components/cards/chargerLoaders';
import type { WexoDriveStatsData } from '@/legacy/components/cards/spaceStatistics';
import { makeRequest } from '@/shell/graphql/request';
import { useIsInFront } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import { buildingIdSelector } from '@/store/selectors';
import type { SpaceUpdate } from '@/store/spaces';

const report = (error: unknown) => SentryService.captureAndLogError(error);

interface Figures {
  history?: WexoDriveGraphData;
  chargerStats?: WexoDriveStatsData;
  /** What each circuit of the home used; null if that couldn't be loaded. */
  circuits?: SpaceUpdate[] | null;
}

/**
 * Loads what the circuit used, and loads it again if it is minutes old when the dashboard comes to
 * the front. Each circuit has its own dashboard, so a late answer can't reach another circuit's.
 */
export function useCircuitHistory(panelId: string, spaceId: string, withChargerStats: boolean) {
  const buildingId = useAppSelector(buildingIdSelector);
  const isInFront = useIsInFront();
  const [figures, setFigures] = useState<Figures>({});
  const [loadedAt, setLoadedAt] = useState<DateTime>();
  const [hasFailed, setHasFailed] = useState(false);
  const isComplete = !!figures.history && (!withChargerStats || !!figures.chargerStats);

  const keep = (news: Figures) => setFigures((before) => ({ ...before, ...news }));

  function loadCircuits() {
    const fail = (error?: unknown) => {
      if (error) report(error);
      setFigures(({ circuits = null, ...others }) => ({ ...others, circuits }));
    };
    makeRequest({
      document: ALL_SPACES_CONSUMPTION_CIRCUIT_DASHBOARD,
      variables: { buildingId },
      context: { alerts: 'never' },
      onComplete: ({ building }) =>
        building
          ? keep({ circuits: building.multiPanels.flatMap(({ spaces }) => spaces) })
          : fail(),
      onError: fail,
    });
  }

  async function load() {
    const at = DateTime.now();
    setHasFailed(false);
    loadCircuits();
    let isAnswered = true;
    const fail = (error: unknown) => {
      report(error);
      isAnswered = false;
      setHasFailed(true);
    };
    await Promise.all([
      getWexoDriveGraphData(panelId, spaceId, (history) => keep({ history }), fail),
      withChargerStats &&
        getWexoDriveStatsData(panelId, spaceId, (chargerStats) => keep({ chargerStats }), fail),
    ]);
    if (isAnswered) setLoadedAt(at);
  }

  const catchUp = useEffectEvent(() => {
    const now = DateTime.now();
    // Yesterday's figures are no longer those of today.
    if (loadedAt && !loadedAt.hasSame(now, 'day')) setFigures({});
    else if (loadedAt && isComplete && now.diff(loadedAt).toMillis() < STATISTICS_FRESH_FOR) return;
    load();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a charger needs more figures.
  useEffect(() => {
    if (isInFront && panelId && spaceId) catchUp();
  }, [isInFront, panelId, spaceId, withChargerStats]);

  return { ...figures, isComplete, hasFailed, loadAgain: load };
}
