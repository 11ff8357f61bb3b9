/*
 * Shows loading placeholders as a stack of cards, a small tag and a hand-built panel. The first
 * two use CardsSkeleton, by default and at a set size, while the panel arranges single items
 * inside one SkeletonContainer.
 */
import { CardsSkeleton } from '@/gen3/components/CardsSkeleton';
import { SkeletonContainer } from '@/gen3/components/SkeletonContainer';
import { SkeletonItem } from '@/gen3/components/SkeletonItem';
import { OnPhone } from '@/gen3/state/testing';
import { Box } from '@/ui-kit';
import { State, States } from '../States';

/**
 * The panel's top bar has flex 0 and a height of 50, whereas the six items below set neither and
 * share their rows in pairs.
 */
export default function SkeletonsPage() {
  return (
    <OnPhone>
      <States>
        <State name="cards">
          <CardsSkeleton />
        </State>
        <State name="a tag">
          <Box width={90}>
            <CardsSkeleton numberOfCards={1} cardHeight={24} />
          </Box>
        </State>
        <State name="a panel">
          <SkeletonContainer>
            <Box gap={10}>
              <SkeletonItem flex={0} height={50} />
              {['upper', 'middle', 'lower'].map((row) => (
                <Box key={row} flexDirection="row" gap={10}>
                  <SkeletonItem />
                  <SkeletonItem />
                </Box>
              ))}
            </Box>
          </SkeletonContainer>
        </State>
      </States>
    </OnPhone>
  );
}
