/*
 * Shows a power reading in one of two text styles, with digits of equal width so that the text
 * doesn't jitter as the reading changes.
 */
import { Box, Text } from '@/ui-kit';

const SMALL = { variant: 'button', color: 'neutral.000', lineHeight: 16 } as const;
const BIG = { variant: 'header4', color: 'mint.400', lineHeight: 34 } as const;

type Props = {
  /** With its unit. */
  livePower: string;
  /**
   * Without a variant the text is big.
   */
  variant?: 'small' | 'big';
  flex?: number;
};

export const LivePowerText = ({ livePower, variant, flex }: Props) => (
  <Box flexDirection="row" alignItems="flex-end" flex={flex}>
    <Text {...(variant === 'small' ? SMALL : BIG)} style={{ fontVariant: ['tabular-nums'] }}>
      {livePower}
    </Text>
  </Box>
);
