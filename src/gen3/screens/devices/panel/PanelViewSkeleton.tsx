/*
 * Stands in for the panel's map while it loads, with the real tiles' height, gaps and side
 * margins, so that little shifts when the breakers arrive.
 */
import { SkeletonContainer } from '@/gen3/components/SkeletonContainer';
import { SkeletonItem } from '@/gen3/components/SkeletonItem';
import { Box } from '@/ui-kit';
import { BREAKER_MARGIN_BOTTOM, ONE_POLE_BREAKER_HEIGHT, TAB_NUMBER_WIDTH } from './Tile';

/**
 * Eleven rows of two tiles, numbered from 0 for their keys.
 */
const ROWS = Array.from({ length: 11 }, (_, row) => row);

export const PanelViewSkeleton = () => (
  <SkeletonContainer>
    <Box padding={TAB_NUMBER_WIDTH} gap={BREAKER_MARGIN_BOTTOM}>
      <SkeletonItem flex={0} height={50} />
      {ROWS.map((row) => (
        <Box key={row} flexDirection="row" gap={BREAKER_MARGIN_BOTTOM}>
          <SkeletonItem height={ONE_POLE_BREAKER_HEIGHT} />
          <SkeletonItem height={ONE_POLE_BREAKER_HEIGHT} />
        </Box>
      ))}
    </Box>
  </SkeletonContainer>
);
