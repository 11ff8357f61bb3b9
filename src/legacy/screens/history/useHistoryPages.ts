import { DateTime } from 'luxon';
import { useEffect, useEffectEvent, useState } from 'react';
import { emptyCallback } from '@/core/utilities';
import type { Alerts } from '@/shell/graphql/request';
import { useBusyAction, useInterval } from '@/shell/hooks';
import type { TimePeriods } from '@/store/enums';
import type { HistoryPage, HistoryPages } from './pages';
import { type HistorySubject, loadNewestPages, loadPage } from './queries';
import { type ByPeriod, getTimeDiffFromAnchor, numberToString, windowsAround } from './windows';

export interface ShownWindow {
  index: number;
  page: HistoryPage;
}

const newestWindows: ByPeriod<number> = { today: 0, week: 0, month: 0, year: 0 };
const MINUTE = 60_000;

const firstDayOf = (pages?: HistoryPages) => pages?.today[0]?.date.toISO() ?? undefined;

/**
 * The loaded windows of one subject, and which of them each period shows. The windows beside that
 * one are loaded ahead. If a load fails, the shown window stays.
 */
export function useHistoryPages(subject: HistorySubject, period: TimePeriods) {
  const [pages, setPages] = useState<HistoryPages>();
  const [loadedAt, setLoadedAt] = useState<DateTime>();
  const [indexes, setIndexes] = useState(newestWindows);
  const [origins, setOrigins] = useState(newestWindows);
  // Undefined until the first load starts.
  const [runningLoads, setRunningLoads] = useState<number>();
  // Counted from the last load: with an anchor, a new day can be opened only after a refresh.
  const anchorDistance = getTimeDiffFromAnchor(subject.anchorDate, period, loadedAt);
  // Windows are counted from the loaded day, not from now, so an index keeps its day past midnight.
  const firstDay = firstDayOf(pages);

  const held = (window: number): ShownWindow | undefined => {
    const page = pages?.[period][numberToString(window)];
    return page && { index: window, page };
  };

  // Until the wanted window has loaded, the one that the homeowner came from stays.
  const wanted = indexes[period];
  const shown = held(wanted) ?? held(origins[period]);
  const isLoading = runningLoads !== 0;
  // After a failed load the index returns to the shown window, so that the user can try again.
  const index = isLoading ? wanted : (shown?.index ?? wanted);

  /** A failure ends the load and changes nothing else. */
  const whileLoading = async (load: () => Promise<void>) => {
    setRunningLoads((count = 0) => count + 1);
    await load().catch(emptyCallback);
    setRunningLoads((count = 1) => count - 1);
  };

  const loadNewest = (alerts: Alerts) =>
    whileLoading(async () => {
      const at = DateTime.now();
      const newest = await loadNewestPages(subject, { alerts });
      if (!newest) return;
      setLoadedAt(at);
      setPages(newest);
      setIndexes(newestWindows);
    });

  const loadAround = (middle: number) => {
    for (const window of windowsAround(middle, anchorDistance, period)) {
      if (held(window)) continue;
      const name = numberToString(window);
      // Each window is loaded by itself, so that one failure doesn't affect the others.
      whileLoading(async () => {
        const counted = { ...subject, anchorDate: subject.anchorDate ?? firstDay };
        const page = await loadPage(counted, period, window, {
          alerts: window === middle ? 'always' : 'ifRefused',
        });
        setPages((all) =>
          all && firstDayOf(all) === firstDay
            ? { ...all, [period]: { ...all[period], [name]: page } }
            : all,
        );
      });
    }
  };

  // With nothing to show yet, the screen says in its place that the load failed.
  const loadAsked = () => loadNewest(shown ? 'always' : 'ifRefused');
  const start = useEffectEvent(loadAsked);
  useEffect(() => {
    start();
  }, []);

  // After midnight the new day is loaded only if the homeowner isn't looking at an older window.
  const isFromToday = !subject.anchorDate && wanted === 0;
  useInterval(() => {
    if (isFromToday && loadedAt && !loadedAt.hasSame(DateTime.now(), 'day')) loadNewest('never');
  }, MINUTE);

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

  const [refresh, isRefreshing] = useBusyAction(loadAsked);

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
