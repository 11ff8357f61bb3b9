import type { DimensionValue } from 'react-native';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';

/** Stands for a line of text that is still loading. */
export const Bar = ({ width }: { width: DimensionValue }) => (
  <Skeleton width={width} height={8} borderRadius={4} testID="kindra-event-placeholder" />
);
