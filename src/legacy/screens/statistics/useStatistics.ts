import { DateTime } from 'luxon';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { STATISTICS_FRESH_FOR, TimePeriodsToFetch } from '@/legacy/api/statistics';
import {
  QuantifiedHomeEventEmitter,
  QuantifiedHomeEvents,
} from '@/legacy/navigation/statisticsEvents';
import { TabsQuantifiedHome } from '@/legacy/navigation/statisticsNavigation';
import { showGenericErrorAlert } from '@/shell/alerts';
import { useEventListener, useIsInFront, useLatestCallback } from '@/shell/hooks';
import { updateLoadingStates } from '@/store/app';
import { TimePeriods } from '@/store/enums';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { areStorageCommsLostSelector, isBatteryCalibratingSelector } from '@/store/selectors';
import { type Figures, useStatisticsRequests } from './useStatisticsRequests';

const { YEAR_ONLY, TODAY_WEEK_MONTH_ONLY } = TimePeriodsToFetch;

interface LoadedFigures extends Figures {
  /** The home, panel and settings that the figures belong to. */
  subject: string;
  /** When they were asked for. */
  at: DateTime;
}

type ByPart<Value> = { [Part in TimePeriodsToFetch]?: Value };

/**
 * Loads what the tabs show, and loads it again if it is minutes old when the screen comes to the
 * front. Totals and charts of one load stay together, even if the store gets newer totals. With
 * costs or sources the year's totals take long, so they are loaded only while the year is chosen.
 */
export function useStatistics(
  tab: TabsQuantifiedHome,
  period: TimePeriods,
  loadCharger: () => Promise<boolean>,
) {
  const dispatch = useAppDispatch();
  const isInFront = useIsInFront();
  const { subject, bringAllPeriods, getFigures, getCircuits } = useStatisticsRequests();

  const [figures, setFigures] = useState<ByPart<LoadedFigures>>({});
  /** The subjects whose circuits are in the store. */
  const [circuits, setCircuits] = useState<ByPart<string>>({});
  const [hasFailed, setHasFailed] = useState(false);
  const [isStartingOver, setIsStartingOver] = useState(false);
  const lastLoad = useRef(0);

  const part = period === TimePeriods.YEAR ? YEAR_ONLY : TODAY_WEEK_MONTH_ONLY;
  const shown = figures[part]?.subject === subject ? figures[part] : undefined;
  const hasCircuits = circuits[part] === subject;
  // The home's tab needs its circuits as well: without them its card would wait for ever.
  const isUsable = Boolean(shown) && (hasCircuits || tab !== TabsQuantifiedHome.HOME);

  // A late answer about another subject would take the place of what is shown.
  const isStillWanted = useLatestCallback((asked: string) => asked === subject);

  async function load({ isAsked = false } = {}) {
    lastLoad.current += 1;
    const thisLoad = lastLoad.current;
    const at: DateTime = DateTime.now();
    const parts = bringAllPeriods ? [YEAR_ONLY, TODAY_WEEK_MONTH_ONLY] : [part];
    const withParts =
      <Value>(value: Value) =>
      (others: ByPart<Value>): ByPart<Value> => ({
        ...others,
        ...Object.fromEntries(parts.map((one) => [one, value])),
      });
    setHasFailed(false);

    const comingCircuits = getCircuits(part).then((isAnswered) => {
      if (isAnswered && isStillWanted(subject)) setCircuits(withParts(subject));
      return isAnswered;
    });
    const comingCharger = shown ? loadCharger() : true;
    const answer = await getFigures(part);
    if (answer && isStillWanted(subject)) setFigures(withParts({ ...answer, subject, at }));
    const hasCharger = tab !== TabsQuantifiedHome.DRIVE || (await comingCharger);
    if (thisLoad === lastLoad.current) {
      setIsStartingOver(false);
      dispatch(updateLoadingStates({ quantifiedHomeRefetching: false }));
    }

    const isComplete = (await comingCircuits) && Boolean(answer) && hasCharger;
    if (isComplete || thisLoad !== lastLoad.current) return;
    setHasFailed(true);
    if (isAsked && isUsable) showGenericErrorAlert();
  }

  const catchUp = useEffectEvent(() => {
    const now = DateTime.now();
    if (shown && !shown.at.hasSame(now, 'day')) {
      // Yesterday's figures are no longer those of today.
      setFigures({});
      setCircuits({});
    } else if (shown && hasCircuits && now.diff(shown.at).toMillis() < STATISTICS_FRESH_FOR) {
      return;
    }
    load();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another subject or part has other figures.
  useEffect(() => {
    if (isInFront) catchUp();
  }, [isInFront, subject, part]);

  // After a calibration or a lost connection, the battery reports its charge again.
  useWhenOver(useAppSelector(isBatteryCalibratingSelector()), load);
  useWhenOver(useAppSelector(areStorageCommsLostSelector), load);

  useEventListener(QuantifiedHomeEventEmitter, QuantifiedHomeEvents.REFETCH, () => {
    if (!isInFront) return;
    dispatch(updateLoadingStates({ quantifiedHomeRefetching: true }));
    setIsStartingOver(tab === TabsQuantifiedHome.HOME);
    load({ isAsked: true });
  });

  const statusOf = () => {
    if (hasFailed) return isUsable ? 'ready' : 'failed';
    return shown && !isStartingOver ? 'ready' : 'loading';
  };
  return {
    status: statusOf(),
    ...shown,
    hasSpaceDataDownloaded: hasCircuits,
    loadAgain: () => load(),
  };
}

function useWhenOver(condition: boolean, callback: () => void) {
  const before = useRef(condition);
  const call = useEffectEvent(callback);
  useEffect(() => {
    if (before.current && !condition) call();
    before.current = condition;
  }, [condition]);
}
