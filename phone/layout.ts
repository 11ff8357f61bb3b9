import { Dimensions, type ScrollViewProps, StyleSheet, View, type ViewProps } from 'react-native';
import { everything } from './tree';

type Size = { width: number; height: number };

/** The height of a view that would take its height from its content. */
const SOME_HEIGHT = 120;

/** No real layout: a view has the size that its style names, or else the room that the phone has. */
function sizeOf({ style }: ViewProps): Size {
  const { width, height, flex, position } = StyleSheet.flatten(style) ?? {};
  const phone = Dimensions.get('window');
  const fills = flex || position === 'absolute' || height === '100%';
  const freeHeight = fills ? phone.height : SOME_HEIGHT;
  return {
    width: typeof width === 'number' ? width : phone.width,
    height: typeof height === 'number' ? height : freeHeight,
  };
}

const laidOut = new WeakSet<object>();

/** Reports a size, once, to each view that listens for its layout. */
export function layOutNewViews(): void {
  for (const { memoizedProps: props, stateNode } of everything()) {
    if (!props.onLayout || laidOut.has(stateNode)) continue;
    laidOut.add(stateNode);
    const size = sizeOf(props);
    const { onLayout, onContentSizeChange } = props as unknown as ScrollViewProps;
    onLayout?.({ nativeEvent: { layout: { x: 0, y: 0, ...size } }, persist() {} } as never);
    onContentSizeChange?.(size.width, size.height);
  }
}

type Answer = (...figures: number[]) => void;

function measure(this: { props: ViewProps }, ...given: unknown[]) {
  const { width, height } = sizeOf(this.props);
  const answer = given.find((one) => typeof one === 'function') as Answer;
  answer(0, 0, width, height, 0, 0);
}

Object.assign(View.prototype, { measure, measureInWindow: measure, measureLayout: measure });
