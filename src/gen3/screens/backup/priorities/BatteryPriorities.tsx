/*
 * Lays out the battery priorities screen: header, a carousel with one slide per bucket, and a note
 * on the slide in view. The hook supplies the buckets, their texts and the press handler, while
 * this component keeps just the index of the visible slide. A press on an item goes to the
 * handler, and the changed buckets come back through the hook.
 */
import { useState } from 'react';
import { ByPanel } from '@/gen3/components/ByPanel';
import { ScrollableScreen } from '@/ui-kit/containers';
import { Bucket } from '../buckets/Bucket';
import { BucketCarousel } from '../buckets/BucketCarousel';
import { BucketItem } from '../buckets/BucketItem';
import { BatteryBucketDescription } from './BatteryBucketDescription';
import { BatteryPrioritiesHeader } from './BatteryPrioritiesHeader';
import { BucketCircuits } from './BucketCircuits';
import { BUCKETS } from './bucketsData';
import { useInitialBatteryPriorityData } from './useInitialBatteryPriorityData';

export function BatteryPriorities() {
  // bucketRef has to reach the carousel, and lastMovedId marks the item that takes the focus once
  // it is drawn in its new bucket.
  const { bucketsData, bucketsMetaData, bucketRef, lastMovedId, handleBucketItemPress } =
    useInitialBatteryPriorityData();
  // An index into BUCKETS. It starts at 0, the available bucket, and follows the carousel as it
  // snaps.
  const [activeBucket, setActiveBucket] = useState(0);
  // Keyed by side, so the sides here must agree with the position given to each bucket in
  // useGetBucketsMetaData.
  const bucketTitles = {
    left: bucketsMetaData.available.title,
    center: bucketsMetaData.partiallyAvailable.title,
    right: bucketsMetaData.unavailable.title,
  };

  return (
    <ScrollableScreen testID="battery-priorities">
      <BatteryPrioritiesHeader />
      <BucketCarousel
        ref={bucketRef}
        testID="battery-priorities-bucket-carousel"
        onSnapToItem={setActiveBucket}
      >
        {BUCKETS.map((bucket) => (
          <Bucket key={bucket} testID={`bucket-${bucket}`} {...bucketsMetaData[bucket]}>
            <ByPanel items={bucketsData[bucket]}>
              {({ bucketId, switchLoadInstanceId, isApplicableForShedding, circuits }) => (
                <BucketItem
                  key={bucketId}
                  testID={`bucket-item-${switchLoadInstanceId}`}
                  bucketId={bucketId}
                  bucketPosition={bucketsMetaData[bucket].position}
                  name={circuits.map(({ name }) => name).join(', ')}
                  bucketTitles={bucketTitles}
                  isDisabled={!isApplicableForShedding}
                  takesFocus={bucketId === lastMovedId}
                  onPress={handleBucketItemPress}
                >
                  <BucketCircuits circuits={circuits} isGreyed={!isApplicableForShedding} />
                </BucketItem>
              )}
            </ByPanel>
          </Bucket>
        ))}
      </BucketCarousel>
      <BatteryBucketDescription activeBucket={activeBucket} />
    </ScrollableScreen>
  );
}
