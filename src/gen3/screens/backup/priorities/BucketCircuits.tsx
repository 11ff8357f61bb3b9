import { Box, Icon, Text } from '@/ui-kit';
import type { BatteryBucketItem } from './bucketsData';

type Props = Pick<BatteryBucketItem, 'circuits'> & { isGreyed?: boolean };

export const BucketCircuits = ({ circuits, isGreyed }: Props) =>
  circuits.map(({ name, icon }, position) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: circuits keep their places, and may share a name.
    <Box key={position} flexDirection="row" alignItems="center" gap={10} paddingHorizontal={10}>
      <Icon name={icon} size={24} color={isGreyed ? 'neutral.750' : 'neutral.150'} />
      <Text
        variant="primaryContentText"
        // The icon's grey would be too dark to read.
        color={isGreyed ? 'neutral.500' : 'primaryText'}
        numberOfLines={1}
        flex={1}
      >
        {name}
      </Text>
    </Box>
  ));
