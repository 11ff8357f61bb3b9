/*
 * Lays out the statistics screen: tab buttons, period, title and one panel for each tab. The
 * active tab lives in the route's parameters and the period in the store, so choosing either
 * renders the screen anew with other figures. Building figures come from `useStatistics` and
 * charger figures from `useChargerStatistics`; their states together decide whether the failure
 * page, the loading indicator or the panels appear. All tabs share one scroll value, which also
 * drives the collapsing title.
 */
import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { SafeAreaView } from 'react-native-safe-area-context';
import { convertTodayTimePeriodToDay } from '@/legacy/api/timeWindows';
import { Drive } from '@/legacy/components/cards/Drive';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { getPeriodTitle } from '@/legacy/components/cards/periods';
import { StatisticsPage } from '@/legacy/components/cards/StatisticsPage';
import { styles } from '@/legacy/components/cards/styles';
import { TabsQuantifiedHome } from '@/legacy/navigation/statisticsNavigation';
import { useRouteParams, useStatusBarStyle } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { AnalyticsService } from '@/shell/services/analytics';
import { NavigationService } from '@/shell/services/navigation';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import type { BuildingState } from '@/store/building';
import type { TimePeriods } from '@/store/enums';
import { useAppSelector } from '@/store/hooks';
import { configSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { CollapsibleDate } from './CollapsibleDate';
import { PeriodOfTabs, usePeriod } from './PeriodOfTabs';
import { TabButtons } from './TabButtons';
import { TabPanel } from './TabPanel';
import { Battery } from './tabs/Battery';
import type { Subject } from './tabs/figures';
import { Grid } from './tabs/Grid';
import { Home } from './tabs/Home';
import { Solar } from './tabs/Solar';
import { useChargerStatistics } from './useChargerStatistics';
import { useStatistics } from './useStatistics';
import { useTabScroll } from './useTabScroll';

const { HOME, GRID, SOLAR, BATTERY, DRIVE } = TabsQuantifiedHome;

/** The home's energy in one period, with a tab for each of its sources. */
export function QuantifiedHome() {
  // Without a tab in the route the screen opens on the home tab.
  const { active = HOME, hideBackButton } = useRouteParams(Routes.QUANTIFIED_HOME);
  const period = usePeriod();
  const charger = useChargerStatistics(active === DRIVE);
  const { status, building, charts, hasSpaceDataDownloaded, loadAgain } = useStatistics(
    active,
    period,
    charger.loadAgain,
  );
  // The data whose start and end the title shows. It is undefined until loaded, and the title may
  // then be empty.
  const reach =
    active === DRIVE
      ? charger.graphs?.aggregationData[period]
      : building && totalOf(building, active, period);

  // Collects the props that the building's tabs have in common. The type parameter ties the totals
  // and charts to the same subject, so a tab can't get figures of mixed kinds.
  const figuresOf = <About extends Subject>(about: About) => ({
    period,
    totals: building?.[about],
    dataChartsUpdated: charts?.[about],
  });

  const commonScrollValue = useSharedValue(0);
  // These hooks run on every render in the same order, whichever tab is active, as React requires.
  // Making one conditional would break that.
  const scroll = {
    [HOME]: useTabScroll(active === HOME, commonScrollValue),
    [GRID]: useTabScroll(active === GRID, commonScrollValue),
    [SOLAR]: useTabScroll(active === SOLAR, commonScrollValue),
    [BATTERY]: useTabScroll(active === BATTERY, commonScrollValue),
    [DRIVE]: useTabScroll(active === DRIVE, commonScrollValue),
  };

  // Pressing the tab that is already open scrolls it to the top. Another tab is only written to
  // the route, and `active` follows from there.
  const chooseTab = (tab: TabsQuantifiedHome) => {
    if (tab === active) scroll[tab].scrollRef.current?.scrollTo({ y: 0, animated: true });
    else NavigationService.setParams({ active: tab });
  };

  // Either source may have caused the failure, so both are loaded again.
  const tryAgain = () => {
    loadAgain();
    charger.loadAgain();
  };

  useStatusBarStyle('light-content');
  useViewTracking(active, period);

  // Failure goes before loading: if one source has failed while the other is still awaited, the
  // failure page shows rather than the indicator.
  const hasFailed = status === 'failed' || charger.hasFailed;
  const isLoading = status === 'loading' || charger.isAwaited;
  // The battery's tab has a selector of its own, further down.
  const showsSelector = active !== BATTERY || hasFailed;

  return (
    <SafeAreaView edges={['top']} style={styles.container} testID="quantified-home">
      <TabButtons active={active} onPress={chooseTab} hasBackButton={!hideBackButton} />
      {showsSelector && <PeriodOfTabs />}
      <CollapsibleDate
        date={getPeriodTitle(period, reach) ?? ''}
        scrollPosition={commonScrollValue}
        style={styles.collapsibleDate}
      />
      {hasFailed && (
        <StatisticsPage testID="quantified-home-not-loaded">
          <NotLoaded message={i18n.t('screens.QuantifiedHome.notLoaded')} onTryAgain={tryAgain} />
        </StatisticsPage>
      )}
      {!hasFailed && isLoading && <LoadingIndicator testID="quantified-home-loading-indicator" />}
      {!hasFailed && !isLoading && (
        <View style={styles.innerContainer}>
          <TabPanel isActive={active === HOME}>
            <Home
              {...scroll[HOME]}
              {...figuresOf('buildingConnection')}
              hasSpaceDataDownloaded={hasSpaceDataDownloaded}
            />
          </TabPanel>
          <TabPanel isActive={active === GRID}>
            <Grid {...scroll[GRID]} {...figuresOf('grid')} />
          </TabPanel>
          <TabPanel isActive={active === SOLAR}>
            <Solar {...scroll[SOLAR]} {...figuresOf('solar')} />
          </TabPanel>
          <TabPanel isActive={active === BATTERY}>
            <Battery {...scroll[BATTERY]} {...figuresOf('battery')} />
          </TabPanel>
          <TabPanel isActive={active === DRIVE}>
            <Drive
              {...scroll[DRIVE]}
              period={period}
              dataUpdated={charger.stats}
              dataChartsUpdated={charger.graphs}
              testID="quantified-home-drive-stats"
            />
          </TabPanel>
        </View>
      )}
    </SafeAreaView>
  );
}

/** The total whose start and end are shown as the period of a tab. */
function totalOf(building: BuildingState, tab: TabsQuantifiedHome, period: TimePeriods) {
  // The grid's title uses the incoming total. The home and battery tabs both fall through to the
  // building connection; the drive tab doesn't get here, as the caller takes its period from the
  // charger.
  if (tab === GRID) return building.grid?.[`${period}In`];
  return (tab === SOLAR ? building.solar : building.buildingConnection)?.[`${period}Total`];
}

function useViewTracking(tab: TabsQuantifiedHome, period: TimePeriods) {
  const view = useAppSelector((state) => configSelector(state).energyUsedViewQuantifiedHome);
  // An effect event reads the latest `view` without being a dependency, so a change of the view
  // alone sends no event.
  const track = useEffectEvent((activeTabQuantifiedHome: string, shown: TimePeriods) =>
    AnalyticsService.trackEvent(
      AnalyticsObject.QUANTIFIED_HOME_CHANGE_VIEW_TAB,
      AnalyticsAction.OPENED,
      {
        timePeriod: convertTodayTimePeriodToDay(shown),
        activeTabQuantifiedHome,
        currentEnergyUsedView: view,
      },
    ),
  );
  // Tracks the first display and each later change of tab or period. `void` discards the result,
  // since React would take a returned value for a cleanup function.
  useEffect(() => void track(tab, period), [tab, period]);
}
