import { Box } from '@/ui-kit';
import { SkeletonContainer } from './SkeletonContainer';
import { SkeletonItem } from './SkeletonItem';

type Props = {
  testId?: string;
  numberOfCards?: number;
  cardHeight?: number;
  cardsRowGap?: number;
  cardsBorderRadius?: number;
  paddingHorizontal?: number;
  paddingVertical?: number;
};

export const CardsSkeleton = ({
  testId,
  numberOfCards = 3,
  cardHeight = 80,
  cardsRowGap = 10,
  cardsBorderRadius = 20,
  ...padding
}: Props) => (
  <SkeletonContainer>
    <Box testID={testId} flexGrow={1} gap={cardsRowGap} {...padding}>
      {Array.from({ length: numberOfCards }, (_, place) => place).map((place) => (
        <SkeletonItem key={place} flex={0} height={cardHeight} borderRadius={cardsBorderRadius} />
      ))}
    </Box>
  </SkeletonContainer>
);
