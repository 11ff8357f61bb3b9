import { Fragment, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedRef } from 'react-native-reanimated';
import { haptics } from '@/platform/haptics';
import { useTranslation } from '@/texts/gen3';
import { moveTo, placeOf, type Slot, topOf } from '@/ui-kit/row-drag/places';
import { useListDrag } from '@/ui-kit/row-drag/useListDrag';
import { DraggableRow } from './DraggableRow';

const BOTTOM_SPACING = 20;
const SECTION_TITLE_HEIGHT = 24;

export type DraggableItem = { key: string; height: number };

/** `isStep`: the row was moved by one place, with an arrow key or a screen reader. */
export type Move<Item> = { moved: Item; isStep: boolean };

type Props<Item> = {
  testID: string;
  /** The rows in order. A drop lasts only if the owner passes the order from `onDragEnd` back here. */
  data: readonly Item[];
  /** Draws a row. The list lays an invisible handle over its right end. */
  renderItem: (row: { item: Item; index: number }) => ReactNode;
  /** The row's name, which a screen reader reads at the handle. */
  nameOf: (item: Item) => string;
  /** A row can't leave its section. The rows of a section follow each other in `data`. */
  sectionOf?: (item: Item) => string | undefined;
  renderSectionTitle?: (section: string) => ReactNode;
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
  sectionOf,
  renderSectionTitle,
  gap = 0,
  contentContainerStyle,
  onDragEnd,
}: Props<Item>) {
  const { t } = useTranslation();
  const scrollView = useAnimatedRef<Animated.ScrollView>();
  const slotOf = ({ key, height }: Item): Slot => ({ key, span: height + gap });
  const sections = data.map((item) => sectionOf?.(item));
  const titleAt = (place: number) =>
    sections[place] === sections[place - 1] ? undefined : sections[place];
  const slots = data.flatMap((item, place) => {
    const title = titleAt(place);
    return title === undefined
      ? slotOf(item)
      : [{ key: title, span: SECTION_TITLE_HEIGHT + gap, isFixed: true }, slotOf(item)];
  });
  const { drag, scrollProps, rowsProps, scrollAlong } = useListDrag({ scrollView, slots });

  const drop = (moved: Item, to?: number) => {
    if (to === undefined) return;
    const order = moveTo(slots, placeOf(slots, moved.key), to);
    const items = order.flatMap(({ key }) => data.filter((item) => item.key === key));
    onDragEnd(items, { moved, isStep: false });
  };

  const step = (moved: Item, by: number) => {
    const from = data.indexOf(moved);
    if (!data[from + by] || sections[from] !== sections[from + by]) return;
    const slot = placeOf(slots, moved.key);
    scrollAlong(slot, slot + by);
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
        {data.map((item, index) => {
          const title = titleAt(index);
          const first = sections.indexOf(sections[index]);
          return (
            <Fragment key={item.key}>
              {title !== undefined && (
                <View style={[styles.title, { top: topOf(slots, title) }]}>
                  {renderSectionTitle?.(title)}
                </View>
              )}
              <DraggableRow
                slot={slotOf(item)}
                height={item.height}
                firstTop={topOf(slots, item.key)}
                handleTestID={`${testID}-handle-${item.key}`}
                handleLabel={t('components:draggableList.handle', {
                  name: nameOf(item),
                  place: index - first + 1,
                  total: sections.lastIndexOf(sections[index]) - first + 1,
                })}
                drag={drag}
                onLift={() => haptics.selection()}
                onDrop={(to) => drop(item, to)}
                onStep={(by) => step(item, by)}
              >
                {renderItem({ item, index })}
              </DraggableRow>
            </Fragment>
          );
        })}
      </View>
    </Animated.ScrollView>
  );
}

const styles = StyleSheet.create({
  title: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: SECTION_TITLE_HEIGHT,
  },
});
