import type { PropsWithChildren } from 'react';
import { Box, Text } from '@/ui-kit';

/**
 * The lines of an overview. `CarouselItem` keeps room for a headline and four lines, so that the
 * picture above stays put.
 */
export const Lines = ({ children }: PropsWithChildren) => (
  <Box paddingHorizontal={28} paddingBottom={8} gap={10}>
    {children}
  </Box>
);

/** Its label at the left, its value at the right. */
export const Line = ({ children, testID }: PropsWithChildren<{ testID?: string }>) => (
  <Box testID={testID} flexDirection="row" justifyContent="space-between" gap={16}>
    {children}
  </Box>
);

/** What the device is doing, and with how much power. */
export const Headline = ({ title, power }: { title: string; power?: string }) => (
  <Box marginBottom={15}>
    <Line testID="overview-headline">
      <Text variant="header5" color="neutral.000" flexShrink={1}>
        {title}
      </Text>
      {power && (
        <Text
          variant="header5"
          color="neutral.000"
          flexShrink={0}
          fontVariant={['tabular-nums']}
          testID="overview-power"
        >
          {power}
        </Text>
      )}
    </Line>
  </Box>
);
