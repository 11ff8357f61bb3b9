import {
  Children,
  isValidElement,
  type ReactNode,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import {
  Platform,
  type ScrollView,
  type ScrollViewProps,
  StyleSheet,
  View,
  type ViewProps,
} from 'react-native';
import Animated, { type SharedValue, useAnimatedScrollHandler } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { nearestPage } from './pageOffsets';
import { useSnapping } from './useSnapping';

export interface PagerHandle {
  /** May be called before the pager has been measured. */
  goToPage: (page: number, options?: { animated?: boolean }) => void;
}

export interface PagerProps extends Pick<ViewProps, 'style' | 'onLayout' | 'testID'> {
  ref?: Ref<PagerHandle>;
  /** What a screen reader calls the pager. */
  name: string;
  /** One child for each page. */
  children: ReactNode;
  initialPage?: number;
  /** The pager's own width, unless given. Narrower pages stand centred between their neighbours. */
  pageWidth?: number;
  /** The scroll offset of each page, if `contentContainerStyle` lays the pages out (by padding and gap). */
  offsets?: readonly number[];
  contentContainerStyle?: ScrollViewProps['contentContainerStyle'];
  scrollEnabled?: boolean;
  /** Receives the scroll offset at every frame. */
  scrollX?: SharedValue<number>;
  /** Called when the pager begins to move: by hand, by key or from code. */
  onMoveStart?: () => void;
  /** Called during a move, whenever another page has become the nearest. */
  onPageChange?: (page: number) => void;
  /** Called at the end of every move, also of one that came back to the page it began on. */
  onRest?: (page: number) => void;
}

/** A move has ended once a page stands still this long: no platform reports the end of every move. */
const STILL_AFTER = 100;
const isAt = (x: number, offset = 0) => Math.abs(x - offset) < 2;

const restingOn = (page: number) => ({
  isMoving: false,
  /** Whether the pager is moving to the wanted page by itself, not by hand. */
  isGliding: false,
  nearest: page,
  wanted: page,
});

/** Pages side by side, which come to rest one at a time. */
export function Pager({
  ref,
  name,
  children,
  initialPage = 0,
  pageWidth,
  offsets: givenOffsets,
  contentContainerStyle,
  scrollEnabled = true,
  scrollX,
  onMoveStart,
  onPageChange,
  onRest,
  style,
  onLayout,
  testID,
}: PagerProps) {
  const scroller = useRef<ScrollView>(null);
  const [width, setWidth] = useState(0);
  // The last width that wasn't 0. A hidden pager has no width, and if its pages shrank too, it
  // would come back scrolled to the first.
  const [shownWidth, setShownWidth] = useState(0);
  const [contentWidth, setContentWidth] = useState(0);
  const [restingPage, setRestingPage] = useState(initialPage);
  const motion = useRef(restingOn(initialPage));
  const stillness = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(stillness.current), []);

  const pages = Children.toArray(children);
  const pitch = pageWidth ?? shownWidth;
  const farthest = contentWidth ? Math.max(contentWidth - width, 0) : Number.POSITIVE_INFINITY;
  const offsets = pages.map((_, page) => Math.min(givenOffsets?.[page] ?? page * pitch, farthest));
  const isEnabled = scrollEnabled && pages.length > 1;
  const existing = (page: number) => Math.max(Math.min(page, pages.length - 1), 0);

  const goToPage: PagerHandle['goToPage'] = (page, { animated = true } = {}) => {
    const { isMoving, nearest } = motion.current;
    const wanted = existing(page);
    // If the pager came to rest now, it would forget the wanted page.
    if (wanted !== nearest) clearTimeout(stillness.current);
    const isGliding = animated && shownWidth > 0 && (isMoving || wanted !== nearest);
    Object.assign(motion.current, { wanted, isGliding });
    scroller.current?.scrollTo({ x: offsets[wanted] ?? 0, animated });
  };
  const turn = (by: number) => goToPage(motion.current.wanted + by);
  useImperativeHandle(ref, () => ({ goToPage }));

  const rest = (x: number) => {
    clearTimeout(stillness.current);
    const page = nearestPage(offsets, x);
    motion.current = restingOn(page);
    setRestingPage(page);
    onRest?.(page);
  };
  const follow = (x: number) => {
    const { isMoving, isGliding, nearest } = motion.current;
    // While the pager has no width, as on a hidden screen, only glides that `goToPage` began count.
    if (!(width || isGliding) || (!isMoving && isAt(x, offsets[nearest]))) return;
    const page = nearestPage(offsets, x);
    Object.assign(motion.current, { isMoving: true, nearest: page });
    if (!isMoving) onMoveStart?.();
    if (page !== nearest) onPageChange?.(page);
    clearTimeout(stillness.current);
    if (isAt(x, offsets[page])) stillness.current = setTimeout(() => rest(x), STILL_AFTER);
  };
  const onScroll = useAnimatedScrollHandler(({ contentOffset, layoutMeasurement }) => {
    // On a hidden screen, the scroll view reports an offset of 0, but keeps its page.
    if (layoutMeasurement?.width === 0) return;
    scrollX?.set(contentOffset.x);
    scheduleOnRN(follow, contentOffset.x);
  });

  const keepPage = useEffectEvent(() => {
    const { wanted, isGliding } = motion.current;
    // A jump during a glide would miss the page: a browser still adds the glide's next step.
    goToPage(wanted, { animated: isGliding });
    if (isGliding) return;
    // If the page was taken away while the pager was hidden, no scroll event reports the new place.
    const x = offsets[existing(wanted)] ?? 0;
    scrollX?.set(x);
    follow(x);
  });
  useEffect(() => {
    if (width && contentWidth) keepPage();
  }, [width, contentWidth]);

  const settle = (x: number) => {
    const { wanted, isGliding } = motion.current;
    const page = nearestPage(offsets, x);
    if (!isAt(x, offsets[page])) goToPage(isGliding ? wanted : page);
  };

  const { scrollerProps, marks } = useSnapping({
    scroller,
    offsets,
    name,
    isEnabled,
    turn,
    goToPage,
    settle,
  });
  // A margin of the outer pages, not padding of the content: a browser doesn't report that padding
  // has made the content wider.
  const margin = givenOffsets ? 0 : Math.max((shownWidth - pitch) / 2, 0);
  const isWidthOurs = !givenOffsets || pageWidth !== undefined;

  return (
    <View style={style} onLayout={onLayout}>
      {isEnabled && Platform.OS !== 'web' && (
        <View
          accessible
          accessibilityRole="adjustable"
          accessibilityLabel={name}
          accessibilityValue={{ text: `${existing(restingPage) + 1} of ${pages.length}` }}
          accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
          onAccessibilityAction={({ nativeEvent }) =>
            turn(nativeEvent.actionName === 'increment' ? 1 : -1)
          }
          style={StyleSheet.absoluteFill}
        />
      )}
      <Animated.ScrollView
        ref={scroller as never}
        testID={testID}
        horizontal
        bounces={false}
        overScrollMode="never"
        showsHorizontalScrollIndicator={false}
        scrollEnabled={isEnabled}
        // At a slower rate the last step of a move could be left out.
        scrollEventThrottle={1}
        onScroll={onScroll}
        onLayout={({ nativeEvent: { layout } }) => {
          setWidth(layout.width);
          if (layout.width) setShownWidth(layout.width);
        }}
        onContentSizeChange={(measured) => setContentWidth(measured)}
        contentContainerStyle={contentContainerStyle}
        // Until the pager has been measured, its pages lie on top of each other.
        style={{ opacity: pitch ? 1 : 0 }}
        {...scrollerProps}
      >
        {pages.map((page, index) => (
          <View
            key={isValidElement(page) ? page.key : index}
            style={[
              isWidthOurs && { width: pitch },
              index === 0 && { marginLeft: margin },
              index === pages.length - 1 && { marginRight: margin },
            ]}
          >
            {page}
          </View>
        ))}
        {marks}
      </Animated.ScrollView>
    </View>
  );
}
