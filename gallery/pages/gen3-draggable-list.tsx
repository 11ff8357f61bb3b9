/*
 * Holds the order of a draggable list of breaker cards and prints it above the list, so the
 * outcome of a drag can be read as keys. The list hands its new order to the state setter, which
 * feeds it back as data.
 */
import { useState } from 'react';
import { BreakerCard, TransformToCardHeight } from '@/gen3/components/BreakerCard';
import { DraggableList } from '@/gen3/components/DraggableList';
import { Box, Text } from '@/ui-kit';
import { sampleCircuits } from '../sampleCircuits';

/**
 * Each inner array holds indexes into sampleCircuits, and its length picks the card height: the
 * second breaker gets key 1, circuits 1 and 2, and the height for two.
 */
const breakers = [[0], [1, 2], [3], [4, 5, 6], [7], [8], [9]].map((circuits, place) => ({
  key: String(place),
  height: TransformToCardHeight[circuits.length] ?? 0,
  circuits: sampleCircuits.filter((_, index) => circuits.includes(index)),
}));

export default function DraggableListPage() {
  const [order, setOrder] = useState(breakers);
  return (
    <Box height={440} paddingTop={22}>
      <Text color="primaryText" marginHorizontal={22}>
        Order: {order.map(({ key }) => key).join(' ')}
      </Text>
      <DraggableList
        testID="breakers"
        data={order}
        gap={10}
        contentContainerStyle={{ paddingHorizontal: 22, paddingTop: 30 }}
        nameOf={({ circuits }) => circuits.map(({ circuitName }) => circuitName).join(', ')}
        renderItem={({ item }) => (
          <BreakerCard variant="move-down" circuitItemDetails={item.circuits} />
        )}
        onDragEnd={setOrder}
      />
    </Box>
  );
}
