/*
 * Shows a titled group of breaker cards, each of which can lead to the details of its breaker.
 */
import { BreakerCard } from '@/gen3/components/BreakerCard';
import { openBreakerDetails } from '@/gen3/navigation/openBreakerDetails';
import { convertToKebabCase } from '@/gen3/state/utilities';
import { Box, Text } from '@/ui-kit';
import type { BreakerEntry } from './shares';

type Props = { sectionTitle: string; breakerCardList: BreakerEntry[] };

/**
 * An empty list yields false, which React renders as nothing, so no heading stands without cards.
 */
export const BreakerCardsSection = ({ sectionTitle, breakerCardList }: Props) =>
  breakerCardList.length > 0 && (
    <Box gap={10}>
      <Text
        testID="breaker-card-section-title"
        role="heading"
        variant="finePrint"
        color="neutral.500"
        letterSpacing={1}
      >
        {sectionTitle}
      </Text>
      {breakerCardList.map(({ key, ...entry }) => (
        <Card key={key} {...entry} />
      ))}
    </Box>
  );

/**
 * React keeps the key to itself and does not pass it on as a prop, hence its absence from the
 * type. A card without a tab number gets no press handler, as there would be no breaker to open.
 */
const Card = ({ testId, panelId, tabNumber, ...entry }: Omit<BreakerEntry, 'key'>) => (
  <BreakerCard
    testId={`energy-consumption-breaker-cards-section-${convertToKebabCase(testId)}`}
    circuitItemDetails={entry.circuitItemDetails}
    powerValue={entry.powerValue}
    powerPercentage={entry.powerPercentage}
    breakerCardColor={entry.breakerCardColor}
    percentageColor={entry.percentageColor}
    onPress={tabNumber ? () => openBreakerDetails(tabNumber, panelId) : undefined}
  />
);
