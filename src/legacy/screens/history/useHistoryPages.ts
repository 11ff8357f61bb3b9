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
  // Unknown until the first one starts.
  const [runningLoads, setRunningLoads] = useState<number>();
  const index = indexes[period];
  const anchorDistance = getTimeDiffFromAnchor(subject.anchorDate, period);

  const held = (window: number): ShownWindow | undefined => {
    const page = pages?.[period][numberToString(window)];
    return page && { index: window, page };
  };

  /** A failure ends the load and changes nothing else. */
  const whileLoading = async (load: () => Promise<void>) => {
    setRunningLoads((count = 0) => count + 1);
    await load().catch(emptyCallback);
    setRunningLoads((count = 1) => count - 1);
  };

  const loadNewest = () =>
    whileLoading(async () => {
      const newest = await loadNewestPages(subject);
      if (!newest) return;
      setPages(newest);
      setIndexes(newestWindows);
    });

  const loadAround = (middle: number) => {
    const missing = windowsAround(middle, anchorDistance).filter((window) => !held(window));
    if (!missing.length) return;
    const entryOf = async (window: number) =>
      [numberToString(window), await loadPage(subject, period, window)] as const;
    whileLoading(async () => {
      const added = Object.fromEntries(await Promise.all(missing.map(entryOf)));
      setPages((before) => before && { ...before, [period]: { ...before[period], ...added } });
    });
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
    setIndexes((before) => ({ ...before, ...change }));
    loadAround(change[period] ?? index);
  };

  const [refresh, isRefreshing] = useBusyAction(loadNewest);

  // Until an older window has loaded, the one that the homeowner came from stays.
  const shown = held(index) ?? held(index - 1);
  return {
    shown,
    index,
    anchorDistance,
    move,
    refresh,
    isRefreshing,
    isLoading: runningLoads !== 0,
  };
}
