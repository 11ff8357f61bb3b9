/*
 * Puts a section title above its children with an even gap, for one group of notification
 * settings.
 */
import type { PropsWithChildren } from 'react';
import { Box } from '@/ui-kit';
import { SectionTitle } from '../SectionTitle';

export const NotificationSectionList = ({
  title,
  children,
}: PropsWithChildren<{ title: string }>) => (
  <Box gap={25}>
    <SectionTitle>{title}</SectionTitle>
    {children}
  </Box>
);
