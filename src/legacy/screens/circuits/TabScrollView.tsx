import type { ReactNode } from 'react';
import Animated from 'react-native-reanimated';
import { useTabsScrollHandler } from '@/shell/hooks';
import { scrolling, type TabViewProps } from './tabs';

/** Opens at the place to which the tab was last scrolled. */
export function TabScrollView({
  scrollRef,
  localScrollValue,
  ...view
}: TabViewProps & { children: ReactNode; testID: string }) {
  const onScroll = useTabsScrollHandler(scrollRef, localScrollValue);
  return (
    <Animated.ScrollView {...scrolling} {...view} ref={scrollRef as never} onScroll={onScroll} />
  );
}
