/*
 * Shows the columns of PriorityArray as pages of a horizontal pager and fills them with draggable
 * cards. The board's store says which cards stand in which column and in what order, while scroll
 * offsets and zoom travel as shared values from the animation context, so a scroll or a zoom needs
 * no React render. The context also holds the refs of the scroll views, through which code outside
 * can move them.
 */
import type { PropsWithChildren } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  useAnimatedScrollHandler,
  useAnimatedStyle,
  withTiming,
} from 'react-native-reanimated';
import { useShallow } from 'zustand/react/shallow';
import type { SpaceOffGridPriority } from '@/store/enums';
import { i18n } from '@/texts/legacy';
import { Pager } from '@/ui-kit';
import { useAnimationContext, useBoard } from '../animationContext';
import { BucketData, PriorityArray } from '../bucketData';
import { DraggableSpace } from '../cards/DraggableSpace';
import { COLUMN_INSET, COLUMN_PITCH, utilsObject } from '../layout';
import { cardsOf, columnToIndex } from '../positions';
import type { Charge } from '../scenario/charge';
import { ON_HEIGHT_ANIMATION_DURATION } from '../timing';
import { Bucket } from './Bucket';
import { ownLayer } from './ownLayer';

/**
 * Slightly more than the 95 from one slot to the next in the layout (85 for the card, 10 for its
 * margin). Four cards get 400, while the fourth ends at 3 * 95 + 85 = 370.
 */
const HEIGHT_PER_CARD = 100;

export function Buckets({ selectedCharge }: { selectedCharge: Charge }) {
  const { horizontalScrollViewRef, horizontalScrollPosition } = useAnimationContext();
  // Swiping between columns is off while a card floats, so the user can't pull the pager away from
  // the column that the card is carried to.
  const isCardFloating = useBoard((state) => state.modalVisible);
  return (
    <Pager
      ref={horizontalScrollViewRef}
      name={i18n.t('screens.BackupPriorities.title')}
      pageWidth={COLUMN_PITCH}
      scrollX={horizontalScrollPosition}
      scrollEnabled={!isCardFloating}
      style={styles.fill}
      testID="bucket-carousel"
    >
      {PriorityArray.map((column) => (
        <Column key={column} column={column} selectedCharge={selectedCharge} />
      ))}
    </Pager>
  );
}

interface ColumnProps {
  column: SpaceOffGridPriority;
  selectedCharge: Charge;
}

const Column = ({ column, selectedCharge }: ColumnProps) => (
  <Zoomed page={columnToIndex[column]}>
    <Bucket {...BucketData[column]}>
      <Cards column={column} selectedCharge={selectedCharge} />
    </Bucket>
  </Zoomed>
);

/** The columns shrink as one row, towards the middle of the screen. */
function Zoomed({ page, children }: PropsWithChildren<{ page: number }>) {
  const { scaleAnimatedValue, horizontalScrollPosition } = useAnimationContext();
  // Scaling alone would shrink a column around its own middle and leave wide gaps. The shift
  // closes them: at scale 0.8, with page 0 in view, page 1 has toMiddle = -COLUMN_PITCH and moves
  // by -0.2 pitches, so its middle is 0.8 pitches away. The page in view has toMiddle 0 and stays
  // put, and at scale 1 nothing moves. The translation stands before the scale in the list, so it
  // isn't scaled itself.
  const zoom = useAnimatedStyle(() => {
    const scale = scaleAnimatedValue.get();
    const toMiddle = horizontalScrollPosition.get() - page * COLUMN_PITCH;
    return { transform: [{ translateX: toMiddle * (1 - scale) }, { scale }] };
  });
  return <Animated.View style={[styles.fill, ownLayer, zoom]}>{children}</Animated.View>;
}

function Cards({ column, selectedCharge }: ColumnProps) {
  const { verticalScrollViewRef, verticalScrollPosition } = useAnimationContext().columns[column];
  // cardsOf builds a new array on every call, which a plain selector would report as a change each
  // time. The shallow comparison lets the column render again only when its ids or their order
  // differ.
  const spaceIds = useBoard(useShallow((state) => cardsOf(state.spacesPosition, column)));
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) =>
    verticalScrollPosition.set(contentOffset.y),
  );
  // The cards place themselves, so this only says how far the column scrolls.
  const height = HEIGHT_PER_CARD * spaceIds.length;
  // The height glides to its new value when a card comes or goes: from four cards to three, it
  // runs from 400 to 300 instead of jumping.
  const room = useAnimatedStyle(() => ({
    height: withTiming(height, { duration: ON_HEIGHT_ANIMATION_DURATION }),
  }));
  return (
    <Animated.ScrollView
      ref={verticalScrollViewRef as never}
      onScroll={onScroll}
      // At a slower rate a browser may skip the last scroll event, and the floating card would then
      // start beside the tapped card.
      scrollEventThrottle={1}
      bounces={false}
      overScrollMode="never"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.content}
    >
      <Animated.View style={[styles.cards, room]}>
        {spaceIds.map((spaceId, index) => (
          <DraggableSpace
            key={spaceId}
            spaceId={spaceId}
            column={column}
            index={index}
            selectedCharge={selectedCharge}
          />
        ))}
      </Animated.View>
    </Animated.ScrollView>
  );
}

/**
 * The minimum height of 3.5 * 85 = 297.5 holds for a column without cards, too. The padding is the
 * inset that FIRST_SLOT_Y counts on.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: {
    alignItems: 'center',
    minHeight: 3.5 * utilsObject.circuitCardHeight,
    padding: COLUMN_INSET,
  },
  cards: { width: utilsObject.circuitCardWidth },
});
