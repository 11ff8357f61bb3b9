/*
 * Shows the circuits in one of three tabs, with a search bar that replaces the tab bar by a
 * results heading while there is a search text. The chosen tab and the search text are held here
 * and decide together which list is rendered and which scroll values it receives. Polling runs
 * from here and not from the lists, so it doesn't depend on the tab.
 */
import { useState } from 'react';
import { Keyboard, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useCircuitsPolling } from '@/legacy/components/circuitsPolling';
import { SearchBar } from '@/legacy/components/SearchBar';
import { SelectorBar } from '@/legacy/components/SelectorBar';
import { PaletteTavelin } from '@/legacy/components/theme';
import { useBackHandler, useRouteParams, useStatusBarStyle } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import { allPanelSpaceIdsSelector, finishedFirstDataLoadSelector } from '@/store/selectors';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { ResultsHeading, TitleRow } from './Headings';
import { ActivitiesScreen } from './lists/ActivitiesScreen';
import { RoomsScreen } from './lists/RoomsScreen';
import { PanelOfflineNotes } from './PanelOfflineNote';
import { PanelsScreen } from './panels/PanelsScreen';
import { MARGIN_BETWEEN, SPACE_TITLES, TabsCircuits, useScrollSharedValues } from './tabs';

export const CIRCUITS_LIST_POLLING_GENERAL = 5000;
const SEARCH_DEBOUNCE = 500;

/**
 * The views are interchangeable because each accepts the search text, a style and one entry of the
 * scroll values. A new tab needs an entry here as well as in those values.
 */
const tabViews = {
  [TabsCircuits.SPACES]: ActivitiesScreen,
  [TabsCircuits.AREAS]: RoomsScreen,
  [TabsCircuits.PANELS]: PanelsScreen,
};

/** Every circuit of the home: by what it is doing, by Area, and where it sits in its panel. */
export function CircuitsDashboard() {
  // Set when the screen is the root of a tab. It then draws its own title and keeps clear of the
  // notch itself.
  const { hideBackButton: isTabRoot = false } = useRouteParams(Routes.CIRCUITS);
  const { width } = useWindowDimensions();
  const [tab, setTab] = useState<TabsCircuits>(TabsCircuits.SPACES);
  const [search, setSearch] = useState('');
  const scrolls = useScrollSharedValues();
  // The indicator needs both conditions: the first load is unfinished and no circuit ids are in
  // the store. Circuits that are already there show at once, even during that load.
  const isLoading = useAppSelector(
    (state) => !finishedFirstDataLoadSelector(state) && !allPanelSpaceIdsSelector(state).length,
  );

  useStatusBarStyle('light-content');
  useBackHandler(isTabRoot && Platform.OS === 'android');
  useCircuitsPolling(CIRCUITS_LIST_POLLING_GENERAL);

  // Pressing the tab that is already selected scrolls its list to the top; setting the same tab
  // again then changes nothing.
  const pressTab = (pressed: TabsCircuits) => {
    if (pressed === tab) scrolls[tab].scrollRef.current?.scrollTo({ y: 0, animated: true });
    setTab(pressed);
  };
  // The tab is left untouched, so clearing the text returns the user to the one chosen before the
  // search.
  const endSearch = () => {
    setSearch('');
    Keyboard.dismiss();
  };

  // Results appear in the SPACES view whichever tab is selected: a search begun under AREAS
  // renders ActivitiesScreen, and AREAS returns when it ends. The next line must choose by the
  // same rule, or the list would be joined to another list's scroll values.
  const TabView = tabViews[search ? TabsCircuits.SPACES : tab];
  const scroll = scrolls[search ? TabsCircuits.SPACES : tab];
  return (
    // Where a header is above this screen, the header keeps clear of the notch.
    <SafeAreaView
      edges={isTabRoot ? ['top'] : []}
      style={styles.screen}
      testID="circuits-dashboard"
    >
      <View style={[styles.top, isTabRoot && styles.tabRoot]}>
        {search ? (
          <ResultsHeading search={search} onBack={endSearch} />
        ) : (
          <>
            {isTabRoot && <TitleRow />}
            <SelectorBar
              contents={SPACE_TITLES}
              selected={tab}
              setSelected={pressTab}
              animated
              initialWidth={0.9 * width}
            />
          </>
        )}
        <SearchBar search={search} setSearch={setSearch} debounceMs={SEARCH_DEBOUNCE} />
        <PanelOfflineNotes />
      </View>
      {isLoading ? (
        <View style={styles.loading}>
          <LoadingIndicator size={48} testID="circuits-dashboard-loading-indicator" />
        </View>
      ) : (
        <TabView search={search} style={styles.list} {...scroll} />
      )}
    </SafeAreaView>
  );
}

/**
 * The 90 percent width of the top part matches the initialWidth of the selector bar: on a screen
 * 400 points wide both are 360. Change them together.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  top: { width: '90%', alignSelf: 'center', rowGap: MARGIN_BETWEEN },
  tabRoot: { paddingTop: 45 },
  list: { flex: 1, marginTop: MARGIN_BETWEEN },
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
