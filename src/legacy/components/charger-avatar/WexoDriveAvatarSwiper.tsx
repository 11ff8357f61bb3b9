/*
 * Shows a list of items as pages that can be swiped, under a header with an optional title and
 * dots. Until the first data load has finished, a text stands in place of the pager. The key of
 * the shown item is remembered in a ref, so that the pager can return to that item when the list
 * is reordered. The pager reports page changes to the shared index that moves the dots, and its
 * measured width goes to renderItem.
 */
import {
  type ReactNode,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { Row } from '@/legacy/components/Row';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useAppSelector } from '@/store/hooks';
import { finishedFirstDataLoadSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { Pager, type PagerHandle } from '@/ui-kit/pager/Pager';
import { PaginationDots } from './PaginationDots';

/** Where the dots stand in the title's row. */
export const PaginationIndicatorPosition = {
  LEFT: 'flex-start',
  RIGHT: 'flex-end',
  CENTER: 'center',
} as const;
/**
 * These are flexbox values, so a position can be used directly as justifyContent.
 */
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
  const pager = useRef<PagerHandle>(null);
  const [width, setWidth] = useState(0);
  // Set only by the pager's onPageChange. Being a shared value, it moves the dots without
  // rendering the pages again.
  const selectedIndex = useSharedValue(initialIndex);
  /** The key of the item that is shown. The pager stays with this item when the order changes. */
  const shownKey = useRef<string>(undefined);

  // The key is stored before the pager moves. When the pager comes to rest there, endSwipe finds
  // nothing new and doesn't report a swipe. An index outside the list clears the key.
  const showPage = (index: number, animated = false) => {
    const item = items[index];
    shownKey.current = item && keyExtractor(item);
    pager.current?.goToPage(index, { animated });
  };
  // Has no dependency list, so the handle is renewed with each render and showPage works on the
  // current items.
  useImperativeHandle(ref, () => ({ setPaginationIndex: showPage }));

  // As an effect event it reads the latest items and initialIndex, without either of them
  // triggering the effect.
  const returnToShownPage = useEffectEvent((keys: string[]) => {
    const index = keys.indexOf(shownKey.current ?? '');
    // Falls back to initialIndex if nothing has been shown yet or the shown item has left the
    // list.
    showPage(index < 0 ? initialIndex : index);
  });
  // A string stays equal when a new array holds the same keys, so the effect runs only on a real
  // change. With b shown, a change from a, b to b, a moves the pager to page 0. Keys must not
  // contain a line break.
  const order = items.map(keyExtractor).join('\n');
  useEffect(() => {
    if (finishedFirstDataLoad) returnToShownPage(order.split('\n'));
  }, [order, finishedFirstDataLoad]);

  // A swipe that falls back to the same page, or an index without an item, is ignored.
  const endSwipe = (index: number) => {
    const item = items[index];
    if (!item || keyExtractor(item) === shownKey.current) return;
    shownKey.current = keyExtractor(item);
    onEndSwipe?.(item, index);
  };

  // The header takes up space only if it has a title or more than one dot to show.
  return (
    <View style={style}>
      <Row
        alignItems="center"
        justifyContent={paginationIndicatorPosition}
        style={(!!title || items.length > 1) && styles.header}
      >
        {!!title && (
          <Text allowFontScaling={false} style={styles.title}>
            {title}
          </Text>
        )}
        {items.length > 1 && (
          <PaginationDots numberOfDots={items.length} selectedIndex={selectedIndex} />
        )}
      </Row>
      {finishedFirstDataLoad ? (
        <Pager
          ref={pager}
          name={title || i18n.t('common.spokenNames.chargers')}
          initialPage={initialIndex}
          onPageChange={(index) => selectedIndex.set(index)}
          onRest={endSwipe}
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
          testID="wexo-drive-pager"
        >
          {items.map((item, index) => (
            <TouchableOpacity
              key={keyExtractor(item)}
              // VoiceOver wouldn't reach the buttons on a page that is a single accessible element.
              accessible={false}
              activeOpacity={0.7}
              disabled={avatarDisabled}
              onPress={() => onPress?.(item, index)}
              style={styles.page}
            >
              {renderItem(item, width)}
            </TouchableOpacity>
          ))}
        </Pager>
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

/**
 * The title is taken out of the row's flow, so its length doesn't push the dots from their place.
 */
const styles = StyleSheet.create({
  header: { minHeight: 20, marginBottom: 16 },
  title: {
    ...TextStyles.label,
    position: 'absolute',
    left: 0,
    color: PaletteTavelin.white100,
    lineHeight: 19,
  },
  page: { alignItems: 'center' },
  noData: { minHeight: 180, justifyContent: 'center' },
  noDataText: { ...TextStyles.paragraph, color: PaletteTavelin.gray600, textAlign: 'center' },
});
