import { type ReactNode, type RefObject, useRef } from 'react';
import type { ScrollView, StyleProp, ViewStyle } from 'react-native';
import Animated, { type SharedValue } from 'react-native-reanimated';
import { Text } from '@/legacy/components/Text';
import { onRefreshData } from '@/legacy/navigation/statisticsEvents';
import { PullToRefresh } from '@/platform/PullToRefresh';
import { useTabsScrollHandler } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import { loadingStatesSelector } from '@/store/selectors';
import { styles } from './styles';

export interface StatisticsPageProps {
  scrollRef?: RefObject<ScrollView | null>;
  /** How far this page is scrolled. */
  localScrollValue?: SharedValue<number>;
  /** How far the page that is shown is scrolled; the date above follows it. */
  commonScrollValue?: SharedValue<number>;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A tab of the statistics. It keeps its scroll position, and pulling it down loads the figures again. */
export function StatisticsPage({
  scrollRef,
  localScrollValue,
  commonScrollValue,
  containerStyle,
  testID,
  children,
}: StatisticsPageProps & { children: ReactNode }) {
  const ownRef = useRef<ScrollView>(null);
  const list = scrollRef ?? ownRef;
  const onScroll = useTabsScrollHandler(list, localScrollValue, commonScrollValue);
  const isRefreshing = useAppSelector(
    (state) => loadingStatesSelector(state).quantifiedHomeRefetching,
  );
  return (
    <Animated.ScrollView
      ref={list as never}
      onScroll={onScroll}
      scrollEventThrottle={16}
      overScrollMode="never"
      showsVerticalScrollIndicator={false}
      refreshControl={<PullToRefresh refreshing={!!isRefreshing} onRefresh={onRefreshData} />}
      style={containerStyle}
      contentContainerStyle={styles.scrollContainer}
      testID={testID}
    >
      {children}
    </Animated.ScrollView>
  );
}

/** The heading above a card. */
export const SectionTitle = ({ isFirst, children }: { isFirst?: boolean; children: string }) => (
  <Text
    role="heading"
    style={[styles.titleText, isFirst ? styles.separationTitleOne : styles.separation]}
  >
    {children}
  </Text>
);
