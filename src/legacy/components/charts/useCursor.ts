import { useEffect, useEffectEvent, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { barAt, type Spacing } from './layout';

/** How a screen follows the cursor of its chart. */
export interface CursorListeners {
  /** Receives the index of the bar under the cursor, and 0 once it is let go. */
  externalIndexPointer?: SharedValue<number>;
  externalSetDeepView?: (isHeld: boolean) => void;
}

const HOLD_MS = 150;

/** A cursor that follows a held finger along the bars. React redraws only when it comes and goes. */
export function useCursor(
  spacing: Spacing,
  { enabled, externalIndexPointer, externalSetDeepView }: CursorListeners & { enabled: boolean },
) {
  const index = useSharedValue(0);
  const isShown = useSharedValue(false);
  const [isHeld, setHeld] = useState(false);

  const tell = (held: boolean) => {
    setHeld(held);
    externalSetDeepView?.(held);
  };
  const holdAt = (bar: number) => {
    'worklet';
    index.set(bar);
    externalIndexPointer?.set(bar);
    if (isShown.get()) return;
    isShown.set(true);
    scheduleOnRN(tell, true);
  };
  const follow = ({ x }: { x: number }) => {
    'worklet';
    holdAt(barAt(x, spacing));
  };
  const release = () => {
    'worklet';
    if (!isShown.get()) return;
    isShown.set(false);
    scheduleOnRN(tell, false);
  };

  // Waits until the screen knows that the cursor is gone: otherwise the screen's labels would show
  // the first bar for a moment.
  useEffect(() => {
    if (!isHeld) externalIndexPointer?.set(0);
  }, [isHeld, externalIndexPointer]);

  const leave = useEffectEvent(() => {
    if (isHeld) externalSetDeepView?.(false);
  });
  useEffect(() => () => leave(), []);

  const isEnabled = enabled && spacing.count > 0;
  const gesture = Gesture.Pan()
    .withTestId('chart-cursor')
    .enabled(isEnabled)
    .activateAfterLongPress(HOLD_MS)
    .shouldCancelWhenOutside(false)
    .onStart(follow)
    .onUpdate(follow)
    // `onEnd` also runs when the system cancels the gesture.
    .onEnd(release);

  return { spacing, gesture, index, isShown, isHeld, isEnabled, holdAt, release };
}

export type Cursor = ReturnType<typeof useCursor>;
