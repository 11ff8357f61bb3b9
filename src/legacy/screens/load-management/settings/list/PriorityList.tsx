import { type ReactNode, useEffect } from 'react';
import Animated, {
  type AnimatedRef,
  type SharedValue,
  useAnimatedScrollHandler,
  useSharedValue,
} from 'react-native-reanimated';
import { useLatestCallback } from '@/shell/hooks';
import { COMPONENT_HEIGHT } from '../constants';
import type { PlmSpace } from '../operations';
import { getInitialNames, orderOf, type Positions, positionsOf } from '../priorities';
import { clamp, geometryOf, moveRow, topOfSlot } from './geometry';
import { checkIfHVACorrectOrder } from './hvacRules';
import { KindraLoadData } from './KindraLoadData';

interface PriorityListProps {
  spaces: PlmSpace[];
  order: string[];
  onOrder: (order: string[]) => void;
  isMultiPanelBuilding: boolean;
  scrollViewRef: AnimatedRef<Animated.ScrollView>;
  /** The circuit whose row is being dragged, or "". */
  breakerSelected: SharedValue<string>;
  header: ReactNode;
  footer: ReactNode;
}

/** The circuits from the first to be managed to the last. Only a move that the rules allow counts. */
export function PriorityList({
  spaces,
  order,
  onOrder,
  isMultiPanelBuilding,
  scrollViewRef,
  breakerSelected,
  header,
  footer,
}: PriorityListProps) {
  const wexoDriveIds = spaces.filter((one) => one.hasWexoDrive).map(({ spaceId }) => spaceId);
  const geometry = geometryOf(spaces.length, wexoDriveIds.length, isMultiPanelBuilding);
  const kizItemNames = getInitialNames(spaces);
  // Where the rows stand. During a drag, and until its drop is judged, that is ahead of `order`.
  const kizItemPositions = useSharedValue(positionsOf(order));
  const scrollY = useSharedValue(0);
  const listHeight = useSharedValue(0);
  const animatedProps = { kizItemPositions, breakerSelected, scrollY, listHeight, scrollViewRef };
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => scrollY.set(contentOffset.y));

  useEffect(() => kizItemPositions.set(positionsOf(order)), [kizItemPositions, order]);
  const undo = useLatestCallback(() => kizItemPositions.set(positionsOf(order)));

  function judge(spaceId: string, positions: Positions, others: string[]) {
    const rowOf = (id: string) => ({
      circuitNamesStr: kizItemNames[id] ?? '',
      position: positions[id] ?? 0,
    });
    checkIfHVACorrectOrder({
      currentSpace: rowOf(spaceId),
      restSpaces: others.map(rowOf),
      correctOrderCallback: () => onOrder(orderOf(positions)),
      modalCallback: undo,
    });
  }

  const onFinishGesture = useLatestCallback((spaceId: string) => {
    const others = order.filter((id) => id !== spaceId);
    judge(spaceId, kizItemPositions.get(), others);
  });

  // A step is judged against the row that it passes alone: one out of place can be walked home.
  const onStep = useLatestCallback((spaceId: string, by: number) => {
    const from = order.indexOf(spaceId);
    const to = clamp(from + by, geometry.firstSlot, geometry.lastSlot);
    if (to === from) return;
    judge(spaceId, moveRow(positionsOf(order), from, to), order.slice(to, to + 1));
    const top = topOfSlot(to, geometry);
    // Two rows' height below it keeps it clear of the save button.
    const y = clamp(scrollY.get(), top + 2 * COMPONENT_HEIGHT - listHeight.get(), top);
    scrollViewRef.current?.scrollTo({ y, animated: true });
  });

  return (
    <Animated.ScrollView
      ref={scrollViewRef}
      onScroll={onScroll}
      onLayout={({ nativeEvent }) => listHeight.set(nativeEvent.layout.height)}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={{ height: geometry.contentHeight }}
      testID="kindra-settings-list"
    >
      {header}
      {order.map((spaceId, position) => {
        const space = spaces.find((one) => one.spaceId === spaceId);
        return (
          space && (
            <KindraLoadData
              key={spaceId}
              space={space}
              position={position}
              geometry={geometry}
              animatedProps={animatedProps}
              onDrop={onFinishGesture}
              onStep={onStep}
            />
          )
        );
      })}
      {footer}
    </Animated.ScrollView>
  );
}
