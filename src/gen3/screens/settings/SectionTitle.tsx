/*
 * Renders a section's title, which screen readers announce as a header.
 */
import { Text } from '@/ui-kit';

export const SectionTitle = ({ children }: { children: string }) => (
  <Text variant="header6" color="primaryText" accessibilityRole="header">
    {children}
  </Text>
);
