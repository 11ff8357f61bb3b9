/*
 * Maps a breaker's status to a pair of colours and draws the status word in a rounded pill of two
 * sizes. The colours are theme tokens, which `Box` and `Text` take directly.
 */
import type { BreakerStatus } from '@/gen3/state/breakerDisplay';
import { Box, type ColorToken, Text } from '@/ui-kit';

/** Each pair has a contrast of at least 4.5 to 1. */
export const getBreakerStatusColor = (): Record<
  BreakerStatus,
  { bg: ColorToken; textColor: ColorToken }
> => ({
  On: { bg: 'neutral.000', textColor: 'neutral.900' },
  Off: { bg: 'brown.200', textColor: 'orange.300' },
  Throttled: { bg: 'neutral.750', textColor: 'neutral.000' },
  Paused: { bg: 'orange.300', textColor: 'neutral.900' },
});

/**
 * Any size but 'small', including none, gives the large pill.
 */
type Props = { status: BreakerStatus; size?: 'small' | 'large'; testID?: string };

/** The pill that shows a breaker's status. A press on it switches nothing. */
export function BreakerStatusSwitch({ status, size, testID }: Props) {
  // The record type demands a pair for every status, so a status added to the type won't compile
  // until it has colours here.
  const { bg, textColor } = getBreakerStatusColor()[status];
  const isSmall = size === 'small';
  return (
    <Box
      testID={testID}
      backgroundColor={bg}
      alignItems="center"
      justifyContent="center"
      borderRadius={100}
      paddingHorizontal={isSmall ? 5 : 10}
      paddingVertical={2}
    >
      <Text
        testID="breaker-status-switch-text"
        variant={isSmall ? 'finePrint' : 'button'}
        lineHeight={isSmall ? 16 : 22}
        color={textColor}
      >
        {status}
      </Text>
    </Box>
  );
}
