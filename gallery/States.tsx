import type { ReactNode } from 'react';
import { Box, Text } from '@/ui-kit';

/** The states of one page, one below the other. */
export const States = ({ children }: { children: ReactNode }) => (
  <Box padding={22} gap={28}>
    {children}
  </Box>
);

export const State = ({ name, children }: { name: string; children: ReactNode }) => (
  <Box gap={8}>
    <Text variant="finePrint" color="secondaryText">
      {name}
    </Text>
    {children}
  </Box>
);
