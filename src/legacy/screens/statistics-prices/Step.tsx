/*
 * Lays out a numbered heading, an optional description and the controls below them in one column.
 */
import type { ReactNode } from 'react';
import { Box, NumberedIcon, Text } from '@/ui-kit';

interface StepProps {
  number: number;
  title: string;
  description?: string;
  /**
   * These sit directly in the column, so the gap of 12 also separates the parts of a fragment. A
   * missing or empty description renders nothing and leaves no double gap.
   */
  children: ReactNode;
}

/** One numbered question of the screen, above the controls that answer it. */
export const Step = ({ number, title, description, children }: StepProps) => (
  <Box style={{ rowGap: 12 }}>
    <Box flexDirection="row" style={{ columnGap: 12 }}>
      <NumberedIcon number={number} testID={`number_icon_${number}`} />
      <Text
        role="heading"
        aria-level={2}
        variant="primaryContentHighlight"
        color="neutral.400"
        lineHeight={24}
        style={{ flex: 1 }}
      >
        {title}
      </Text>
    </Box>
    {!!description && (
      <Text variant="secondaryContentText" color="neutral.350">
        {description}
      </Text>
    )}
    {children}
  </Box>
);
