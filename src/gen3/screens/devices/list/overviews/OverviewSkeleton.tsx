/*
 * Holds the place of an overview while its data loads, using the same `Lines` and `Line` as the
 * real ones so that the spacing matches.
 */
import { SkeletonContainer } from '@/gen3/components/SkeletonContainer';
import { SkeletonItem } from '@/gen3/components/SkeletonItem';
import { Box, type BoxProps } from '@/ui-kit';
import { Line, Lines } from './Lines';

const Bar = ({ height, ...place }: BoxProps & { height: number }) => (
  <Box height={height} {...place}>
    <SkeletonItem height={height} borderRadius={20} />
  </Box>
);

/**
 * The three widths also serve as keys, so they must differ from one another.
 */
export const OverviewSkeleton = () => (
  <SkeletonContainer>
    <Lines>
      <Bar height={30} marginBottom={15} />
      {[211, 104, 144].map((width) => (
        <Line key={width}>
          <Bar height={20} width={width} flexShrink={1} />
          <Bar height={20} width={39} />
        </Line>
      ))}
    </Lines>
  </SkeletonContainer>
);
