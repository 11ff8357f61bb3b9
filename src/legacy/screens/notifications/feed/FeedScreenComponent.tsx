/*
 * Shows the notifications of the selected home as a list grouped into sections.
 * FeedScreenComponent picks the home, and Feed takes the notifications and loading flags from
 * useFeed and passes them to one SectionList. Pulling down or trying again calls refresh, and
 * nearing the end calls fetchOlder. Rows and headers are drawn by the shared rows object.
 */
import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import { SectionList, type SectionListProps, StyleSheet, View } from 'react-native';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { PullToRefresh } from '@/platform/PullToRefresh';
import { useBackHandler, useScrollToTop, useStatusBarStyle } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import { buildingIdSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import type { Notification } from './getNotifications';
import { NoNotificationsContent } from './NoNotificationsContent';
import { NotificationRow } from './NotificationRow';
import { type FeedSection, getSectionData } from './sections';
import { useFeed } from './useFeed';

/** What has happened in the selected home, newest first. */
export function FeedScreenComponent() {
  // Until a home is selected, only the dark background is drawn and no feed is requested.
  const buildingId = useAppSelector(buildingIdSelector);
  useStatusBarStyle('light-content');
  useBackHandler(true);
  return (
    <View style={styles.screen}>
      {/* The key gives each home a feed of its own, which late pages of another can't reach. */}
      {!!buildingId && <Feed key={buildingId} buildingId={buildingId} />}
    </View>
  );
}

function Feed({ buildingId }: { buildingId: string }) {
  const {
    notifications,
    didFetchFeedFirstTime,
    hasFailed,
    fetchingNewNotifications,
    fetchingOldNotifications,
    refresh,
    fetchOlder,
  } = useFeed(buildingId);
  // Typed without the feed's own item and section types, which is why the ref needs a cast where
  // it is attached.
  const list = useRef<SectionList>(null);
  // The list is handed over only while the screen has focus, so a scroll to the top doesn't move
  // it from elsewhere.
  useScrollToTop(useIsFocused() ? list : null);

  // An empty list has three faces, checked in this order: a failure offers another try, an
  // unfinished first fetch shows the indicator, and a finished one says that there is nothing. The
  // pull-to-refresh spinner waits for at least one row, as the empty states show progress
  // themselves. Older notifications are requested when the end is within a quarter of the visible
  // height.
  return (
    <SectionList
      ref={list as never}
      sections={getSectionData(notifications)}
      {...rows}
      initialNumToRender={20}
      // Draws two screens ahead, a few rows at a time, so that a new page doesn't block scrolling.
      windowSize={5}
      maxToRenderPerBatch={4}
      stickySectionHeadersEnabled={false}
      onEndReached={fetchOlder}
      onEndReachedThreshold={0.25}
      refreshControl={
        <PullToRefresh
          refreshing={fetchingNewNotifications && notifications.length > 0}
          onRefresh={refresh}
          tintColor={PaletteTavelin.white100}
        />
      }
      ListEmptyComponent={
        hasFailed ? (
          <NotLoaded message={i18n.t('screens.Feed.notLoaded')} onTryAgain={refresh} />
        ) : (
          <View style={styles.middle}>
            {didFetchFeedFirstTime ? (
              <NoNotificationsContent isRefreshing={fetchingNewNotifications} onRefresh={refresh} />
            ) : (
              <LoadingIndicator size={48} testID="feed-loading-indicator" />
            )}
          </View>
        )
      }
      ListFooterComponent={
        <View style={styles.footer}>
          {fetchingOldNotifications && <LoadingIndicator size={32} testID="feed-loading-older" />}
        </View>
      }
      contentContainerStyle={styles.column}
      testID="feed-list"
    />
  );
}

/**
 * Defined outside the component, so that these functions stay the same from render to render and
 * don't by themselves make the list redraw its rows.
 */
const rows: Partial<SectionListProps<Notification, FeedSection>> = {
  // Two pages may contain the same notification, so its id alone isn't unique.
  keyExtractor: ({ tsUuid }, index) => `${tsUuid}-${index}`,
  // The first header drops its top padding, so the list starts flush with the top.
  renderSectionHeader: ({ section }) => (
    <Text role="heading" style={[styles.day, section.index === 0 && styles.firstDay]}>
      {section.title}
    </Text>
  ),
  renderItem: ({ item }) => (
    <NotificationRow notification={item} linkPath={item.linkPath} testID="feed-notification" />
  ),
};

/**
 * The column grows to the full height even without rows, which gives the middle style room to
 * centre the empty states.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  column: { flexGrow: 1, paddingHorizontal: 20 },
  day: { ...TextStyles.label, paddingTop: 20, paddingBottom: 12, color: PaletteTavelin.gray600 },
  firstDay: { paddingTop: 0 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  // Always this high: a list whose length changed would ask again for a page that has just failed.
  footer: { height: 64, alignItems: 'center', justifyContent: 'center' },
});
