import type { PropsWithChildren } from 'react';
import { isPanelTabPositionedOnLeft } from '@/gen3/state/breakerDisplay';
import { Box, type BoxProps, Text } from '@/ui-kit';

export const ONE_POLE_BREAKER_HEIGHT = 90;
export const BREAKER_MARGIN_BOTTOM = 10;
export const TWO_POLE_BREAKER_HEIGHT = 2 * ONE_POLE_BREAKER_HEIGHT + BREAKER_MARGIN_BOTTOM;
export const TAB_NUMBER_WIDTH = 30;
export const CARD_RADIUS = 10;
export const TEXT_LINE_HEIGHT = 16;

export type Side = 'left' | 'right';

export const sideOf = (tabNumber: number): Side =>
  isPanelTabPositionedOnLeft(tabNumber) ? 'left' : 'right';

/** The direction of a row that begins at the map's edge and ends at its middle. */
export const INWARDS = { left: 'row', right: 'row-reverse' } as const;

type Spaces = { tabNumber: number; isTwoPole?: boolean };

/** One or two spaces of the map: their numbers at its edge, and what sits in them. */
export const Tile = ({ tabNumber, isTwoPole, children }: PropsWithChildren<Spaces>) => (
  <Box
    testID={`panel-space-${tabNumber}`}
    flexDirection={INWARDS[sideOf(tabNumber)]}
    // Large type makes a tile taller, where a fixed height would cut its texts off.
    minHeight={isTwoPole ? TWO_POLE_BREAKER_HEIGHT : ONE_POLE_BREAKER_HEIGHT}
    marginBottom={BREAKER_MARGIN_BOTTOM}
  >
    <TabNumber tabNumber={tabNumber} isTwoPole={isTwoPole} />
    <Box flex={1}>{children}</Box>
  </Box>
);

const TabNumber = ({ tabNumber, isTwoPole }: Spaces) => (
  <Box
    width={TAB_NUMBER_WIDTH}
    alignItems="center"
    justifyContent="space-around"
    gap={BREAKER_MARGIN_BOTTOM}
  >
    {(isTwoPole ? [tabNumber, tabNumber + 2] : [tabNumber]).map((number) => (
      <Text key={number} variant="secondaryContentText" color="neutral.550">
        {number}
      </Text>
    ))}
  </Box>
);

export const TileCard = (props: BoxProps) => (
  <Box
    flexGrow={1}
    justifyContent="space-between"
    gap={4}
    padding={10}
    borderRadius={CARD_RADIUS}
    borderWidth={1}
    borderColor="neutral.850"
    backgroundColor="neutral.925"
    {...props}
  />
);
