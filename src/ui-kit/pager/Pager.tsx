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
  /** What a screen reader calls it. */
  name: string;
  /** One child for each page. */
  children: ReactNode;
  initialPage?: number;
  /** The pager's own width, unless given. Narrower pages stand centred between their neighbours. */
  pageWidth?: number;
  /** Where it stops for each page, when `contentContainerStyle` lays them out (by padding and gap). */
  offsets?: readonly number[];
  contentContainerStyle?: ScrollViewProps['contentContainerStyle'];
  scrollEnabled?: boolean;
  /** Takes the offset at every frame. */
  scrollX?: SharedValue<number>;
  /** It has begun to move: by hand, by key or from code. */
  onMoveStart?: () => void;
  /** While it moves, another page has become the nearest. */
  onPageChange?: (page: number) => void;
  /** Ends every move, also one that came back to the page it began on. */
  onRest?: (page: number) => void;
}

/** No platform tells the end of every kind of move: it has ended when a page stands still this long. */
const STILL_AFTER = 100;
const isAt = (x: number, offset = 0) => Math.abs(x - offset) < 2;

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
  const [contentWidth, setContentWidth] = useState(0);
  const [restingPage, setRestingPage] = useState(initialPage);
  const motion = useRef({ isMoving: false, nearest: initialPage, wanted: initialPage });
  const stillness = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(stillness.current), []);

  const pages = Children.toArray(children);
  const pitch = pageWidth ?? width;
  const farthest = contentWidth ? Math.max(contentWidth - width, 0) : Number.POSITIVE_INFINITY;
  const offsets = pages.map((_, page) => Math.min(givenOffsets?.[page] ?? page * pitch, farthest));
  const isEnabled = scrollEnabled && pages.length > 1;
  const existing = (page: number) => Math.max(Math.min(page, pages.length - 1), 0);

  const goToPage: PagerHandle['goToPage'] = (page, { animated = true } = {}) => {
    motion.current.wanted = existing(page);
    scroller.current?.scrollTo({ x: offsets[existing(page)] ?? 0, animated });
  };
  const turn = (by: number) => goToPage(motion.current.wanted + by);
  useImperativeHandle(ref, () => ({ goToPage }));

  const keepPage = useEffectEvent(() => goToPage(motion.current.wanted, { animated: false }));
  useEffect(() => {
    if (width && contentWidth) keepPage();
  }, [width, contentWidth]);

  const rest = (x: number) => {
    clearTimeout(stillness.current);
    const page = nearestPage(offsets, x);
    motion.current = { isMoving: false, nearest: page, wanted: page };
    setRestingPage(page);
    onRest?.(page);
  };
  const follow = (x: number) => {
    const { isMoving, nearest } = motion.current;
    // A screen that is hidden has no width, and its pager keeps its page.
    if (!width || (!isMoving && isAt(x, offsets[nearest]))) return;
    const page = nearestPage(offsets, x);
    Object.assign(motion.current, { isMoving: true, nearest: page });
    if (!isMoving) onMoveStart?.();
    if (page !== nearest) onPageChange?.(page);
    clearTimeout(stillness.current);
    if (isAt(x, offsets[page])) stillness.current = setTimeout(() => rest(x), STILL_AFTER);
  };
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => {
    scrollX?.set(contentOffset.x);
    scheduleOnRN(follow, contentOffset.x);
  });

  const { scrollerProps, marks } = useSnapping({
    scroller,
    offsets,
    name,
    isEnabled,
    turn,
    goToPage,
  });
  // Not as padding of the content: a browser wouldn't tell that this has made it wider.
  const margin = givenOffsets ? 0 : Math.max((width - pitch) / 2, 0);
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
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        onContentSizeChange={(measured) => setContentWidth(measured)}
        contentContainerStyle={contentContainerStyle}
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
