/*
 * Lists circuits in a virtualized list for one of the tabs. The store supplies only the ids,
 * already filtered and sorted, and each row looks up its own circuit. The list is joined to the
 * tabs' shared scrolling in both directions: it reports its position through the scroll handler
 * and can be moved through scrollRef.
 */
import { useImperativeHandle, useRef } from 'react';
import type { FlatList, ListRenderItem, ScrollView } from 'react-native';
import Animated from 'react-native-reanimated';
import { useTabsScrollHandler } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import { NoneFound } from '../NoneFound';
import { scrolling, type TabViewProps } from '../tabs';
import { CircuitRow, ROW_PITCH } from './CircuitRow';
import { foundCircuitIdsSelector } from './circuitIds';

const renderItem: ListRenderItem<string> = ({ item: spaceId }) => (
  <CircuitRow spaceId={spaceId} showsActivity testID={`space-status-button-${spaceId}`} />
);

const keyExtractor = (spaceId: string) => spaceId;

/**
 * Spares the list from measuring rows. With a pitch of 64 + 5 = 69, row 3 starts at 207; a row of
 * another height would put all later offsets wrong.
 */
const getItemLayout = (_: unknown, index: number) => ({
  index,
  length: ROW_PITCH,
  offset: index * ROW_PITCH,
});

/** The circuits that match the search, or all, sorted by state. Draws only those in or near the view. */
export function ActivitiesScreen({
  search,
  style,
  scrollRef,
  localScrollValue,
}: TabViewProps & { search: string }) {
  const spaceIds = useAppSelector(foundCircuitIdsSelector(search));
  const list = useRef<FlatList<string>>(null);
  // A FlatList has no scrollTo of its own, so the handle passes the call on to the scroll view
  // inside it. Before the list is mounted the call does nothing.
  useImperativeHandle(scrollRef, () => ({
    scrollTo: (place) => (list.current?.getScrollResponder() as ScrollView | null)?.scrollTo(place),
  }));
  const onScroll = useTabsScrollHandler(scrollRef, localScrollValue);

  return (
    <Animated.FlatList
      {...scrolling}
      {...{ renderItem, keyExtractor, getItemLayout, onScroll, style }}
      ref={list}
      data={spaceIds}
      ListEmptyComponent={NoneFound}
      initialNumToRender={9}
      maxToRenderPerBatch={4}
      windowSize={5}
      testID="activities-screen-scroll-view"
    />
  );
}
