import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedRef } from 'react-native-reanimated';
import { haptics } from '@/platform/haptics';
import { useTranslation } from '@/texts/gen3';
import { moveTo, topOf } from '@/ui-kit/row-drag/places';
import { useListDrag } from '@/ui-kit/row-drag/useListDrag';
import { DraggableRow } from './DraggableRow';

const BOTTOM_SPACING = 20;

export type DraggableItem = { key: string; height: number };

/** `isStep`: by one place, with an arrow key or a screen reader. */
export type Move<Item> = { moved: Item; isStep: boolean };

type Props<Item> = {
  testID: string;
  /** The order on show: a dropped one stays only if it comes back here. */
  data: readonly Item[];
  /** A row has its handle at its right end. */
  renderItem: (row: { item: Item; index: number }) => ReactNode;
  /** What a screen reader calls the row at its handle. */
  nameOf: (item: Item) => string;
  gap?: number;
  contentContainerStyle?: StyleProp<ViewStyle>;
  onDragEnd: (items: Item[], move: Move<Item>) => void;
};

/** A scrolling list whose rows are put in order by dragging, by the arrow keys or by a screen reader. */
export function DraggableList<Item extends DraggableItem>({
  testID,
  data,
  renderItem,
  nameOf,
  gap = 0,
  contentContainerStyle,
  onDragEnd,
}: Props<Item>) {
  const { t } = useTranslation();
  const scrollView = useAnimatedRef<Animated.ScrollView>();
  const slotOf = ({ key, height }: Item) => ({ key, span: height + gap });
  const slots = data.map(slotOf);
  const { drag, scrollProps, rowsProps, scrollAlong } = useListDrag({ scrollView, slots });

  const drop = (moved: Item, to?: number) => {
    if (to === undefined) return;
    onDragEnd(moveTo(data, data.indexOf(moved), to), { moved, isStep: false });
  };

  const step = (moved: Item, by: number) => {
    const from = data.indexOf(moved);
    if (!data[from + by]) return;
    scrollAlong(from, from + by);
    onDragEnd(moveTo(data, from, from + by), { moved, isStep: true });
  };

  return (
    <Animated.ScrollView
      {...scrollProps}
      ref={scrollView}
      testID={testID}
      bounces={false}
      style={{ flex: 1 }}
      contentContainerStyle={[{ paddingBottom: BOTTOM_SPACING }, contentContainerStyle]}
    >
      <View {...rowsProps}>
        {data.map((item, index) => (
          <DraggableRow
            key={item.key}
            slot={slotOf(item)}
            height={item.height}
            firstTop={topOf(slots, item.key)}
            handleTestID={`${testID}-handle-${item.key}`}
            handleLabel={t('components:draggableList.handle', {
              name: nameOf(item),
              place: index + 1,
              total: data.length,
            })}
            drag={drag}
            onLift={() => haptics.selection()}
            onDrop={(to) => drop(item, to)}
            onStep={(by) => step(item, by)}
          >
            {renderItem({ item, index })}
          </DraggableRow>
        ))}
      </View>
    </Animated.ScrollView>
  );
}
