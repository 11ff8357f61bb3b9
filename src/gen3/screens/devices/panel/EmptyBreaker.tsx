/*
 * Draws a space without a breaker as a card with diagonal hatching.
 */
import Svg, { Path } from 'react-native-svg';
import { Box, Colors } from '@/ui-kit';
import { ONE_POLE_BREAKER_HEIGHT as HEIGHT, Tile, TileCard } from './Tile';

const HATCH_GAP = 14;
/** Wide enough for a card on a tablet. A narrower card cuts the lines off. */
const HATCH_WIDTH = 700;
const HATCHING = Array.from(
  { length: (HATCH_WIDTH + HEIGHT) / HATCH_GAP },
  (_, line) => `M${line * HATCH_GAP} 0l${-HEIGHT} ${HEIGHT}`,
).join('');

export const EmptyBreaker = ({ tabNumber }: { tabNumber: number }) => (
  <Tile tabNumber={tabNumber}>
    <TileCard
      testID="empty-breaker"
      overflow="hidden"
      borderColor="neutral.900"
      backgroundColor="neutral.950"
    >
      <Box aria-hidden position="absolute" top={0} left={0} right={0}>
        <Svg width="100%" height={HEIGHT}>
          <Path d={HATCHING} stroke={Colors.neutral[900]} />
        </Svg>
      </Box>
    </TileCard>
  </Tile>
);
