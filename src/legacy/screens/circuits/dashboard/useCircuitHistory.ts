import { useEffect, useEffectEvent, useState } from 'react';
import { SentryService } from '@/core/crashReports';
import { ALL_SPACES_CONSUMPTION_CIRCUIT_DASHBOARD } from '@/legacy/api/documents';
import type { WexoDriveStatsData } from '@/legacy/api/spaceStatistics';
import {
  getWexoDriveGraphData,
  getWexoDriveStatsData,
  type WexoDriveGraphData,
} from '@/legacy/components/cards/chargerLoaders';
import { makeRequest } from '@/shell/graphql/request';
import { useAppSelector } from '@/store/hooks';
import { buildingIdSelector } from '@/store/selectors';
import type { SpaceUpdate } from '@/store/spaces';

const report = (error: unknown) => SentryService.captureAndLogError(error);

/**
 * Asks once, and again on `loadAgain`. The dashboard is made anew for another circuit, so no answer
 * meets the wrong one.
 */
export function useCircuitHistory(panelId: string, spaceId: string, withChargerStats: boolean) {
  const buildingId = useAppSelector(buildingIdSelector);
  const [history, setHistory] = useState<WexoDriveGraphData>();
  const [circuits, setCircuits] = useState<SpaceUpdate[]>();
  const [chargerStats, setChargerStats] = useState<WexoDriveStatsData>();
  const [hasFailed, setHasFailed] = useState(false);

  function fail(error: unknown) {
    report(error);
    setHasFailed(true);
  }

  function load() {
    setHasFailed(false);
    makeRequest({
      document: ALL_SPACES_CONSUMPTION_CIRCUIT_DASHBOARD,
      variables: { buildingId },
      onComplete: ({ building }) =>
        setCircuits(building?.multiPanels.flatMap(({ spaces }) => spaces)),
      onError: report,
    });
    getWexoDriveGraphData(panelId, spaceId, setHistory, fail);
  }

  function loadChargerStats() {
    getWexoDriveStatsData(panelId, spaceId, setChargerStats, fail);
  }

  const loadAtOnce = useEffectEvent(load);
  useEffect(() => {
    if (panelId && spaceId) loadAtOnce();
  }, [panelId, spaceId]);

  const loadChargerStatsAtOnce = useEffectEvent(loadChargerStats);
  useEffect(() => {
    if (withChargerStats && panelId && spaceId) loadChargerStatsAtOnce();
  }, [panelId, spaceId, withChargerStats]);

  function loadAgain() {
    load();
    if (withChargerStats) loadChargerStats();
  }

  return { history, circuits, chargerStats, hasFailed, loadAgain };
}
