import type { PropsWithChildren } from 'react';
import { type AccessibilityActionEvent, Platform, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector, PointerType } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { useTranslation } from '@/texts/gen3';
import type { ListDrag } from '@/ui-kit/row-drag/useListDrag';
import { type Row, useRowDrag } from '@/ui-kit/row-drag/useRowDrag';

const LONG_PRESS = 250;
const STEPS: Partial<Record<string, number>> = {
  ArrowUp: -1,
  ArrowDown: 1,
  moveUp: -1,
  moveDown: 1,
};

type Props = PropsWithChildren<Row> & {
  height: number;
  handleTestID: string;
  handleLabel: string;
  drag: ListDrag;
  /** Moves the row by this many places, for an arrow key or a screen reader. */
  onStep: (step: number) => void;
};

/**
 * The right end lifts the row at once. On a phone the rest does after a long press, so that the
 * list can scroll.
 */
export function DraggableRow({
  height,
  handleTestID,
  handleLabel,
  drag,
  onStep,
  children,
  ...row
}: Props) {
  const { t } = useTranslation();
  const { dragging, rowStyle } = useRowDrag(drag, { ...row, heldScale: 1.03 });

  // In a browser a finger always scrolls, even after a long press. A mouse doesn't, so it may drag.
  const anywhere =
    Platform.OS === 'web'
      ? Gesture.Pan()
          .minDistance(4)
          .onTouchesDown(({ pointerType }, gesture) => {
            if (pointerType === PointerType.TOUCH) gesture.fail();
          })
      : Gesture.Pan().activateAfterLongPress(LONG_PRESS);

  const step = (name: string) => {
    const by = STEPS[name];
    if (by) onStep(by);
    return Boolean(by);
  };
  const steering = Platform.select({
    web: {
      onKeyDown: (event: KeyboardEvent) => step(event.key) && event.preventDefault(),
    } as object,
    default: {
      accessibilityActions: (['moveUp', 'moveDown'] as const).map((name) => ({
        name,
        label: t(`components:draggableList.${name}`),
      })),
      onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
        step(nativeEvent.actionName),
    },
  });

  return (
    <Animated.View style={[rowStyle, { height }]}>
      <GestureDetector gesture={dragging(anywhere)} touchAction="pan-y">
        <View collapsable={false}>{children}</View>
      </GestureDetector>
      <GestureDetector gesture={dragging(Gesture.Pan().minDistance(1).withTestId(handleTestID))}>
        <View
          testID={handleTestID}
          accessible
          focusable
          role="button"
          aria-label={handleLabel}
          collapsable={false}
          style={styles.handle}
          {...steering}
        />
      </GestureDetector>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  handle: { position: 'absolute', top: 0, bottom: 0, right: 0, width: 64, borderRadius: 10 },
});
