import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { LayoutAnimationConfig } from 'react-native-reanimated';
import { lightHapticFeedback } from '@/gen3/state/utilities';
import { useTranslation } from '@/texts/gen3';
import { Pager, type PagerHandle, PressShield } from '@/ui-kit';

const PADDING_HORIZONTAL = 23;
const BUCKETS_GAP = 10;

export interface BucketCarouselHandle {
  snapToOtherBucket: (index: number) => void;
}

interface Props {
  ref?: Ref<BucketCarouselHandle>;
  /** The three buckets, from the left. */
  children: ReactNode;
  onSnapToItem?: (index: number) => void;
  testID?: string;
}

/** One bucket in view at a time, with the edges of its neighbours. */
export function BucketCarousel({ ref, children, onSnapToItem, testID }: Props) {
  const { t } = useTranslation();
  const pager = useRef<PagerHandle>(null);
  // After each move another item's arrow slides under the finger. The shield below keeps the second
  // half of a double tap from moving that item too.
  const [snaps, setSnaps] = useState(0);

  useImperativeHandle(ref, () => ({
    snapToOtherBucket(index) {
      pager.current?.goToPage(index);
      setSnaps((count) => count + 1);
    },
  }));

  const bucketWidth = useWindowDimensions().width - 2 * PADDING_HORIZONTAL;
  const lead = PADDING_HORIZONTAL - BUCKETS_GAP;

  return (
    // Items fade out when they leave a bucket, not when the screen is left.
    <LayoutAnimationConfig skipExiting>
      <View>
        <Pager
          ref={pager}
          testID={testID}
          name={t('components:buckets.name')}
          pageWidth={bucketWidth}
          offsets={[0, bucketWidth + lead, 2 * bucketWidth + lead]}
          contentContainerStyle={styles.row}
          onMoveStart={lightHapticFeedback}
          onRest={onSnapToItem}
        >
          {children}
        </Pager>
        <PressShield state={snaps} />
      </View>
    </LayoutAnimationConfig>
  );
}

const styles = StyleSheet.create({
  row: { gap: BUCKETS_GAP, paddingHorizontal: PADDING_HORIZONTAL },
});
