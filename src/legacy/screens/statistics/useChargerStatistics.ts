import { useEffect, useEffectEvent, useState } from 'react';
import type { WexoDriveStatsData } from '@/legacy/api/spaceStatistics';
import {
  getWexoDriveGraphData,
  getWexoDriveStatsData,
  type WexoDriveGraphData,
} from '@/legacy/components/cards/chargerLoaders';
import { useAppSelector } from '@/store/hooks';
import {
  firstWexoDriveSpaceIdSelector,
  isMultiDriveSimulatedWexoHomeSelector,
  panelIdThatOwnsSpaceSelector,
} from '@/store/selectors';

/** The figures of the home's first charger. */
export function useChargerStatistics() {
  const spaceId = useAppSelector(firstWexoDriveSpaceIdSelector);
  const panelId = useAppSelector(panelIdThatOwnsSpaceSelector(spaceId));
  const isAboutChargers = useAppSelector(isMultiDriveSimulatedWexoHomeSelector);
  const [stats, setStats] = useState<WexoDriveStatsData>();
  const [graphs, setGraphs] = useState<WexoDriveGraphData>();
  const [isAnswered, setIsAnswered] = useState(false);

  function load() {
    if (!panelId || !spaceId) return;
    Promise.all([
      getWexoDriveStatsData(panelId, spaceId, setStats),
      getWexoDriveGraphData(panelId, spaceId, setGraphs),
    ]).then(() => setIsAnswered(true));
  }

  const loadAtOnce = useEffectEvent(load);
  useEffect(() => {
    if (panelId && spaceId) loadAtOnce();
  }, [panelId, spaceId]);

  return { stats, graphs, isAwaited: isAboutChargers && !isAnswered, loadAgain: load };
}
