import { type PropsWithChildren, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  FadeOut,
  LinearTransition,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { moveFocusTo } from '@/platform/focus';
import { useTranslation } from '@/texts/gen3';
import { AnimatedBox } from '@/ui-kit';
import {
  BUCKET_ITEM_ARROW_ICON_SIZE,
  BucketPositionControl,
  type MoveDirection,
} from './BucketPositionControl';

export type BucketPosition = 'left' | 'center' | 'right';

const FADE = { duration: 500, easing: Easing.ease };
const FADE_OUT = FadeOut.duration(FADE.duration).easing(FADE.easing);
const LAYOUT_TRANSITION_DURATION = 700;
const closeRanks = LinearTransition.duration(LAYOUT_TRANSITION_DURATION);

type Props = PropsWithChildren<{
  testID: string;
  bucketId: string;
  bucketPosition: BucketPosition;
  /** The names of the item and of the buckets, for screen readers. */
  name: string;
  bucketTitles: Record<BucketPosition, string>;
  isDisabled?: boolean;
  /** For the item moved last: the arrow that was pressed is gone, so the item takes the focus from it. */
  takesFocus?: boolean;
  onPress: (bucketId: string, direction: MoveDirection) => void;
}>;

export function BucketItem({
  testID,
  bucketId,
  bucketPosition,
  name,
  bucketTitles,
  isDisabled = false,
  takesFocus = false,
  onPress,
  children,
}: Props) {
  const { t } = useTranslation();
  const content = useRef<View>(null);
  useEffect(() => {
    if (takesFocus) moveFocusTo(content.current, { reveals: true });
  }, [takesFocus]);

  // Not as `entering`: a browser would hide the item at first, and what is hidden takes no focus.
  const opacity = useSharedValue(0);
  useEffect(() => opacity.set(withTiming(1, FADE)), [opacity]);
  const fadingIn = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  const arrow = (move: MoveDirection) =>
    !isDisabled &&
    bucketPosition !== move && (
      <BucketPositionControl
        testID={testID}
        label={t('components:buckets.move', {
          name,
          bucket: bucketTitles[bucketPosition === 'center' ? move : 'center'],
        })}
        bucketId={bucketId}
        move={move}
        onPress={onPress}
      />
    );

  return (
    <Animated.View layout={closeRanks} exiting={FADE_OUT}>
      <AnimatedBox
        testID={testID}
        flexDirection="row"
        alignItems="center"
        paddingHorizontal={10}
        paddingVertical={15}
        borderWidth={1}
        borderRadius={10}
        borderColor="neutral.800"
        backgroundColor="neutral.900"
        style={fadingIn}
      >
        {arrow('left')}
        <View
          ref={content}
          accessible
          role="group"
          tabIndex={-1}
          aria-label={t(`components:buckets.${isDisabled ? 'fixedItem' : 'item'}`, {
            name,
            bucket: bucketTitles[bucketPosition],
          })}
          style={[styles.content, isDisabled && bucketPosition === 'right' && styles.indented]}
        >
          {children}
        </View>
        {arrow('right')}
      </AnimatedBox>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, gap: 5, borderRadius: 4 },
  // Aligns a fixed item with those that have an arrow on the left.
  indented: { paddingStart: BUCKET_ITEM_ARROW_ICON_SIZE },
});
