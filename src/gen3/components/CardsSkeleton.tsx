import { useLossToTell } from '@/gen3/state/useConnectionLoss';
import { Box } from '@/ui-kit';
import { PanelOffline } from './PanelOffline';
import { SkeletonContainer } from './SkeletonContainer';
import { SkeletonItem } from './SkeletonItem';

type Props = {
  testId?: string;
  /** The panel whose cards are loading, unless they are the whole home's. */
  panelId?: string;
  /** Whether the service holds the cards' data, so that they load even if the home has no internet. */
  isKeptInCloud?: boolean;
  numberOfCards?: number;
  cardHeight?: number;
  cardsRowGap?: number;
  cardsBorderRadius?: number;
  paddingHorizontal?: number;
  paddingVertical?: number;
};

/** Stands for cards that are loading, or says why none come. */
export function CardsSkeleton({
  testId,
  panelId,
  isKeptInCloud = false,
  numberOfCards = 3,
  cardHeight = 80,
  cardsRowGap = 10,
  cardsBorderRadius = 20,
  ...padding
}: Props) {
  const loss = useLossToTell(panelId);
  if (loss && !(isKeptInCloud && loss === 'home')) return <PanelOffline panelId={panelId} />;
  return (
    <SkeletonContainer>
      <Box testID={testId} flexGrow={1} gap={cardsRowGap} {...padding}>
        {Array.from({ length: numberOfCards }, (_, place) => place).map((place) => (
          <SkeletonItem key={place} flex={0} height={cardHeight} borderRadius={cardsBorderRadius} />
        ))}
      </Box>
    </SkeletonContainer>
  );
}
