/*
 * Gives the pages about Kindra their common look: a block with a heading above evenly spaced
 * content, and the body text that goes into it.
 */
import type { PropsWithChildren } from 'react';
import { Box, Text } from '@/ui-kit';

type Props = PropsWithChildren<{ title: string; testID?: string }>;

export const Section = ({ title, testID, children }: Props) => (
  <Box testID={testID} gap={12}>
    <Text role="heading" variant="header6" color="primaryText">
      {title}
    </Text>
    {children}
  </Box>
);

export const Paragraph = ({ children }: PropsWithChildren) => (
  <Text variant="primaryContentText" color="secondaryText">
    {children}
  </Text>
);
