/*
 * Tries one pull-to-refresh control in four kinds of scrolling container. The table lists maps a
 * name to a function that builds the container, and Example supplies it with the shared props and
 * a row renderer. Counters in each heading show whether pulls and presses arrive, and a refresh
 * lasts until Done is pressed.
 */
import { type ReactElement, useState } from 'react';
import { FlatList, ScrollView, type ScrollViewProps, SectionList } from 'react-native';
import Animated from 'react-native-reanimated';
import { PullToRefresh } from '@/platform/PullToRefresh';
import { Box, Button, Text, Touchable, useTheme } from '@/ui-kit';

const CIRCUITS = Array.from({ length: 20 }, (_, circuit) => `Circuit ${circuit + 1}`);

/**
 * Asks only for item, so the same function fits every renderItem here, which passes more than
 * that.
 */
type Row = (entry: { item: string }) => ReactElement;
type Shared = Pick<ScrollViewProps, 'refreshControl' | 'style' | 'testID'>;

const lists: Record<string, (shared: Shared, row: Row) => ReactElement> = {
  // A ScrollView has no renderItem, so each string is wrapped as { item } to suit the shared row.
  ScrollView: (shared, row) => (
    <ScrollView {...shared}>{CIRCUITS.map((item) => row({ item }))}</ScrollView>
  ),
  FlatList: (shared, row) => <FlatList {...shared} data={CIRCUITS} renderItem={row} />,
  SectionList: (shared, row) => (
    <SectionList {...shared} sections={[{ data: CIRCUITS }]} renderItem={row} />
  ),
  Animated: (shared, row) => <Animated.FlatList {...shared} data={CIRCUITS} renderItem={row} />,
};

/**
 * list is called as a plain function, not rendered as a component, so its container belongs
 * directly to this Example's tree.
 */
function Example({ name, list }: { name: string; list: (typeof lists)[string] }) {
  const { colors } = useTheme();
  const [refreshing, setRefreshing] = useState(false);
  const [refreshes, setRefreshes] = useState(0);
  const [presses, setPresses] = useState(0);
  // Only starts the refresh; no work runs and nothing ends it but the Done button. One pull on
  // FlatList changes its heading to 'FlatList: 1 pulled, 0 pressed'.
  const onRefresh = () => {
    setRefreshing(true);
    setRefreshes(refreshes + 1);
  };
  // The key matters in the ScrollView, where the rows are mapped children. Being rebuilt on each
  // render, the function sees the current count of presses.
  const row: Row = ({ item }) => (
    <Touchable key={item} onPress={() => setPresses(presses + 1)}>
      <Text color="primaryText" paddingVertical={8}>
        {item}
      </Text>
    </Touchable>
  );
  const refreshControl = (
    <PullToRefresh refreshing={refreshing} onRefresh={onRefresh} tintColor={colors.primaryText} />
  );
  return (
    <Box testID={name}>
      <Box flexDirection="row" alignItems="center" justifyContent="space-between">
        <Text color="primaryText">{`${name}: ${refreshes} pulled, ${presses} pressed`}</Text>
        <Button variant="tertiary" size="small" label="Done" onPress={() => setRefreshing(false)} />
      </Box>
      {list({ refreshControl, style: { height: 140 }, testID: 'list' }, row)}
    </Box>
  );
}

export default function PullToRefreshPage() {
  return (
    <Box padding={22} gap={12}>
      {Object.entries(lists).map(([name, list]) => (
        <Example key={name} name={name} list={list} />
      ))}
    </Box>
  );
}
