import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { emptyCallback } from '@/core/utilities';
import { GET_QUANTIFIED_CHARTS, type QuantifiedChartsData } from '@/legacy/api/quantifiedDocuments';
import { TimePeriodsToFetch } from '@/legacy/api/statistics';
import {
  QuantifiedHomeEventEmitter,
  QuantifiedHomeEvents,
} from '@/legacy/navigation/statisticsEvents';
import { TabsQuantifiedHome } from '@/legacy/navigation/statisticsNavigation';
import { makeRequest } from '@/shell/graphql/request';
import { useEventListener } from '@/shell/useEventListener';
import { setDidYearlyDataLoadedPreviously, updateLoadingStates } from '@/store/app';
import { TimePeriods } from '@/store/enums';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  areStorageCommsLostSelector,
  configSelector,
  isBatteryCalibratingSelector,
  mostUpstreamPanelIdSelector,
} from '@/store/selectors';
import { useTotalsRequests } from './useTotalsRequests';

const { YEAR_ONLY, TODAY_WEEK_MONTH_ONLY } = TimePeriodsToFetch;

/**
 * Loads what the tabs show: the totals into the store, the charts for this screen. The year is the
 * largest load, so it comes only once it is chosen. Of two mounted screens only the one in front loads.
 */
export function useStatistics(tab: TabsQuantifiedHome, period: TimePeriods) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const { subject, bringAllPeriods, getTotals, getCircuits } = useTotalsRequests();
  const { charts, getCharts } = useCharts();
  const holdsYear = useAppSelector((state) => configSelector(state).didYearlyDataLoadedPreviously);
  const holdsTotals = useAppSelector(({ building }) =>
    Boolean(building.buildingConnection?.[`${period}Total`]),
  );
  const holdsCircuits = useAppSelector(({ spaces }) =>
    Object.values(spaces).some((space) => space[period]),
  );

  const [hasFailed, setHasFailed] = useState(false);
  const [isStartingOver, setIsStartingOver] = useState(false);
  const [awaitedCircuits, setAwaitedCircuits] = useState<TimePeriodsToFetch[]>([]);
  /** What the shorter periods were last asked for, unless that failed. */
  const askedFor = useRef<string>(undefined);
  const lastLoad = useRef(0);

  const shownPeriods = period === TimePeriods.YEAR ? YEAR_ONLY : TODAY_WEEK_MONTH_ONLY;
  const lacksYear = period === TimePeriods.YEAR && !holdsYear;

  async function load(
    wanted: TimePeriodsToFetch[],
    { withCircuits = true, withPlan = false } = {},
  ) {
    lastLoad.current += 1;
    const thisLoad = lastLoad.current;
    const parts = bringAllPeriods ? wanted.slice(0, 1) : wanted;
    setHasFailed(false);

    const awaitCircuits = async () => {
      setAwaitedCircuits((others) => [...others, ...wanted]);
      const answers = await Promise.all(parts.map((part) => getCircuits(part, withPlan)));
      setAwaitedCircuits((all) => all.filter((part) => !wanted.includes(part)));
      return answers.every(Boolean);
    };
    const circuits = withCircuits && awaitCircuits();
    const totals = await Promise.all(parts.map((part) => getTotals(part, withPlan)));
    const hasTotals = totals.every(Boolean);
    const hasCharts = hasTotals && (await getCharts());
    if (thisLoad === lastLoad.current) {
      setIsStartingOver(false);
      dispatch(updateLoadingStates({ quantifiedHomeRefetching: false }));
    }

    const hasCircuits = await circuits;
    if (hasTotals && hasCircuits && (bringAllPeriods || wanted.includes(YEAR_ONLY))) {
      dispatch(setDidYearlyDataLoadedPreviously(true));
    }
    if (hasCharts && (hasCircuits || !withCircuits)) return;
    if (wanted.includes(TODAY_WEEK_MONTH_ONLY)) askedFor.current = undefined;
    if (thisLoad === lastLoad.current) setHasFailed(true);
  }

  function loadWhatIsMissing() {
    const missing = [
      ...(askedFor.current === subject ? [] : [TODAY_WEEK_MONTH_ONLY]),
      ...(lacksYear ? [YEAR_ONLY] : []),
    ];
    // Under another rate plan the year's costs are others too.
    if (askedFor.current && askedFor.current !== subject) {
      dispatch(setDidYearlyDataLoadedPreviously(false));
    }
    askedFor.current = subject;
    if (missing.length) load(missing);
  }

  const catchUp = useEffectEvent(loadWhatIsMissing);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new subject and a chosen year are what goes missing.
  useEffect(() => {
    if (isFocused) catchUp();
  }, [isFocused, subject, lacksYear]);

  useEventListener(QuantifiedHomeEventEmitter, QuantifiedHomeEvents.REFETCH, (withPlan = false) => {
    if (withPlan) dispatch(setDidYearlyDataLoadedPreviously(false));
    if (withPlan || !isFocused) askedFor.current = undefined;
    if (!isFocused) return;
    const isHome = tab === TabsQuantifiedHome.HOME;
    dispatch(updateLoadingStates({ quantifiedHomeRefetching: true }));
    setIsStartingOver(isHome);
    load([shownPeriods], { withCircuits: isHome || lacksYear, withPlan });
  });

  const hasContent = Boolean(charts) && holdsTotals;
  const statusOf = () => {
    // Without its circuits the home's card would wait for ever.
    const isUsable = hasContent && (holdsCircuits || tab !== TabsQuantifiedHome.HOME);
    if (hasFailed) return isUsable ? 'ready' : 'failed';
    return hasContent && !lacksYear && !isStartingOver ? 'ready' : 'loading';
  };

  return {
    status: statusOf(),
    charts,
    hasSpaceDataDownloaded: holdsCircuits && !awaitedCircuits.includes(shownPeriods),
    loadAgain: () => load([shownPeriods]),
  };
}

/** The main panel's series. They come again when the battery can tell its charge again. */
function useCharts() {
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const [charts, setCharts] = useState<QuantifiedChartsData>();

  async function getCharts(): Promise<boolean> {
    if (!panelId) return false;
    const answer = await makeRequest({
      document: GET_QUANTIFIED_CHARTS,
      variables: { panelId },
      onError: emptyCallback,
    });
    if (answer) setCharts(answer);
    return Boolean(answer);
  }

  const getAtOnce = useEffectEvent(getCharts);
  useEffect(() => {
    if (panelId) getAtOnce();
  }, [panelId]);
  useWhenOver(useAppSelector(isBatteryCalibratingSelector()), getCharts);
  useWhenOver(useAppSelector(areStorageCommsLostSelector), getCharts);

  return { charts: charts?.panelId === panelId ? charts : undefined, getCharts };
}

function useWhenOver(condition: boolean, callback: () => void) {
  const before = useRef(condition);
  const call = useEffectEvent(callback);
  useEffect(() => {
    if (before.current && !condition) call();
    before.current = condition;
  }, [condition]);
}
