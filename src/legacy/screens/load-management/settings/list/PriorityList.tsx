import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import Animated, { type AnimatedRef } from 'react-native-reanimated';
import { useLatestCallback } from '@/shell/hooks';
import { moveTo } from '@/ui-kit/row-drag/places';
import { useListDrag } from '@/ui-kit/row-drag/useListDrag';
import { COMPONENT_HEIGHT } from '../constants';
import { getInitialNames } from '../priorities';
import type { PlmSpace } from '../requests';
import { checkIfHVACorrectOrder } from './hvacRules';
import { KindraLoadData } from './KindraLoadData';

interface PriorityListProps {
  spaces: PlmSpace[];
  order: string[];
  onOrder: (order: string[]) => void;
  scrollViewRef: AnimatedRef<Animated.ScrollView>;
  header: ReactNode;
  footer: ReactNode;
  /** Lies over the list, and gets out of the way of a dragged row. */
  floating: ReactNode;
}

/** The circuits in the order in which they are limited. A move that breaks the HVAC rules is undone. */
export function PriorityList({
  spaces,
  order,
  onOrder,
  scrollViewRef,
  header,
  footer,
  floating,
}: PriorityListProps) {
  const chargers = spaces.filter((one) => one.hasWexoDrive).length;
  const kizItemNames = getInitialNames(spaces);
  // A refused order stays visible until the user closes the alert that says what is wrong with it.
  const [droppedOrder, setDroppedOrder] = useState<string[]>();
  const { drag, isDragging, scrollProps, rowsProps, scrollAlong } = useListDrag({
    scrollView: scrollViewRef,
    slots: (droppedOrder ?? order).map((key, place) => ({
      key,
      span: COMPONENT_HEIGHT,
      isFixed: place < chargers,
    })),
  });

  function judge(spaceId: string, to: number, others: string[]) {
    const moved = moveTo(order, order.indexOf(spaceId), to);
    const rowOf = (id: string) => ({
      circuitNamesStr: kizItemNames[id] ?? '',
      position: moved.indexOf(id),
    });
    setDroppedOrder(moved);
    checkIfHVACorrectOrder({
      currentSpace: rowOf(spaceId),
      restSpaces: others.map(rowOf),
      correctOrderCallback: () => {
        setDroppedOrder(undefined);
        onOrder(moved);
      },
      modalCallback: () => setDroppedOrder(undefined),
    });
  }

  const onFinishGesture = useLatestCallback((spaceId: string, to?: number) => {
    const others = order.filter((id) => id !== spaceId);
    if (to !== undefined && order[to] !== spaceId) judge(spaceId, to, others);
  });

  // A step is checked only against the row that it passes, so a misplaced circuit can move back.
  const onStep = useLatestCallback((spaceId: string, by: number) => {
    const from = order.indexOf(spaceId);
    const to = Math.max(chargers, Math.min(from + by, order.length - 1));
    if (to === from) return;
    judge(spaceId, to, order.slice(to, to + 1));
    scrollAlong(from, to);
  });

  return (
    <>
      <Animated.ScrollView
        {...scrollProps}
        ref={scrollViewRef}
        showsVerticalScrollIndicator={false}
        testID="kindra-settings-list"
      >
        {header}
        <View {...rowsProps}>
          {order.map((spaceId, position) => {
            const space = spaces.find((one) => one.spaceId === spaceId);
            return (
              space && (
                <KindraLoadData
                  key={spaceId}
                  space={space}
                  position={position}
                  count={order.length}
                  drag={drag}
                  onDrop={onFinishGesture}
                  onStep={onStep}
                />
              )
            );
          })}
        </View>
        {footer}
      </Animated.ScrollView>
      {!isDragging && floating}
    </>
  );
}
