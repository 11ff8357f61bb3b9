import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { LayoutAnimationConfig } from 'react-native-reanimated';
import { lightHapticFeedback } from '@/gen3/state/utilities';
import { useTranslation } from '@/texts/gen3';
import { Pager, type PagerHandle } from '@/ui-kit';

const PADDING_HORIZONTAL = 23;
const BUCKETS_GAP = 10;
const SHIELD_TIME = 500;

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
  // Another item's arrow slides under the finger, and the second half of a double tap would move it.
  const [isShielded, setShielded] = useState(false);
  const shield = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(shield.current), []);

  useImperativeHandle(ref, () => ({
    snapToOtherBucket(index) {
      pager.current?.goToPage(index);
      setShielded(true);
      clearTimeout(shield.current);
      shield.current = setTimeout(() => setShielded(false), SHIELD_TIME);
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
        {isShielded && (
          <View style={StyleSheet.absoluteFill} onStartShouldSetResponder={() => true} />
        )}
      </View>
    </LayoutAnimationConfig>
  );
}

const styles = StyleSheet.create({
  row: { gap: BUCKETS_GAP, paddingHorizontal: PADDING_HORIZONTAL },
});
