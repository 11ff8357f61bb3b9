import { useEffect, useEffectEvent, useState } from 'react';
import { emptyCallback } from '@/core/utilities';
import { useBusyAction } from '@/shell/hooks';
import type { TimePeriods } from '@/store/enums';
import type { HistoryPage, HistoryPages } from './pages';
import { type HistorySubject, loadNewestPages, loadPage } from './queries';
import { type ByPeriod, getTimeDiffFromAnchor, numberToString, windowsAround } from './windows';

export interface ShownWindow {
  index: number;
  page: HistoryPage;
}

const newestWindows: ByPeriod<number> = { today: 0, week: 0, month: 0, year: 0 };

/**
 * The windows of one subject that have loaded, and the one that each period stands at. Their
 * neighbours load ahead. The request layer tells about a failure, and what is shown stays.
 */
export function useHistoryPages(subject: HistorySubject, period: TimePeriods) {
  const [pages, setPages] = useState<HistoryPages>();
  const [indexes, setIndexes] = useState(newestWindows);
  const [origins, setOrigins] = useState(newestWindows);
  // Unknown until the first one starts.
  const [runningLoads, setRunningLoads] = useState<number>();
  const anchorDistance = getTimeDiffFromAnchor(subject.anchorDate, period);

  const held = (window: number): ShownWindow | undefined => {
    const page = pages?.[period][numberToString(window)];
    return page && { index: window, page };
  };

  // Until the wanted window has loaded, the one that the homeowner came from stays.
  const wanted = indexes[period];
  const shown = held(wanted) ?? held(origins[period]);
  const isLoading = runningLoads !== 0;
  // One that failed to load can be asked for again.
  const index = isLoading ? wanted : (shown?.index ?? wanted);

  /** A failure ends the load and changes nothing else. */
  const whileLoading = async (load: () => Promise<void>) => {
    setRunningLoads((count = 0) => count + 1);
    await load().catch(emptyCallback);
    setRunningLoads((count = 1) => count - 1);
  };

  const loadNewest = () =>
    whileLoading(async () => {
      // With nothing to show yet, the screen says in its place that the load failed.
      const newest = await loadNewestPages(subject, { isAwaited: !!shown });
      if (!newest) return;
      setPages(newest);
      setIndexes(newestWindows);
    });

  const loadAround = (middle: number) => {
    for (const window of windowsAround(middle, anchorDistance, period)) {
      if (held(window)) continue;
      const name = numberToString(window);
      // Each by itself, so that a neighbour's failure takes nothing away.
      whileLoading(async () => {
        const page = await loadPage(subject, period, window, { isAwaited: window === middle });
        setPages((all) => all && { ...all, [period]: { ...all[period], [name]: page } });
      });
    }
  };

  const start = useEffectEvent(loadNewest);
  useEffect(() => {
    start();
  }, []);

  const loadedPeriod = pages && period;
  const loadAhead = useEffectEvent(() => loadAround(index));
  useEffect(() => {
    if (loadedPeriod) loadAhead();
  }, [loadedPeriod]);

  const move = (change: Partial<ByPeriod<number>>) => {
    if (shown) setOrigins((before) => ({ ...before, [period]: shown.index }));
    setIndexes((before) => ({ ...before, ...change }));
    loadAround(change[period] ?? index);
  };

  const [refresh, isRefreshing] = useBusyAction(loadNewest);

  return {
    shown,
    index,
    anchorDistance,
    move,
    refresh,
    isRefreshing,
    isLoading,
  };
}
