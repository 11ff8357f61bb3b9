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

  /** Hands back whether all of it came. What fails leaves the figures before. */
  async function load(): Promise<boolean> {
    if (!panelId || !spaceId) return true;
    let isComplete = true;
    const fail = () => {
      isComplete = false;
    };
    await Promise.all([
      getWexoDriveStatsData(panelId, spaceId, setStats, fail),
      getWexoDriveGraphData(panelId, spaceId, setGraphs, fail),
    ]);
    setIsAnswered(true);
    return isComplete;
  }

  const loadAtOnce = useEffectEvent(load);
  useEffect(() => {
    if (panelId && spaceId) loadAtOnce();
  }, [panelId, spaceId]);

  return { stats, graphs, isAwaited: isAboutChargers && !isAnswered, loadAgain: load };
}
