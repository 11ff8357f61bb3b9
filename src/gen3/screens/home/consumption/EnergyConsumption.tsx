/*
 * Shows what the home consumes as a chart with two lists of breaker cards, or as placeholder cards
 * while the figures aren't live. The outer component only chooses between the two and remembers a
 * height. The inner one is mounted only while figures are live: it takes the ranked breakers from
 * the hook, has getShares turn them into slices and cards, and hands these to the chart and the
 * card sections. The height has to be kept in the outer component, because the inner one is gone
 * when the placeholder needs it.
 */
import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { CardsSkeleton } from '@/gen3/components/CardsSkeleton';
import { HomePageHeader } from '@/gen3/components/HomePageHeader';
import { UnheardPanel } from '@/gen3/components/UnheardPanel';
import { openBreakerDetails } from '@/gen3/navigation/openBreakerDetails';
import { useAreFiguresLive } from '@/gen3/state/useConnectionLoss';
import { usePresentPanelIds } from '@/gen3/state/useHeardPanels';
import { goBack } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { Box, HeaderElement } from '@/ui-kit';
import { ScrollableScreen } from '@/ui-kit/containers';
import { BreakerCardsSection } from './BreakerCardsSection';
import { PieChart } from './pie-chart/PieChart';
import { getShares } from './shares';
import { useCircuitBreakersWithLivePower } from './useCircuitBreakersWithLivePower';

const CARD_HEIGHT = 85;
const CARD_GAP = 10;

/** What draws the home's power right now. */
export function EnergyConsumption() {
  const { t } = useTranslation();
  const isLive = useAreFiguresLive();
  const window = useWindowDimensions();
  // Until the breakers have been laid out once, the window's height stands in for theirs. A height
  // of 844 gives 844 / 95 = 8.9, so 9 placeholder cards.
  const [height, setHeight] = useState(window.height);
  return (
    <ScrollableScreen testID="energy-consumption-scroll-view">
      <HomePageHeader
        testID="energy-consumption-header"
        headerTitle={t('home.energyConsumption.header')}
      >
        <HeaderElement
          testID="energy-consumption-header-close-icon-touchable"
          type="icon"
          icon="close"
          onPress={goBack}
        />
      </HomePageHeader>
      {isLive ? (
        // In a browser, a screen that another covers has no height.
        <Box onLayout={({ nativeEvent: { layout } }) => layout.height && setHeight(layout.height)}>
          <Breakers />
        </Box>
      ) : (
        // As tall as the breakers that it replaces, so that the page keeps its scroll position.
        <CardsSkeleton
          numberOfCards={Math.round(height / (CARD_HEIGHT + CARD_GAP))}
          cardHeight={CARD_HEIGHT}
          cardsRowGap={CARD_GAP}
          cardsBorderRadius={10}
          paddingHorizontal={22}
        />
      )}
    </ScrollableScreen>
  );
}

/** The breakers of all panels with current figures, ranked by power. */
function Breakers() {
  const { t } = useTranslation();
  // The quantity must not exceed the five slice colours: getShares picks a colour by rank, so a
  // sixth top breaker would look like the "Other" slice and a seventh would find no colour.
  const { topCircuitBreakersData, otherCircuitBreakersData } = useCircuitBreakersWithLivePower({
    panelIds: usePresentPanelIds(),
    options: { quantity: 5 },
  });
  const { totalInKW, segments, topBreakers, otherBreakers } = getShares(
    topCircuitBreakersData,
    otherCircuitBreakersData,
  );
  // The "Other" slice has a key that no top breaker carries, so for it both arguments are
  // undefined.
  const openSlice = (pressed: string) => {
    const breaker = topBreakers.find(({ key }) => key === pressed);
    openBreakerDetails(breaker?.tabNumber, breaker?.panelId);
  };

  return (
    <>
      <Box testID="pie-chart-view">
        <PieChart data={segments} totalInKW={totalInKW} onSegmentPress={openSlice} />
      </Box>
      <UnheardPanel />
      <Box paddingHorizontal={22} paddingBottom={30} gap={30}>
        <BreakerCardsSection
          sectionTitle={t('home.energyConsumption.topBreakers', { count: topBreakers.length })}
          breakerCardList={topBreakers}
        />
        <BreakerCardsSection
          sectionTitle={t('home.energyConsumption.otherBreakers')}
          breakerCardList={otherBreakers}
        />
      </Box>
    </>
  );
}
