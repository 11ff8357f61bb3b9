import type { PropsWithChildren, ReactNode } from 'react';
import { Box } from '@/ui-kit';
import { HORIZONTAL_PADDING, VERTICAL_PADDING } from '@/ui-kit/header/constants';

export interface HeaderEnds {
  leftElement: ReactNode;
  rightElement: ReactNode;
}

/** The top of a device's screen: its buttons, and below them a block that ends at a dividing line. */
export const PicturedHeader = ({
  leftElement,
  rightElement,
  children,
}: PropsWithChildren<HeaderEnds>) => (
  <Box paddingHorizontal={HORIZONTAL_PADDING} borderBottomWidth={1} borderColor="dividerColor">
    <Box
      flexDirection="row"
      alignItems="center"
      justifyContent="space-between"
      paddingVertical={VERTICAL_PADDING}
    >
      {leftElement}
      {rightElement}
    </Box>
    {children}
  </Box>
);
