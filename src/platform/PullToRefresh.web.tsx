import {
  cloneElement,
  type ReactElement,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react';
import { ActivityIndicator, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { followDrags } from './browserDrag';
import type { PullToRefreshProps } from './PullToRefresh';

export type { PullToRefreshProps } from './PullToRefresh';

/** The room that the spinner takes. Pulled this far, the list refreshes when it is let go. */
const GAP = 56;
const LONGEST_PULL = 2 * GAP;

/** The list follows the finger at half its pace. */
const pullFor = (distance: number) => Math.min(Math.max(distance / 2, 0), LONGEST_PULL);

const PLACE_IN_PARENT =
  /^(margin|flex(Grow|Shrink|Basis)?$|alignSelf|position|top|right|bottom|left|zIndex|(min|max)?(width|height))/i;

/** Splits the list's style: the frame takes what places it in its parent, the list the rest. */
function splitStyle(style: ViewProps['style']): [frame: ViewStyle, list: ViewStyle] {
  const all = Object.entries(StyleSheet.flatten(style) ?? {});
  return [
    Object.fromEntries(all.filter(([key]) => PLACE_IN_PARENT.test(key))),
    Object.fromEntries(all.filter(([key]) => !PLACE_IN_PARENT.test(key))),
  ];
}

/** Whether a pull scrolls the element, or one around it in the frame, and so must not refresh. */
const isScrolled = (element: Element | null, frame: Element): boolean =>
  !!element &&
  element !== frame &&
  (element.scrollTop > 0 || isScrolled(element.parentElement, frame));

export function PullToRefresh({
  refreshing,
  onRefresh,
  tintColor = 'white',
  progressViewOffset = 0,
  testID,
  style,
  children,
}: PullToRefreshProps) {
  const frame = useRef<View>(null);
  const [pull, setPull] = useState<number>();
  const isIdle = useEffectEvent(() => !refreshing);
  const refresh = useEffectEvent(() => refreshing || onRefresh?.());

  useEffect(() => {
    const element = frame.current as unknown as HTMLElement;
    const listening = new AbortController();
    followDrags(
      element,
      {
        axis: 'y',
        byTouch: true,
        begins: (distance, target) => distance > 0 && isIdle() && !isScrolled(target, element),
        onMove: (distance) => setPull(pullFor(distance)),
        onEnd(distance) {
          setPull(undefined);
          if (pullFor(distance) >= GAP) refresh();
        },
      },
      listening.signal,
    );
    return () => listening.abort();
  }, []);

  const gap = pull ?? (refreshing ? GAP : 0);
  const progress = Math.min(gap / GAP, 1);
  const [frameStyle, listStyle] = splitStyle(style);
  const listMotion = {
    transform: `translateY(${gap}px)`,
    transitionProperty: 'transform',
    transitionDuration: pull === undefined ? '200ms' : '0s',
    // Else the browser would reload the whole page at the same pull.
    overscrollBehaviorY: 'contain',
  } as ViewStyle;

  return (
    <View ref={frame} testID={testID} style={[frameStyle, styles.frame]}>
      {cloneElement(children as ReactElement<ViewProps>, {
        style: [listStyle, styles.list, listMotion],
      })}
      {gap > 0 && (
        <ActivityIndicator
          aria-label="Refreshing"
          aria-hidden={!refreshing}
          animating={refreshing || progress === 1}
          hidesWhenStopped={false}
          color={tintColor}
          size={24}
          style={[styles.spinner, { top: progressViewOffset, height: gap, opacity: progress }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  list: { flexGrow: 1, flexShrink: 1 },
  spinner: { position: 'absolute', left: 0, right: 0, pointerEvents: 'none' },
});
