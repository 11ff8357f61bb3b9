import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import {
  type ScrollView,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { Row } from '@/legacy/components/Row';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin } from '@/legacy/components/theme';
import { useStateSafe } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import { finishedFirstDataLoadSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { PaginationDots } from './PaginationDots';

/** Where the dots stand in the title's row. */
export const PaginationIndicatorPosition = {
  LEFT: 'flex-start',
  RIGHT: 'flex-end',
  CENTER: 'center',
} as const;
type Position = (typeof PaginationIndicatorPosition)[keyof typeof PaginationIndicatorPosition];

export interface SwiperHandle {
  setPaginationIndex: (index: number, animated?: boolean) => void;
}

interface WexoDriveAvatarSwiperProps<Item> {
  ref?: Ref<SwiperHandle>;
  items: readonly Item[];
  keyExtractor: (item: Item) => string;
  /** The width is 0 until the pager has been measured. */
  renderItem: (item: Item, itemWidth: number) => ReactNode;
  /** The page that a swipe has come to rest on. */
  onEndSwipe?: (item: Item, index: number) => void;
  onPress?: (item: Item, index: number) => void;
  paginationIndicatorPosition: Position;
  initialIndex?: number;
  title?: string;
  style?: StyleProp<ViewStyle>;
  avatarDisabled?: boolean;
}

/** A page counts as shown from its half on. */
export function pageAt(offset: number, width: number): number {
  'worklet';
  return width > 0 ? Math.floor(Math.trunc((offset / width) * 10) / 10 + 0.5) : 0;
}

/** A browser doesn't tell when a swipe ends: it has when the list stands still this long. */
const STILL_AFTER = 100;

/** Pages side by side, with a title and a dot for each. */
export function WexoDriveAvatarSwiper<Item>({
  ref,
  items,
  keyExtractor,
  renderItem,
  onEndSwipe,
  onPress,
  paginationIndicatorPosition,
  initialIndex = 0,
  title,
  style,
  avatarDisabled = false,
}: WexoDriveAvatarSwiperProps<Item>) {
  const finishedFirstDataLoad = useAppSelector(finishedFirstDataLoadSelector);
  const pager = useRef<ScrollView>(null);
  const [width, setWidth] = useStateSafe(0);
  const selectedIndex = useSharedValue(initialIndex);
  /** The item that is shown, wherever the list puts it. */
  const shownKey = useRef<string>(undefined);
  const stillness = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(stillness.current), []);

  const showPage = (index: number, animated = false) => {
    const item = items[index];
    shownKey.current = item && keyExtractor(item);
    if (width) pager.current?.scrollTo({ x: index * width, animated });
  };
  useImperativeHandle(ref, () => ({ setPaginationIndex: showPage }));

  const returnToShownPage = () => {
    const index = items.findIndex((item) => keyExtractor(item) === shownKey.current);
    showPage(index < 0 ? initialIndex : index);
  };

  const endSwipe = () => {
    const index = selectedIndex.get();
    const item = items[index];
    if (!item || keyExtractor(item) === shownKey.current) return;
    shownKey.current = keyExtractor(item);
    onEndSwipe?.(item, index);
  };
  const awaitStillness = () => {
    clearTimeout(stillness.current);
    stillness.current = setTimeout(endSwipe, STILL_AFTER);
  };
  const onScroll = useAnimatedScrollHandler(({ contentOffset, layoutMeasurement }) => {
    selectedIndex.set(pageAt(contentOffset.x, layoutMeasurement.width));
    scheduleOnRN(awaitStillness);
  });

  return (
    <View style={style}>
      <Row
        alignItems="center"
        justifyContent={paginationIndicatorPosition}
        style={(!!title || items.length > 1) && styles.header}
      >
        {!!title && <Text style={styles.title}>{title}</Text>}
        {items.length > 1 && (
          <PaginationDots numberOfDots={items.length} selectedIndex={selectedIndex} />
        )}
      </Row>
      {finishedFirstDataLoad ? (
        <Animated.ScrollView
          ref={pager as never}
          horizontal
          pagingEnabled
          bounces={false}
          overScrollMode="never"
          decelerationRate={0.99}
          showsHorizontalScrollIndicator={false}
          scrollEnabled={items.length > 1}
          scrollEventThrottle={16}
          onScroll={onScroll}
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
          onContentSizeChange={returnToShownPage}
          testID="wexo-drive-pager"
        >
          {items.map((item, index) => (
            <TouchableOpacity
              key={keyExtractor(item)}
              activeOpacity={0.7}
              disabled={avatarDisabled}
              onPress={() => onPress?.(item, index)}
              style={[styles.page, { width }]}
            >
              {renderItem(item, width)}
            </TouchableOpacity>
          ))}
        </Animated.ScrollView>
      ) : (
        <View style={styles.noData}>
          <Text numberOfLines={2} style={styles.noDataText}>
            {i18n.t('screens.WexoDrive2_3_X.Flow.wexoDriveCard.noDataLoaded')}
          </Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { minHeight: 20, marginBottom: 16 },
  title: {
    position: 'absolute',
    left: 0,
    color: PaletteTavelin.white100,
    fontFamily: FontsTavelin.medium,
    fontSize: 14,
    lineHeight: 19,
  },
  page: { alignItems: 'center' },
  noData: { minHeight: 180, justifyContent: 'center' },
  noDataText: {
    color: PaletteTavelin.gray600,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
  },
});
