/*
 * Lets breakers be moved between three buckets in a snapping carousel. The list in state is the
 * single record of which breaker sits where: each bucket draws the entries whose number equals its
 * index. A press on an item calls move, which rewrites that entry and then asks the carousel,
 * through its ref, to follow. The bucket in view flows the other way, from the carousel's snap
 * callback to the line of text.
 */
import { useRef, useState } from 'react';
import { Bucket } from '@/gen3/screens/backup/buckets/Bucket';
import {
  BucketCarousel,
  type BucketCarouselHandle,
} from '@/gen3/screens/backup/buckets/BucketCarousel';
import { BucketItem } from '@/gen3/screens/backup/buckets/BucketItem';
import type { MoveDirection } from '@/gen3/screens/backup/buckets/BucketPositionControl';
import { BucketCircuits } from '@/gen3/screens/backup/priorities/BucketCircuits';
import { Box, Text } from '@/ui-kit';

const titles = { left: 'Always', center: 'For a while', right: 'Never' };

/**
 * The order matters, since a breaker's bucket number is an index into this array; "as const" keeps
 * the positions literal so that they can index titles.
 */
const buckets = [
  { position: 'left', bg: 'mint.400', description: 'Until the battery is empty' },
  { position: 'center', bg: 'blue.400', description: 'Until the battery is half empty' },
  { position: 'right', bg: 'neutral.000', description: '' },
] as const;

const breakers = [
  { bucket: 0, names: ['Refrigerator'] },
  { bucket: 0, names: ['Kitchen', 'Pantry'] },
  { bucket: 0, names: ['Smoke detectors'], isFixed: true },
  { bucket: 1, names: ['The outlets along the north wall of the basement'] },
  { bucket: 1, names: ['Washer', 'Dryer', 'Basement lights'] },
  { bucket: 2, names: ['Oven'] },
  { bucket: 2, names: ['Sauna'], isFixed: true },
].map((breaker, id) => ({ ...breaker, id: String(id) }));

export default function BucketCarouselPage() {
  const carousel = useRef<BucketCarouselHandle>(null);
  const [items, setItems] = useState(breakers);
  const [inView, setInView] = useState(0);

  // The direction must lead to one of the three buckets, because an entry whose number matches no
  // index is drawn nowhere.
  function move(id: string, direction: MoveDirection) {
    const item = items.find((one) => one.id === id);
    if (!item) return;
    const bucket = item.bucket + (direction === 'left' ? -1 : 1);
    // The moved entry goes last, so it lands at the end of its new bucket: Refrigerator sent right
    // from bucket 0 follows the washer's group in bucket 1.
    setItems([...items.filter((one) => one !== item), { ...item, bucket }]);
    carousel.current?.snapToOtherBucket(bucket);
  }

  return (
    <Box paddingVertical={22} gap={22}>
      <Text color="primaryText" marginHorizontal={22}>
        In view: bucket {inView + 1}
      </Text>
      <BucketCarousel ref={carousel} testID="buckets" onSnapToItem={setInView}>
        {buckets.map(({ position, bg, description }, index) => (
          <Bucket key={position} title={titles[position]} description={description} bg={bg}>
            {items
              .filter(({ bucket }) => bucket === index)
              .map(({ id, names, isFixed }) => (
                <BucketItem
                  key={id}
                  testID={`bucket-item-${id}`}
                  bucketId={id}
                  bucketPosition={position}
                  name={names.join(', ')}
                  bucketTitles={titles}
                  isDisabled={isFixed}
                  onPress={move}
                >
                  <BucketCircuits
                    circuits={names.map((name) => ({ name, icon: 'energy' }))}
                    isGreyed={isFixed}
                  />
                </BucketItem>
              ))}
          </Bucket>
        ))}
      </BucketCarousel>
    </Box>
  );
}
