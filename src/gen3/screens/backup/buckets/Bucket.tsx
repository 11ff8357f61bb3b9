import type { PropsWithChildren } from 'react';
import { Box, type ColorToken, Text } from '@/ui-kit';

type Props = PropsWithChildren<{
  title: string;
  description: string;
  /** The header's background. */
  bg: ColorToken;
  testID?: string;
}>;

/** As wide as the carousel makes it, and as tall as the tallest of the three buckets. */
export const Bucket = ({ title, description, bg, testID, children }: Props) => (
  <Box
    testID={testID}
    flexGrow={1}
    backgroundColor="neutral.925"
    borderRadius={20}
    overflow="hidden"
  >
    <Box backgroundColor={bg} minHeight={80} paddingHorizontal={20} paddingVertical={18}>
      <Text variant="header6" color="neutral.900" role="heading" aria-level={2}>
        {title}
      </Text>
      <Text variant="finePrint" color="neutral.900" fontVariant={['tabular-nums']}>
        {description}
      </Text>
    </Box>
    <Box padding={10} gap={10}>
      {children}
    </Box>
  </Box>
);
