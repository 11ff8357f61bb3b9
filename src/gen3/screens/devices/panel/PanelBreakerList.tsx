/*
 * Lays out the panel's spaces in two scrolling columns, with the feed-through lugs beneath. The
 * items come as one list, are split by the side of their tab number and drawn by type. The
 * connection is checked once here and handed to the tiles.
 */
import { ScrollView } from 'react-native';
import { useAppState } from '@/gen3/state/appState';
import { panelIdSelector } from '@/gen3/state/selectors';
import { useConnectionLoss } from '@/gen3/state/useConnectionLoss';
import { Box } from '@/ui-kit';
import { Breaker } from './Breaker';
import type { PanelBreakerItem } from './breakerItems';
import { EmptyBreaker } from './EmptyBreaker';
import { FeedThruLugsSection } from './FeedThruLugsSection';
import { SolarAndBattery } from './SolarAndBattery';
import { BREAKER_MARGIN_BOTTOM, type Side, sideOf } from './Tile';
import { useBreakersData } from './useBreakersData';

const BREAKERS_LIST_PADDING_TOP = 30;
/**
 * The order of the columns on the screen, from left to right.
 */
const SIDES: Side[] = ['left', 'right'];

/** Each column stacks its own tiles, so a two-pole breaker stands beside two spaces of the other column. */
export function PanelBreakerList() {
  // Filtering keeps the order of this list, so it also sets the order within each column. The tab
  // numbers serve as keys and must be unique.
  const breakersData = useBreakersData();
  const isLive = !useConnectionLoss(useAppState(panelIdSelector));
  return (
    <ScrollView
      testID="panel-breaker-list"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={{ paddingVertical: BREAKERS_LIST_PADDING_TOP }}
    >
      <Box flexDirection="row" gap={BREAKER_MARGIN_BOTTOM}>
        {SIDES.map((side) => (
          <Box key={side} flex={1}>
            {breakersData
              .filter(({ tabNumber }) => sideOf(tabNumber) === side)
              .map((item) => (
                <Space key={item.tabNumber} item={item} isLive={isLive} />
              ))}
          </Box>
        ))}
      </Box>
      <FeedThruLugsSection />
    </ScrollView>
  );
}

function Space({ item, isLive }: { item: PanelBreakerItem; isLive: boolean }) {
  switch (item.breakerType) {
    // Draws nothing and takes no room, so the next tile of the column moves up.
    case 'skip':
      return null;
    case 'empty':
      return <EmptyBreaker tabNumber={item.tabNumber} />;
    case 'solarAndBattery':
      return <SolarAndBattery {...item} isLive={isLive} />;
    // Every remaining type is an ordinary breaker, whose poles the tile itself tells apart.
    default:
      return <Breaker {...item} isLive={isLive} />;
  }
}
