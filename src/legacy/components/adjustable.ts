import type { ViewProps } from 'react-native';

interface Adjustable {
  name: string;
  /** What each position is called. */
  values: readonly string[];
  index: number;
  disabled?: boolean;
  onStep: (by: 1 | -1) => void;
  /** `onKey`: a key reaches or moves the slider. `onLeave`: the slider loses the focus. */
  onKey?: () => void;
  onLeave?: () => void;
}

const stepByKey: Partial<Record<string, 1 | -1>> = {
  ArrowRight: 1,
  ArrowUp: 1,
  ArrowLeft: -1,
  ArrowDown: -1,
};

/** Makes a view a slider for screen readers and, in a browser, for the arrow keys. */
export function adjustable({ name, values, index, disabled, onStep, onKey, onLeave }: Adjustable) {
  const forScreenReaders: ViewProps = {
    accessible: true,
    accessibilityRole: 'adjustable',
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    onAccessibilityAction: ({ nativeEvent }) =>
      onStep(nativeEvent.actionName === 'increment' ? 1 : -1),
    'aria-label': name,
    'aria-disabled': disabled,
    'aria-valuemin': 0,
    'aria-valuemax': values.length - 1,
    'aria-valuenow': index,
    'aria-valuetext': values[index],
    tabIndex: 0,
    onBlur: onLeave,
  };
  const forKeys: object = {
    onKeyUp: onKey,
    onKeyDown: (event: KeyboardEvent) => {
      const by = stepByKey[event.key];
      if (!by) return;
      event.preventDefault();
      onKey?.();
      onStep(by);
    },
  };
  return { ...forScreenReaders, ...forKeys };
}
