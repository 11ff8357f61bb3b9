// Finds what is on the screen in React's own records. Through the test renderer, each look at the screen
// would go up and down the whole tree for every view.
import { screen } from '@testing-library/react-native';
import { StyleSheet, type ViewStyle } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

export interface Fiber {
  tag: number;
  type: unknown;
  memoizedProps: Record<string, never> | string | null;
  /** The view itself, which stays the same from one drawing to the next. */
  stateNode: object;
  child: Fiber | null;
  sibling: Fiber | null;
}

/** A native view, text or field. */
export interface Drawn extends Fiber {
  type: string;
  memoizedProps: Record<string, never>;
}

const TEXT = 6;

const isDrawn = (fiber: Fiber): fiber is Drawn => typeof fiber.type === 'string';

type Instance = ReactTestInstance & {
  constructor: new (fiber: Fiber) => ReactTestInstance;
  _currentFiber: () => Fiber;
};

export const fiberOf = (node: ReactTestInstance): Fiber => (node as Instance)._currentFiber();

const root = () => screen.UNSAFE_root as Instance;

/** The testing library's object for the same view. */
export const nodeOf = (fiber: Fiber): ReactTestInstance => new (root().constructor)(fiber);

/** Everything drawn, whether it can be seen or not. */
export function everything(fiber = fiberOf(root()), found: Drawn[] = []): Drawn[] {
  if (isDrawn(fiber)) found.push(fiber);
  for (let child = fiber.child; child; child = child.sibling) everything(child, found);
  return found;
}

function isHidden({ memoizedProps: props }: Fiber): boolean {
  if (!props || typeof props === 'string') return false;
  return (
    Boolean(props['aria-hidden'] || props.accessibilityElementsHidden) ||
    props.importantForAccessibility === 'no-hide-descendants' ||
    (StyleSheet.flatten(props.style) as ViewStyle | undefined)?.display === 'none'
  );
}

interface Views {
  shown: Drawn[];
  /** Each hides the views beside it from screen readers, even while it is hidden itself. */
  modal: Drawn[];
}

const isModal = ({ memoizedProps: props }: Drawn): boolean =>
  props['aria-modal'] ?? props.accessibilityViewIsModal ?? false;

/** Collects the nearest drawn views below a fiber. */
function nextDrawn(fiber: Fiber, isAboveHidden: boolean, views: Views): Views {
  for (let child = fiber.child; child; child = child.sibling) {
    const isGone = isAboveHidden || isHidden(child);
    if (isDrawn(child)) {
      if (!isGone) views.shown.push(child);
      if (isModal(child)) views.modal.push(child);
    } else {
      nextDrawn(child, isGone, views);
    }
  }
  return views;
}

/** What a screen reader finds, from the back to the front. */
export function visible(fiber = fiberOf(root()), found: Drawn[] = []): Drawn[] {
  const { shown, modal } = nextDrawn(fiber, false, { shown: [], modal: [] });
  for (const view of shown) {
    if (modal.some((other) => other !== view)) continue;
    found.push(view);
    visible(view, found);
  }
  return found;
}

/** All the text in a view, with what its fields contain and its animated figures show right now. */
export function textIn(fiber: Fiber): string {
  const { tag, type, memoizedProps: props } = fiber;
  if (tag === TEXT) return String(props);
  if (type !== 'TextInput') {
    let text = '';
    for (let child = fiber.child; child; child = child.sibling) text += textIn(child);
    return text;
  }
  const { jestAnimatedProps, value, defaultValue } = props as Record<string, never> & {
    jestAnimatedProps?: { value: { text?: string } };
  };
  return jestAnimatedProps?.value.text ?? value ?? defaultValue ?? '';
}
