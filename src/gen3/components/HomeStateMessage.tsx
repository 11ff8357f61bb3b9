/*
 * Stacks up to three texts about the home's energy use in a box with a minimum height, so that
 * what lies below moves less when a text is missing or short.
 */
import { Box, Text } from '@/ui-kit';

/**
 * Used when the caller gives no `minHeight`. It is a lower bound, so longer texts still make the
 * box grow.
 */
export const HOME_STATE_HEIGHT = 190;

type Props = {
  energyUsageLevel?: string;
  energyUsageMessage?: string;
  energyUsageFlowMessage?: string;
  minHeight?: number;
};

/** What the home is doing, in words. */
export const HomeStateMessage = ({
  energyUsageLevel,
  energyUsageMessage,
  energyUsageFlowMessage,
  minHeight = HOME_STATE_HEIGHT,
}: Props) => (
  <Box minHeight={minHeight} width="100%" paddingHorizontal={33} gap={10}>
    <Text
      variant="finePrint"
      color="energy.home"
      textTransform="uppercase"
      letterSpacing={1}
      minHeight={20}
    >
      {energyUsageLevel}
    </Text>
    <Text testID="energy-usage-message" variant="header5" fontWeight="500" color="primaryText">
      {energyUsageMessage}
    </Text>
    <Text variant="primaryContentText" color="mint.400">
      {energyUsageFlowMessage}
    </Text>
  </Box>
);
