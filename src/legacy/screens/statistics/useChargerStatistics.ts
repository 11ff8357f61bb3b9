/*
 * Fetches the stats and the graphs of the home's first charger side by side and keeps them in
 * local state. A load starts by itself once both the space and the panel that owns it are known,
 * and again when either changes. `useOnReturn` starts another only after a failure, and the caller
 * can do so through `loadAgain`.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import {
  getWexoDriveGraphData,
  getWexoDriveStatsData,
  type WexoDriveGraphData,
} from '@/legacy/components/cards/chargerLoaders';
import type { WexoDriveStatsData } from '@/legacy/components/cards/spaceStatistics';
import { useOnReturn } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import {
  firstWexoDriveSpaceIdSelector,
  isMultiDriveSimulatedWexoHomeSelector,
  panelIdThatOwnsSpaceSelector,
} from '@/store/selectors';

/** The figures of the home's first charger. Without them its tab can only wait, or say that they failed. */
export function useChargerStatistics(isOnTab: boolean) {
  const spaceId = useAppSelector(firstWexoDriveSpaceIdSelector);
  const panelId = useAppSelector(panelIdThatOwnsSpaceSelector(spaceId));
  const isAboutChargers = useAppSelector(isMultiDriveSimulatedWexoHomeSelector);
  const [stats, setStats] = useState<WexoDriveStatsData>();
  const [graphs, setGraphs] = useState<WexoDriveGraphData>();
  const [isAnswered, setIsAnswered] = useState(false);
  const hasFigures = !!stats && !!graphs;

  /** Returns whether all figures came. Those that fail leave the older ones in place. */
  async function load(): Promise<boolean> {
    // Without a charger there is nothing to fetch. That counts as complete, so a caller that waits
    // for the result sees no failure.
    if (!panelId || !spaceId) return true;
    // With both figures at hand this stays true, so a reload causes no wait; with either missing,
    // `isAwaited` can hold again.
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

  // Judged by what is missing, not by `fail`: a reload that fails over older figures leaves this
  // false.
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
