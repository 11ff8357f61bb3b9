import { useEffect, useEffectEvent, useState } from 'react';
import type { WexoDriveStatsData } from '@/legacy/api/spaceStatistics';
import {
  getWexoDriveGraphData,
  getWexoDriveStatsData,
  type WexoDriveGraphData,
} from '@/legacy/components/cards/chargerLoaders';
import { useOnReturn } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import {
  firstWexoDriveSpaceIdSelector,
  isMultiDriveSimulatedWexoHomeSelector,
  panelIdThatOwnsSpaceSelector,
} from '@/store/selectors';

/** The figures of the home's first charger, on whose tab nothing else can stand in for them. */
export function useChargerStatistics(isOnTab: boolean) {
  const spaceId = useAppSelector(firstWexoDriveSpaceIdSelector);
  const panelId = useAppSelector(panelIdThatOwnsSpaceSelector(spaceId));
  const isAboutChargers = useAppSelector(isMultiDriveSimulatedWexoHomeSelector);
  const [stats, setStats] = useState<WexoDriveStatsData>();
  const [graphs, setGraphs] = useState<WexoDriveGraphData>();
  const [isAnswered, setIsAnswered] = useState(false);
  const hasFigures = !!stats && !!graphs;

  /** Hands back whether all of it came. What fails leaves the figures before. */
  async function load(): Promise<boolean> {
    if (!panelId || !spaceId) return true;
    setIsAnswered(hasFigures);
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

  const hasFailed = isAnswered && !hasFigures;
  useOnReturn(() => {
    if (hasFailed) load();
  });

  return {
    stats,
    graphs,
    isAwaited: !isAnswered && (isAboutChargers || (isOnTab && !!spaceId)),
    hasFailed: isOnTab && hasFailed,
    loadAgain: load,
  };
}
